import { test } from 'vitest';
import { page } from 'vitest/browser';
import { pause, showPage } from '../../../../testing/screen.tsx';
import { FadeInImageView } from './fade_in_image_view.tsx';
import { TintedIcon } from './tinted_icon.tsx';

test('x', async () => {
  const a = '/lib/special/modify/asset/image/member_card/member_card_1.png';
  const i = 'lib/special/base/asset/image/arrow.svg';
  await showPage(
    <div
      style={{
        display: 'flex',
        flexWrap: 'wrap',
        gap: 8,
        padding: 8,
        background: '#cde',
        overflow: 'auto',
        height: '100%',
      }}
    >
      <FadeInImageView src={a} width={100} height={100} borderRadius={12} />
      <FadeInImageView src={a} width={100} height={100} fit="contain" />
      <FadeInImageView src={a} width={100} height={100} fit="fitWidth" />
      <FadeInImageView src={a} width={100} height={100} fit="fitHeight" />
      <FadeInImageView src={a} width={100} height={100} fit="fill" />
      <FadeInImageView src={a} width={100} height={100} fit="none" />
      <FadeInImageView src="" width={100} height={100} />
      <FadeInImageView src="/nothing/x.png" width={100} height={100} />
      <FadeInImageView src="/nothing/x.svg" size="small" />
      <FadeInImageView src="/nothing/x.png" width={30} height={30} />
      <FadeInImageView src={i} width={30} height={30} color="red" />
      <FadeInImageView src={`/${i}`} width={30} height={30} color="var(--primary)" />
      <FadeInImageView src={`/${i}`} width={30} height={30} />
      <TintedIcon asset={i} color="green" />
      <TintedIcon asset={i} color="green" size={40} />
      <FadeInImageView src={a} width={Infinity} height={120} borderRadius={12} />
      <FadeInImageView src={a} width={Infinity} aspectRatio={3} />
      <div style={{ width: 80, height: 60 }}>
        <FadeInImageView src={a} />
      </div>
      <FadeInImageView src={a} width={150} />
    </div>,
  );
  await pause(1200);
  await page.screenshot({ path: '/work/main/node_modules/.shots/pic_a.png' });
});
