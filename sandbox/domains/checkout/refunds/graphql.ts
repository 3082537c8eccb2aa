/*
 * Lets the checkout look up what can still be refunded of a sale, rehearse a refund and carry it
 * out. Queries and mutations share the same write functions, so a rehearsal goes through the same
 * checks and calculation as the refund. What the caller saw comes back with the mutation, and a
 * refund that no longer matches it is refused. The remaining resolvers tell whether a sale, its
 * tips or a payment still have anything to give back.
 */
import { clientOfLine } from '#sandbox/engines/sales/clientOfLine.ts';
import { correlationIdOf, describeLine } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { visibleSale } from '#sandbox/engines/orders/orders.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { sessionsBackWith, strandedSessions } from '#sandbox/engines/prepaid/uses.ts';
import { isPositive, readAmount, smallerOf, addUp } from '#sandbox/engines/prices/amounts.ts';
import { chargedFor } from '#sandbox/engines/prices/priceCart.ts';
import { methodIdOf, namePayment } from '#sandbox/engines/payments/paymentKinds.ts';
import {
  leftFor,
  partsOfAmount,
  partsOfChoice,
  partsOfEverything,
  refund,
  refundChanged,
  retryRefund,
  waysBack,
  type ChosenParts,
  type RefundedParts,
} from '#sandbox/engines/refunds/refund.ts';
import { portionOf, refundableOf, type Refundable } from '#sandbox/engines/sales/refundable.ts';
import { isUnclaimed } from '#sandbox/engines/refunds/refundedStoreOrder.ts';
import { ownersIn, sharesOf, type SoldLine } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { REFUND_REASON_VALUES } from '#src/checkout/wire.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';
import { authorOf } from '#sandbox/world/author.ts';
import { doAsSeen, rehearse } from '#sandbox/world/rehearse.ts';
import { paidOutBy } from './announced.ts';

interface Sent {
  idempotencyKey?: string | null;
  transactionId?: string | null;
  /**
   * seenAmount is the refundable amount of the sale as the caller last saw it, not the amount to
   * be refunded.
   */
  details: Record<'saleId' | 'seenAmount' | 'paymentMethodId' | 'employeeId' | 'reason', string> & {
    merchantAccountId?: string | null;
    /**
     * The amounts are unchecked input until readAmount has parsed them with the sale's places.
     */
    otherShares?: { paymentMethodId: string; amount: unknown }[] | null;
    /**
     * The moves texts that a rehearsal returned; the refund compares its own with them.
     */
    seenMoves?: readonly string[] | null;
  };
}
type SentItems = Sent & ChosenParts;
type SentAmount = Sent & { amount: unknown };

/**
 * Demands the permission before looking for the sale, so someone without it learns nothing about
 * whether the sale exists.
 */
function saleToRefund(visit: Visit, id: string) {
  visit.demand('CAN_REFUND_SALES');
  return visibleSale(visit, id);
}

/**
 * Only an explicit true makes card refunds fail; an unset value counts as false.
 */
const cardsFail = ({ world }: Visit) => world.outside.cardRefundsFail === true;

/** The business's own account, and those of the self-employed people who worked on the sale. */
const merchantAccountsOf = ({ tables, workspace }: Visit, { items }: Sale) => [
  { value: workspace.id, label: workspace.name },
  ...tables.merchantAgreements
    .where(
      ({ businessId, merchantProviderId }) =>
        businessId === workspace.id && items.some(({ merchantId }) => merchantId === merchantProviderId),
    )
    .map(({ merchantProviderId, alias }) => ({ value: merchantProviderId, label: alias })),
];

/**
 * The shared path of both kinds of refund. The caller supplies partsOf, which turns what is left
 * of the sale into the parts to refund, and returned, the items given back, which affect what is
 * left. All checks come before the write.
 */
