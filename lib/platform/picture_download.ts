export interface Download {
  address: string;
  picture: Blob;
  validUntil: number;
}

const week = 7 * 24 * 3600;
const largest = 8_000_000;

/** Asks without cookies or any other sign of who asks. Gives nothing for what isn't a picture or mustn't be kept. */
export async function download(address: string): Promise<Download | undefined> {
  const answer = await fetch(address, { credentials: 'omit', referrerPolicy: 'no-referrer', cache: 'force-cache' });
  const control = answer.headers.get('Cache-Control') ?? '';
  if (!answer.ok || /no-store/i.test(control) || !answer.headers.get('Content-Type')?.startsWith('image/')) return;
  const picture = await answer.blob();
  if (picture.size > largest) return;
  return { address, picture, validUntil: Date.now() + 1000 * secondsOf(control, answer.headers.get('Expires')) };
}

function secondsOf(control: string, expires: string | null) {
  if (/no-cache/i.test(control)) return 0;
  const age = /max-age=(\d+)/i.exec(control)?.[1];
  if (age) return Number(age);
  return expires ? (Date.parse(expires) - Date.now()) / 1000 || 0 : week;
}
