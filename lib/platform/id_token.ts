/** What an ID token says about its owner; empty when it can't be read. */
function claimsOf(idToken: string | undefined): Record<string, unknown> {
  const parts = idToken?.split('.') ?? [];
  if (parts.length !== 3) return {};
  try {
    const text = atob(parts[1]!.replaceAll('-', '+').replaceAll('_', '/'));
    return JSON.parse(new TextDecoder().decode(Uint8Array.from(text, (char) => char.charCodeAt(0)))) ?? {};
  } catch {
    return {};
  }
}

export function textClaims(idToken: string | undefined) {
  const claims = claimsOf(idToken);
  return (name: string) => (typeof claims[name] === 'string' ? claims[name] : '');
}
