import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { Connection } from '#core/device.ts';
import { pictureCache } from '#platform/picture_cache.ts';
import { showPage } from '../../../../testing/screen.tsx';
import { world } from '../../../../testing/setup.ts';
import { FadeInImageView } from './fade_in_image_view.tsx';

const latte = '/stand_in/pictures/latte.webp';
const avatar = 'lib/special/modify/asset/image/avatar.png';

const picture = (name: string) => page.getByRole('img', { name }).element() as HTMLImageElement;

test('nothing moves when pictures come or fail', async () => {
  const { container } = await showPage(
    <>
      <FadeInImageView src={latte} width={Infinity} height={200} alt="Latte" />
      <FadeInImageView src={latte} width={120} aspectRatio={2} />
      <FadeInImageView src="/stand_in/pictures/gone.webp" size="medium" alt="Cũ" />
      <p>Cà phê sữa</p>
    </>,
  );
  const text = container.querySelector('p')!;
  const before = text.getBoundingClientRect().top;
  expect(before).toBeGreaterThan(400);
  await expect.poll(() => getComputedStyle(picture('Latte')).opacity).toBe('1');
  await expect.poll(() => picture('Cũ').src).toContain('logo/logo.png');
  expect(text.getBoundingClientRect().top).toBe(before);
});

test('a picture that fails gives way to its copy, or to the picture chosen for that', async () => {
  const copy = URL.createObjectURL(await (await fetch(latte)).blob());
  const find = vi.spyOn(pictureCache, 'find').mockImplementation(async (url) => (/seen/.test(url) ? copy : undefined));
  await showPage(
    <>
      <FadeInImageView src="/stand_in/pictures/seen.webp" size="small" alt="Đã xem" />
      <FadeInImageView src="/stand_in/pictures/new.webp" size="small" alt="Mới" errorImage={avatar} />
      <FadeInImageView src="https://shop.example/" size="small" alt="Không có" errorImage={avatar} color="#d61e38" />
    </>,
  );
  await expect.poll(() => picture('Đã xem').src).toBe(copy);
  await expect.poll(() => picture('Đã xem').naturalWidth).toBeGreaterThan(1);
  for (const name of ['Mới', 'Không có'])
    await expect.poll(() => picture(name).src).toBe(`${location.origin}/${avatar}`);
  expect(picture('Không có').style.filter).toBe('');
  expect(find).toHaveBeenCalledTimes(2);
});

test('a picture that a lost connection has kept away comes when it is back', async () => {
  const map = `/stand_in/${world.name}/tiles/12/3259/1925`;
  await world.misbehave('GET tiles', 500);
  Connection.connected = false;
  await showPage(<FadeInImageView src={map} size="small" alt="Quận 1" />);
  await expect.poll(() => picture('Quận 1').src).toContain('logo/logo.png');
  await world.forget();
  Connection.connected = true;
  await expect.poll(() => getComputedStyle(picture('Quận 1')).opacity).toBe('1');
  await expect.poll(() => picture('Quận 1').src).toContain(map);
});
