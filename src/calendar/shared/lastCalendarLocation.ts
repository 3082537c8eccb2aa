import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { readSavedPageParams } from '#src/calendar/state/calendarAddress.ts';

/** The location whose calendar this person last looked at on this device. */
export function getLastCalendarLocationId(): string | undefined {
  const account = userAccountSelectors.getUserAccount(store.getState());
  return account ? readSavedPageParams(account.id).calendarLocationId : undefined;
}
