import type { Page } from 'playwright-core';

/** Waits for the button as a tap does, then takes its key: taps as quick as ours count as the second of two. */
export async function tap(page: Page, name: string | RegExp) {
  const button = page.getByRole('button', { name, exact: true }).first();
  await button.click({ trial: true });
  await button.press('Enter');
}
