// For tests of what happens at the till: a salon with everything that they do there.
import { expect } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { quickSaleItems } from '#src/checkout/data/orderItems.graphql.ts';
import { refundable, refundAmount, refundItems } from '#src/checkout/refund/refund.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { deposits_refundDeposits, deposits_requestDeposit } from '#src/checkout/shared/deposits.graphql.ts';
import type { CheckoutOrderFragment as Order, RefundableFragment } from '#src/core/graphql/types.ts';
import type { ReportAnswer } from '#src/reports/wire.ts';

/**
 * A plain object of the module's exports, so that `write` can look up a document by a key put
 * together at run time.
 */
const DOCUMENTS = { ...writes };

/**
 * Turns `checkout_addItemToOrder` into `addItemToOrder`. The condition tests the union of export
 * names as a whole, so a single export without the prefix makes this `never`, and no call of
 * `write` compiles.
 */
type WriteName = keyof typeof writes extends `checkout_${infer Name}` ? Name : never;
export type Case = Record<
  'clientId' | 'appointmentId' | 'locationId' | 'saleId' | 'giftCardId' | 'date',
  string
>;

interface Booked {
  id: string;
  purchaseOrderId: string;
}

export const CREATE = `mutation ($input: Appointments_CreateAppointmentInput!) {
  result: Appointments_createAppointment(input: $input) { appointment { id purchaseOrderId } } }`;

/**
 * Asks for nothing but `__typename`, since `update` looks only at the errors.
 */
const UPDATE = `mutation ($input: Appointments_UpdateAppointmentInput!) {
  Appointments_updateAppointment(input: $input) { __typename } }`;

const VERSION = 'query ($id: ID) { appointment: Appointments_appointment(id: $id) { version } }';

/**
 * The order of the first steps matters: seeding yields the cases, one of them gives the location,
 * and the tiles are loaded for that location. They are loaded once, so `tileOf` doesn't notice
 * later changes to the catalog.
 */
