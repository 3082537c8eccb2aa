/*
 * Writes blocked times into a site's tables, along with the three types that a business starts
 * with. A blocked time is tied to its type by its title, so the types have to be there first; a
 * title that matches none leaves `typeId` null.
 */
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { BlockedTime, Repeat } from '#sandbox/model/shifts.ts';
import type { Site } from './Site.ts';

export const EVERY_DAY: Repeat = { frequency: 'DAILY', interval: 1, weekdays: [], count: null, until: null };

type Break = Pick<BlockedTime, 'locationId' | 'title' | 'date'> & Partial<BlockedTime>;

/** "12:30-13:00" */
export function block(
  { tables, business: { id: businessId } }: Site,
  hours: string,
  time: Break,
): BlockedTime {
  // "12:30-13:00" becomes 12:30:00 to 13:00:00, so `hours` has to come without seconds.
  const [start, end] = hours.split('-');
  const type = tables.blockedTimeTypes.find(
    (each) => each.businessId === businessId && each.name === time.title,
  );
  // `time` is spread last, so it can replace each default above it. Unless it names people or
  // resources, both lists stay empty.
  return tables.blockedTimes.add({
    id: tables.blockedTimes.newId(businessId),
    businessId,
    employeeIds: [],
    resourceIds: [],
    typeId: type?.id ?? null,
    note: '',
    start: `${start}:00`,
    end: `${end}:00`,
    repeat: null,
    skippedDates: [],
    allowOnlineBooking: false,
    ...time,
  });
}

/** The breaks and other blocked times that a business begins with, named in the language of its owner. */
export function addBlockedTimeTypes({ tables, business: { id: businessId } }: Site, localeCode = 'en') {
  const { say } = wordsIn(localeCode);
  const add = (name: string, emoji: string, compensationType: 'PAID' | 'UNPAID', minutes: number) => {
    const id = tables.blockedTimeTypes.newId(businessId);
    // The name is stored as `say` gives it, and `block` compares titles with exactly that text.
    tables.blockedTimeTypes.add({
      id,
      businessId,
      name: say(name),
      emoji,
      compensationType,
      duration: minutes * 60,
    });
  };
  add('Lunch', '🥪', 'UNPAID', 30);
  add('Training', '🎓', 'PAID', 60);
  add('Team meeting', '👥', 'PAID', 30);
}
