/** Loads the app anew. A page that closes just now steps back in the browser's history, which cancels the first try. */
export function reloadApp() {
  addEventListener('popstate', () => location.reload());
  location.reload();
}
