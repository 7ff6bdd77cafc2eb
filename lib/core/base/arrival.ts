import { type RefObject, useLayoutEffect } from 'react';
import { router } from '../navigator.ts';

/** Rows that have just arrived take no tap: it is meant for those that stood there. `rows` tells one arrival from the next. */
export function useArrival(box: RefObject<HTMLElement | null>, rows?: unknown) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: others have arrived
  useLayoutEffect(() => {
    box.current?.animate({ pointerEvents: ['none', 'none'] }, router.reaction);
  }, [rows]);
}
