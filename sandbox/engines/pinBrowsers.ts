import type { PinBrowser } from '#sandbox/model/pins.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Session } from '#sandbox/world/World.ts';
import { may } from './permissions.ts';

const browserNamed = ({ pinBrowsers }: Tables, id: string): PinBrowser =>
  pinBrowsers.get(id) ?? { id, businessIds: [], wrongPins: 0 };

/** A browser in which somebody signs in who may set up PINs is one that the team may share. */
export function noteSharedBrowser(tables: Tables, browser: string, { accountId, device }: Session) {
  if (!accountId || device?.isPinSession) return;
  const known = browserNamed(tables, browser);
  const places = tables.employeesOfAccount(accountId).filter(({ deletedAt }) => !deletedAt);
  const added = places
    .filter((place) => may(tables, place, 'ADMINISTRATE_PIN_SWITCHING'))
    .map(({ businessId }) => businessId)
    .filter((id) => !known.businessIds.includes(id));
  if (added.length) tables.pinBrowsers.add({ ...known, businessIds: [...known.businessIds, ...added] });
}

export const isShared = (tables: Tables, browser: string | undefined, businessId: string) =>
  browser !== undefined && browserNamed(tables, browser).businessIds.includes(businessId);

/** Returns how many it are now in this browser. A right PIN begins anew. */
export function countWrongPin(tables: Tables, browser = '') {
  const known = browserNamed(tables, browser);
  return tables.pinBrowsers.add({ ...known, wrongPins: known.wrongPins + 1 }).wrongPins;
}

export function forgetWrongPins(tables: Tables, browser = '') {
  if (tables.pinBrowsers.get(browser)?.wrongPins) tables.pinBrowsers.change(browser, { wrongPins: 0 });
}
