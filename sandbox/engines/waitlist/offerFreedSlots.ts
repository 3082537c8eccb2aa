import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';
import type { ClientWords } from '#sandbox/engines/clientWords.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { CALENDAR_TABLES } from '#src/calendar/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { openWaitlist, type Waitlist } from './openWaitlist.ts';
import { describeWish, valueOf } from './wantedItems.ts';

const keyOf = ({ date, time }: { date: string; time: string }) => `${date}T${time}`;

/** Gives the times that have become free for an entry since it was last looked at. */
export function noteSlots({ tables }: World, waitlist: Waitlist, entry: WaitlistEntry) {
  const slots = [...waitlist.slotsOf(entry)];
  tables.waitlistEntries.change(entry.id, { knownSlots: slots.map(keyOf) });
  return slots.filter((slot) => !entry.knownSlots?.includes(keyOf(slot)));
}

/** A new location has neither number nor email address. */
function howToBook(tables: Tables, locationId: string, { say }: ClientWords) {
  const { contactNumber, email } = tables.locations.need(locationId);
  if (contactNumber) return say('Call $1 to book it.', contactNumber);
  return email ? say('Email $1 to book it.', email) : say('Contact us to book it.');
}

function offerAt(world: World, locationId: string) {
  const { tables } = world;
  const waitlist = openWaitlist(world, locationId);
  const { business } = waitlist;
  const { waitlistPriority: priority } = tables.waitlistSettingsOf(business.id);
  const queue = waitlist.waiting
    .map((entry) => ({ entry, slots: noteSlots(world, waitlist, entry), value: valueOf(tables, entry) }))
    .toSorted(
      (a, b) =>
        (priority === 'HIGHEST_VALUE' && compareAmounts(b.value, a.value)) ||
        Date.parse(a.entry.createdAt) - Date.parse(b.entry.createdAt),
    );

  // A gap belongs to one person on one day, however many starting times it has.
  const gapsOf = ({ date, employeeIds }: (typeof queue)[number]['slots'][number]) =>
    employeeIds.map((id) => `${date} ${id}`);
  const offered = new Set<string>();
  const ids: string[] = [];
  for (const { entry, slots } of queue) {
    const client = tables.clients.need(entry.clientId);
    const isReachable = !client.blocked && waysTo(world, client, 'WAITLIST_TIMESLOT_AVAILABLE').length > 0;
    const slot = slots.find((one) => !gapsOf(one).some((gap) => offered.has(gap)));
    if (!slot || !isReachable) continue;
    if (priority !== 'OFFER_TO_ALL') for (const gap of gapsOf(slot)) offered.add(gap);
    sendAutomated(world, client, 'WAITLIST_TIMESLOT_AVAILABLE', {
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
    ids.push(tables.waitlistEntries.change(entry.id, { notifiedAt: world.clock.now().toString() }).id);
  }
  if (ids.length) world.publish({ table: 'waitlistEntries', businessId: business.id, ids });
}

const watched = new WeakSet<World>();

/** What is free now is no news. From here on, a business with an automatic waitlist offers what becomes free. */
export function beginOffering(world: World, businessId: string) {
  for (const { id } of world.tables.locationsOf(businessId)) {
    const waitlist = openWaitlist(world, id);
    for (const entry of waitlist.waiting) noteSlots(world, waitlist, entry);
  }
  if (watched.has(world)) return;
  watched.add(world);
  world.onChange((change) => {
    const { tables } = world;
    if (!CALENDAR_TABLES.includes(change.table)) return;
    if (tables.waitlistSettingsOf(change.businessId).waitlistType !== 'AUTOMATIC') return;
    for (const { id, deletedAt } of tables.locationsOf(change.businessId)) if (!deletedAt) offerAt(world, id);
  });
}
