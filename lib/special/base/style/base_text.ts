const groups = {
  tiny: { Lower: 9, '': 10, Upper: 11 },
  small: { Lower: 12, '': 13, Upper: 14 },
  normal: { Lower: 15, '': 16, Upper: 17 },
  large: { Lower: 18, '': 19, Upper: 20 },
  caption: { Lower: 23, '': 24 },
} as const;
const weights = { Normal: 400, Medium: 500, Bold: 700, Black: 900 } as const;

type Regular = {
  [G in keyof typeof groups]: `${G}${Extract<keyof (typeof groups)[G], string>}${keyof typeof weights}`;
}[keyof typeof groups];

/** Presets with a colour or a job of their own. */
const named = {
  appBarTitle: { size: 18, weight: 700, color: 'var(--app-bar-foreground)' },
  appBarAction: { size: 13, weight: 400, color: 'var(--app-bar-foreground)' },
  titleDialog: { size: 18, weight: 700, color: 'var(--dialog-title)' },
  messageDialog: { size: 13, weight: 400, color: 'var(--dialog-message)' },
  description: { size: 13, weight: 400, color: 'var(--description)' },
  descriptionNotify: { size: 13, weight: 400, color: 'var(--notify-description)' },
  titleNotify: { size: 14, weight: 700, color: 'var(--text)' },
  titleNotifySeen: { size: 14, weight: 700, color: 'var(--notify-seen)' },
  dateNotify: { size: 11, weight: 400, color: 'var(--notify-seen)' },
  contentWidget: { size: 15, weight: 400, color: 'var(--content-text)' },
  homeReadmore: { size: 13, weight: 700, color: 'var(--primary)' },
  smallPrimary: { size: 13, weight: 400, color: 'var(--primary)' },
  point: { size: 16, weight: 700, color: '#fff' },
  label: { size: 16, weight: 400, color: 'var(--description)' },
  labelSmall: { size: 13, weight: 400, color: 'var(--description)' },
  valueLabel: { size: 15, weight: 400, color: 'var(--text)' },
} as const;

type Preset = Regular | keyof typeof named;

const regular = Object.entries(groups).flatMap(([group, sizes]) =>
  Object.entries(sizes).flatMap(([position, size]) =>
    Object.entries(weights).map(
      ([name, weight]) => [`${group}${position}${name}`, { size, weight, color: 'var(--text)' }] as const,
    ),
  ),
);

const presets = [...regular, ...Object.entries(named)];

/**
 * The text styles, as class names: `className={BaseText.smallUpperBold}`. Sizes are in rem, so that they grow with the
 * phone's text size.
 */
export const BaseText = Object.fromEntries(presets.map(([name]) => [name, `text-${name}`])) as Record<Preset, string>;

/** The classes themselves. They give way to any rule of a component. */
export const textRules = presets
  .map(([name, { size, weight, color }]) => {
    const font = `${weight} ${size / 16}rem / 1.2 var(--font)`;
    return `:where(.text-${name}) { font: ${font}; color: ${color}; }`;
  })
  .join('\n');
