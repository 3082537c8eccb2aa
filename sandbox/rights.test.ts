// Everything that can be sent, as each kind of demo person. The rights.ts of each area says who may send it:
// "anybody" needs no sign-in, "everybody" is the whole team, "whose it is" nobody here; otherwise it takes a right, as
// in "INVOICES or CUSTOMERS and VIEW_NOTES". If a record is named, it is a colleague's.
import {
  buildClientSchema,
  getIntrospectionQuery,
  getNamedType,
  isEnumType,
  isInputObjectType,
  isLeafType,
  isListType,
  isNonNullType,
  isRequiredArgument,
  isRequiredInputField,
  type GraphQLArgument,
  type GraphQLInputField,
  type GraphQLInputType,
} from 'graphql';
import { beforeAll, expect, test } from 'vitest';
import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { findRestDomains } from './http/routes.ts';
import { openWorld } from './openWorld.ts';
import { importAll } from './world/findFiles.ts';

/**
 * All rights in one flat list, from which the tests take some away or grant a few.
 */
const ALL: readonly string[] = Object.values(PERMISSION_IDS).flat();

/**
 * The name is also the key in rights.ts: the field's name for GraphQL, and method and full path
 * for REST, as in "POST /api/closed-dates".
 */
interface Operation {
  name: string;
  /** The reason, if it is refused for want of a right or of a sign-in. */
  refusal: () => Promise<string | undefined>;
}

/**
 * Literals as they stand in the text of a query, which is why dates carry their own quotes and
 * numbers and enum values don't.
 */
const VALUES: Record<string, string> = {
  Boolean: 'false',
  Date: '"2026-03-19"',
  DateTime: '"2026-03-19T12:00:00Z"',
  Float: '1',
  Int: '1',
  // Cash and appointments need separate rights, so other types are used.
  Checkout_PaymentMethodType: 'OTHER',
  Checkout_ItemType: 'PRODUCT',
};

let world: Awaited<ReturnType<typeof openWorld>>;
let operations: Operation[];
/** Ids by argument name, if need be for one operation only, or by the preceding word in an address. */
let records: Record<string, string>;

/** The least that an operation takes. */
function argumentsOf(operation: string, sent: readonly (GraphQLArgument | GraphQLInputField)[]): string {
  // Unwraps the type until something can be written down. A required list becomes [], an enum its
  // entry in VALUES or else its first value, and an input object is filled in the same way with
  // its required fields alone.
  function valueOf(type: GraphQLInputType, name: string): string {
    if (isNonNullType(type)) return valueOf(type.ofType, name);
    if (isListType(type)) return '[]';
    if (isEnumType(type)) return VALUES[type.name] ?? type.getValues()[0]!.name;
    if (isInputObjectType(type))
      return `{ ${argumentsOf(operation, Object.values(type.getFields()).filter(isRequiredInputField))} }`;
    // An id meant for this operation wins over the general one: "requestBankAccountDetails
    // employeeId" gives 5000003, where other operations get 5000001 for employeeId.
    const record = records[`${operation} ${name}`] ?? records[name];
    // An Int must stand without quotes, or the query wouldn't validate.
    if (record) return type.name === 'Int' ? record : `"${record}"`;
    // For an id without a record, "1" is enough to make the query valid, whether or not something
    // is found under it.
    return VALUES[type.name] ?? '"1"';
  }
  return sent.map(({ name, type }) => `${name}: ${valueOf(type, name)}`).join(', ');
}

async function findGraphql(): Promise<Operation[]> {
  // The operations come from the server's own schema, so a new one turns up here by itself and
  // then needs its entry in rights.ts.
  const schema = buildClientSchema((await world.query(getIntrospectionQuery())).data);
  return (['query', 'mutation'] as const).flatMap((kind) =>
    Object.values(schema[kind === 'query' ? 'getQueryType' : 'getMutationType']()!.getFields()).map(
      ({ name, args, type }) => {
        // Optional arguments are left out unless records has an entry for exactly this operation
        // and argument.
        const isNeeded = (one: GraphQLArgument) => isRequiredArgument(one) || records[`${name} ${one.name}`];
        const sent = argumentsOf(name, args.filter(isNeeded));
        // GraphQL demands a selection for objects and forbids one for scalars and enums.
        const fields = isLeafType(getNamedType(type)) ? '' : '{ __typename }';
        const text = `${kind} { ${name}${sent && `(${sent})`} ${fields} }`;
        return {
          name,
          // Any other error, such as one about a record that isn't found, counts as not refused:
          // the request got past the question of rights.
          async refusal() {
            // The defaults cover an answer without errors and an error without extensions; code is
            // undefined in both cases.
            const [{ message, extensions: { code } = {} } = {}]: any[] =
              (await world.query(text)).errors ?? [];
            // An invalid query is rejected before any right is looked at. Without this it would
            // pass for an open operation, so it stops the test with the text to blame.
            if (code === 'GRAPHQL_VALIDATION_FAILED') throw new Error(`This asks for nothing: ${text}`);
            return code === 'FORBIDDEN' || code === 'UNAUTHENTICATED' ? message : undefined;
          },
        };
      },
    ),
  );
}

