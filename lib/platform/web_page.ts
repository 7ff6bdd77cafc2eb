import { Capacitor } from '@capacitor/core';
import { visitInBrowser } from './browser_web_page.ts';
import { visitOnPhone } from './phone_web_page.ts';
import type { Visit, WebPageOptions } from './web_visit.ts';

export type { Visit, WebPageOptions } from './web_visit.ts';

/**
 * A page of another company inside the app, which watches where it leads. `blocked`: the browser wants a tap right before
 * a new window. `left` says nothing about what the customer did there.
 */
export const webPage = {
  open<T>(options: WebPageOptions<T>): Promise<Visit<T>> {
    return Capacitor.isNativePlatform() ? visitOnPhone(options) : visitInBrowser(options);
  },
};
