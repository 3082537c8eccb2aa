// The desk gives money back: it reads the question first, and then does what it has read.
import { prepare as prepareCheckout } from '#sandbox/domains/checkout/laws/people.ts';
import { prepare as prepareClients } from '#sandbox/domains/clients/laws/people.ts';
import { ELECTRONIC, wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { deskOf } from '#sandbox/laws/desk.ts';
import type { Action, People } from '#sandbox/laws/Field.ts';
import { addDays, cents, dateOf, pounds, sumOf, tally } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { OWNER, PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Random } from '#sandbox/world/Random.ts';
import {
  refundAmount,
  refundingAmount,
  refundingItems,
  refundItems,
} from '#src/checkout/refund/refund.graphql.ts';
import { offeredMethodsOf, shareRefund } from '#src/checkout/refund/refundMethods.ts';
import { chosenOf, rowsOf, withTicks } from '#src/checkout/refund/refundSelection.ts';
import { saleVoiding } from '#src/checkout/sale-drawer/sale.graphql.ts';
import type { RefundableFragment, RefundingFragment, saleVoidingQuery } from '#src/core/graphql/types.ts';
import { kindOfDeposit, kindOfWayBack } from './givenBack.ts';

/**
 * These fields join the shared Step, and all are optional because other steps do not fill them. An
 * absent announcement leaves a step unchecked, whereas an empty map claims that nothing is given
 * back.
 */
declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** What the question has named, by how it is given back, in cents. */
    announced?: ReadonlyMap<string, number>;
    /**
     * Names the sale, visit or order, so that a broken law can be traced to its record.
     */
    about?: string;
    /** What the form of a refund adds up to, and what its question has named. */
    formTotal?: number;
    /**
     * Sum of the named shares alone; cash that the question lists separately is not part of it.
     */
    named?: number;
  }
}

/**
 * Translates the first word of a void's move into the keys that givenBack uses. Words not listed
 * here are kept as they are.
 */
const GIVEN_BY_VOID: Record<string, string> = { refundedDeposit: 'deposit', cash: 'CASH' };
/** A deposit that counts for its visit again stays with the salon. */
const NOT_GIVEN_BACK = ['nothing', 'returnedDeposit'];

export async function prepare(salon: Salon) {
  await prepareClients(salon);
  await prepareCheckout(salon);
}

