// Where a refund can go.
import { __ } from '#src/checkout/texts.ts';
import { PAYMENT_SOURCES } from '#src/checkout/wire.ts';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { addAmounts, compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';

type Word = string | null | undefined;

interface Method {
  id: string;
  type: string;
  limit: string | number;
  originalPaymentMethod: boolean;
}

/** A card on file first, then the way it was paid, then cash, which is always offered. */
export function sortRefundPaymentMethods<Given extends Method>({
  refundPaymentMethods,
  originalPaymentId,
}: {
  refundPaymentMethods: readonly Given[];
  originalPaymentId?: Word;
}) {
  const rankOf = ({ id, type }: Method) =>
    (type === 'QUORVEL_PAY' ? 0 : 4) + (id === originalPaymentId ? 0 : 2) + (type === 'CASH' ? 0 : 1);
  return refundPaymentMethods
    .filter(
      ({ type, limit, originalPaymentMethod }) =>
        type === 'CASH' || (Number(limit) !== 0 && (originalPaymentMethod || type === 'QUORVEL_PAY')),
    )
    .toSorted((a, b) => rankOf(a) - rankOf(b));
}

interface Payment {
  source?: Word;
  electronicPaymentMethod?: Word;
  paymentMethod?: { id?: Word; paymentChannel?: Word; deletedAt?: Word } | null;
}

/** Whether a payment can be refunded separately. */
export const matchesRefundableMethod =
  (methodsById: object | null | undefined) =>
  ({ source, electronicPaymentMethod, paymentMethod }: Payment) => {
    if (!methodsById) return false;
    const { id, paymentChannel, deletedAt } = paymentMethod ?? {};
    if (source === PAYMENT_SOURCES.POST_TIP || paymentChannel === 'terminal' || paymentChannel === 'deposit')
      return true;
    return Boolean(electronicPaymentMethod && !deletedAt && id && id in methodsById);
  };

type Row = RefundableFragment['paymentMethods'][number];
type Detail = NonNullable<Row['paymentMethodMetadata']> & Pick<Row, 'transactionId'>;
type Grouped = Record<string, Row & { cards: Detail[]; idealBankAccounts: Detail[] }>;

/** For `reduce`: one entry for each method, with the cards and accounts of its payments. */
export function groupPaymentMethodsWithDetails(grouped: Grouped, row: Row): Grouped {
  const { paymentMethodId: id, paymentMethodMetadata: detail, transactionId } = row;
  if (typeof id !== 'string' && typeof id !== 'number') return grouped;
  const entry = (grouped[id] ??= { ...row, cards: [], idealBankAccounts: [] });
  if (detail?.__typename === 'Checkout_CardDetails') entry.cards.push({ ...detail, transactionId });
  if (detail?.__typename === 'Checkout_IdealBankAccount')
    entry.idealBankAccounts.push({ ...detail, transactionId });
  return grouped;
}

export type RefundMethod = Row & { id: string };

/** A single payment can only be refunded to its own method, up to what is left of it. */
export function offeredMethodsOf(
  { paymentMethods, payments }: RefundableFragment,
  transactionId?: string,
): RefundMethod[] {
  const rows = paymentMethods.filter((row) => !transactionId || row.transactionId === transactionId);
  const payment = payments.find((one) => one.transactionId === transactionId);
  const methods = Object.values(rows.reduce(groupPaymentMethodsWithDetails, {})).map((row) => ({
    ...row,
    id: row.paymentMethodId,
    limit: payment?.amount ?? row.limit,
  }));
  return sortRefundPaymentMethods({
    refundPaymentMethods: methods,
    originalPaymentId: payments[0]?.paymentMethodId,
  });
}

export interface RefundShare {
  method: RefundMethod;
  amount: string;
}

/**
 * The chosen method receives as much as it can. The rest goes to the other methods that the client paid with, and then
 * to cash.
 */
export function shareRefund(
  methods: readonly RefundMethod[],
  chosen: RefundMethod | undefined,
  amount: string,
): RefundShare[] {
  const isCash = ({ type }: RefundMethod) => Number(type === 'CASH');
  const others = methods.filter((method) => method !== chosen).toSorted((a, b) => isCash(a) - isCash(b));
  let owed = amount;
  return (chosen ? [chosen, ...others] : []).flatMap((method) => {
    const share = compareAmounts(method.limit, owed) < 0 ? method.limit : owed;
    owed = subtractAmounts(owed, share);
    return Number(share) > 0 ? { method, amount: share } : [];
  });
}

export const isCovered = (shares: readonly RefundShare[], amount: string) =>
  compareAmounts(addAmounts(...shares.map((share) => share.amount)), amount) >= 0;

export const tooMuchFor = (name: string, most: string) =>
  __('Up to %{amount} can be refunded to %{name}', { amount: most, name });
