const secretName = /token|password|secret|signature|authorization|(^|_)(otp|pin|key)$|code$/i;
const plainCode = /(country|error|status|postal|zip)[_-]?code$/i;

const isSecret = (name: string) => secretName.test(name) && !plainCode.test(name);

const bearer = /\b(Bearer|Token)\s+[\w.~+/=-]{8,}/g;
/** "name":"value", also inside a JSON text that is itself quoted. */
const quoted = /(\\?["'])([\w-]+)\1(\s*:\s*)\1(?:\\.|[^\\])*?\1/g;
/** name=value, name: value and "name":123. The name of an address ends where its own values begin. */
const plain = /([\w-]+)(\\?["']?\s*[:=]\s*)[^\s?#&,;"'}\\\]]+/g;

/** The same text, readable but without the values that open an account. */
export function blankSecrets(text: string): string {
  return text
    .replace(bearer, '$1 ***')
    .replace(quoted, (whole, quote, name, colon) =>
      isSecret(name) ? `${quote}${name}${quote}${colon}${quote}***${quote}` : whole,
    )
    .replace(plain, (whole, name, between) => (isSecret(name) ? `${name}${between}***` : whole));
}

/** Does the same to every text of a plain record. */
export function blankSecretsIn<T>(value: T, name = ''): T {
  if (typeof value === 'string') return (value && isSecret(name) ? '***' : blankSecrets(value)) as T;
  if (Array.isArray(value)) return value.map((item) => blankSecretsIn(item, name)) as T;
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, blankSecretsIn(item, key)])) as T;
}
