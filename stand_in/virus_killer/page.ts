import { readFile } from 'node:fs/promises';
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { transformWithOxc } from 'vite';
import { speaker } from '../english.ts';

const style = `
  * { box-sizing: border-box; margin: 0 }
  html, body { height: 100%; overflow: hidden; overscroll-behavior: none }
  body { color: #fff; font: 600 16px/1.4 system-ui, sans-serif; user-select: none; -webkit-user-select: none;
    background: radial-gradient(circle at 50% 45%, #5b43c9, #2a1a78 45%, #150b40) }
  canvas { position: fixed; inset: 0; width: 100%; height: 100%; touch-action: none }
  header { position: fixed; inset: 0 0 auto; display: grid; grid-template-columns: 1fr 1fr; gap: 8px; padding: 12px 16px;
    pointer-events: none }
  header p:last-of-type { text-align: end }
  header b { font-size: 24px; font-variant-numeric: tabular-nums }
  .meter { grid-column: 1 / -1; height: 10px; overflow: hidden; border-radius: 5px; background: #ffffff33 }
  #fill { height: 100%; background: linear-gradient(90deg, #8be36b, #ffcf5c, #ff5a4f); transform: scaleX(0);
    transform-origin: left; transition: transform 200ms }
  section { position: fixed; inset: 0; display: none; flex-direction: column; align-items: center; justify-content: center;
    gap: 16px; padding: 24px; text-align: center; background: #150b4099 }
  [data-state=ready] .ready, [data-state=paused] .paused, [data-state=over] .over { display: flex }
  h1, h2 { font-size: 34px; text-wrap: balance; line-height: 1.1; font-weight: 900; color: #ffd34d; text-shadow: 0 3px 0 #7d1029 }
  section p { max-width: 300px }
  #result { font-size: 72px; line-height: 1 }
  button { min-width: 200px; min-height: 56px; padding: 8px 32px; border: 0; border-radius: 28px; color: #2b1a00;
    background: linear-gradient(#ffdb63, #ffc233); box-shadow: 0 4px 0 #d98a1c; font: 800 20px system-ui, sans-serif;
    cursor: pointer }
  button:active { transform: translateY(4px); box-shadow: none }
`;

const script = async () => {
  const file = new URL('game.ts', import.meta.url);
  return (await transformWithOxc(await readFile(file, 'utf8'), 'game.ts')).code;
};

/** A web game of another company, which the app only shows. In a frame it speaks as the page around it. */
export const virusKiller = new Hono().get('/', async (c) => {
  const { lang, say } = speaker(c);
  return c.html(html`<!doctype html>
    <html lang="${lang}">
      <meta charset="utf-8">
      <meta name="viewport" content="width=device-width, viewport-fit=cover">
      <title>Virus Killer</title>
      <script>
        const { lang } = parent.document.documentElement;
        if (lang !== document.documentElement.lang) location.replace('?lang=' + lang);
      </script>
      <style>${raw(style)}</style>
      <body data-state="ready">
        <canvas id="dish"></canvas>
        <header>
          <p>${say('Điểm')} <b id="score">0</b></p>
          <p>${say('Kỷ lục')} <b id="best">0</b></p>
          <div class="meter"><div id="fill"></div></div>
        </header>
        <section class="ready">
          <h1>Virus Killer</h1>
          <p>${say('Chạm hoặc vuốt để diệt virus trước khi chúng lan kín màn hình. Viên thuốc dọn sạch cả một vùng.')}</p>
          <button>${say('Chơi ngay')}</button>
        </section>
        <section class="paused"><h2>${say('Tạm dừng')}</h2><button>${say('Chơi tiếp')}</button></section>
        <section class="over">
          <h2>${say('Virus đã lan kín!')}</h2>
          <p id="result"></p>
          <button>${say('Chơi lại')}</button>
        </section>
        <script type="module">${raw(await script())}</script>
      </body>
    </html>`);
});