export async function openSalon(at?: string) {
  const { ask, query, control } = await openWorld(at);
  // Fails the test on any GraphQL error. Where a refusal is an expected outcome, call `query`
  // instead, as `update` and `cancelVisit` do.
  async function send(document: unknown, variables: object = {}) {
    const { data, errors } = await query(document as string, '/graphql', variables);
    expect(errors).toBeUndefined();
    return data;
  }
  // Works only for documents that answer under `result` with an `order` in it. The order returned
  // is the state after the write, to be used in place of the one before.
  const write = async (name: WriteName, input: object): Promise<Order> =>
    (await send(DOCUMENTS[`checkout_${name}`], { input })).result.order;
  const cases: Record<string, Case> = (await control('seed')).cases;
  const { locationId } = cases['a deposit']!;
  const tiles: Record<'name' | 'itemId' | 'itemType', string>[] = (await send(quickSaleItems, { locationId }))
    .quickSaleItems;
  const left = async (saleId: string): Promise<RefundableFragment> =>
    (await send(refundable, { saleId })).refundable;

  // Matches by prefix and takes the first hit, so a short name can find a longer one that is
  // listed earlier.
  const tileOf = (name: string) => tiles.find((tile) => tile.name.startsWith(name))!;
  // `more` can replace the location, customer, date and notes, but not the items, which are set
  // after it. Visits start on the hour from 10:00 and last half an hour: the second name has index
  // 1, so (10 + 1) * 3600 = 39600 seconds, which is 11:00. The default date has to stay the same
  // as that of `waitForDay`.
  const planned = (names: string[], more: object) => ({
    locationId,
    customerId: cases['test cards']!.clientId,
    date: '2026-04-16',
    notes: '',
    ...more,
    items: names.map((key, index) => ({
      key,
      servicePricingLevelId: tileOf(key).itemId,
      employeeId: '5000001',
      employeeRequested: false,
      startInSeconds: (10 + index) * 3600,
      segments: [{ type: 'SERVICING', durationInSeconds: 1800, isMainServicingTime: true }],
      serviceAddOns: [],
      resourceIds: [],
    })),
  });

  return {
    ask,
    query,
    control,
    send,
    write,
    cases,
    left,
    planned,
    tileOf,
    /** A colleague does it, whose carts are their own. */
    async atOtherDesk<Result>(work: () => Promise<Result>): Promise<Result> {
      // The session belongs to the whole world, so every helper called within `work` acts as the
      // manager. `work` must await all its calls, or late ones run as the owner.
      await control('session', { person: 'manager' });
      const result = await work();
      await control('session', { person: 'owner' });
      return result;
    },
    async book(names: string[], more: object = {}): Promise<Booked> {
      // A fresh key for each call, so that booking the same names twice isn't taken for a repeat
      // of one request.
      const input = { idempotencyKey: crypto.randomUUID(), appointment: planned(names, more) };
      return (await send(CREATE, { input })).result.appointment;
    },
    /** Lets time pass until the day of a visit, which is sold only then. By default, of those that `book` makes. */
    waitForDay: (date = '2026-04-16') => control('clock', { at: `${date}T08:00:00Z` }),
    /** Saves an appointment as somebody would who has just opened it. */
    async update(id: string, appointment: object) {
      // Read right before saving, so the save carries the current version.
      const { version } = (await send(VERSION, { id })).appointment;
      const save = { appointmentId: id, version, appointment, shouldNotifyCustomer: false };
      const input = { idempotencyKey: crypto.randomUUID(), ...save };
      return (await query(UPDATE, '/graphql', { input })).errors?.[0].extensions.code ?? 'saved';
    },
    /** Without a fee. Gives the code of a refusal. */
    async cancelVisit(id: string): Promise<string> {
      // The id goes into the text without quotes, so it has to be numeric.
      const { errors } = await query(
        `mutation { AppointmentProtection_cancelAppointmentWithNoCharge(
          input: { appointmentId: ${id}, sendNotification: false }) { __typename } }`,
        '/graphql',
      );
      return errors?.[0].extensions.code ?? 'canceled';
    },
    takeDeposit: (appointmentId: string, paymentMethodId: string) =>
      send(deposits_requestDeposit, { input: { appointmentId, amount: '20', paymentMethodId } }),
    /** Charges the no-show fee as far as the deposits cover it, once the appointment's day is over. */
    async chargeNoShow({ appointmentId, date }: Case): Promise<string> {
      // The clock isn't set back afterwards; later steps of the test take place on that evening.
      await control('clock', { at: `${date}T22:00:00Z` });
      const answer = 'enforcement: appointmentProtectionEnforcement { id saleId }';
      // Charging takes two calls: this one opens the enforcement, and the next needs its id.
      const { begun } =
        await send(`mutation { begun: AppointmentProtection_initializeAppointmentProtectionEnforcement(
        input: { appointmentId: ${appointmentId}, feeType: NO_SHOW }) { ${answer} } }`);
      const { paid } =
        await send(`mutation { paid: AppointmentProtection_chargeForAppointmentProtectionEnforcement(
        input: { enforcementId: ${begun.enforcement.id}, revision: 0, leftToPay: "0", sendNotification: false }
      ) { ${answer} } }`);
      return paid.enforcement.saleId;
    },
    async cart(names: string[], customerId?: string) {
      // Items are added one after the other, each to the order that the previous write returned.
      // The last one is handed back, with the totals `pay` needs. Without names, the order stays
      // empty.
      let order = await write('initializeOrder', { locationId, customerId });
      for (const name of names) {
        const { itemId, itemType } = tileOf(name);
        order = await write('addItemToOrder', { orderId: order.id, itemId, itemType });
      }
      return order;
    },
    /** In cash, unless another way is named. */
    async pay(order: Order, way: object = {}) {
      // With nothing left to pay, as when `leftToPay` is "0.00", there is no transaction at all.
      // `way` is spread last, so it can replace the amount as well as the type.
      const intendedTransaction = Number(order.leftToPay)
        ? { amount: order.leftToPay, paymentMethodType: 'CASH', ...way }
        : null;
      // `seen` is derived from the order passed in, so pass the latest one: after another write,
      // an older order describes a state that is gone.
      const input = { orderId: order.id, seen: getSeenOrder(order), intendedTransaction };
      return (await write('initializePayment', input)).saleId!;
    },
    /**
     * Refunds the amount, the named items or, without either, everything, by the first way available (of this type).
     */
    async refund(
      saleId: string,
      { amount, names, way }: { amount?: string; names?: string[]; way?: string } = {},
    ) {
      // Fetched anew for each refund, so a second refund of a sale starts from what the first has
      // left.
      const { amount: seenAmount, paymentMethods, items } = await left(saleId);
      // Without `way`, each type is compared with itself, so the first method matches.
      const { paymentMethodId } = paymentMethods.find(({ type }) => type === (way ?? type))!;
      const details = { saleId, seenAmount, paymentMethodId, employeeId: '5000001', reason: 'other' };
      // Without `names`, the test falls back to true and keeps every item; an empty list keeps
      // none. A chosen item is refunded with all its units, and items that share a name go
      // together.
      const chosen = items
        .filter(({ name }) => names?.includes(name) ?? true)
        .map(({ id, units }) => ({ id, units: units.map(({ number }) => number) }));
      // `amount` takes precedence: when it is given, `names` has no effect.
      const made = await (amount
        ? send(refundAmount, { input: { details, amount } })
        : send(refundItems, { input: { details, items: chosen, serviceChargeIds: [], withTips: false } }));
      // The answer holds just the field of the mutation that was sent, so the other one is
      // undefined.
      return (made.refundAmount ?? made.refundItems).saleId as string;
    },
    async voidSale(id: string) {
      // Goes over REST, where a refusal shows in the status and its code is in the body.
      const answer = await ask(`/api/sales/${id}`, { method: 'DELETE' });
      return answer.ok ? 'voided' : (await answer.json()).errors[0].code;
    },
    async deposits(appointmentId: string) {
      const { all } = await send(
        `{ all: Deposits_appointmentDeposits(appointmentId: ${appointmentId}) { collectedAmount status } }`,
      );
      // One string per deposit, amount first, so a test can compare the whole list at once.
      return all.map((one: Record<string, string>) => `${one.collectedAmount} ${one.status}`);
    },
    /** Hands back all that is held for an appointment. */
    async refundDeposits(appointmentId: string) {
      const { all } = await send(
        `{ all: Deposits_appointmentDeposits(appointmentId: ${appointmentId}) { id } }`,
      );
      await send(deposits_refundDeposits, { input: { depositIds: all.map(({ id }: { id: string }) => id) } });
    },
    giftCard: async (id: string) =>
      (await (await ask(`/services/gift-cards/gift-cards/${id}`)).json()).data.attributes,
    /** What the list of transactions adds up to. */
    async takings() {
      const answer = await ask('/services/reports/api/reports/payment_transactions?vouchers=exclude');
      // Rounds to cents to drop floating-point residue: 0.30000000000000004 becomes 30, then 0.3.
      return Math.round(100 * Number(((await answer.json()) as ReportAnswer).totals.total)) / 100;
    },
  };
}
