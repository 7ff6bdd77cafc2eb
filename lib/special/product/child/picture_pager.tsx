import useEmblaCarousel from 'embla-carousel-react';
import { useEffect } from 'react';
import { SwipedRow } from '#core/base/swiped_pages.tsx';
import { prefersReducedMotion } from '#platform/motion.ts';
import { FadeInImageView } from '../../base/view/fade_in_image_view.tsx';
import { PageMarks } from '../../base/view/page_marks.tsx';
import { ProductScope } from '../product_scope.ts';
import styles from './picture_pager.module.css';

interface PicturePagerProps {
  pictures: readonly string[];
  /** The picture to turn to when it changes, and at each new choice. */
  shown: string | undefined;
  choice: unknown;
  /** As high as wide when there is none. */
  height?: number;
}

/** The pictures of a product, to swipe through. */
export function PicturePager({ pictures, shown, choice, height }: PicturePagerProps) {
  const [viewport, pager] = useEmblaCarousel({ duration: 18, startIndex: Math.max(0, pictures.indexOf(shown ?? '')) });
  const page = pictures.indexOf(shown ?? '');

  // biome-ignore lint/correctness/useExhaustiveDependencies: the same choice turns back who has swiped on
  useEffect(() => {
    if (page >= 0) pager?.scrollTo(page, prefersReducedMotion());
  }, [pager, page, choice]);

  return (
    <div className={styles.pager}>
      <SwipedRow viewport={viewport} className={styles.viewport} style={{ height }}>
        {pictures.map((picture) => (
          <div key={picture}>
            <FadeInImageView src={picture} fit={ProductScope.productImageFit} borderRadius={5} />
          </div>
        ))}
      </SwipedRow>
      {pictures.length > 1 && <PageMarks pager={pager} count={pictures.length} className={styles.marks} />}
    </div>
  );
}
