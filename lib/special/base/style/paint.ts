import { textRules } from './base_text.ts';
import { ColorStyle, type Colors } from './color_style.ts';
import { readable } from './contrast.ts';

/** Text stands in these colours, or white text on them. */
const carriers: readonly (keyof Colors)[] = [
  ...(['primary', 'accent', 'signInButton', 'centerButtonStart', 'centerButtonEnd'] as const),
  ...(['readmoreBackground', 'bgNumberOfNotification', 'facebookBlue'] as const),
  ...(['youtubeRed', 'hotLine', 'error', 'cancel'] as const),
];

const variable = (name: string) => `--${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

/** For see-through shades, `rgb(var(--primary-rgb) / 10%)`: older phones can't mix colours. */
function channels(name: string, color: string) {
  const parts = /^#(..)(..)(..)$/.exec(color)?.slice(1);
  return parts ? [`${name}-rgb: ${parts.map((part) => Number.parseInt(part, 16)).join(' ')};`] : [];
}

const declarations = (colors: Partial<Colors>) =>
  Object.entries(colors)
    .flatMap(([name, color]) => [`${variable(name)}: ${color};`, ...channels(variable(name), color)])
    .join('\n');

/** The brand's colours as they are, but for who asks the phone for more contrast. */
const moreContrast = () => ({
  ...Object.fromEntries(carriers.map((name) => [name, readable(ColorStyle[name])])),
  pagerTitleSelected: '#ffffff',
});

/** Puts the edition's colours and the text styles where the style sheets find them. */
export function paint(edition: Partial<Colors>) {
  Object.assign(ColorStyle, edition);
  const style = document.getElementById('edition-style') ?? document.head.appendChild(document.createElement('style'));
  style.id = 'edition-style';
  style.textContent = `:root {
${declarations(ColorStyle)}
}
@media (prefers-contrast: more) {
  :root {
${declarations(moreContrast())}
--gradient-text: var(--text);
  }
}
${textRules}`;
}
