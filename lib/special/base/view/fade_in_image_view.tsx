import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import { asset } from '#core/asset.ts';
import { BaseScope } from '../package/base_scope.ts';
import styles from './fade_in_image_view.module.css';

const logo = 'lib/special/modify/asset/image/logo/logo.png';
const presets = { small: 100, medium: 200, large: 300 };

export type Fit = typeof BaseScope.errorImageFit;

interface FadeInImageViewProps {
  /** A server's address, or an asset of the app that begins with "lib". */
  src: string | undefined;
  /** `Infinity` takes all there is. Without width and height the picture fills its parent. */
  width?: number;
  height?: number;
  /** Keeps the place where only one side is known; the other follows the picture otherwise. */
  aspectRatio?: number;
  size?: keyof typeof presets;
  fit?: Fit;
  borderRadius?: number | string;
  /** The asset to show when the picture fails or there is none; the brand's logo otherwise. */
  errorImage?: string;
  /** Every opaque pixel takes this colour. */
  color?: string | undefined;
  /** Says what it shows, where no text beside it does. */
  alt?: string;
}

/** The picture of a server or of the app. Its place has its size from the start, so that nothing moves when it comes. */
export function FadeInImageView({ src, size, errorImage = logo, borderRadius, ...look }: FadeInImageViewProps) {
  const { width = size && presets[size], height = size && presets[size], aspectRatio } = look;
  const source = src && !src.endsWith('/') ? src : errorImage;
  const sized = width !== undefined || height !== undefined;
  const whole = sized ? undefined : '100%';
  const style = { width: extent(width) ?? whole, height: extent(height) ?? whole, aspectRatio, borderRadius };
  return (
    <span className={`${styles.box} ${sized ? styles.sized : ''}`} style={style}>
      <Picture key={source} source={source} {...look} errorImage={errorImage} errorPadding={padding(width, height)} />
    </span>
  );
}

const extent = (length: number | undefined) => (length === Infinity ? '100%' : length);

/** The picture for a failed one stays clear of the border, more so in a big place. */
function padding(width = Infinity, height = Infinity) {
  const side = Math.min(width, height);
  const third = side === Infinity ? 25 : side / 3;
  if (third < 12) return 0;
  return third < 28 ? 4 : 12;
}

interface PictureProps {
  source: string;
  fit?: Fit;
  color?: string | undefined;
  alt?: string;
  errorImage: string;
  errorPadding: number;
}

type State = 'loading' | 'shown' | 'colourless' | 'failed';

function Picture({ source, fit, color, alt = '', errorImage, errorPadding }: PictureProps) {
  const image = useRef<HTMLImageElement>(null);
  const [state, setState] = useState<State>('loading');
  const isAsset = source.startsWith('lib');
  const isDrawing = /\.svg$/i.test(source);
  const address = isAsset ? asset(source) : source;
  const tinted = color !== undefined && state !== 'colourless';

  // What the browser still holds shows at once.
  useLayoutEffect(() => {
    if (image.current?.complete && image.current.naturalWidth > 0) setState('shown');
  }, []);

  if (state === 'failed') return <ErrorPicture source={errorImage} padding={errorPadding} alt={alt} />;

  const chosen = fit ?? (isAsset || isDrawing ? 'contain' : 'cover');
  const waiting = state === 'loading' && isDrawing && !isAsset;
  return (
    <>
      {waiting && <span className={styles.waiting} />}
      <img
        key={String(tinted)}
        ref={image}
        className={`${pictureClass(chosen)} ${tinted || state === 'loading' ? styles.hidden : ''}`}
        style={{ objectFit: objectFit(chosen) }}
        src={address}
        alt={alt}
        loading="lazy"
        decoding="async"
        draggable={false}
        crossOrigin={tinted ? 'anonymous' : undefined}
        onLoad={() => state === 'loading' && setState('shown')}
        // Only a server that allows it lets its picture be recoloured. Others still show theirs.
        onError={() => setState(tinted && !isAsset ? 'colourless' : 'failed')}
      />
      {tinted && state === 'shown' && <span className={styles.tint} style={tint(address, color, chosen)} />}
    </>
  );
}

function ErrorPicture({ source, padding, alt }: { source: string; padding: number; alt: string }) {
  const [failed, setFailed] = useState(false);
  const fit = BaseScope.errorImageFit;
  const style = { padding, objectFit: objectFit(fit) };
  if (failed) return null;
  return (
    <img className={pictureClass(fit)} style={style} src={asset(source)} alt={alt} onError={() => setFailed(true)} />
  );
}

const pictureClass = (fit: Fit) => `${styles.picture} ${fit === 'fitWidth' || fit === 'fitHeight' ? styles[fit] : ''}`;

function objectFit(fit: Fit): CSSProperties['objectFit'] {
  if (fit === 'scaleDown') return 'scale-down';
  return fit === 'fitWidth' || fit === 'fitHeight' ? 'fill' : fit;
}

const maskSizes: Record<Fit, string> = {
  fill: '100% 100%',
  contain: 'contain',
  cover: 'cover',
  fitWidth: '100% auto',
  fitHeight: 'auto 100%',
  none: 'auto',
  scaleDown: 'contain',
};

const tint = (address: string, color: string, fit: Fit) => ({
  background: color,
  mask: `url(${JSON.stringify(address)}) center / ${maskSizes[fit]} no-repeat`,
});
