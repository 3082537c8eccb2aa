/*
 * Loads, saves and deletes closed periods for the settings pages. Reads go either into the tables
 * through readAllClosedDates or into the calendar's store through useSettingsClosedPeriods,
 * depending on a flag. Saving and deleting both finish with afterChange, which drops the cached
 * closed dates and working time, so that views built on them don't keep the old days.
 */
import {
  closedDatesApi,
  closedDatesStore,
  closedPeriodsStore,
  forgetClosedDates,
  readClosedDateList,
} from '#src/calendar/data/closedDatesStore.ts';
import { forgetWorkingTime, workingTimeStore } from '#src/calendar/data/workingTimeChanges.ts';
import { __ } from '#src/calendar/texts.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { forgetDeleted, keepListed } from '#src/settings/shared/storedLists.ts';
import { ClosedDate } from './ClosedDate.ts';

/** Loads all closed dates into the tables. */
export const readAllClosedDates = async () => keepListed(ClosedDate, await readClosedDateList({}));

function afterChange() {
  forgetClosedDates();
  forgetWorkingTime();
}

export async function saveClosedPeriod(id: string | undefined, period: Omit<ClosedDate, 'id'>) {
  const body = ClosedDate.toApiResource(period);
  // An id means an update; without one a new period is created. A failed request throws before the
  // caches are dropped.
  await (id ? closedDatesApi.updateClosedDate(id, body) : closedDatesApi.createClosedDate(body));
  afterChange();
}

export const confirmClosedPeriodDeletion = (id: string) =>
  confirmDeletion({
    title: __('Delete closed period'),
    content: __('Your team will be scheduled on these days again.'),
    async onDelete() {
      // The request starts as soon as this argument is evaluated, and the caches are dropped only
      // once forgetDeleted has finished without an error.
      await forgetDeleted(ClosedDate, id, closedDatesApi.deleteClosedDate(id));
      afterChange();
    },
    done: __('Closed period deleted'),
    failed: __('The closed period couldn’t be deleted. Please try again.'),
  });

/**
 * Loads the closed periods through the calendar's store. While the store still has the list for the calendar's days,
 * this counts as loading.
 */
export function useSettingsClosedPeriods(locationId?: string, dateFrom?: string, dateTo?: string) {
  const isFetcherOn = useFlag('DOLWEN_CLOSED_DATES_FETCHER_IN_SETTINGS_ENABLED');
  // The version is part of the key below, so a new version makes the hook read the list again.
  const version = workingTimeStore((state) => state.version);
  const { lastUsedInput: asked, error } = closedDatesStore();
  useStoreRead(async () => {
    if (!isFetcherOn) return;
    forgetClosedDates();
    await closedDatesStore.fetch({ locationId, dateFrom, dateTo });
  }, [isFetcherOn, locationId, dateFrom, dateTo, version].join(' '));
  // The store is shared, so its last input may belong to another view. A page that passes no
  // arguments accepts only an input whose location and dates are all undefined; null means that
  // nothing has been asked for yet.
  const isOwn =
    asked !== null &&
    asked.locationId === locationId &&
    asked.dateFrom === dateFrom &&
    asked.dateTo === dateTo;
  return {
    closedPeriods: closedPeriodsStore(({ data }) => data),
    loading: isFetcherOn && !isOwn,
    error,
    isFetcherOn,
  };
}