async function findRest(): Promise<Operation[]> {
  // Only the first space is replaced, which puts the root between method and path: "GET /sales"
  // under "/api" becomes "GET /api/sales".
  const addresses = (await findRestDomains()).flatMap(({ root, routes }) =>
    Object.keys(routes).map((route) => route.replace(' ', ` ${root}`)),
  );
  return addresses
    .filter((address) => !address.includes('/__sandbox'))
    .map((name) => {
      const [method, path = ''] = name.split(' ');
      // Each parameter takes its value from the word before it. "/bookings/:id" gets the booking's
      // id from records, and a word without an entry gets 1.
      const address = path.replaceAll(
        /([\w-]+)\/:\w+/g,
        (_, word: string) => `${word}/${records[word] ?? 1}`,
      );
      return {
        name,
        async refusal() {
          // GET must go without a body; the others send an empty object. An answer that complains
          // about the missing fields isn't a refusal, since 401 and 403 alone count as one.
          const answer = await world.ask(address, { method, ...(method !== 'GET' && { body: {} }) });
          return answer.status === 401 || answer.status === 403 ? answer.text() : undefined;
        },
      };
    });
}

/**
 * A plain list next to the map, because the map would swallow a name that is listed twice.
 */
const entries: string[] = [];
const whoMay = new Map<string, string>();
/** Each set of rights that is enough by itself. */
const waysIn = (who: string) => who.split(' or ').map((way) => way.split(' and '));

let traineeRoleId: string;

beforeAll(async () => {
  world = await openWorld();
  const { cases } = await world.control('seed');
  const { saleId, giftCardId } = cases['a gift card of 50'];
  const { appointmentId, bookingIds } = cases['a bundle'];
  const { data } = await world.query(`{
    Partners_sale(id: ${saleId}) { payments { id } }
    Checkout_orders(first: 1, filter: { statuses: [COMPLETED], fromDate: "2025-01-01" }) { edges { node { id } } }
  }`);
  // Creates a note in the session that the world opens with and returns its id, so that requests
  // for notes name one that exists and isn't the trainee's.
  const note = async (address: string, attributes: object) => {
    const answer = await world.ask(address, { method: 'POST', body: { data: { attributes } } });
    return (await answer.json()).data.id;
  };
  const blockedTime = cases['a single blocked time'].blockedTimeId;
  // Real ids matter where the right depends on the record. The keys come in three forms: an
  // argument's name, an operation with its argument, and the word before a parameter in a path.
  records = {
    appointmentId,
    saleId,
    saleIdOrRefundId: saleId,
    refundSaleId: saleId,
    employeeId: '5000001',
    locationId: '5000001',
    orderId: cases['a cart discount'].orderId,
    'Appointments_appointment bookingId': bookingIds[0],
    'Checkout_cancelOrder orderId': cases['payments lined up'].orderId,
    'Checkout_order id': data.Checkout_orders.edges[0].node.id,
    'Partners_payment id': data.Partners_sale.payments[0].id,
    'Partners_sale id': saleId,
    'deleteBlockedTime id': blockedTime,
    // Their pay is only for people who can open all locations where they work.
    'requestBankAccountDetails employeeId': '5000003',
    'updatePayMethod employeeId': '5000003',
    'updateBlockedTime id': blockedTime,
    'appointment-reviews-search': appointmentId,
    'booking-notes': appointmentId,
    bookings: bookingIds[0],
    'customer-notes': await note('/services/customers/customers/5000001/notes', { body: 'Likes tea' }),
    'gift-cards': giftCardId,
    reports: 'sales_list',
    'sale-activity-notes': await note('/services/sale-activity/sale-activity-notes', {
      saleId,
      text: 'Paid late',
    }),
    sales: saleId,
    'sales-update-requests': saleId,
    'voucher-codes': cases['a voucher for chosen services'].voucherId,
  };
  const {
    data: { Partners_providerRoles: roles },
  } = await world.query('{ Partners_providerRoles { id name } }');
  traineeRoleId = roles.find(({ name }: { name: string }) => name === 'Trainee').id;
  operations = [...(await findGraphql()), ...(await findRest())];
  // Each rights.ts maps who may to a list of names; all of them are merged into one list and one
  // map.
  for (const { default: rights } of await importAll<{ default: Record<string, string[]> }>('**/rights.ts'))
    for (const [who, names] of Object.entries(rights)) {
      entries.push(...names);
      for (const name of names) whoMay.set(name, who);
    }
});

