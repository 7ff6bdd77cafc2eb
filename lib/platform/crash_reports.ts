import { blankSecretsIn } from './blank_secrets.ts';

/** Reports to the brand's crash-report service. */
export const crashReports = {
  /** Sends one event. A report that can't be sent ends here: it must not become an error to report. */
  async send(
    dsn: string,
    error: unknown,
    about: { transaction: string; extra: Record<string, string> },
  ): Promise<void> {
    try {
      const { BrowserClient, defaultStackParser, makeFetchTransport, Scope } = await import('./sentry.ts');
      const client = new BrowserClient({
        dsn,
        transport: makeFetchTransport,
        stackParser: defaultStackParser,
        integrations: [],
        sendClientReports: false,
        beforeSend: (event) => ({
          ...event,
          transaction: about.transaction,
          message: blankSecretsIn(event.message),
          exception: blankSecretsIn(event.exception),
          extra: blankSecretsIn(event.extra),
        }),
      });
      const scope = new Scope();
      scope.setClient(client);
      scope.setLevel('error').setExtras(about.extra);
      client.init();
      scope.captureException(error);
      await client.close(5000);
    } catch (failure) {
      console.warn('The crash report was not sent:', String(failure));
    }
  },
};
