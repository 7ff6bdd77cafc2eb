import { lifecycle } from './lifecycle.ts';

const systemText = '-apple-system-body';
/** The size in pixels that iPhones come with. */
const usual = 17;
/** Pages hold texts up to twice their size. */
const largest = 2;

function apply() {
  const probe = document.createElement('span');
  probe.style.font = systemText;
  document.body.append(probe);
  const size = Number.parseFloat(getComputedStyle(probe).fontSize);
  probe.remove();
  document.documentElement.style.fontSize = `${Math.min(size / usual, largest) * 100}%`;
}

/** Texts have the size that the customer has set for the whole iPhone. The Android project sees to that in its own code. */
export function followTextSize() {
  // Only iPhones and iPads know this, in browsers too.
  if (!CSS.supports('-webkit-touch-callout', 'none')) return () => {};
  apply();
  return lifecycle.watch((state) => state === 'resumed' && apply());
}
