/*
 * Sends the message that confirms a place on the waitlist. Its text is put together in a callback
 * that receives the reader's words, from the wanted days and the description of the wish.
 */
import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { readerOfWish } from '#sandbox/engines/calendar/companions.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { openDaysBetween } from '#sandbox/engines/work/workingDays.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { describeWish } from './wantedItems.ts';

/** More open days in a row are told as a period. */
const MOST_DAYS = 4;

function describeDays(tables: Tables, { locationId, preferredTimes }: WaitlistEntry, words: ClientWords) {
  // Several times on one day give one date. The first and last are taken by position, so a period
  // relies on the times being in order of date.
  const days = [...new Set(preferredTimes.map(({ date }) => date))];
  const [first, last] = [days[0]!, days.at(-1)!];
  // Five wanted days from Monday to Friday become a period if they include each open day in
  // between; closed days may be missing. Four days are listed singly.
  const isPeriod =
    days.length > MOST_DAYS &&
    [...openDaysBetween(tables, locationId, first, last)].every((date) => days.includes(date));
  return isPeriod ? words.days(first, last) : days.map(words.wholeDay).join('; ');
}

export function tellOfJoining(world: World, entry: WaitlistEntry) {
  const { tables } = world;
  sendAutomated(world, readerOfWish(tables, entry), 'WAITLIST_JOINED', {
    locationId: entry.locationId,
    text: (words) =>
      `${telling('WAITLIST_JOINED', describeDays(tables, entry, words))(words)} ${describeWish(tables, entry, words)}`,
  });
}
