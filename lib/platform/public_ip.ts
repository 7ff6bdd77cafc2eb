import { Config } from '#global/config.ts';

const address = /\d{1,3}(\.\d{1,3}){3}|[\da-f]{0,4}(:[\da-f]{0,4}){2,7}/i;
const lifetime = 5 * 60_000;

async function ask(url: string) {
  try {
    const answer = await fetch(url, { signal: AbortSignal.timeout(3000) });
    return answer.ok ? address.exec(await answer.text())?.[0] : undefined;
  } catch {
    return undefined;
  }
}

let asked = -Infinity;
let answer: Promise<string | undefined> = Promise.resolve(undefined);

/** The address that the internet sees. Nobody waits long for it, and it serves for some minutes. */
export const publicIp = {
  async find(): Promise<string | undefined> {
    if (Config.publicIpUrl && Math.abs(Date.now() - asked) > lifetime) {
      asked = Date.now();
      answer = ask(Config.publicIpUrl);
    }
    return answer;
  },
};
