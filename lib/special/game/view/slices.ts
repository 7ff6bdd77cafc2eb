/** One of a wheel's equal slices. The first one's middle is at twelve o'clock, the others follow clockwise. */
export interface Slice {
  name: string;
  color: string;
  textColor?: string;
  /** An asset that stands beside the name. */
  icon?: string;
}

/** The outline of one of `count` slices around 0 0, pointing up. */
export function slicePath(count: number, radius: number) {
  if (count === 1) return `M0 ${-radius}A${radius} ${radius} 0 1 1 0 ${radius}A${radius} ${radius} 0 1 1 0 ${-radius}Z`;
  const half = Math.PI / count;
  const [x, y] = [Math.sin(half) * radius, -Math.cos(half) * radius].map((value) => Number(value.toFixed(3)));
  return `M0 0L${-x!} ${y}A${radius} ${radius} 0 0 1 ${x} ${y}Z`;
}

const rest = (turns: number) => ((turns % 1) + 1) % 1;

/** The slice at twelve o'clock of a wheel that has turned clockwise so far. */
export const sliceAt = (turns: number, count: number) => Math.floor(rest(1 / (2 * count) - turns) * count);

/** How far to turn for a slice to stop at twelve o'clock, somewhere between its edges but never on one. */
export const turnsTo = (index: number, count: number, random = Math.random()) =>
  rest(((random - 0.5) * 0.9 - index) / count);
