import type { PinBrowser } from '#sandbox/model/pins.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Session } from '#sandbox/world/World.ts';
import { may } from './permissions.ts';

const browserNamed = ({ pinBrowsers }: Tables, id: string): PinBrowser =>
  pinBrowsers.get(id) ?? { id, wrongPins: 0 };

export function noteSignIn(tables: Tables, browser: string, { accountId, device }: Session) {
  if (!accountId || device?.isPinSession) return;
  const known = browserNamed(tables, browser);
  const { accountIds = [] } = known;
  if (!accountIds.includes(accountId))
    tables.pinBrowsers.add({ ...known, accountIds: [...accountIds, accountId] });
}

/** Whether somebody has signed in there before with more than a PIN. */
export const hasUsed = (tables: Tables, browser: string | undefined, accountId: string) =>
  browser !== undefined && (browserNamed(tables, browser).accountIds ?? []).includes(accountId);

/** Somebody's place in a team that they haven't left. */
export const placeAt = (tables: Tables, accountId: string | null, businessId: string) =>
  accountId === null
    ? undefined
    : tables.employeesOfAccount(accountId).find((one) => one.businessId === businessId && !one.deletedAt);

const managesPins = (tables: Tables, accountId: string, businessId: string) => {
  const place = placeAt(tables, accountId, businessId);
  return place !== undefined && may(tables, place, 'ADMINISTRATE_PIN_SWITCHING');
};

/**
 * Whoever may set up the PINs that were guessed has proven who they are, so their team can use the browser again. Anybody
 * can open a business of their own, and sets up the PINs there.
 */
export function forgetGuesses(tables: Tables, browser = '', accountId: string) {
  const { guesses } = tables.pinBrowsers.get(browser) ?? {};
  if (!guesses) return;
  const left = Object.entries(guesses).filter(([id]) => !managesPins(tables, accountId, id));
  tables.pinBrowsers.change(browser, { guesses: Object.fromEntries(left) });
}

/**
 * Whether the whole team can use a browser: somebody has signed in there who may set up the team's PINs. Once that person
 * has left, it may be a phone that has left with them.
 */
export const isShared = (tables: Tables, browser: string | undefined, businessId: string) =>
  browser !== undefined &&
  (browserNamed(tables, browser).accountIds ?? []).some((accountId) =>
    managesPins(tables, accountId, businessId),
  );

const MOST_GUESSES = 20;
const HOUR = 3_600_000;

const guessesIn = ({ guesses }: PinBrowser, businessId: string, now: number) =>
  (guesses?.[businessId] ?? []).filter((at) => now - at < HOUR);

/** Whoever knows one PIN could otherwise try all others, and enter theirs in between. */
export const isGuessedIn = (tables: Tables, browser = '', businessId: string, now: number): boolean =>
  guessesIn(browserNamed(tables, browser), businessId, now).length >= MOST_GUESSES;

/** Returns how many it are now in this browser. A right PIN begins anew. */
export function countWrongPin(tables: Tables, browser = '', businessId: string, now: number) {
  const known = browserNamed(tables, browser);
  const guessedAt = [...guessesIn(known, businessId, now), now].slice(-MOST_GUESSES);
  const guesses = { ...known.guesses, [businessId]: guessedAt };
  const counted = { ...known, wrongPins: known.wrongPins + 1, guesses };
  return evenIfRefused(() => tables.pinBrowsers.add(counted)).wrongPins;
}

export function forgetWrongPins(tables: Tables, browser = '') {
  if (tables.pinBrowsers.get(browser)?.wrongPins) tables.pinBrowsers.change(browser, { wrongPins: 0 });
}
