/**
 * Builds a call's path, with each inserted value as one encoded segment. A value that would change which call it is
 * (nothing, "." or "..") gives undefined, and a call without a path is never sent.
 */
export function path(
  parts: TemplateStringsArray,
  ...values: (string | number | null | undefined)[]
): string | undefined {
  const segments = values.map((value) => encodeURIComponent(String(value ?? '')));
  if (segments.some((segment) => segment === '' || segment === '.' || segment === '..')) return undefined;
  return parts.reduce((whole, part, index) => whole + segments[index - 1] + part);
}
