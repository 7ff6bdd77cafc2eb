import { expect, onTestFinished, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { AutoSizeText } from './auto_size_text.tsx';
import '#core/base/base.css';

const four = 'aaa aaa aaa aaa';

test.each([
  { size: '20px', what: 'a text with room', text: 'Gift', limits: {} },
  { size: '11px', what: 'the largest size allowed', text: 'Gift', limits: { minFontSize: 5, maxFontSize: 11 } },
  { size: '11px', what: 'one line', text: four, limits: { minFontSize: 5, maxLines: 1 } },
  { size: '20px', what: 'two lines', text: four, limits: { maxLines: 2 } },
  { size: '13px', what: 'a box for three lines', text: `${four} aaa aaa aaa`, limits: {} },
  { size: '12px', what: 'the smallest size allowed', text: 'a'.repeat(50), limits: { maxLines: 1 } },
  { size: '26px', what: 'large letters on the phone', text: 'Gift', limits: {}, scale: 1.3 },
])('$what: $size', async ({ text, limits, size, scale = 1 }) => {
  document.documentElement.style.fontSize = `${scale * 100}%`;
  onTestFinished(() => document.documentElement.removeAttribute('style'));
  const { getByText } = await render(
    <div style={{ width: 100, height: 40, font: '1.25rem / 1 monospace' }}>
      <AutoSizeText {...limits}>{text}</AutoSizeText>
    </div>,
  );
  await expect.poll(() => getComputedStyle(getByText(text).element()).fontSize).toBe(size);
});
