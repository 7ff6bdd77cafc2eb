import { Config } from '#global/config.ts';

/** The app's colours. An edition puts its own over them before the first page (`paint`). */
export const ColorStyle = {
  primary: Config.color,
  accent: Config.color,
  signInBackground: '#ffffff',
  signInButton: Config.color,
  homeGradientStart: '#ffffff',
  homeGradientMiddle: '#ffffff',
  homeGradientEnd: '#ffffff',
  centerButtonStart: Config.color,
  centerButtonEnd: Config.color,
  readmoreBackground: Config.color,
  pagerTitleSelected: '#ffd714',
  bgNumberOfNotification: '#0077b6',
  backgroundNegativeButton: '#e3e3e3',

  skipText: '#6f6960',
  description: '#6b6b6b',
  overlayLight: '#2e2e2e1a',
  sectionBackground: '#ffffff',
  pageBackground: '#f0f0f0',
  divider: '#d8d8d8',
  boxBackground: '#ffffff',
  success: '#1d8519',
  error: '#d01c1c',
  unclear: '#9a6200',
  alert: '#bf3636',
  positive: '#12805f',
  hint: '#6b6b6b',
  negativeButtonCanvas: '#e3e3e3',
  snackError: '#cc0000',
  cancel: '#d32f2f',
  hotLine: '#fb6d3a',
  youtubeRed: '#ff0000',
  facebookBlue: '#1778f2',
  appleButtonBackground: '#000000',
  appleButtonText: '#ffffff',
  levelAreaDivider: '#d8d8d8',
  notifyDescription: '#545454',
  notifySeen: '#6b6b6b',
  announcementIconBackground: '#ede9e6',
  dialogTitle: '#000000',
  dialogMessage: '#6b6b6b',
  appBarForeground: '#ffffff',
  text: '#000000',
  softText: '#6f6960',
  skipButton: '#6f6960',
  bottomBarBackground: '#ffffff',
  calendarDay: '#33383d',
  calendarDayMuted: '#68717a',
  /** As the greeting beside it: white on a picture, dark on a pale header. */
  notificationIcon: 'currentcolor',
  otpBackground: '#ffffff',
  contentText: '#000000',
  contentLink: 'var(--primary)',
  bookingDateText: '#000000',
};

export type Colors = typeof ColorStyle;

/** What a dark edition changes. */
export const darkColors: Partial<Colors> = {
  appleButtonBackground: '#ffffff',
  appleButtonText: '#000000',
  text: '#ffffff',
  otpBackground: '#121212',
  contentText: '#ffffff',
  contentLink: '#f44336',
  bookingDateText: '#ffffff',
};

/** The gradient of each membership level, by its index modulo four. */
export const levelColors = [
  ['#3ea9a4', '#89f2c6', '#3eb8ce'],
  ['#888a8c', '#dadbdc', '#8c8e90'],
  ['#a7782f', '#d8be79', '#a7782f'],
  ['#a22ccb', '#fa44c7', '#7751cb'],
] as const;
export const noLevelColors = ['#5f666d', '#7a8188', '#5f666d'] as const;
