import { vi } from 'vitest';

/** Taps in the next sign-in window of Google, Facebook or Apple as soon as it shows the text. */
export function tapInWindow(text: string) {
  const open = window.open.bind(window);
  vi.spyOn(window, 'open').mockImplementationOnce((...where) => {
    const opened = open(...where)!;
    const trying = setInterval(() => {
      const buttons = [...opened.document.querySelectorAll('button')];
      const button = buttons.find((one) => one.textContent?.includes(text));
      if (!button || opened.document.readyState !== 'complete') return;
      clearInterval(trying);
      button.click();
    }, 20);
    return opened;
  });
}
