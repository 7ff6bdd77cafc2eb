import type { Colors } from '../base/package/color_style.ts';

const brand = '#da8d17';

/** This edition's colours. */
export const ModifyColor: Partial<Colors> = {
  accent: brand,
  primary: brand,
  signInBackground: '#ffffff',
  signInButton: brand,
  homeGradientStart: '#ffffff',
  homeGradientMiddle: '#ffffff',
  homeGradientEnd: '#ffffff',
  centerButtonStart: brand,
  centerButtonEnd: brand,
  sectionArrow: brand,
  readmoreBackground: brand,
  pagerTitleSelected: '#ffd714',
  bgNumberOfNotification: '#0077b6',
  backgroundNegativeButton: '#e3e3e3',
};
