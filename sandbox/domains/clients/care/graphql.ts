/*
 * Keeps the allergies and patch tests of clients and lists them on the client. Both kinds share
 * one path: placeOf checks the right and settles owner and id, the mutation checks its own fields,
 * and keep adds or changes the row. Deleting goes through remove. All four mutations answer with
 * the client, so that its lists can be read again in the same request. Expiry is worked out from
 * the date of the test and isn't stored.
 */
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Allergy, PatchTest } from '#sandbox/model/clientCare.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Table } from '#sandbox/world/Table.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { PATCH_TEST_ORIGIN, PATCH_TEST_STATUS } from '#src/clients/wire.ts';

const VALID_FOR = { months: 6 };

interface Entry {
  id: string;
  businessId: string;
  clientId: string;
}

/**
 * An id means that an existing entry is changed; without one a new entry is made. The client is
 * named in both cases.
 */
interface Saving<Row> {
  input: Omit<Row, 'id'> & { id?: string | null; customerId: string };
}

const caresForClients = ({ demand }: Visit) => demand('CUSTOMERS', 'CAN_SEE_CUSTOMER_DETAILS');

/** The owner and id of an entry: a new id, or an existing entry of this client. */
function placeOf<Row extends Entry>(visit: Visit, table: Table<Row>, input: Saving<object>['input']): Entry {
  caresForClients(visit);
  const { id: clientId, businessId } = visit.own(visit.tables.clients, input.customerId);
  // An entry can't be moved to another client by sending its id along with a different customerId.
  if (input.id && visit.own(table, input.id).clientId !== clientId)
    throw new Refusal(404, 'This belongs to another client.');
  return { id: input.id ?? table.newId(businessId), businessId, clientId };
}

function remove<Row extends Entry>(visit: Visit, table: Table<Row>, id: string) {
  caresForClients(visit);
  // The client must be read before the row is removed, as the answer needs it afterwards.
  const { clientId } = visit.own(table, id);
  table.remove(id);
  return { customer: visit.tables.clients.need(clientId) };
}

function keep<Row extends Entry>({ tables }: Visit, table: Table<Row>, row: Row) {
  // The id from placeOf decides: a stored one is changed, a new one is added. Callers pass a full
  // row, so an optional field that was left out of the input is overwritten with null.
  if (table.get(row.id)) table.change(row.id, row);
  else table.add(row);
  return { customer: tables.clients.need(row.clientId) };
}

/**
 * A test of 2026-01-15 expires on 2026-07-15. If the month is too short, its last day counts:
 * 2025-08-31 gives 2026-02-28. Without a date there is no expiry.
 */
const expiryOf = ({ performedDate }: PatchTest) =>
  performedDate && Temporal.PlainDate.from(performedDate).add(VALID_FOR).toString();

/**
 * A test that hasn't been performed is placed by the day it was entered, the first ten characters
 * of createdAt.
 */
const dayOf = ({ performedDate, createdAt }: PatchTest) => performedDate ?? createdAt.slice(0, 10);

export default {
  Mutation: {
    Customers_saveAllergy: (_, { input }: Saving<Partial<Allergy> & Pick<Allergy, 'type'>>, visit) => {
      const { name = null, type, severity = null, reaction = null, description = null } = input;
      const place = placeOf(visit, visit.tables.allergies, input);
      // NO_ALLERGY records that there is none, so it's the one type that needs no name.
      if (type !== 'NO_ALLERGY' && !name?.trim()) throw new Refusal(422, 'Enter the name of the allergy.');
      return keep(visit, visit.tables.allergies, { ...place, name, type, severity, reaction, description });
    },

    Customers_deleteAllergy: (_, { id }: { id: string }, visit) => remove(visit, visit.tables.allergies, id),

    Customers_savePatchTest: (
      _,
      { input }: Saving<Partial<PatchTest> & Pick<PatchTest, 'title' | 'description' | 'status'>>,
      visit,
    ) => {
      const { tables, world, own } = visit;
      const { title, description, status, performedDate = null, performedByEmployeeId: employeeId } = input;
      const place = placeOf(visit, tables.patchTests, input);
      // Dates in the form 2026-03-19 sort as text in the order of time, so a plain comparison will
      // do. Today is accepted.
      if (performedDate && performedDate > todayAt(visit))
        throw new Refusal(422, 'This date is in the future.');
      // An edit keeps the origin and creation time of the stored row. The defaults apply to a new
      // test, for which nothing is found.
      const { origin = PATCH_TEST_ORIGIN.TEAM, createdAt = world.clock.now().toString() } =
        tables.patchTests.get(place.id) ?? {};
      return keep(visit, tables.patchTests, {
        ...place,
        title,
        description,
        status,
        performedDate: performedDate && Temporal.PlainDate.from(performedDate).toString(),
        performedByEmployeeId: employeeId ? own(tables.employees, employeeId).id : null,
        origin,
        createdAt,
      });
    },

    Customers_deletePatchTest: (_, { id }: { id: string }, visit) =>
      remove(visit, visit.tables.patchTests, id),
  },

  Customers_Customer: {
    allergies: ({ id }: Client, paging: Paging, { tables }) => connection(tables.allergiesOf(id), paging),
    // The search covers just this client's entries, so the id of somebody else's allergy gives
    // nothing.
    allergy: (client: Client, { id }: { id: string }, { tables }) =>
      tables.allergiesOf(client.id).find((allergy) => allergy.id === id),
    // The latest day comes first. Tests of the same day are ordered by id, which keeps their order
    // the same from page to page.
    patchTests: ({ id }: Client, paging: Paging, { tables }) =>
      connection(
        tables
          .patchTestsOf(id)
          .toSorted((a, b) => dayOf(b).localeCompare(dayOf(a)) || b.id.localeCompare(a.id)),
        paging,
      ),
    patchTest: (client: Client, { id }: { id: string }, { tables }) =>
      tables.patchTestsOf(client.id).find((test) => test.id === id),
    patchTestCount: ({ id }: Client, _args, { tables }) => tables.patchTestsOf(id).length,
  },

  Customers_PatchTest: {
    confirmationRequired: ({ status }: PatchTest) => status === PATCH_TEST_STATUS.PENDING,
    expirationDate: expiryOf,
    // A test is still valid on the day it expires: with 2026-07-15 it counts as expired from the
    // 16th. Without an expiry, '9999' sorts behind today's date, so the answer is false.
    isExpired: (test: PatchTest, _args, visit) => (expiryOf(test) ?? '9999') < todayAt(visit),
  },
} satisfies Resolvers;
