// A salon in memory, used by requests as its people use it.
import { setTimeout as sleep } from 'node:timers/promises';
import type { GraphQLSchema } from 'graphql';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sandbox } from '#sandbox/server.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { order as orderDocument } from '#src/checkout/data/checkoutOrder.graphql.ts';
import * as checkoutWrites from '#src/checkout/data/checkoutMutations.graphql.ts';
import { refundable, refundAmount } from '#src/checkout/refund/refund.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { cents, momentOf, onClock } from './numbers.ts';
import { requestsOf, SALON } from './requests.ts';
import type { Known, Step } from './Step.ts';

/** The two locations at which these people work. Only the first one has a terminal. */
export const PLACES = ['5000001', '5000002'] as const;
/**
 * It has the same digits as the first location, but is looked up among the employees. The two
 * aren't interchangeable.
 */
export const OWNER = '5000001';

/**
 * As a plain object, the documents can be looked up by a name that is put together, as `write`
 * does.
 */
const documents = { ...checkoutWrites };

export type Order = CheckoutOrderFragment;
export type Way = 'CASH' | 'TERMINAL' | 'OTHER' | 'PAY_BY_LINK';

/**
 * `CASH` and `PAY_BY_LINK` have no entry: spreading `undefined` adds nothing to their payment.
 */
const PAYMENT_DETAILS: Partial<Record<string, object>> = {
  TERMINAL: { paymentMethodId: 'terminal', paymentDetails: { terminal: { id: '5000001' } } },
  OTHER: { paymentMethodId: '5000003' },
};

export const REPORT = `query ($id: String!, $dateRange: DateRangeFilter, $groupBy: String, $filters: [FilterType!]) {
  getReport(id: $id, dateRange: $dateRange, groupBy: $groupBy, filters: $filters) { data }
}`;

/**
 * The type follows from what `openSalon` returns, so a member added there is known to all who take
 * a `Salon`.
 */
export type Salon = Awaited<ReturnType<typeof openSalon>>;