function giveBack(
  visit: Visit,
  { details, idempotencyKey, transactionId }: Sent,
  partsOf: (sale: Sale, left: Refundable) => RefundedParts,
  returned: ChosenParts['items'] = [],
) {
  const { reason, merchantAccountId = null } = details;
  const sale = saleToRefund(visit, details.saleId);
  const { id: employeeId } = visit.own(visit.tables.employees, details.employeeId);
  if (!REFUND_REASON_VALUES.some((known) => known === reason))
    throw new Refusal(422, `“${reason}” isn’t a valid reason for a refund.`);
  // No account at all passes. One that is named must be the business's or belong to a merchant who
  // has an item in this sale.
  if (merchantAccountId && !merchantAccountsOf(visit, sale).some(({ value }) => value === merchantAccountId))
    throw new Refusal(422, 'This account isn’t part of this sale.');
  // Compares as numbers, so “10” and “10.00” agree. A mismatch means that the sale has changed
  // since the caller loaded it, for example through another refund.
  if (Number(details.seenAmount) !== Number(refundableOf(visit.tables, sale).amount)) throw refundChanged();
  const left = leftFor(visit.tables, sale, { items: returned });
  const parts = partsOf(sale, left);
  // The refund is summed up by paidOutBy, and those moves are held against seenMoves, with
  // refundChanged as the error for a difference. Naming the business's own account is passed on as
  // null, the same as naming none.
  const made = doAsSeen(
    visit.world,
    () =>
      refund({ ...authorOf(visit), employeeId }, sale, left, parts, {
        reason,
        transactionId,
        merchantId: merchantAccountId === sale.businessId ? null : merchantAccountId,
        key: idempotencyKey ?? null,
        methodId: details.paymentMethodId,
        otherShares: details.otherShares?.map((share) => ({
          methodId: share.paymentMethodId,
          amount: readAmount(share.amount, sale.places),
        })),
        cardsFail: cardsFail(visit),
      }),
    (moved) => paidOutBy(visit.tables, moved, sale.places),
    details.seenMoves,
    refundChanged,
  );
  return { saleId: made.id };
}

/**
 * The items go in twice: as the choice of parts, and as the returned items that leftFor takes into
 * account.
 */
const refundItems = (visit: Visit, input: SentItems) =>
  giveBack(visit, input, (sale, left) => partsOfChoice(sale, left, input), input.items);

const refundAmount = (visit: Visit, input: SentAmount) =>
  giveBack(visit, input, (sale, left) => {
    // Must be parsed before the comparison below, because the input may be of any type.
    const amount = readAmount(input.amount, sale.places);
    // This cancels the order, so its products can be sold again.
    const isCancelled = !compareAmounts(amount, left.amount) && isUnclaimed(visit.tables, sale);
    return isCancelled ? partsOfEverything(sale, left) : partsOfAmount(visit.tables, sale, left, amount);
  });

/**
 * Runs the given write as a rehearsal and reports it through the same paidOutBy as the real
 * refund, which is what makes its moves fit for seenMoves. The lookup here also demands the
 * permission, before the write does so again.
 */
function rehearseRefund(visit: Visit, { details }: Sent, write: () => unknown) {
  const { places } = saleToRefund(visit, details.saleId);
  return rehearse(visit.world, write, (moved) => paidOutBy(visit.tables, moved, places));
}

/** The memberships and packages that get a session back with this item. */
const paidAheadBy = ({ tables }: Visit, { id, discounts }: SaleItem) => {
  // Memberships show up as discounts on the item, packages as benefit movements, so both places
  // have to be searched.
  const covers = discounts.filter(({ type }) => type === 'PAID_PLAN_INSTANCE');
  const sold = [
    ...covers.map((cover) => tables.memberships.need(cover.id)),
    ...tables.benefitMovementsOfItem(id).map(({ packageId }) => tables.packageInstances.need(packageId)),
  ];
  // Skips plans that have been withdrawn. The set works on names, so two packages of the same name
  // are listed once.
  return [...new Set(sold.filter((one) => !withdrawalOf(tables, one)).map(({ name }) => name))];
};

