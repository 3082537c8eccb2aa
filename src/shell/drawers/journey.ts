import type { Update } from 'history';
import { DRAWER_STATE_PREFIX } from '#src/calendar/paths.ts';
import { CHECKOUT_STATE_PREFIX, getDrawerPrefixPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { PERFORMANCE_INSIGHTS_PREFIX } from '#src/reports/paths.ts';
import { findDrawer } from './findDrawers.ts';

/** The drawers that led to the open one. Stored with the history entry, so it survives a reload. */
interface Journey {
  /** The page's query when the first drawer opened; undefined if the visit began with the drawer's address. */
  pageQuery?: string;
  /** The previous drawers, each opened from the one before it. */
  earlier: readonly { address: string; backText?: string }[];
}

const NO_JOURNEY: Journey = { earlier: [] };

/** The person's current entry, and the text for the way back to its drawer. */
let current: { address: string; drawer?: string; journey: Journey; backText?: string } = {
  address: '',
  journey: NO_JOURNEY,
};

let wasPressedInDrawer = false;
export const notePressInDrawer = () => (wasPressedInDrawer = true);

function journeyTo(drawer: string, { action, location }: Update): Journey {
  const { journey, address, backText } = current;
  if (action === 'POP') return (window.history.state as { journey?: Journey }).journey ?? NO_JOURNEY;
  if (drawer === current.drawer) return journey;
  if (action === 'REPLACE') {
    const isHere = (earlier: { address: string }) => earlier.address.split('?')[0] === location.pathname;
    const at = journey.earlier.findIndex(isHere);
    return at < 0 ? journey : { ...journey, earlier: journey.earlier.slice(0, at) };
  }
  if (!current.drawer) return { pageQuery: address.split('?')[1] ?? '', earlier: [] };
  // The page beside a drawer stays usable: a drawer opened from there starts a new journey.
  return { ...journey, earlier: wasPressedInDrawer ? [...journey.earlier, { address, backText }] : [] };
}

function arrive(update: Update) {
  const { pathname, search } = update.location;
  const drawer = findDrawer(pathname)?.base;
  const journey = drawer === undefined ? NO_JOURNEY : journeyTo(drawer, update);
  const backText = drawer === current.drawer ? current.backText : undefined;
  current = { address: pathname + search, drawer, journey, backText };
  if (drawer !== undefined) window.history.replaceState({ ...window.history.state, journey }, '');
}

const DRAWERS_OWN = [DRAWER_STATE_PREFIX, CHECKOUT_STATE_PREFIX, PERFORMANCE_INSIGHTS_PREFIX];

let isKept = false;
/** Follows the person from drawer to drawer for as long as the page is open. */
export function keepJourney() {
  if (isKept) return;
  isKept = true;
  const history = currentHistory();
  arrive({ action: 'POP' as Update['action'], location: history.location });
  history.listen(arrive);
  for (const press of ['pointerdown', 'keydown', 'click']) {
    document.addEventListener(press, () => (wasPressedInDrawer = false), { capture: true });
  }
}

/** The page's own part of the query as it is now, because it may have changed beside the open drawer. */
function pageQuery(): string {
  const { pageQuery: atFirst } = current.journey;
  const now = new URLSearchParams(currentHistory().location.search);
  const known = atFirst === undefined ? undefined : new URLSearchParams(atFirst);
  const belongsToPage = (key: string) =>
    known ? known.has(key) : !DRAWERS_OWN.some((prefix) => key.startsWith(prefix));
  return new URLSearchParams([...now].filter(([key]) => belongsToPage(key))).toString();
}

export function closeDrawer() {
  const query = pageQuery();
  returnTo(getDrawerPrefixPath(currentHistory().location.pathname) + (query && `?${query}`));
}

function reopen(address: string) {
  const [path, query] = address.split('?');
  const params = new URLSearchParams(query);
  for (const [key, value] of new URLSearchParams(pageQuery())) params.set(key, value);
  returnTo(`${path}?${params}`);
}

/** The functions for going back from the open drawer. */
export function readJourney() {
  const { drawer, journey } = current;
  const { earlier } = journey;
  const [first, previous] = [earlier[0], earlier.at(-1)];
  return {
    closeDrawer: (by?: unknown) => (by === 'escape' && previous ? reopen(previous.address) : closeDrawer()),
    navigateBackToFirstDrawerInJourney: first ? () => reopen(first.address) : closeDrawer,
    ...(previous && {
      navigateBackToPreviousDrawer: () => reopen(previous.address),
      navigateBackToPreviousDrawerMobile: () => reopen(previous.address),
      backToPreviousDrawerText: previous.backText,
    }),
    previousDrawerIndex: earlier.length,
    willLeadBack: () => wasPressedInDrawer,
    // A closing drawer may still render.
    registerDrawerBackText: (text: string) => {
      if (current.drawer === drawer) current.backText = text;
    },
  };
}
