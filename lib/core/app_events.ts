import { BaseNotifier } from './base/notifier.ts';

/** The app as a whole: a restart drops every page and opens the first one anew. */
export const App = {
  restarts: new BaseNotifier(0),

  restart() {
    App.restarts.value++;
  },
};
