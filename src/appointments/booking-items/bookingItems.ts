import { resourceIdOrNothing } from './appointmentInputs.ts';
import type { BookingItem } from './BookingItem.ts';
import { getBookingItemTotalDuration } from './itemDurations.ts';

const ENTRY_LIMIT = 10;
const DAY_SECONDS = 86_400;
const LAST_START = DAY_SECONDS - 300;

let lastKey = 1;

/** Unique for as long as the page is open. */
export const nextBookingItemKey = () => String(++lastKey);

export const isPackageBookingItem = (item: BookingItem) =>
  Boolean(item.packageInstanceId && item.packageItemId && item.packageVersionId);

/** Whether there is room for one more item, or one more add-on. */
export const isBelowEntryLimit = (list: readonly unknown[] | null | undefined) =>
  (list?.length ?? 0) < ENTRY_LIMIT;

type TimedBookingItem = BookingItem & { startInSeconds: number };

export const hasStart = (item: BookingItem): item is TimedBookingItem =>
  typeof item.startInSeconds === 'number';

/** Sorts by start. Services of a bundle that start together keep the bundle's order. */
export function compareBookingItemsByStart(a: BookingItem, b: BookingItem): -1 | 1 {
  const earlier = (a.startInSeconds ?? 0) - (b.startInSeconds ?? 0);
  return (earlier || Number(a.packageItemId ?? 0) - Number(b.packageItemId ?? 0)) > 0 ? 1 : -1;
}

const endOf = (bookingItem: TimedBookingItem, shouldAddServiceAddOnDuration: boolean) =>
  bookingItem.startInSeconds + getBookingItemTotalDuration({ bookingItem, shouldAddServiceAddOnDuration });

/** Where the next service would start: at the end of the one that starts last, but not after 23:55. */
export function getLastBookingItemEndInSeconds(items: readonly BookingItem[]): number {
  if (!items.length || !items.every(hasStart)) return 0;
  const last = items
    .toSorted((a, b) => a.startInSeconds - b.startInSeconds || endOf(a, false) - endOf(b, false))
    .at(-1)!;
  const end = endOf(last, true);
  return end >= DAY_SECONDS ? LAST_START : end;
}

const hasColumn = ({ employeeId, resourceId, resourceSelections = [] }: BookingItem) =>
  Boolean(employeeId) ||
  [{ resourceId }, ...resourceSelections].some((chosen) => resourceIdOrNothing(chosen.resourceId));

/** Copies of the items that are complete: with a time, and with a team member or resource if they need one. */
export const getSchedulableBookingItems = (items: readonly BookingItem[]): TimedBookingItem[] =>
  items
    .filter(hasStart)
    .filter((item) => hasColumn(item) || item.employeeRequired === false)
    .map((item) => ({ ...item }));
