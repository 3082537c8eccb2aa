/*
 * Serves the waitlist to staff: reading, listing, saving and deleting entries, changing the
 * settings, and a live count of waiting clients. Requests for entries check the booking permission
 * and the location, then work on a Waitlist opened for that location and limited to the calendars
 * the visitor may see. Mutations write to the tables first and publish a waitlistEntries change
 * afterwards. followSummary listens for such changes and counts again, which is how a save reaches
 * open subscriptions.
 */
import { Repeater } from 'graphql-yoga';
import { typedEmailFor } from '#sandbox/domains/appointments/typedEmail.ts';
import { enableMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { clientNames, seesCalendarOf, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { beginOffering, noteSlots } from '#sandbox/engines/waitlist/offerFreedSlots.ts';
import { openWaitlist, startOf, type Waitlist } from '#sandbox/engines/waitlist/openWaitlist.ts';
import { tellOfJoining } from '#sandbox/engines/waitlist/tellOfJoining.ts';
import { resolveItem, valueOf } from '#sandbox/engines/waitlist/wantedItems.ts';
import { connectionByPlace, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { WaitlistEntry, WaitlistSettings } from '#sandbox/model/waitlist.ts';
import { fold } from '#sandbox/world/List.ts';
import type { WaitlistEntryStatus } from '#src/appointments/wire.ts';
import { CALENDAR_TABLES } from '#src/calendar/wire.ts';
import { entryOnWire, levelOnWire } from './entryOnWire.ts';
import { readEntry, type EntryInput } from './readEntry.ts';

/**
 * A change in one of these tables can alter the summary, so followSummary counts again after it
 * and ignores the others.
 */
const COUNTED_TABLES = [...CALENDAR_TABLES, 'waitlistEntries', 'services'];

interface Filter {
  locationId: string;
  status: WaitlistEntryStatus;
  searchTerm?: string | null;
  isAvailableToBook?: boolean | null;
  requestedEmployeeId?: string | null;
  preferredDate?: string | null;
}

interface ListArguments extends Paging {
  filter: Filter;
  orderBy: { field: keyof typeof ORDERS; direction: 'ASC' | 'DESC' };
}

interface PriceArguments {
  id: string;
  employeeId: string;
  locationId: string;
  packageItemId?: string | null;
}

type ById = { input: { id: string } };

function admit(visit: Visit, locationId: string) {
  visit.demand('CAN_BOOK_APPOINTMENTS');
  const { id } = visibleLocation(visit, locationId);
  return openWaitlist(visit.world, id, (employeeId) => seesCalendarOf(visit, employeeId));
}

/**
 * Looks an entry up by id for reading or changing. Owning the entry is not enough: the visitor
 * must also be allowed to see its location.
 */
function visibleEntry(visit: Visit, id: string) {
  visit.demand('CAN_BOOK_APPOINTMENTS');
  const entry = visit.own(visit.tables.waitlistEntries, id);
  visibleLocation(visit, entry.locationId);
  return entry;
}

/**
 * Opens the waitlist anew through admit, so that after a write the status and slots in the answer
 * are worked out from the changed tables.
 */
const told = (visit: Visit, entry: WaitlistEntry) =>
  entryOnWire(visit.tables, admit(visit, entry.locationId), entry);

function changed(visit: Visit, entry: WaitlistEntry) {
  visit.world.publish({ table: 'waitlistEntries', businessId: entry.businessId, ids: [entry.id] });
  return { waitlistEntry: told(visit, entry) };
}

/**
 * Each order gives a number to sort by, so that the list can reverse any of them by changing the
 * sign.
 */
const ORDERS = {
  CREATED_AT: ({ createdAt }: WaitlistEntry) => Date.parse(createdAt),
  ESTIMATED_VALUE: (entry: WaitlistEntry, { tables }: Visit) => Number(valueOf(tables, entry)),
  PREFERRED_TIMES(entry: WaitlistEntry, _: Visit, waitlist: Waitlist) {
    // Prefers the first time still to come and falls back on the first preferred time once all
    // have passed. The date is brought to seconds before the start is added: 1970-01-02 with a
    // start of 36000 gives 86400 + 36000 = 122400.
    const next = waitlist.timesToCome(entry)[0] ?? entry.preferredTimes[0]!;
    return Date.parse(next.date) / 1000 + startOf(next);
  },
};

function matches(visit: Visit, waitlist: Waitlist, entry: WaitlistEntry, filter: Filter) {
  const { tables } = visit;
  const { requestedEmployeeId, preferredDate, searchTerm } = filter;
  const services = entry.items.flatMap((item) => item.services);
  // A function, so that the names are gathered only when there is a search term and the cheaper
  // filters before it have passed.
  const words = () =>
    [
      clientNames(visit)(tables.clients.need(entry.clientId)),
      ...entry.items.map(({ bundleId }) => tables.bundles.get(bundleId)?.name),
      ...services.map(
        (one) => tables.services.need(tables.pricingLevels.need(one.pricingLevelId).serviceId).name,
      ),
    ].join(' ');
  // All given filters must hold, and the status is always compared. Each word of the search term
  // may be found anywhere in the joined names, so a client's name and a service can be mixed in
  // any order. Availability is asked last, only for entries that passed the rest.
  return (
    waitlist.statusOf(entry) === filter.status &&
    (!requestedEmployeeId || services.some(({ employeeId }) => employeeId === requestedEmployeeId)) &&
    (!preferredDate || entry.preferredTimes.some(({ date }) => date === preferredDate)) &&
    (!searchTerm || searchTerm.split(/\s+/).every((word) => fold(words()).includes(fold(word)))) &&
    (!filter.isAvailableToBook || waitlist.isAvailable(entry))
  );
}

function followSummary(visit: Visit, locationId: string) {
  // Runs before the Repeater is made, so that a visitor without access is refused at once and not
  // left with a silent stream.
  const { id: businessId } = admit(visit, locationId).business;
  return new Repeater(async (push, stop) => {
    let last = '';
    let timer: NodeJS.Timeout | undefined;
    function count() {
      try {
        // Access is checked and the waitlist opened again for each count, since both may have
        // changed. After a refusal nothing is pushed, but the stream stays open and a later count
        // can succeed.
        const { waiting, isAvailable } = admit(visit, locationId);
        const summary = {
          availableToBookCount: waiting.filter(isAvailable).length,
          requestedCount: waiting.length,
        };
        // Pushes only when the numbers differ from the last ones sent. The first count always goes
        // out, because no summary has been remembered yet.
        if (JSON.stringify(summary) !== last) void push(summary);
        last = JSON.stringify(summary);
      } catch (error) {
        // A refusal means that the visitor has signed out or been locked out in the meantime.
        if (!(error instanceof Refusal)) stop(error);
      }
    }
    // Counted after the write has been answered, and once for all tables that it touches.
    const forget = visit.world.onChange((change) => {
      if (change.businessId !== businessId || !COUNTED_TABLES.includes(change.table)) return;
      // Each further change restarts the wait. Changes at 0, 5 and 10 milliseconds lead to a
      // single count at about 30.
      clearTimeout(timer);
      timer = setTimeout(count, 20);
    });
    // Free times also pass, and entries expire.
    const ticking = setInterval(count, 60_000).unref();
    count();
    // In a Repeater, stop is also a promise, which settles when the subscriber leaves or stop is
    // called. The listener and both timers must be released after it, or they would go on counting
    // for nobody.
    await stop;
    forget();
    clearTimeout(timer);
    clearInterval(ticking);
  });
}

export default {
  Query: {
    Waitlists_waitlistEntry: (_, { id }: { id: string }, visit) => told(visit, visibleEntry(visit, id)),

    Waitlists_waitlistEntries: (_, { filter, orderBy, ...paging }: ListArguments, visit) => {
      const waitlist = admit(visit, filter.locationId);
      // The sort below is always ascending, so descending order negates the values: 10 and 30
      // become -10 and -30, which puts 30 first. Entries with equal values keep their order in
      // both directions.
      const sign = orderBy.direction === 'DESC' ? -1 : 1;
      const rows = waitlist.entries
        .filter((entry) => matches(visit, waitlist, entry, filter))
        .map((entry) => ({ entry, place: sign * ORDERS[orderBy.field](entry, visit, waitlist) }))
        .toSorted((a, b) => a.place - b.place)
        .map(({ entry }, index) => ({ entry, cursor: String(index + 1) }));
      // The cursor is the row's place in the sorted list, counted from 1, so it can point at
      // another entry once the list changes. Only the rows of the requested page are converted for
      // the wire.
      const page = connectionByPlace(rows, paging);
      const edges = page.edges.map(({ node: { entry, cursor } }) => ({
        node: entryOnWire(visit.tables, waitlist, entry),
        cursor,
      }));
      return { ...page, edges };
    },

    Waitlists_hasCreatedWithKey: (_, { idempotencyKey }: EntryInput, { tables, workspace, demand }) => {
      demand('CAN_BOOK_APPOINTMENTS');
      // The key alone is not enough, since entries of all businesses share the table.
      const isIt = ({ saveKey, businessId }: WaitlistEntry) =>
        saveKey === idempotencyKey && businessId === workspace.id;
      return tables.waitlistEntries.find(isIt) !== undefined;
    },

    Waitlists_servicePricingLevel: (_, asked: PriceArguments, visit) => {
      const { tables, workspace, own } = visit;
      admit(visit, asked.locationId);
      own(tables.services, tables.pricingLevels.need(asked.id).serviceId);
      const { id: employeeId } = own(tables.employees, asked.employeeId);
      // Without a matching package item no bundle is found, and the service is priced on its own.
      const bundle = tables
        .bundlesOf(workspace.id)
        .find(({ items }) => items.some(({ id }) => id === asked.packageItemId));
      const services = [{ pricingLevelId: asked.id, employeeId, addOns: [] }];
      const { lines } = resolveItem(tables, { bundleId: bundle?.id ?? null, services }, asked.locationId);
      // The requested service is passed in with an employee, which is what singles out its line.
      // The answer then carries the line's price in place of the offer's.
      const line = lines.find((one) => one.employeeId);
      return line && { ...levelOnWire(tables, line), retailPrice: line.price };
    },

    Waitlists_waitlistProviderSettings: (_, _args, { tables, workspace }) =>
      tables.waitlistSettingsOf(workspace.id),
  },

  Mutation: {
    Waitlists_saveWaitlistEntry: (_, { input }: { input: EntryInput }, visit) => {
      const { world, tables, workspace } = visit;
      visit.demand('CAN_BOOK_APPOINTMENTS');
      const before = input.id ? visibleEntry(visit, input.id) : undefined;
      // Deleted and booked entries are both closed to changes. A new entry has no earlier version
      // and passes.
      if (before?.deletedAt ?? before?.appointmentId)
        throw new Refusal(422, 'This entry is no longer on the waitlist.', { code: 'ENTRY_CLOSED' });
      const fields = readEntry(visit, input, before);
      const entry = before
        ? tables.waitlistEntries.change(before.id, {
            ...fields,
            // Any change except the note makes earlier messages to the client outdated.
            ...(Object.entries(fields).some(
              ([name, value]) =>
                name !== 'note' && JSON.stringify(value) !== JSON.stringify(Reflect.get(before, name)),
            ) && { notifiedAt: null }),
          })
        : tables.waitlistEntries.add({
            ...fields,
            id: tables.waitlistEntries.newId(workspace.id),
            businessId: workspace.id,
            createdAt: world.clock.now().toString(),
            saveKey: input.idempotencyKey,
          });
      // Needs the stored entry, so it follows the write. This waitlist is opened without the
      // visitor's calendar filter, unlike the one used for the answer. Only a new entry sends the
      // joining message.
      noteSlots(world, openWaitlist(world, entry.locationId), entry);
      if (!before) tellOfJoining(world, entry);
      return changed(visit, entry);
    },

    // Writes nothing: it publishes the entry as changed, so that listeners react, and answers with
    // its current state.
    Waitlists_refreshWaitlistEntry: (_, { input }: ById, visit) =>
      changed(visit, visibleEntry(visit, input.id)),

    Waitlists_deleteWaitlistEntry: (_, { input }: ById, visit) => {
      // The current time is used only when the entry has no deletedAt field, so deleting it a
      // second time keeps the first time.
      const { id, deletedAt = visit.world.clock.now().toString() } = visibleEntry(visit, input.id);
      return changed(visit, visit.tables.waitlistEntries.change(id, { deletedAt }));
    },

    Waitlists_updateWaitlistProviderSettings: (_, { input }: { input: WaitlistSettings }, visit) => {
      const { world, tables, workspace } = visit;
      visit.demand('BUSINESS_SETTINGS');
      // Read before the new settings are stored, so that a switch to AUTOMATIC can be told from
      // saving AUTOMATIC again.
      const { waitlistType: before } = tables.waitlistSettingsOf(workspace.id);
      const providerSettings = tables.waitlistSettings.add({ ...input, id: workspace.id });
      if (input.waitlistType === 'AUTOMATIC') {
        beginOffering(world, workspace.id);
        // Letting the waitlist offer times automatically also switches the message to clients back on.
        if (before !== 'AUTOMATIC') enableMessage(world, workspace.id, 'WAITLIST_TIMESLOT_AVAILABLE');
      }
      // No single entry has changed, hence the empty list. The table name and business are enough
      // to make followSummary count again.
      world.publish({ table: 'waitlistEntries', businessId: workspace.id, ids: [] });
      return { providerSettings };
    },
  },

  Waitlists_Entry: {
    typedEmail: (entry: WaitlistEntry, _args, visit) => typedEmailFor(visit, entry),
  },

  Subscription: {
    waitlistEntriesSummary: (_, { locationId }: { locationId: string }, visit) =>
      followSummary(visit, locationId),
  },
} satisfies Resolvers;
