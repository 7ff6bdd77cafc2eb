import { useReducer } from 'react';

/** A pull's refresh that draws the page anew at its end: the brand's flags may have changed, and they tell nobody. */
export function useReload(refresh: () => Promise<unknown>) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  return async () => {
    await refresh();
    redraw();
  };
}
