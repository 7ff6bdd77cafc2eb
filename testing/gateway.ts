import { expect } from 'vitest';

/** Taps on the gateway's own page, as soon as it shows the button. */
export async function tapAtGateway(text: string) {
  const find = () => {
    const view = document.querySelector('iframe')?.contentDocument;
    return [...(view?.querySelectorAll('button') ?? [])].find((one) => one.textContent === text);
  };
  await expect.poll(find).toBeTruthy();
  find()!.click();
}
