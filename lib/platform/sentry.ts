/** The few parts of the crash-report client that the app uses, so that the bundle carries no others. */
export { BrowserClient, defaultStackParser, makeFetchTransport, Scope } from '@sentry/browser';
