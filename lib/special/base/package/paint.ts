import { textRules } from './base_text.ts';
import { ColorStyle, type Colors } from './color_style.ts';

const variable = (name: string) => `--${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

/** Puts the edition's colours and the text styles where the style sheets find them. */
export function paint(edition: Partial<Colors>) {
  Object.assign(ColorStyle, edition);
  const colors = Object.entries(ColorStyle).map(([name, color]) => `${variable(name)}: ${color};`);
  const style = document.getElementById('edition-style') ?? document.head.appendChild(document.createElement('style'));
  style.id = 'edition-style';
  style.textContent = `:root {\n${colors.join('\n')}\n}\n${textRules}`;
}
