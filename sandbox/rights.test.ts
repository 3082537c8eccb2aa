// Everything that can be sent, as each kind of demo person. The rights.ts of each area says who may send it:
// "anybody" needs no sign-in, "everybody" is the whole team, "whose it is" nobody here; otherwise one of the rights
// is enough. If a record is named, it is a colleague's.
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
import { findRestDomains } from './http/routes.ts';
import { openWorld } from './openWorld.ts';
import { importAll } from './world/findFiles.ts';

interface Operation {
  name: string;
  /** Whether it is refused for want of a right or of a sign-in. */
  isRefused: () => Promise<boolean>;
}

const VALUES: Record<string, string> = {
  Boolean: 'false',
  Date: '"2026-03-19"',
  DateTime: '"2026-03-19T12:00:00Z"',
  Float: '1',
  Int: '1',
  // Cash needs a separate right, so another type is used.
  Checkout_PaymentMethodType: 'OTHER',
};

let world: Awaited<ReturnType<typeof openWorld>>;
let operations: Operation[];
/** Ids by argument name, if need be for one operation only, or by the preceding word in an address. */
let records: Record<string, string>;

/** The least that an operation takes. */
function argumentsOf(operation: string, sent: readonly (GraphQLArgument | GraphQLInputField)[]): string {
  function valueOf(type: GraphQLInputType, name: string): string {
    if (isNonNullType(type)) return valueOf(type.ofType, name);
    if (isListType(type)) return '[]';
    if (isEnumType(type)) return VALUES[type.name] ?? type.getValues()[0]!.name;
    if (isInputObjectType(type))
      return `{ ${argumentsOf(operation, Object.values(type.getFields()).filter(isRequiredInputField))} }`;
    const record = records[`${operation} ${name}`] ?? records[name];
    if (record) return type.name === 'Int' ? record : `"${record}"`;
    return VALUES[type.name] ?? '"1"';
  }
  return sent.map(({ name, type }) => `${name}: ${valueOf(type, name)}`).join(', ');
}

async function findGraphql(): Promise<Operation[]> {
  const schema = buildClientSchema((await world.query(getIntrospectionQuery())).data);
  return (['query', 'mutation'] as const).flatMap((kind) =>
    Object.values(schema[kind === 'query' ? 'getQueryType' : 'getMutationType']()!.getFields()).map(
      ({ name, args, type }) => {
        const isNeeded = (one: GraphQLArgument) => isRequiredArgument(one) || records[`${name} ${one.name}`];
        const sent = argumentsOf(name, args.filter(isNeeded));
        const fields = isLeafType(getNamedType(type)) ? '' : '{ __typename }';
        const text = `${kind} { ${name}${sent && `(${sent})`} ${fields} }`;
        return {
          name,
          async isRefused() {
            const code = (await world.query(text)).errors?.[0].extensions?.code;
            if (code === 'GRAPHQL_VALIDATION_FAILED') throw new Error(`This asks for nothing: ${text}`);
            return code === 'FORBIDDEN' || code === 'UNAUTHENTICATED';
          },
        };
      },
    ),
  );
}

async function findRest(): Promise<Operation[]> {
  const addresses = (await findRestDomains()).flatMap(({ root, routes }) =>
    Object.keys(routes).map((route) => route.replace(' ', ` ${root}`)),
  );
  return addresses
    .filter((address) => !address.includes('/__sandbox'))
    .map((name) => {
      const [method, path = ''] = name.split(' ');
      const address = path.replaceAll(
        /([\w-]+)\/:\w+/g,
        (_, word: string) => `${word}/${records[word] ?? 1}`,
      );
      return {
        name,
        async isRefused() {
          const { status } = await world.ask(address, { method, ...(method !== 'GET' && { body: {} }) });
          return status === 401 || status === 403;
        },
      };
    });
}

const whoMay = new Map<string, string>();

beforeAll(async () => {
  world = await openWorld();
  const { cases } = await world.control('seed');
  const { saleId, giftCardId } = cases['a gift card of 50'];
  const { appointmentId, bookingIds } = cases['a bundle'];
  const { data } = await world.query(`{
    Partners_sale(id: ${saleId}) { payments { id } }
    Checkout_orders(first: 1, filter: { statuses: [COMPLETED], fromDate: "2025-01-01" }) { edges { node { id } } }
  }`);
  const blockedTime = cases['a single blocked time'].blockedTimeId;
  records = {
    appointmentId,
    saleId,
    saleIdOrRefundId: saleId,
    employeeId: '5000001',
    locationId: '5000001',
    orderId: cases['a cart discount'].orderId,
    'Appointments_appointment bookingId': bookingIds[0],
    'Checkout_cancelOrder orderId': cases['payments lined up'].orderId,
    'Checkout_order id': data.Checkout_orders.edges[0].node.id,
    'Partners_payment id': data.Partners_sale.payments[0].id,
    'Partners_sale id': saleId,
    'deleteBlockedTime id': blockedTime,
    'updateBlockedTime id': blockedTime,
    'appointment-reviews-search': appointmentId,
    'booking-notes': appointmentId,
    bookings: bookingIds[0],
    'gift-cards': giftCardId,
    reports: 'sales_list',
    sales: saleId,
    'voucher-codes': cases['a voucher for chosen services'].voucherId,
  };
  operations = [...(await findGraphql()), ...(await findRest())];
  for (const { default: rights } of await importAll<{ default: Record<string, string[]> }>('**/rights.ts'))
    for (const [who, names] of Object.entries(rights)) for (const name of names) whoMay.set(name, who);
}, 60_000);

test('everything that can be sent has its entry in a rights.ts, and nothing else', () => {
  expect([...whoMay.keys()].toSorted()).toEqual(operations.map(({ name }) => name).toSorted());
});

test.each([null, 'trainee', 'stylist', 'manager', 'owner'])(
  'as %s: who lacks the right is refused, who has it is not',
  async (person) => {
    await world.control('session', { person });
    const { data } = await world.query(
      '{ currentEmployeePermissions(providerIds: ["5"]) { role permissions } }',
    );
    const { role, permissions = [] } = data?.currentEmployeePermissions[0] ?? {};
    const mayDo = (who: string) =>
      who === 'the owner' ? role === 'owner' : who.split(' or ').some((right) => permissions.includes(right));
    // What is open to all proves nothing, and some of it ends the session.
    const asked = operations.flatMap(({ name, isRefused }) => {
      const who = whoMay.get(name) ?? 'anybody';
      return who === 'anybody' || (person && who === 'everybody') ? [] : { name, who, isRefused };
    });
    const [allowed, forbidden] = [
      asked.filter(({ who }) => mayDo(who)),
      asked.filter(({ who }) => !mayDo(who)),
    ];

    const wrong = await Promise.all(
      forbidden.map(async ({ name, who, isRefused }) => ((await isRefused()) ? [] : `${name} takes ${who}`)),
    );
    for (const { name, who, isRefused } of allowed)
      if (await isRefused()) wrong.push(`${name} takes more than ${who}`);
    expect(wrong.flat()).toEqual([]);
  },
  60_000,
);
