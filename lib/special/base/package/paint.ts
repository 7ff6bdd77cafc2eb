import { textRules } from './base_text.ts';
import { ColorStyle, type Colors } from './color_style.ts';

const variable = (name: string) => `--${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

/** For see-through shades, `rgb(var(--primary-rgb) / 10%)`: older phones can't mix colours. */
function channels(name: string, color: string) {
  const parts = /^#(..)(..)(..)$/.exec(color)?.slice(1);
  return parts ? [`${name}-rgb: ${parts.map((part) => Number.parseInt(part, 16)).join(' ')};`] : [];
}

/** Puts the edition's colours and the text styles where the style sheets find them. */
export function paint(edition: Partial<Colors>) {
  Object.assign(ColorStyle, edition);
  const colors = Object.entries(ColorStyle).flatMap(([name, color]) => [
    `${variable(name)}: ${color};`,
    ...channels(variable(name), color),
  ]);
  const style = document.getElementById('edition-style') ?? document.head.appendChild(document.createElement('style'));
  style.id = 'edition-style';
  style.textContent = `:root {\n${colors.join('\n')}\n}\n${textRules}`;
}
