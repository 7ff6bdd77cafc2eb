import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { router } from '#core/navigator.ts';
import { pictures } from '#platform/pictures.ts';
import { showToCamera } from '../../../../../testing/camera.ts';
import { look, twoColours } from '../../../../../testing/photo.ts';
import { arrive, button, settled, showPages } from '../../../../../testing/screen.tsx';
import { basePages } from '../../package/base_pages.ts';

const pages = { dash_board: <p>Trang chủ</p>, ...basePages() };
const capture = button('Chụp ảnh');

test('a picture is taken, taken anew, cropped and handed over', async () => {
  const camera = await showToCamera('Hóa đơn');
  await showPages(pages);
  const taken = router.pushUnchecked('camera_screen_takeimage', { access_gallery: 'yes' });
  await arrive('camera_screen_takeimage');
  await expect.element(button('Chọn từ thư viện ảnh')).not.toBeInTheDocument();

  await capture.dblClick();
  await arrive('gallery_capture');
  await expect.poll(() => camera.open()).toBe(0);
  await button('Hủy').click();
  await expect.poll(() => camera.open()).toBe(1);

  await capture.click();
  await arrive('gallery_capture');
  await button('Cắt ảnh').click();
  await button('1:1').click();
  await button('Lưu').click();
  await arrive('gallery_capture');
  await button('Đồng ý').click();
  expect(await look((await taken) as File)).toMatchObject({ size: '480x480' });
  await arrive('dash_board');
  await settled();
  expect(camera.open()).toBe(0);
});

test('another camera takes its turn, also where cameras face no side', async () => {
  await showToCamera('Hóa đơn');
  const asked = vi.spyOn(navigator.mediaDevices, 'getUserMedia');
  const cameras = ['first', 'second'].map((deviceId) => ({ kind: 'videoinput', deviceId }));
  vi.spyOn(navigator.mediaDevices, 'enumerateDevices').mockResolvedValue(cameras as MediaDeviceInfo[]);
  vi.spyOn(MediaStreamTrack.prototype, 'getSettings').mockReturnValue({ deviceId: 'first' });
  onTestFinished(() => void vi.restoreAllMocks());
  await showPages(pages);
  void router.pushNamed('camera_screen_takeimage');
  await button('Đổi máy ảnh').click();
  await expect.poll(() => asked.mock.lastCall).toMatchObject([{ video: { deviceId: { exact: 'second' } } }]);
  await expect.element(capture).toBeVisible();
});

test('a picture from the gallery is looked at first; a file without one is told', async () => {
  await showToCamera('Hóa đơn');
  const chosen = [new File(['text'], 'note.jpg'), await twoColours(400, 200)];
  const { choose } = pictures;
  pictures.choose = async () => chosen.shift();
  await showPages(pages);
  const taken = router.pushNamed('camera_screen_takeimage', { access_gallery: true });
  await button('Chọn từ thư viện ảnh').click();
  await expect.element(page.getByRole('alert')).toBeVisible();
  await button('Đồng ý').click();
  await arrive('camera_screen_takeimage');
  await settled();
  await button('Chọn từ thư viện ảnh').click();
  await expect.element(page.getByRole('img', { name: 'Ảnh' })).toBeVisible();
  await button('Đồng ý').click();
  expect(await look((await taken) as File)).toMatchObject({ size: '400x200' });
  pictures.choose = choose;
});

test('a confirmed bill leads back to the dashboard', async () => {
  await showToCamera('Hóa đơn');
  await showPages(pages);
  void router.pushNamed('camera_screen_capturebill');
  await capture.click();
  await arrive('gallery_capture');
  await button('Đồng ý').click();
  await button('OK').click();
  await arrive('dash_board');
});
