import type { CodeService } from './code_service.ts';
import { signInPage } from './sign_in_page.ts';

async function ask(name: string, question: Record<string, string>) {
  const signal = AbortSignal.timeout(60_000);
  const answer = await fetch(signInPage(name), { method: 'POST', body: JSON.stringify(question), signal });
  const body = await answer.json();
  if (!answer.ok) throw body;
  return body;
}

/** The development server's codes, for an edition without Firebase. */
export const playedCodes: CodeService = {
  async send(phoneNumber, news) {
    news.codeSent((await ask('phone/send', { phoneNumber })).verificationId);
  },

  confirm(verificationId, code) {
    return ask('phone/confirm', { verificationId, code });
  },
};
