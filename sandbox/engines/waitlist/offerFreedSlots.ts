/*
 * Tells waiting clients of times that have become free. Two paths lead to offerAt: a calendar
 * change, through watchCalendars, and an offer whose hour has run out, through offerAgain. It
 * compares the free times of each entry with its stored knownSlots, and what is missing there is
 * news. So noteSlots has to fill knownSlots before the first comparison, when an entry joins or
 * offering begins.
 */
import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { readerOfWish } from '#sandbox/engines/calendar/companions.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { Span } from '#sandbox/world/everyMinute.ts';
import type { FreeSlot, WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { footprint } from '#sandbox/world/footprint.ts';
import type { World } from '#sandbox/world/World.ts';
import { CALENDAR_TABLES } from '#src/calendar/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { endWaits } from './leaveWaitlist.ts';
import { openWaitlist, type Waitlist } from './openWaitlist.ts';
import { describeWish, valueOf } from './wantedItems.ts';

/** So long a freed time is left to the client who was told of it. */
const HOUR = 3_600_000;

/**
 * The employees aren't part of the key, so a known time is no news when somebody else becomes free
 * at it.
 */
const keyOf = ({ date, time }: Pick<FreeSlot, 'date' | 'time'>) => `${date}T${time}`;

/** A gap belongs to one person on one day, however many starting times it has. */
const gapsOf = ({ date, employeeIds }: FreeSlot) => employeeIds.map((id) => `${date} ${id}`);

/** What is free for an entry now is no news for its client. */
export function noteSlots({ tables }: World, waitlist: Waitlist, entry: WaitlistEntry) {
  tables.waitlistEntries.change(entry.id, { knownSlots: [...waitlist.slotsOf(entry)].map(keyOf) });
}

/** A new location has neither number nor email address. */
function howToBook(tables: Tables, locationId: string, { say }: ClientWords) {
  const { contactNumber, email } = tables.locations.need(locationId);
  if (contactNumber) return say('Call $1 to book it.', contactNumber);
  return email ? say('Email $1 to book it.', email) : say('Contact us to book it.');
}

/**
 * Without a notification the end is 0, which is long past, so no offer counts as open.
 */
const endOfOffer = ({ notifiedAt }: WaitlistEntry) => (notifiedAt ? Date.parse(notifiedAt) + HOUR : 0);

function offerAt(world: World, locationId: string) {
  const { tables, clock } = world;
  const waitlist = openWaitlist(world, locationId);
  const { business } = waitlist;
  const { waitlistPriority: priority } = tables.waitlistSettingsOf(business.id);
  const queue = waitlist.waiting
    .map((entry) => {
      // The slots are gone through several times, and a generator can be run through only once.
      const slots = [...waitlist.slotsOf(entry)];
      const isKnown = (slot: FreeSlot) => entry.knownSlots?.includes(keyOf(slot));
      const known = slots.filter(isKnown).map(keyOf);
      // A known time that was taken in between is news when it becomes free again.
      tables.waitlistEntries.change(entry.id, { knownSlots: known });
      return {
        entry,
        slots,
        known,
        news: slots.filter((slot) => !isKnown(slot)),
        value: valueOf(tables, entry),
      };
    })
    .toSorted(
      (a, b) =>
        (priority === 'HIGHEST_VALUE' && compareAmounts(b.value, a.value)) ||
        Date.parse(a.entry.createdAt) - Date.parse(b.entry.createdAt),
    );

  const isForAll = priority === 'OFFER_TO_ALL';
  // The whole queue is searched for running offers before anybody is told, because the holder of a
  // gap may stand further back.
  const offered = new Set(
    queue.flatMap(({ entry, known }) => {
      const { offeredSlot } = entry;
      // Somebody told at 10:00 holds the gap until 11:00, but only while the time is still free
      // for them. Once it is taken, the hold ends early.
      const isOpen =
        offeredSlot && endOfOffer(entry) > clock.milliseconds && known.includes(keyOf(offeredSlot));
      return isOpen && !isForAll ? gapsOf(offeredSlot) : [];
    }),
  );
  const ids: string[] = [];
  for (const { entry, slots, news } of queue) {
    const client = readerOfWish(tables, entry);
    const isReachable = !client.blocked && waysTo(world, client, 'WAITLIST_TIMESLOT_AVAILABLE').length > 0;
    // 09:00 and 09:15 with the same person are one gap, so holding one blocks the other. A slot
    // that needs two people is blocked if either is held.
    const slot = news.find((one) => !gapsOf(one).some((gap) => offered.has(gap)));
    // Whoever is passed over doesn't get the slot into knownSlots, so it is still news to them
    // when the hour of the client before them has run out.
    if (!slot || !isReachable) continue;
    const isTold = sendAutomated(world, client, 'WAITLIST_TIMESLOT_AVAILABLE', {
      locationId,
      text: (words) =>
        [
          telling(
            'WAITLIST_TIMESLOT_AVAILABLE',
            words.start(Temporal.PlainDateTime.from(keyOf(slot))),
          )(words),
          describeWish(tables, entry, words),
          howToBook(tables, locationId, words),
        ].join(' '),
    });
    // If nothing was sent, the gap isn't held, and the next in the queue can have it in this same
    // pass.
    if (!isTold) continue;
    if (!isForAll) for (const gap of gapsOf(slot)) offered.add(gap);
    // All times that are free now become known, not just the one offered, so the client isn't told
    // of the others one after another.
    tables.waitlistEntries.change(entry.id, {
      notifiedAt: clock.now().toString(),
      offeredSlot: slot,
      knownSlots: slots.map(keyOf),
    });
    ids.push(entry.id);
  }
  if (ids.length) world.publish({ table: 'waitlistEntries', businessId: business.id, ids });
}

const isAutomatic = (tables: Tables, businessId: string) =>
  tables.waitlistSettingsOf(businessId).waitlistType === 'AUTOMATIC';

const openPlaces = (tables: Tables, businessId: string) =>
  tables.locationsOf(businessId).filter(({ deletedAt }) => !deletedAt);

/**
 * Both takeUp and beginOffering start the watch. A second listener would offer everything twice,
 * so each world is remembered, without being kept alive by it.
 */
const watched = new WeakSet<World>();

/** From here on, businesses with an automatic waitlist offer what becomes free. */
export function watchCalendars(world: World) {
  if (watched.has(world)) return;
  watched.add(world);
  world.onChange(({ table, businessId }) => {
    if (!CALENDAR_TABLES.includes(table) || !isAutomatic(world.tables, businessId)) return;
    // Waits end before anything is offered, so that somebody who has just booked isn't offered
    // another time.
    endWaits(world, footprint()?.traces ?? []);
    for (const { id } of openPlaces(world.tables, businessId)) offerAt(world, id);
  });
}

/** What is free now is no news. */
export function beginOffering(world: World, businessId: string) {
  for (const { id } of world.tables.locationsOf(businessId)) {
    // This has to be done before the watch begins, or the first calendar change would make news of
    // every free time.
    const waitlist = openWaitlist(world, id);
    for (const entry of waitlist.waiting) noteSlots(world, waitlist, entry);
  }
  watchCalendars(world);
}

/** If nobody has booked a time within the hour, the next client hears of it. */
export function offerAgain(world: World, { after, until }: Span) {
  const { tables } = world;
  for (const { id: businessId } of tables.waitlistSettings.where(({ id }) => isAutomatic(tables, id)))
    for (const { id } of openPlaces(tables, businessId)) {
      const ends = tables.waitlistEntriesAt(id).map(endOfOffer);
      // The span excludes its start and includes its end, so an hour that ends exactly at until
      // counts now and not again in a span that begins there. One lapsed offer is enough to go
      // through the location's queue.
      if (ends.some((end) => end > after && end <= until)) world.alone(() => offerAt(world, id));
    }
}
