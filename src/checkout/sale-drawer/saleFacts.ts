// Values that the drawer derives from a sale.
import { useMemo } from 'react';
import { buildOrderPaymentUrl, buildSalePaymentUrl, orderPaymentUrl } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { ELECTRONIC_PAYMENT_METHODS, PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { addAmounts, type Amount, subtractAmounts } from '#src/localisation/money/money.ts';
import { comma } from '#src/localisation/texts/comma.ts';

type Maybe<Value> = Value | null | undefined;
type Word = Maybe<string>;

interface Totals {
  totalGross?: Maybe<Amount>;
  totalTips?: Maybe<Amount>;
  appliedServiceCharges?: Maybe<readonly Maybe<{ valueNet?: Maybe<Amount>; valueGross?: Maybe<Amount> }>[]>;
}

const lower = (word: Word) => word?.toLowerCase() ?? null;
/**
 * A missing amount counts as 0, and the result is a plain number that can be compared.
 */
const sum = (amounts: Maybe<Amount>[]) => Number(addAmounts(...amounts.map((amount) => amount ?? 0)));

export function getSaleTitle(
  sale: Maybe<{ title?: Word; customInvoiceTitle?: Word; receiptNumber?: Maybe<string | number> }>,
) {
  // An empty title is passed over like a missing one. With receipt number 12 and no title, the
  // result is "Sale #12".
  const title = sale?.customInvoiceTitle || sale?.title || __('Sale');
  return sale?.receiptNumber
    ? __('%{title} %{receipt}', { title, receipt: `#${sale.receiptNumber}` })
    : title;
}

/**
 * Undefined means that the sale has no list, while an empty list gives totals of 0. Missing
 * entries are skipped. A charge of net 10 and gross 12 adds 2 to the tax.
 */
function serviceChargeTotalsOf(list: Totals['appliedServiceCharges']) {
  if (!list) return undefined;
  const charges = list.flatMap((charge) =>
    charge ? { net: charge.valueNet ?? 0, gross: charge.valueGross ?? 0 } : [],
  );
  return {
    net: sum(charges.map(({ net }) => net)),
    gross: sum(charges.map(({ gross }) => gross)),
    tax: sum(charges.map(({ net, gross }) => subtractAmounts(gross, net))),
  };
}

export function useServiceChargeTotals(sale: Maybe<Totals>) {
  const list = sale?.appliedServiceCharges;
  // Depends on the list and not on the sale, so a new sale object with the same list keeps the
  // same totals object.
  return useMemo(() => serviceChargeTotalsOf(list), [list]);
}

/**
 * Charges are added by their gross value: a gross total of 20, charges of 6 and tips of 4 make 30.
 * A caller that already has the charge totals can pass them in to save the second calculation.
 */
export const getSaleGrandTotal = (
  sale: Maybe<Totals>,
  charges = serviceChargeTotalsOf(sale?.appliedServiceCharges),
) => sum([sale?.totalGross, charges?.gross, sale?.totalTips]);

/**
 * The order of the checks matters: voided wins over every payment status, and the rules for
 * refunds apply only after the ordinary sale has been dealt with. Null means that there is no sale
 * or no payment status.
 */
export function getSaleDisplayStatus(
  sale: Maybe<Totals & { voided?: boolean; paymentStatus?: Word; postTipRefundTransactionStatus?: Word }>,
  isRefundSale: boolean,
): string | null {
  if (!sale) return null;
  if (sale.voided) return 'voided';
  const status = lower(sale.paymentStatus);
  if (!isRefundSale) return status === 'paid' ? 'completed' : status;
  // A refund that isn't fully paid out still shows as refunded, not as unpaid.
  if (status === 'part_paid' || status === 'unpaid') return 'refunded';
  if (status !== 'paid') return status;
  // A refund sale with a total above 0 means that the customer bought more than was given back. At
  // 0 or below it is a plain refund, which is partial if returning the post-tip failed.
  if (getSaleGrandTotal(sale) > 0) return 'exchanged';
  return lower(sale.postTipRefundTransactionStatus) === PAYMENT_STATUSES.FAILED
    ? 'part_refunded'
    : 'refunded';
}

const WALLETS = new Map<Word, string>([
  [ELECTRONIC_PAYMENT_METHODS.APPLE_PAY, 'Apple Pay'],
  [ELECTRONIC_PAYMENT_METHODS.GOOGLE_PAY, 'Google Pay'],
]);

function tippedLabel(given: readonly Word[]) {
  // filter makes a new list, so the pop below doesn't change the caller's. It also drops empty
  // names: Ann, '', Bo and Cy give "Tips to Ann, Bo and Cy", with Cy as the last employee.
  const names = given.filter(Boolean);
  const employee = names.pop();
  if (!employee) return __('Tips');
  return names.length
    ? __('Tips to %{employees} and %{employee}', { employees: names.join(comma()), employee })
    : __('Tip to %{employee}', { employee });
}

export function getTipsLabel(
  payment: Maybe<Partial<Record<'creditCardBrand' | 'creditCardLast4' | 'electronicPaymentMethod', Word>>>,
  names: readonly Word[],
) {
  const commonText = tippedLabel(names);
  const { creditCardBrand: brand, creditCardLast4: last4, electronicPaymentMethod } = payment ?? {};
  const wallet = WALLETS.get(electronicPaymentMethod);
  // Card details need a brand and either a wallet or the last digits; otherwise the text about the
  // tips stands alone. Visa with 4242 and no wallet is shown as "Visa *4242".
  if (!brand || !(wallet || last4)) return commonText;
  const card = last4 ? `${brand} *${last4}` : brand;
  return __('%{commonText} - Online (%{cardDetails})', {
    commonText,
    cardDetails: wallet ? `${wallet} - ${card}` : card,
  });
}

type SentPayment = Partial<
  Record<
    'status' | 'electronicPaymentMethod' | 'transactionType' | 'source' | 'createdAt' | 'collectedAt',
    Word
  >
> & {
  paymentMethod?: Maybe<{ id: string; paymentChannel?: Word; deletedAt?: Word }>;
};

/** Converts statuses to lower case, as in the entity tables, and times to the business's clock. */
export const normaliseSalePayments = <Payment extends SentPayment, Moment>(
  payments: Maybe<readonly Maybe<Payment>[]>,
  toMoment: (text: string) => Moment,
) =>
  (payments ?? []).flatMap((payment) => {
    // Missing entries are dropped, so the result may be shorter than the input.
    if (!payment) return [];
    // Takes out the fields that are converted below. Whatever remains in rest, such as a channel,
    // keeps its original case.
    const {
      status,
      electronicPaymentMethod,
      transactionType,
      source,
      createdAt,
      collectedAt,
      paymentMethod,
      ...rest
    } = payment;
    return {
      ...rest,
      status: lower(status),
      electronicPaymentMethod: lower(electronicPaymentMethod),
      transactionType: lower(transactionType),
      source: lower(source),
      createdAt: createdAt ? toMoment(createdAt) : null,
      collectedAt: collectedAt ? toMoment(collectedAt) : null,
      paymentMethod: paymentMethod
        ? { ...paymentMethod, paymentChannel: lower(paymentMethod.paymentChannel) }
        : null,
    };
  });

interface Paying {
  isPayNow: boolean;
  orderId?: Word;
  saleId?: Word;
}

/** Takes normalised payments. */
export function getPayNowRedirectUrl(
  payments: readonly Partial<Record<'status' | 'channel' | 'electronicPaymentMethod', Word>>[],
  { isPayNow, orderId, saleId }: Paying,
) {
  // The order of these checks decides the page. Without an order, the sale's own payment page is
  // used, if there is a sale.
  if (!isPayNow) return null;
  if (!orderId) return saleId ? buildSalePaymentUrl(saleId) : null;
  // Only the first pending payment counts. Its channel is checked before its method, and in upper
  // case, because normaliseSalePayments leaves the channel as it was sent.
  const pending = payments.find(({ status }) => status === PAYMENT_STATUSES.PENDING);
  if (pending?.channel === 'QR') return orderPaymentUrl(orderId, 'qr');
  if (pending?.channel === 'SMS') return orderPaymentUrl(orderId, 'text-message');
  if (pending?.electronicPaymentMethod === ELECTRONIC_PAYMENT_METHODS.CARD_ON_FILE)
    return orderPaymentUrl(orderId, 'card-on-file');
  // Reached without a pending payment, or with one that has no page of its own.
  return buildOrderPaymentUrl(orderId);
}