// Both sides are sorted with duplicates kept, so a missing entry, a leftover one and a name listed
// twice all fail. The later tests rely on every operation having its entry.
test('everything that can be sent has its entry in one rights.ts, and nothing else', () => {
  expect(entries.toSorted()).toEqual(operations.map(({ name }) => name).toSorted());
});

test('people who are signed out are refused everything that isn’t open to anybody', async () => {
  await world.control('session', { person: null });
  // An operation without an entry is treated as closed here, so forgetting it doesn't excuse it.
  const closed = operations.filter(({ name }) => whoMay.get(name) !== 'anybody');
  // Refused operations give an empty array, which flat removes; what remains are the names of
  // those that were open.
  const open = await Promise.all(
    closed.map(async ({ name, refusal }) => ((await refusal()) === undefined ? name : [])),
  );
  expect(open.flat()).toEqual([]);
});

/** Signs in the trainee, with exactly these rights. */
async function holdOnly(rights: readonly string[]) {
  // Only the owner's session is used to change the role, as the trainee left from the previous
  // call may lack the right to do so.
  await world.control('session', { person: 'owner' });
  // Every right is sent, granted or not, so nothing is left over from the set before.
  const permissions = ALL.map((permission) => ({ permission, granted: rights.includes(permission) }));
  const { errors } = await world.query(
    `mutation ($input: Partners_UpdateProviderRolePermissionsInput!) {
      Partners_updateProviderRolePermissions(input: $input) { id }
    }`,
    '/graphql',
    { input: { roleId: traineeRoleId, permissions } },
  );
  // If the role kept its old rights, the checks that follow would test the wrong set without
  // anyone noticing.
  expect(errors).toBeUndefined();
  await world.control('session', { person: 'trainee' });
}

test('each right opens what it is listed for, and all the others together don’t', async () => {
  const lists = Map.groupBy(operations, ({ name }) => whoMay.get(name)!);
  // These three aren't made of rights, so there is nothing to grant or take away.
  for (const who of ['anybody', 'everybody', 'whose it is']) lists.delete(who);
  const wrong: string[] = [];
  // First half: with one right missing from each way in, no way is complete. "INVOICES or
  // CUSTOMERS and VIEW_NOTES" gives two sets to take away, INVOICES with CUSTOMERS and INVOICES
  // with VIEW_NOTES, and the operation must be refused both times although all other rights are
  // held.
  for (const [who, listed] of lists) {
    // One right of every way in is missing.
    const missing = waysIn(who).reduce<string[][]>(
      (sets, way) => sets.flatMap((set) => way.map((right) => [...set, right])),
      [[]],
    );
    for (const rights of missing) {
      // "the owner" isn't a right, so for that list nothing is taken away: the trainee holds every
      // right and must still be refused.
      await holdOnly(ALL.filter((right) => !rights.includes(right)));
      for (const { name, refusal } of listed)
        if (!(await refusal())) wrong.push(`${name} is open without ${rights.join(' and ')}`);
    }
  }
  // No set of rights opens what is the owner's, so it has to go before the second half, which
  // expects to be let in.
  lists.delete('the owner');
  for (const [who, listed] of lists)
    for (const rights of waysIn(who)) {
      // Second half: one way in and nothing else. A refusal here means that the operation needs a
      // right which its entry doesn't mention.
      await holdOnly(rights);
      for (const { name, refusal } of listed) {
        const reason = await refusal();
        if (reason) wrong.push(`${name} is closed with ${rights.join(' and ')}: ${reason}`);
      }
    }
  expect(wrong).toEqual([]);
});

// The owner is the counterpart to the trainee: entries for "the owner" are shown to open for
// somebody here.
test('the owner may do everything, except with what is somebody else’s', async () => {
  await world.control('session', { person: 'owner' });
  const wrong: string[] = [];
  for (const { name, refusal } of operations) {
    const who = whoMay.get(name)!;
    // What is open to all proves nothing, and some of it ends the session.
    if (who === 'anybody' || who === 'everybody') continue;
    const reason = await refusal();
    // True in the two wrong cases: open although it is somebody else's, or closed although it
    // isn't. The message then tells which of the two it was.
    if (!reason === (who === 'whose it is'))
      wrong.push(`${name} is ${reason ? `closed: ${reason}` : 'open'}`);
  }
  expect(wrong).toEqual([]);
});
