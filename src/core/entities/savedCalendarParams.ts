import { readSavedPageParams } from '#src/calendar/state/calendarAddress.ts';
import { store } from '#src/core/store/store.ts';
import { userAccountSelectors } from './userAccountSelectors.ts';

/** The location whose calendar this person last looked at on this device. */
export function getLastCalendarLocationId(): string | undefined {
  const account = userAccountSelectors.getUserAccount(store.getState());
  return account ? readSavedPageParams(account.id).calendarLocationId : undefined;
}
