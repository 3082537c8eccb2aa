import { buildAppUrl } from './appUrl.ts';

interface ReloadOptions {
  /** Includes the query. */
  pathname: string;
  /** In the phone app, loading a page restarts the web view anyway. */
  resetNativeApp?: boolean;
}

/** Reloads the whole application at that address. */
export function reloadApp({ pathname }: ReloadOptions) {
  window.history.replaceState(window.history.state, '', buildAppUrl(pathname));
  window.location.reload();
}
