import { clientOfLine } from '#sandbox/engines/sales/clientOfLine.ts';
import { correlationIdOf, describeLine } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { visibleSale } from '#sandbox/engines/orders/orders.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { strandedSessions } from '#sandbox/engines/prepaid/uses.ts';
import { isPositive, readAmount, smallerOf, addUp } from '#sandbox/engines/prices/amounts.ts';
import { chargedFor } from '#sandbox/engines/prices/priceCart.ts';
import { methodIdOf, namePayment } from '#sandbox/engines/payments/paymentKinds.ts';
import {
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

interface Sent {
  idempotencyKey?: string | null;
  transactionId?: string | null;
  details: Record<'saleId' | 'seenAmount' | 'paymentMethodId' | 'employeeId' | 'reason', string> & {
    merchantAccountId?: string | null;
    otherShares?: { paymentMethodId: string; amount: unknown }[] | null;
  };
}

function saleToRefund(visit: Visit, id: string) {
  visit.demand('CAN_REFUND_SALES');
  return visibleSale(visit, id);
}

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

function giveBack(
  visit: Visit,
  { details, idempotencyKey, transactionId }: Sent,
  partsOf: (sale: Sale, left: Refundable) => RefundedParts,
) {
  const { reason, merchantAccountId = null } = details;
  const sale = saleToRefund(visit, details.saleId);
  const { id: employeeId } = visit.own(visit.tables.employees, details.employeeId);
  if (!REFUND_REASON_VALUES.some((known) => known === reason))
    throw new Refusal(422, `“${reason}” isn’t a valid reason for a refund.`);
  if (merchantAccountId && !merchantAccountsOf(visit, sale).some(({ value }) => value === merchantAccountId))
    throw new Refusal(422, 'This account isn’t part of this sale.');
  const left = refundableOf(visit.tables, sale);
  if (Number(details.seenAmount) !== Number(left.amount)) throw refundChanged();
  const made = refund({ ...authorOf(visit), employeeId }, sale, left, partsOf(sale, left), {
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
  });
  return { saleId: made.id };
}

/** The memberships and packages that get a session back with this item. */
const paidAheadBy = ({ tables }: Visit, { id, discounts }: SaleItem) => {
  const covers = discounts.filter(({ type }) => type === 'PAID_PLAN_INSTANCE');
  const sold = [
    ...covers.map((cover) => tables.memberships.need(cover.id)),
    ...tables.benefitMovementsOfItem(id).map(({ packageId }) => tables.packageInstances.need(packageId)),
  ];
  return [...new Set(sold.filter((one) => !withdrawalOf(tables, one)).map(({ name }) => name))];
};

/** Whose wallet got what cards have paid for a part of a sale, unless it is the business's. */
function walletOwnersOf({ tables }: Visit, sale: Sale) {
  const ownerOf = ownersIn(tables, sale);
  const inWallets = tables
    .paymentsOfSale(sale.id)
    .filter(({ status }) => status === 'COMPLETED')
    .flatMap((payment) => sharesOf(tables, payment))
    .filter(({ isInWallet }) => isInWallet);
  return (line: SoldLine) => {
    const id = ownerOf(line).ownerId;
    if (!id || !inWallets.some(({ ownerId }) => ownerId === id)) return null;
    return tables.merchantAgreementsOf(sale.businessId).find((one) => one.merchantProviderId === id)!.alias;
  };
}

function refundableOnWire(visit: Visit, sale: Sale) {
  const { places } = sale;
  const left = refundableOf(visit.tables, sale);
  const ways = waysBack(authorOf(visit), sale, left);
  const walletOwnerOf = walletOwnersOf(visit, sale);
  const clientOf = clientOfLine(visit, sale.items);
  const own = (methodId: string) => ways.filter((way) => methodIdOf(way) === methodId);
  return {
    amount: left.amount,
    items: left.items
      .filter(({ units }) => units.length)
      .map(({ sold, left: taxed, units }) => {
        const offTheWhole = subtractAmounts(sold.totalPrice, chargedFor(sold, sale));
        const discounts = shareOut(offTheWhole, Array(sold.quantity).fill(1), places);
        const stranded = strandedSessions(visit.tables, [{ ...sold, quantity: 1 }], places);
        return {
          ...sold,
          name: nameLine(sold, visit),
          description: [clientOf(sold), describeLine(sold, visit)].filter(Boolean).join(' • '),
          serviceAddOnCorrelationId: correlationIdOf(sold, sale.items),
          returnsTo: paidAheadBy(visit, sold),
          paidTo: walletOwnerOf(sold),
          cash: stranded.length ? addUp(stranded, places) : null,
          units: units.map(({ piece, ...unit }) => ({
            ...unit,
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
      limit: smallerOf(addUp(own(methodIdOf(way)), places), left.amount),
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
  },

  Mutation: {
    Checkout_refundItems: (_, { input }: { input: Sent & ChosenParts }, visit) =>
      giveBack(visit, input, (sale, left) => partsOfChoice(sale, left, input)),

    Checkout_refundAmount: (_, { input }: { input: Sent & { amount: unknown } }, visit) =>
      giveBack(visit, input, (sale, left) => {
        const amount = readAmount(input.amount, sale.places);
        // This cancels the order, so its products can be sold again.
        const isCancelled = !compareAmounts(amount, left.amount) && isUnclaimed(visit.tables, sale);
        return isCancelled ? partsOfEverything(sale, left) : partsOfAmount(sale, left, amount);
      }),

    Checkout_retryFailedRefundPayments: (_, { input }: { input: { refundSaleId: string } }, visit) => {
      retryRefund(authorOf(visit), saleToRefund(visit, input.refundSaleId), cardsFail(visit));
      return input;
    },
  },

  Partners_Sale: {
    isRefundable: ({ id }: Sale, _args, { tables }) => {
      const { amount, items } = refundableOf(tables, tables.sales.need(id));
      // Free items can still be returned; items whose amount has been refunded can't.
      return isPositive(amount) || items.some(({ sold }) => !Number(sold.gross));
    },
    hasRefundableTips: ({ id }: Sale, _args, { tables }) =>
      refundableOf(tables, tables.sales.need(id)).tips.length > 0,
  },

  Partners_Payment: {
    isRefundable: ({ id, saleId }: Payment, _args, { tables }) => {
      const sale = tables.sales.get(saleId);
      const payments = sale ? refundableOf(tables, sale).payments : [];
      return payments.some((payment) => payment.id === id && isPositive(payment.amount));
    },
  },
} satisfies Resolvers;
