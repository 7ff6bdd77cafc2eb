import { Capacitor, SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';
import { all, listen, type Stop } from './listening.ts';

/** Pages slide for 300 ms. */
const movement = 400;

/** Older Androids leave the top of the screen to a white strip of its own. */
function reachesTop() {
  const root = document.documentElement;
  root.style.setProperty('--top-inset', 'env(safe-area-inset-top, 0px)');
  return Number.parseFloat(getComputedStyle(root).getPropertyValue('--top-inset')) > 0;
}

/** Whatever is at the top has a text colour that can be read there. */
function hasLightText() {
  const top = document.elementFromPoint(innerWidth / 2, 2) ?? document.body;
  const [red = 0, green = 0, blue = 0] = getComputedStyle(top).color.match(/\d+/g)?.map(Number) ?? [];
  return red + green + blue > 382;
}

/** Time and battery, which phones show over the page. */
export const systemBar = {
  /** Keeps them readable on whatever page, tab or scrolled content lies under them. */
  follow(pages: { listen(listener: () => void): Stop }): Stop {
    if (!Capacitor.isNativePlatform()) return () => {};
    let timer: ReturnType<typeof setTimeout> | undefined;
    let shown: SystemBarsStyle | undefined;
    const adapt = () => {
      const style = reachesTop() && hasLightText() ? SystemBarsStyle.Dark : SystemBarsStyle.Light;
      if (style === shown) return;
      shown = style;
      SystemBars.setStyle({ style, bar: SystemBarType.StatusBar }).catch(() => {});
    };
    const later = () => {
      clearTimeout(timer);
      timer = setTimeout(adapt, movement);
    };
    const touched = ['click', 'scroll'].map((event) =>
      listen(document, event, later, { capture: true, passive: true }),
    );
    return all(pages.listen(later), ...touched, () => clearTimeout(timer));
  },
};
