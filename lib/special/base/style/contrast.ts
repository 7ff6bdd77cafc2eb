/** Red, green and blue from 0 to 255, and nothing for a colour that isn't written as six digits. */
const channelsOf = (color: string) =>
  /^#[0-9a-f]{6}$/i.test(color)
    ? [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16))
    : undefined;

const hex = (channels: readonly number[]) =>
  `#${channels.map((channel) => Math.round(channel).toString(16).padStart(2, '0')).join('')}`;

function luminance(channels: readonly number[]) {
  const [red = 0, green = 0, blue = 0] = channels.map((channel) => {
    const share = channel / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** How far two colours stand apart, from 1 to 21; text needs 4.5. */
function contrastOf(one: string, other: string) {
  const [dark = 0, light = 0] = [one, other]
    .map((color) => luminance(channelsOf(color) ?? [0, 0, 0]))
    .sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/** Nobody sees white on it. */
export const isPale = (color: string) => contrastOf(color, '#ffffff') < 1.6;

/** The colour itself, or as little darker as it takes to read it on white and white on it. */
export function readable(color: string, ground = '#f0f0f0') {
  const channels = channelsOf(color);
  if (!channels) return color;
  for (let share = 1; share > 0; share -= 0.02) {
    const darker = hex(channels.map((channel) => channel * share));
    if (contrastOf(darker, ground) >= 4.5) return darker;
  }
  return '#000000';
}
