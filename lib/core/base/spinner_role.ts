import { host } from '../host.ts';

/** What a spinner is to who doesn't see it. */
export const spinnerRole = () =>
  ({ role: 'progressbar', 'aria-busy': true, 'aria-label': host.text('please_wait') }) as const;