export async function openSalon(
  sandbox: Sandbox,
  schema: GraphQLSchema,
  { name, date, seed }: { name: string; date: string; seed: number },
) {
  const requests = requestsOf(sandbox, schema, name);
  const { control, graphql } = requests;

  // The clock is set before the seed runs, so whatever the seed dates by the clock belongs to this
  // day. The owner signs in after that.
  await control('clock', { at: new Date(momentOf(`${date}T08:00`)).toISOString() });
  await control('seed');
  await control('session', { person: 'owner' });
  const world = worldNamed(name);
  // From here on, time moves when the clock is told to, as `to` and `pay` do. Otherwise a run
  // would depend on how fast the machine is.
  world.clock.standStill();
  const { tables } = world;
  // The demo's past is written when somebody first asks for it: now, before anybody acts.
  for (const table of [tables.sales, tables.draftBacklogs, tables.timesheets, tables.payRuns]) table.all();
  const now = () => onClock(world.clock.now());

  // Takes `checkout_` off the names of the documents. The condition looks at all the names
  // together: a single export without this prefix would turn the type into `never`.
  type Write = keyof typeof documents extends `checkout_${infer Name}` ? Name : never;
  const write = async (step: Write, input: object): Promise<Order> => {
    // Each call gets a key of its own, so two equal writes count as two. Since `input` comes last,
    // a caller can pass a former key to repeat a write.
    const variables = { input: { idempotencyKey: crypto.randomUUID(), ...input } };
    return (await graphql(documents[`checkout_${step}`], variables)).result.order;
  };
  const readOrder = async (id: string): Promise<Order> => (await graphql(orderDocument, { id })).order;

  return {
    ...requests,
    seed,
    schema,
    world,
    tables,
    /** For functions of the checkout that want to know who asks. */
    visit: {
      world,
      tables,
      workspace: tables.businesses.need(SALON),
      employee: tables.employees.need(OWNER),
      // Functions that get this visit are refused nothing. It has just the members listed here,
      // and the cast hides that from the compiler: anything else they read from it is undefined.
      may: () => true,
      words: wordsIn('en'),
    } as unknown as Visit,
    known: {} as Known,
    /** Checks the laws within a step, for whoever undoes what they have tried. */
    check: (_step: Step): void => undefined,
    write,
    readOrder,
    today: () => now().toPlainDate().toString(),
    // Cuts off the seconds: half a minute after 10:00 it is still `10:00`.
    time: () => now().toPlainTime().toString().slice(0, 5),
    /** Time never goes back: paying takes half a minute. */
    async to(day: string, time: string) {
      const at = momentOf(`${day}T${time}`);
      // After a payment at 10:00 the clock shows 10:00:30. Going to 10:00 then leaves it as it is,
      // but the session still becomes the owner's.
      if (at > world.clock.milliseconds) await control('clock', { at: new Date(at).toISOString() });
      await control('session', { person: 'owner' });
    },
    /** Does something as somebody else of the team. */
    async as<Result>(person: string, act: () => Promise<Result>) {
      await control('session', { person });
      try {
        return await act();
      } finally {
        // The owner is back even if `act` fails, and the error goes on to the caller. The session
        // belongs to the whole world, so calls mustn't overlap, and after a nested one the owner
        // acts, not the outer person.
        await control('session', { person: 'owner' });
      }
    },
    // A name that nobody in the team has throws here. If two share it, the first one is taken.
    member: (firstName: string) => tables.employeesOf(SALON).find((one) => one.firstName === firstName)!.id,
    nameOf: (employeeId: string | null | undefined) =>
      tables.employees.get(employeeId ?? '')?.firstName ?? 'nobody',
    /** The services of a visit, in their order. */
    bookings: (visitId: string) =>
      tables
        .bookingsOf(visitId)
        .toSorted((a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds),

    cart: (cart: { client?: string | null; visits?: string[]; place: string }) =>
      write('initializeOrder', {
        locationId: cart.place,
        customerId: cart.client ?? null,
        appointmentIds: cart.visits ?? [],
      }),
    addPayment: (order: Order, paymentMethodType: string, amount: string, paymentDetails?: object) =>
      write('addOrderIntendedTransaction', {
        orderId: order.id,
        intendedTransaction: { paymentMethodType, amount, paymentDetails },
      }),
    /** Takes the payments that were added to an order, and the rest in one way. */
    async pay(order: Order, way?: Way) {
      // What is left is read from the order as it was handed in. Without a way, or with nothing
      // left, only the payments that were added before are taken.
      const rest =
        way && cents(order.leftToPay) > 0
          ? { amount: order.leftToPay, paymentMethodType: way, ...PAYMENT_DETAILS[way] }
          : undefined;
      // With 20.00 in cash already added to an order of 50.00, the other 30.00 have to be added as
      // a second payment. If nothing was added before, the whole amount goes along with
      // `initializePayment`.
      const isSplit = rest !== undefined && order.intendedTransactions.length > 0;
      const seen = isSplit
        ? await write('addOrderIntendedTransaction', { orderId: order.id, intendedTransaction: rest })
        : order;
      const paid = await write('initializePayment', {
        orderId: order.id,
        seen: getSeenOrder(seen),
        intendedTransaction: isSplit ? null : (rest ?? null),
      });
      // The terminal answers in its own time.
      const isRunning = () => tables.paymentsOfOrder(paid.id).some(({ status }) => status === 'PROCESSING');
      if (!isRunning()) return paid;
      // The half minute passes on the world's clock, but the answer arrives in real time. It is
      // awaited for 200 rounds of 2 ms, and then the order is read whatever its state.
      await control('clock', { advance: 'PT30S' });
      for (let tries = 0; tries < 200 && isRunning(); tries++) await sleep(2);
      // `paid` is from before the terminal's answer, so the order is read again.
      return readOrder(paid.id);
    },
    refundable: async (saleId: string) => (await graphql(refundable, { saleId })).refundable,
    refund(saleId: string, seenAmount: string, paymentMethodId: string, amount: string) {
      // The refund is in the owner's name, whoever is signed in.
      const details = { saleId, seenAmount, paymentMethodId, employeeId: OWNER, reason: 'other' };
      return graphql(refundAmount, { input: { idempotencyKey: crypto.randomUUID(), amount, details } });
    },
    /** The tables of a report. */
    async report(
      id: string,
      groupBy: string | null,
      dateFrom: string,
      dateTo = dateFrom,
      filters: object[] = [],
    ) {
      // Without `dateTo`, the report is about the single day `dateFrom`.
      const variables = { id, groupBy, filters, dateRange: { dateFrom, dateTo } };
      return (await graphql(REPORT, variables, '/services/reporting')).getReport.data.tables;
    },
  };
}
