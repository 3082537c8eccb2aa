// The lines in an order's summary. The amounts come from the server; only a sale's tips are added to its total here.
import { getCartDiscounts, type CartDiscount } from '#src/checkout/shared/CheckoutOrder.ts';
import { nameTaxes } from '#src/checkout/shared/taxNames.ts';
import { __, p__ } from '#src/checkout/texts.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { normalisePriceType } from '#src/core/vocabulary/priceTypes.ts';
import type { PriceType } from '#src/core/wire.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { ensureNegative, type SummaryEntry } from './summaryValues.ts';

type Needed = 'totalAmountBeforeDiscounts' | 'subtotalAmount' | 'totalTaxes' | 'totalAmount' | 'leftToPay';
type Optional =
  | 'type'
  | 'totalPriceType'
  | 'orderItemsDiscounts'
  | 'discounts'
  | 'groupedTaxes'
  | 'totalTipAmount'
  | 'overpaidDepositAmount';

/** An order, or a preview that has only some of its fields. */
export type SummarizedOrder = Pick<CheckoutOrderFragment, Needed> &
  Partial<Pick<CheckoutOrderFragment, Optional>> & {
    serviceCharges?: readonly { id: string; name: string; displayValue: string }[];
    deposits?: readonly SummaryEntry[];
    transactions?: readonly (SummaryEntry & { status: string })[];
    intendedTransactions?: readonly SummaryEntry[];
    /** The deposit that was requested before the visit and hasn't been paid yet. */
    upfrontPaymentAmount?: number | null;
  };

export interface SummaryLine {
  key: string;
  label: string;
  amount: number | string;
  isStrong?: boolean;
  qaType?: string;
}

export interface SummaryAction extends SummaryLine {
  priceType?: PriceType;
}

const isSome = (amount: number | string | null | undefined) => Boolean(Number(amount));

function nameOf({ name, predefinedDiscountType, isItemLevel }: CartDiscount): string {
  if (predefinedDiscountType !== 'MANUAL') return name || __('Discount');
  return isItemLevel ? __('Manual discount') : __('Cart discount');
}

const coveredBy = ({ deposits = [], transactions = [], intendedTransactions = [] }: SummarizedOrder) => {
  const lineOf = (kind: string) => (entry: SummaryEntry) => ({
    key: `${kind}-${entry.id}`,
    label: entry.description,
    // A refund is a negative payment, and leaves more to pay.
    amount: -Number(entry.amount) || 0,
  });
  return [
    ...deposits.map(lineOf('deposit')),
    ...transactions.filter(({ status }) => status === 'COMPLETED').map(lineOf('transaction')),
    ...intendedTransactions.map(lineOf('intended')),
  ];
};

const isSale = ({ type }: SummarizedOrder) => type?.toUpperCase() === 'SALES_ORDER';

const hasBalance = (order: SummarizedOrder) =>
  coveredBy(order).length > 0 || (!isSale(order) && isSome(order.totalTipAmount));

/** The total of a sale includes its tips, as in the sale's own drawer. */
export const totalOf = (order: SummarizedOrder): SummaryAction => ({
  key: 'total',
  label: __('Total'),
  amount: isSale(order) ? addAmounts(order.totalAmount, order.totalTipAmount ?? 0) : order.totalAmount,
  priceType: normalisePriceType(order.totalPriceType),
  isStrong: true,
});

/** What is left to pay, or to hand back. */
export const getBalance = ({ leftToPay, totalPriceType }: SummarizedOrder): SummaryAction => ({
  key: 'left-to-pay',
  label: Number(leftToPay) < 0 ? p__('cash payment', 'Change') : __('Left to pay'),
  amount: Math.abs(Number(leftToPay)),
  priceType: Number(leftToPay) > 0 ? normalisePriceType(totalPriceType) : undefined,
  isStrong: true,
});

/** A sale that has been paid only in part. */
const isPartPaid = (order: SummarizedOrder) =>
  Number(order.leftToPay) > 0 && coveredBy({ ...order, intendedTransactions: [] }).length > 0;

/** The line that is always visible: the total, or what is left of it after deposits and payments. */
export const getAction = (order: SummarizedOrder): SummaryAction => {
  const isOpen = isSale(order) ? isPartPaid(order) : hasBalance(order);
  return isOpen ? getBalance(order) : totalOf(order);
};

/** The lines that unfold above `action`, in groups that each add up. */
export function getSections(
  order: SummarizedOrder,
  { qaType = 'order-summary', action = getAction(order) }: { qaType?: string; action?: SummaryLine } = {},
): SummaryLine[][] {
  const { orderItemsDiscounts = [], discounts = [], serviceCharges = [] } = order;
  const when = (key: string, label: string, amount: number | string | null | undefined) =>
    isSome(amount) ? [{ key, label, amount: amount! }] : [];
  const taken = getCartDiscounts({ orderItemsDiscounts, discounts }).flatMap((discount) =>
    when(`discount-${discount.key}`, nameOf(discount), ensureNegative(discount)),
  );
  const tips = when('tips', __('Tips'), order.totalTipAmount);
  const sections: SummaryLine[][] = [
    when('upfront-payment', __('Deposit due before the visit'), order.upfrontPaymentAmount),
    taken.length
      ? [
          ...when('before-discounts', __('Total amount (excl. discounts)'), order.totalAmountBeforeDiscounts),
          ...taken,
        ]
      : [],
    [
      { key: 'subtotal', label: __('Subtotal'), amount: order.subtotalAmount },
      ...serviceCharges.map(({ id, name, displayValue }) => ({
        key: `charge-${id}`,
        label: name || __('Service charge'),
        amount: displayValue,
      })),
      ...when('tax', nameTaxes(order.groupedTaxes), order.totalTaxes),
      ...(isSale(order) ? tips : []),
      totalOf(order),
    ],
    [
      ...(isSale(order) ? [] : tips),
      ...coveredBy(order),
      ...when('overpaid-deposit', __('Unused deposit'), order.overpaidDepositAmount),
      ...(hasBalance(order) ? [getBalance(order)] : []),
    ],
  ].filter((lines) => lines.length);

  const last = sections.at(-1)!;
  if (last.at(-1)!.key === action.key) last.pop();
  return sections.map((lines) => lines.map((line) => ({ ...line, qaType: `${qaType}-${line.key}` })));
}
