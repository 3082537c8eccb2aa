/*
 * Takes a calendar sync through its states and, if it has an external address, copies the events
 * of another feed into blocked times. runSync sets two timers, and the second has importEvents
 * read the source and hand the new ids to keepBlockedTimes. The ids kept on the sync say which
 * blocked times are its own, so that the next import or endSync removes just those.
 */
import type { CalendarSync } from '#sandbox/model/calendarSync.ts';
import type { World } from '#sandbox/world/World.ts';
import { eventsOf, findFeed } from './feed.ts';

const STEP = 1500;

function keepBlockedTimes(world: World, sync: CalendarSync, blockedTimeIds: string[]) {
  for (const id of sync.blockedTimeIds) world.tables.blockedTimes.remove(id);
  world.tables.calendarSyncs.change(sync.id, { blockedTimeIds });
  // Removed ids are published along with the new ones, as both have changed.
  const ids = [...sync.blockedTimeIds, ...blockedTimeIds];
  if (ids.length) world.publish({ table: 'blockedTimes', businessId: sync.businessId, ids });
}

/** The sandbox reaches no network: the only calendars that it can read are its own feeds. */
function importEvents(world: World, sync: CalendarSync, address: string): boolean {
  const { tables } = world;
  const { businessId, employeeId } = sync;
  const source = findFeed(tables, new URL(address).pathname);
  const [locationId] = tables.employees.need(employeeId).locationIds;
  // This comes before anything is written, so a failed import leaves the earlier blocked times in
  // place.
  if (!source || !locationId) return false;
  const { timeZone } = tables.businesses.need(businessId);
  const times = eventsOf(world, source).map((event) => {
    // A blocked time has a single date: an event from 22:00 to 01:00 is kept as 22:00 to 23:59:00.
    const start = event.start.withTimeZone(timeZone);
    const end = event.end.withTimeZone(timeZone);
    return tables.blockedTimes.add({
      id: tables.blockedTimes.newId(businessId),
      businessId,
      locationId,
      employeeIds: [employeeId],
      resourceIds: [],
      typeId: null,
      title: sync.name,
      note: '',
      date: String(start.toPlainDate()),
      start: String(start.toPlainTime()),
      end: end.day === start.day ? String(end.toPlainTime()) : '23:59:00',
      repeat: null,
      skippedDates: [],
      allowOnlineBooking: false,
    });
  });
  keepBlockedTimes(
    world,
    sync,
    times.map(({ id }) => id),
  );
  return true;
}

/** From "new" over "syncing" to its end, by the world's clock. */
export function runSync(world: World, id: string): CalendarSync {
  const { calendarSyncs } = world.tables;
  world.clock.after(STEP, () => {
    if (calendarSyncs.get(id)?.status === 'new') calendarSyncs.change(id, { status: 'syncing' });
  });
  // The sync is read anew, since it may have been removed or started again; of two overlapping
  // runs, the timer that finds another status does nothing.
  world.clock.after(2 * STEP, () => {
    const sync = calendarSyncs.get(id);
    if (sync?.status !== 'syncing') return;
    const hasFailed = sync.externalUrl !== null && !importEvents(world, sync, sync.externalUrl);
    const lastSync = world.clock.now().toString();
    calendarSyncs.change(id, hasFailed ? { status: 'failed' } : { status: 'synced', lastSync });
  });
  return calendarSyncs.change(id, { status: 'new' });
}

export function endSync(world: World, sync: CalendarSync) {
  keepBlockedTimes(world, sync, []);
  world.tables.calendarSyncs.remove(sync.id);
}