/** Whose wallet got what cards have paid for a part of a sale, unless it is the business's. */
function walletOwnersOf({ tables }: Visit, sale: Sale) {
  const ownerOf = ownersIn(tables, sale);
  // Narrows the sale's completed payments to the shares that went into a wallet; money taken in
  // another way doesn't count for anyone.
  const inWallets = tables
    .paymentsOfSale(sale.id)
    .filter(({ status }) => status === 'COMPLETED')
    .flatMap((payment) => sharesOf(tables, payment))
    .filter(({ isInWallet }) => isInWallet);
  // Gives null if the line has no owner or if its owner received no wallet share from this sale.
  // Otherwise it gives the alias from the owner's agreement, which must exist, as the result is
  // used without a check.
  return (line: SoldLine) => {
    const id = ownerOf(line).ownerId;
    if (!id || !inWallets.some(({ ownerId }) => ownerId === id)) return null;
    return tables.merchantAgreementsOf(sale.businessId).find((one) => one.merchantProviderId === id)!.alias;
  };
}

/** The pieces of this sale that have paid for another item of it: both may be refunded together. */
const piecesBehind = (tables: Tables, sale: Sale, item: SaleItem) =>
  [...sessionsBackWith(tables, [{ ...item, quantity: 1 }]).keys()]
    .filter((sold) => sold.saleId === sale.id && !withdrawalOf(tables, sold))
    .map(({ saleItemId, unit }) => ({ itemId: saleItemId, unit }));

/**
 * Gathers everything the refund form needs. It works with two views of the sale: left, what can be
 * refunded now, and whole, what could be if all items paid for by other pieces of this sale went
 * back too. The amounts shown come from left, the limits of the payment methods from whole.
 */
function refundableOnWire(visit: Visit, sale: Sale) {
  const { places } = sale;
  const left = refundableOf(visit.tables, sale);
  // Items paid for by a piece of the same sale, such as a session covered by a package bought
  // along with it. They are counted one at a time, hence the quantity of 1.
  const covered = left.items
    .map(({ sold }) => ({ ...sold, quantity: 1, paidBy: piecesBehind(visit.tables, sale, sold) }))
    .filter(({ paidBy }) => paidBy.length);
  /** What a piece gives back if one, two… of the items that it has paid for are refunded with it. */
  const together = (itemId: string, unit: number) => {
    const own = covered.filter(({ paidBy }) =>
      paidBy.some((piece) => piece.itemId === itemId && piece.unit === unit),
    );
    // Each step takes one more covered item: with three of them, the results stand for the first,
    // the first two, and all three. The position in the list therefore tells how many go back.
    return own.map((_, index) => {
      const item = refundableOf(visit.tables, sale, own.slice(0, index + 1)).items.find(
        ({ sold }) => sold.id === itemId,
      )!;
      const { amount } = item.units.find(({ number }) => number === unit)!;
      // The tax belongs to this amount only, so it is taken from the matching portion of the line
      // and not from the whole line.
      return { amount, tax: addUp(portionOf(item.left, amount, places).takenTaxes, places) };
    });
  };
  const whole = refundableOf(visit.tables, sale, covered);
  const ways = waysBack(authorOf(visit), sale, whole);
  const walletOwnerOf = walletOwnersOf(visit, sale);
  const clientOf = clientOfLine(visit, sale.items);
  // Several ways back can share one payment method, for example two payments by the same kind of
  // card. Their limits are added up below and capped at the whole refundable amount.
  const own = (methodId: string) => ways.filter((way) => methodIdOf(way) === methodId);
  return {
    amount: left.amount,
    items: left.items
      .filter(({ units }) => units.length)
      .map(({ sold, left: taxed, units }) => {
        // What the discounts on the whole cart took off this line. With a total price of 30.00 and
        // 27.00 charged it is 3.00, which equal weights share out over 3 units as 1.00 each.
        const offTheWhole = subtractAmounts(sold.totalPrice, chargedFor(sold, sale));
        const discounts = shareOut(offTheWhole, Array(sold.quantity).fill(1), places);
        // Amounts for sessions that can't go back to where they came from are offered as cash;
        // with none of them, cash is null and not zero.
        const stranded = strandedSessions(visit.tables, [{ ...sold, quantity: 1 }], places);
        return {
          ...sold,
          name: nameLine(sold, visit),
          description: [clientOf(sold), describeLine(sold, visit)].filter(Boolean).join(' • '),
          serviceAddOnCorrelationId: correlationIdOf(sold, sale.items),
          returnsTo: paidAheadBy(visit, sold),
          paidBy: covered.find(({ id }) => id === sold.id)?.paidBy ?? [],
          paidTo: walletOwnerOf(sold),
          cash: stranded.length ? addUp(stranded, places) : null,
          units: units.map(({ piece, ...unit }) => ({
            ...unit,
            together: piece ? together(sold.id, unit.number) : [],
            prepaid: piece && {
              usedAmount: roundAmount(piece.usedAmount, places),
              uses: piece.uses?.count,
              usesIncluded: piece.uses?.of,
            },
            tax: addUp(portionOf(taxed, unit.amount, places).takenTaxes, places),
            cartDiscount: discounts[unit.number],
          })),
        };
      }),
    serviceCharges: left.serviceCharges.map(({ sold, left: taxed }) => ({
      ...sold,
      amount: taxed.gross,
      tax: addUp(taxed.takenTaxes, places),
    })),
    tips: addUp(left.tips, places),
    tipsPaidTo: [...new Set(left.tips.flatMap((tip) => walletOwnerOf(tip) ?? []))],
    payments: left.payments.map((payment) => ({
      transactionId: payment.id,
      paymentMethodId: methodIdOf(payment),
      amount: payment.amount,
    })),
    paymentMethods: ways.map((way) => ({
      paymentMethodId: methodIdOf(way),
      transactionId: way.refundOfId,
      type: way.paymentMethodType,
      name: namePayment(visit.tables, visit.words, way),
      limit: smallerOf(addUp(own(methodIdOf(way)), places), whole.amount),
      originalPaymentMethod: own(methodIdOf(way)).some(({ refundOfId }) => refundOfId),
      paymentMethodMetadata: way.card && {
        __typename: 'Checkout_CardDetails',
        brand: way.card.brand,
        last4Digits: way.card.last4,
      },
    })),
    merchantAccounts: merchantAccountsOf(visit, sale),
  };
}