export function people(salon: Salon, random: Random): People {
  const { tables, graphql, mutate, today, write, pay, known } = salon;
  const { pick, chance, below } = random;
  const desk = deskOf(salon, random);
  // Read once, when the people are set up, while today() is asked again in each action. Sales and
  // drafts dated before this day are left alone.
  const firstDay = today();

  // Leaves out voided sales and sales that are themselves refunds. Both bounds are inclusive, so 7
  // days means today and the seven dates before it.
  const salesSince = (days: number) =>
    tables
      .salesOf(SALON)
      .filter(
        ({ createdAt, voidance, originalSaleId }) =>
          !voidance &&
          !originalSaleId &&
          dateOf(createdAt) >= firstDay &&
          dateOf(createdAt) >= addDays(today(), -days),
      );
  /** Those with something to give back, but no money that a bank has moved. */
  const voidable = () =>
    salesSince(7).filter(({ id }) => {
      // A sale without payments fails the first test, and so does one paid wholly in cash. One
      // electronic payment among several is enough to fail the second.
      const ways = tables.paymentsOfSale(id).map((payment) => wayOf(tables, payment).paymentMethodType);
      return ways.some((way) => way !== 'CASH') && ways.every((way) => !ELECTRONIC[way]);
    });
  const depositKind = (id: string) => kindOfDeposit(tables.deposits.need(id));
  // Looks for deposits neither used nor refunded and leads from them to their visits. The visit
  // must still be open, and the test gets the date of its first booking.
  const visitsWithDeposit = (test: (date: string) => boolean) =>
    [...new Set(tables.deposits.where((one) => one.businessId === SALON && !one.used && !one.refundedAt))]
      .map(({ appointmentId }) => tables.appointments.need(appointmentId))
      .filter((visit) => desk.isOpen(visit) && test(salon.bookings(visit.id)[0]?.date ?? ''));

  // Goes through a refund as the form does: read what is left, choose, ask the question, then send
  // the same choice with the moves the question named. Returning undefined means there was nothing
  // to do, so no step is reported.
  async function refund(isAll: boolean, byAmount = false) {
    const sale = pick(salesSince(10));
    if (!sale) return undefined;
    const left: RefundableFragment = await salon.refundable(sale.id);
    // One tick for each unit of a row, not for each row: a quantity of 3 gives three booleans, so
    // part of a row can be refunded.
    const ticks = Object.fromEntries(
      rowsOf(left).map(({ id, quantity }) => [
        id,
        Array.from({ length: quantity }, () => isAll || chance(0.6)),
      ]),
    );
    const chosen = chosenOf(withTicks(left, ticks), ticks);
    const most = cents(left.amount);
    // A refund by amount needs money left, while a refund by items needs at least something
    // ticked. A random partial choice may tick nothing and then ends here.
    if (byAmount ? !most : chosen.isEmpty) return undefined;
    // Drawn in cents and turned back into a wire amount. Adding 1 keeps a partial amount from
    // being zero: a draw of 0 out of 5000 refunds one cent.
    const amount = byAmount ? pounds(isAll ? most : 1 + below(most)) : chosen.total;
    const methods = offeredMethodsOf(left);
    const method = pick(methods);
    const shares = shareRefund(methods, method, amount);
    // The chosen method travels as paymentMethodId, and only the remaining shares are listed with
    // amounts. The comparison is by object identity, which works as long as the chosen method
    // comes from the same array that was shared out.
    const details = {
      saleId: sale.id,
      seenAmount: left.amount,
      paymentMethodId: method.id,
      otherShares: shares
        .filter((share) => share.method !== method)
        .map((share) => ({ paymentMethodId: share.method.id, amount: share.amount })),
      employeeId: OWNER,
      reason: 'other',
    };
    // Used for both the question and the refund itself, so that the two cannot describe different
    // choices.
    const parts = byAmount ? { amount } : chosen.parts;
    const asked = { input: { ...parts, details } };
    const { refunding }: { refunding: RefundingFragment } = await graphql(
      byAmount ? refundingAmount : refundingItems,
      asked,
    );
    const idempotencyKey = crypto.randomUUID();
    // Sends back the moves that the question returned, so this must come after the query and use
    // its answer unchanged.
    await graphql(byAmount ? refundAmount : refundItems, {
      input: { ...parts, idempotencyKey, details: { ...details, seenMoves: refunding.moves } },
    });
    // Method ids are a type and a record id joined by a hyphen. "DEPOSIT-17" is looked up as
    // deposit 17 and counted by where that deposit goes back to; for other types the part before
    // the hyphen is the kind.
    const kindOf = (methodId: string) => {
      const [type = '', id = ''] = methodId.split('-');
      return type === 'DEPOSIT' ? depositKind(id) : type;
    };
    // Announced covers the shares and the cash, with missing cash as zero. The form's total is
    // compared with the shares only.
    return {
      did: `refunded ${isAll ? 'as a whole' : 'in part'}${byAmount ? ' by amount' : ''}`,
      about: `sale ${sale.id}`,
      announced: tally([
        ...refunding.shares.map((share) => [kindOf(share.paymentMethodId), cents(share.amount)] as const),
        ['CASH', cents(refunding.cash ?? 0)],
      ]),
      formTotal: cents(amount),
      named: sumOf(refunding.shares),
    };
  }

  /** Ends a visit without a fee. Cash and the salon's own machine stay with the desk until it gives them back. */
  async function end(feeType: 'CANCELLATION' | 'NO_SHOW', visit: Appointment | undefined) {
    if (!visit) return undefined;
    // Asked before the visit is ended, because the law compares what was said beforehand with what
    // then happens.
    const { deposits } = await mutate(
      'AppointmentProtection_initializeAppointmentProtectionEnforcement',
      { appointmentId: visit.id, feeType },
      'deposits { id collectedAmount isHandedBack isReturnedInCash }',
    );
    await (feeType === 'NO_SHOW' ? desk.missed(visit.id) : desk.cancel(visit.id));
    interface Held {
      id: string;
      collectedAmount: string;
      isHandedBack: boolean;
      isReturnedInCash: boolean;
    }
    // Counts only deposits that go back by ending the visit. One marked as handed back or returned
    // in cash is left out, as that money has not left the desk yet.
    return {
      did: feeType === 'NO_SHOW' ? 'no-show' : 'canceled',
      about: `visit ${visit.id}`,
      announced: tally(
        (deposits as Held[])
          .filter(({ isHandedBack, isReturnedInCash }) => !isHandedBack && !isReturnedInCash)
          .map((one) => [depositKind(one.id), cents(one.collectedAmount)] as const),
      ),
    };
  }

  // An action that finds no suitable record returns without a step.
  const actions: Record<string, Action> = {
    async 'a package and what it covers'() {
      // The package goes into the cart before the services, so it is already there when they are
      // added. The last basket holds the same service twice, which takes two uses rather than one.
      const { id: orderId } = await salon.cart({ client: pick(known.regulars), place: PLACES[0] });
      const templates = tables.packageTemplates.where(
        ({ businessId, deletedAt, archivedAt }) => businessId === SALON && !deletedAt && !archivedAt,
      );
      await write('addItemToOrder', { orderId, itemType: 'PACKAGE', itemId: pick(templates).id });
      let order = await salon.readOrder(orderId);
      for (const itemId of pick([['5000001'], ['5000004'], ['5000001', '5000004'], ['5000004', '5000004']]))
        order = await write('addItemToOrder', { orderId, itemType: 'SERVICE_PRICING_LEVEL', itemId });
      // Part payment in cash needs more than 2000 cents left and draws from 1000 up to below 2000,
      // so something remains for the second payment. With 2500 left and 1700 paid, pay settles the
      // other 800.
      if (chance(0.4) && cents(order.leftToPay) > 2000)
        order = await salon.addPayment(order, 'CASH', pounds(1000 + below(1000)));
      await pay(order, pick(['CASH', 'TERMINAL'] as const));
      return { did: 'a package sold with what it covers' };
    },
    'refunded as a whole': () => refund(true),
    'refunded in part': () => refund(false),
    'amount refunded': () => refund(chance(0.4), true),
    async voided() {
      // Mostly sales without electronic payments; otherwise any recent sale that salesSince
      // allows, whatever it was paid with.
      const sale = pick(chance(0.8) ? voidable() : salesSince(2));
      if (!sale) return;
      await salon.send('GET', `/api/sales/${sale.id}/check-voidance`);
      const { sale: asked }: saleVoidingQuery = await graphql(saleVoiding, { id: sale.id });
      const { moves } = asked!.voiding;
      // The moves just read are sent along with the deletion, joined by commas and encoded because
      // each one contains a space.
      await salon.send('DELETE', `/api/sales/${sale.id}?seenMoves=${encodeURIComponent(moves.join())}`);
      // Each move is a word and an amount. "cash 12.50" becomes CASH 1250 and "refundedDeposit
      // 10.00" becomes deposit 1000, while "returnedDeposit 10.00" is dropped since the salon
      // keeps it.
      return {
        did: 'voided',
        about: `sale ${sale.id}`,
        announced: tally(
          moves
            .map((move) => move.split(' '))
            .filter(([what = '']) => !NOT_GIVEN_BACK.includes(what))
            .map(([what = '', amount]) => [GIVEN_BY_VOID[what] ?? what, cents(amount)] as const),
        ),
      };
    },
    // Cancels visits still to come; the no-show below takes those dated today or earlier, so the
    // two never compete for the same date.
    canceled: () => end('CANCELLATION', pick(visitsWithDeposit((date) => date > today()))),
    'no-show': () => end('NO_SHOW', pick(visitsWithDeposit((date) => date <= today()))),
    async 'draft canceled'() {
      // Finds an order through its payment: completed, not a deposit, not yet tied to a sale, and
      // belonging to an order that is still open.
      const draft = pick(
        tables.payments.where(
          (one) =>
            one.businessId === SALON &&
            one.status === 'COMPLETED' &&
            !one.saleId &&
            !one.isDeposit &&
            tables.orders.get(one.orderId)?.status === 'OPEN' &&
            dateOf(one.createdAt) >= firstDay,
        ),
      );
      if (!draft) return;
      // Read before the cancellation, since refundedTo on each transaction is what the desk is
      // told in advance.
      const { id: orderId, transactions } = await salon.readOrder(draft.orderId!);
      await write('cancelOrder', { orderId });
      // Money marked as going to cash counts as CASH whatever had paid it. Otherwise it is counted
      // under the payment's own type.
      return {
        did: 'draft canceled',
        about: `order ${orderId}`,
        announced: tally(
          transactions
            .filter(({ status }) => status === 'COMPLETED')
            .map(
              ({ id, amount, refundedTo }) =>
                [
                  refundedTo === 'Cash' ? 'CASH' : tables.payments.need(id).paymentMethodType,
                  cents(amount),
                ] as const,
            ),
        ),
      };
    },
    async 'given to another client'() {
      const visit = pick(visitsWithDeposit((date) => date > today()));
      // The present client is excluded, so the visit really changes hands.
      const heir = pick(known.regulars.filter((id) => id !== visit?.clientId));
      if (!visit || !heir) return;
      // If the change tells of no moves, the announcement is an empty map, and the law then
      // expects that nothing was given back.
      const { told } = await desk.change(visit, { customerId: heir }, pick(['on_date', 'all']));
      return {
        did: 'given to another client',
        about: `visit ${visit.id}`,
        announced: tally(
          (told?.moves ?? []).map((move) => {
            // "VOUCHER 15.00" stays VOUCHER with 1500 cents, whereas "CASH 15.00" is counted as a
            // deposit, because kindOfWayBack keeps only prepaid kinds apart.
            const [way = '', amount] = move.split(' ');
            return [kindOfWayBack(way), cents(amount)] as const;
          }),
        ),
      };
    },
  };
  return {
    actions,
    often: {
      'a package and what it covers': 2,
      'refunded as a whole': 3,
      'refunded in part': 2,
      voided: 3,
      'no-show': 2,
    },
  };
}
