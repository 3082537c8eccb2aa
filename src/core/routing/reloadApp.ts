import { buildAppUrl } from './appUrl.ts';

interface ReloadOptions {
  /** With its query. */
  pathname: string;
  /** In the phone app a page load starts the web view anew in any case. */
  resetNativeApp?: boolean;
}

/** Loads the whole application again, at that address. */
export function reloadApp({ pathname }: ReloadOptions) {
  window.history.replaceState(window.history.state, '', buildAppUrl(pathname));
  window.location.reload();
}
