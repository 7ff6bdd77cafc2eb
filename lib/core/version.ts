/** The numbers of a version text, or undefined when it isn't one. */
const numbersOf = (version: string | undefined) =>
  /^\d+(\.\d+)*$/.test(version?.trim() ?? '') ? version!.trim().split('.').map(Number) : undefined;

/** Negative when `a` is older than `b`, positive when it is newer, undefined when one of them can't be read. */
export function compareVersions(a: string | undefined, b: string | undefined) {
  const [left, right] = [numbersOf(a), numbersOf(b)];
  if (!left || !right) return undefined;
  for (let part = 0; part < Math.max(left.length, right.length); part++) {
    const difference = (left[part] ?? 0) - (right[part] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
}
