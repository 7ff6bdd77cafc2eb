import { useState } from 'react';
import Cropper from 'react-easy-crop';
import { BasePage } from '#core/base/base_page.tsx';
import { useNotifier } from '#core/base/consumer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { router } from '#core/navigator.ts';
import { BaseText } from '../../package/base_text.ts';
import { BaseTrans } from '../../package/base_trans.ts';
import { BottomButtonView } from '../../view/square_button.tsx';
import styles from './crop_page.module.css';
import { CropProvider, type Shape } from './crop_provider.ts';

/** Where the customer moves and enlarges a picture until the part that counts fills the frame. */
export const CropPage = {
  show: (picture: File) => router.showPage<File>(<CropView picture={picture} />),
};

function CropView({ picture }: { picture: File }) {
  const provider = useProvider((view) => new CropProvider(view), { picture });
  const image = useNotifier(provider.imageNotifier);
  const shape = useNotifier(provider.shapeNotifier);
  return (
    <BasePage
      provider={provider}
      appBar={{ text: BaseTrans.$editPic, backArrow: true, backgroundColor: 'var(--primary)', color: '#fff' }}
      bottomNavigationBar={<BottomButtonView text={BaseTrans.$save} onTap={() => provider.save()} />}
    >
      <div className={styles.page}>
        <div className={styles.table}>
          {image && <Frame key={String(shape)} provider={provider} image={image} shape={shape} />}
        </div>
        <Shapes provider={provider} />
      </div>
    </BasePage>
  );
}

interface FrameProps {
  provider: CropProvider;
  image: HTMLImageElement;
  shape: Shape;
}

function Frame({ provider, image, shape }: FrameProps) {
  const [crop, setCrop] = useState({ x: 0, y: 0 });
  const [zoom, setZoom] = useState(1);
  const [width, height] = shape ?? [image.naturalWidth, image.naturalHeight];
  return (
    <Cropper
      image={image.src}
      aspect={width / height}
      crop={crop}
      zoom={zoom}
      onCropChange={setCrop}
      onZoomChange={setZoom}
      onCropAreaChange={(_, area) => {
        provider.area = area;
      }}
    />
  );
}

function Shapes({ provider }: { provider: CropProvider }) {
  const chosen = useNotifier(provider.shapeNotifier);
  return (
    <div className={styles.shapes}>
      {provider.shapes.map((shape) => (
        <button
          key={String(shape)}
          type="button"
          className={BaseText.smallMedium}
          aria-pressed={shape === chosen}
          onClick={() => {
            provider.shapeNotifier.value = shape;
          }}
        >
          {shape?.join(':') ?? BaseTrans.$originalSize}
        </button>
      ))}
    </div>
  );
}
