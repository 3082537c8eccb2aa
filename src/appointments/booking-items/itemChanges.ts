// How the list of an appointment's items changes. Each function gives a new list.
import type { BookingItem } from './BookingItem.ts';
import { hasStart } from './bookingItems.ts';
import { getBookingItemTotalDuration } from './itemDurations.ts';

type Items = readonly BookingItem[];

export const lengthOfItem = (bookingItem: BookingItem) =>
  getBookingItemTotalDuration({ bookingItem, shouldAddServiceAddOnDuration: true });

const endOf = (item: BookingItem) => (hasStart(item) ? item.startInSeconds + lengthOfItem(item) : undefined);

/** When the first one begins and the last one ends; nothing while one has no time. */
export function spanOfItems(items: Items) {
  if (!items.length || !items.every(hasStart)) return undefined;
  return {
    start: Math.min(...items.map(({ startInSeconds }) => startInSeconds)),
    end: Math.max(...items.map((item) => endOf(item)!)),
  };
}

/** Replaces an item with others. Items that followed it without a gap still do. */
export function replaceItem(items: Items, key: string, replacements: Items): BookingItem[] {
  const at = items.findIndex((item) => item.key === key);
  if (at < 0) return [...items];
  const former = items[at]!;
  let formerEnd = endOf(former);
  let end = replacements.length ? spanOfItems(replacements)?.end : former.startInSeconds;
  const later = items.slice(at + 1).map((item) => {
    if (typeof end !== 'number' || item.startInSeconds !== formerEnd) return item;
    const moved = { ...item, startInSeconds: end };
    [formerEnd, end] = [endOf(item), endOf(moved)];
    return moved;
  });
  return [...items.slice(0, at), ...replacements, ...later];
}

export const changeItem = (items: Items, key: string, changes: Partial<BookingItem>) =>
  replaceItem(
    items,
    key,
    items.filter((item) => item.key === key).map((item) => ({ ...item, ...changes })),
  );

/** A bundle that loses one of its services is split: the others become single services. */
export function splitPackageOf(items: Items, key: string): BookingItem[] {
  const instanceId = items.find((item) => item.key === key)?.packageInstanceId;
  const single = {
    packageInstanceId: null,
    packageItemId: null,
    packageVersionId: null,
    packageInstanceName: null,
  };
  return items.map((item) =>
    instanceId && item.packageInstanceId === instanceId ? { ...item, ...single } : item,
  );
}

/** The others keep their times: the client has been told them. */
export const removeItem = (items: Items, key: string) =>
  splitPackageOf(items, key).filter((item) => item.key !== key);

/** Lets the appointment begin at another time. Items without a time come one after the other. */
export function startItemsAt(items: Items, start: number): BookingItem[] {
  const span = spanOfItems(items);
  if (span)
    return items.map((item) => ({ ...item, startInSeconds: item.startInSeconds! + start - span.start }));
  let end = start;
  let previous = start;
  return items.map((item) => {
    previous = item.startsWithPrevious ? previous : end;
    end = Math.max(end, previous + lengthOfItem(item));
    return { ...item, startInSeconds: previous };
  });
}