export default {
  Query: {
    Checkout_refundable: (_, { saleId }: { saleId: string }, visit) =>
      refundableOnWire(visit, saleToRefund(visit, saleId)),
    // The write is passed as a function, because rehearse has to run it itself.
    Checkout_refundingItems: (_, { input }: { input: SentItems }, visit) =>
      rehearseRefund(visit, input, () => refundItems(visit, input)),
    Checkout_refundingAmount: (_, { input }: { input: SentAmount }, visit) =>
      rehearseRefund(visit, input, () => refundAmount(visit, input)),
  },

  Mutation: {
    Checkout_refundItems: (_, { input }: { input: SentItems }, visit) => refundItems(visit, input),
    Checkout_refundAmount: (_, { input }: { input: SentAmount }, visit) => refundAmount(visit, input),

    // Takes the id of the refund's sale, not of the original one, and goes through the same
    // permission check as a new refund.
    Checkout_retryFailedRefundPayments: (_, { input }: { input: { refundSaleId: string } }, visit) => {
      retryRefund(authorOf(visit), saleToRefund(visit, input.refundSaleId), cardsFail(visit));
      return input;
    },
  },

  Partners_Sale: {
    isRefundable: ({ id }: Sale, _args, { tables }) => {
      // The sale is read again by id, so the answer rests on the stored record and not on the
      // object being resolved.
      const { amount, items } = refundableOf(tables, tables.sales.need(id));
      // Free items can still be returned; items whose amount has been refunded can't.
      return isPositive(amount) || items.some(({ sold }) => !Number(sold.gross));
    },
    hasRefundableTips: ({ id }: Sale, _args, { tables }) =>
      refundableOf(tables, tables.sales.need(id)).tips.length > 0,
  },

  Partners_Payment: {
    // A payment whose sale can't be found gets an empty list and so counts as not refundable. One
    // that is listed but has nothing left is not refundable either.
    isRefundable: ({ id, saleId }: Payment, _args, { tables }) => {
      const sale = tables.sales.get(saleId);
      const payments = sale ? refundableOf(tables, sale).payments : [];
      return payments.some((payment) => payment.id === id && isPositive(payment.amount));
    },
  },
} satisfies Resolvers;
