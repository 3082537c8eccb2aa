import { createPath } from 'history';
import { buildAppUrl, type AppUrlOptions } from './appUrl.ts';
import { currentHistory } from './history.ts';
import { entryIndex, stepsBackTo } from './journal.ts';

export interface NavigationOptions extends AppUrlOptions {
  /** Stored with the history entry; the next screen finds it in its location's state. */
  userState?: unknown;
}

export function navigateTo(path: string, { userState, ...options }: NavigationOptions = {}) {
  const history = currentHistory();
  const address = buildAppUrl(path, options);
  // A second press on the same link adds no second entry.
  const isHere = address === createPath(history.location);
  history[isHere ? 'replace' : 'push'](address, userState);
}

export function redirectTo(path: string, { userState, ...options }: NavigationOptions = {}) {
  currentHistory().replace(buildAppUrl(path, options), userState);
}

export const navigateToWithSearch = (path: string) => navigateTo(path, { keepQueryParams: true });

let isOnWayBack = false;
let waysBack = 0;

/** The browser takes a moment to go back. This marks the step as the application's own, not a press on Back. */
export function onWayBack(go: () => void) {
  isOnWayBack = true;
  window.addEventListener('popstate', () => (isOnWayBack = false), { once: true });
  go();
}

// A second press on "Close" in the meantime must not go back further.
export function goBack(steps: number) {
  if (isOnWayBack) return;
  waysBack += 1;
  onWayBack(() => currentHistory().go(-steps));
}

/** Whether the application, and not the person, is going back right now. */
export const isGoingBack = () => isOnWayBack;

/** How often the application has gone back. The address changes only a moment later. */
export const countWaysBack = () => waysBack;

const goBackOr = (steps: number | undefined, path: string) => (steps ? goBack(steps) : redirectTo(path));

const pathOf = (address: string) => address.split(/[?#]/)[0]!;

/** Goes back to the latest entry at that path or below it; if there is none, replaces the current entry. */
export function navigateBack(path?: string, { strict = false, redirect = false } = {}) {
  if (path === undefined) return goBackOr(entryIndex() > 0 ? 1 : undefined, '/');
  const target = pathOf(path);
  const fits = (address: string) => {
    const known = pathOf(address);
    return known === target || (!strict && known.startsWith(`${target}/`));
  };
  goBackOr(redirect ? undefined : stepsBackTo(fits), path);
}

// A trailing slash and the encoding of a query make no difference.
function normalize(address: string) {
  const [path = '', query] = address.split('?');
  return `${path.replace(/\/$/, '')}?${new URLSearchParams(query)}`;
}

/** Closes everything above an address: goes back to the entry with exactly that address and query, or forward to it. */
export function returnTo(address: string) {
  const target = normalize(address);
  goBackOr(
    stepsBackTo((known) => normalize(known) === target),
    address,
  );
}

/** Goes back with `go`, and runs the rest there. A second press in the meantime does nothing. */
export function goBackThen(go: () => void, callback: () => void) {
  if (isOnWayBack) return;
  const stop = currentHistory().listen(() => {
    stop();
    callback();
  });
  go();
}

export const navigateBackThen = (path: string, callback: () => void) =>
  goBackThen(() => navigateBack(path), callback);
