/*
 * Adds up the paid tips of a sale, split into given, refunded and initial sums. Unpaid and null
 * tips are ignored, and a missing sale or list counts as no tips.
 */
import { addAmounts, type Amount } from '#src/localisation/money/money.ts';

interface Tip {
  amount?: Amount | null;
  paid?: boolean | null;
}

type Tipped = { tips?: readonly (Tip | null)[] | null } | null | undefined;

export const isPaidTip = (tip: Tip | null) => Boolean(tip?.paid);

const paidAmountsOf = (sale: Tipped) =>
  (sale?.tips ?? []).filter(isPaidTip).map((tip) => Number(tip!.amount ?? 0));

/** The tips before any of them were refunded. */
export function getInitialTipsTotal(sale: Tipped): number {
  // Expects the tips oldest first. Amounts of 5, 4, -4 and 2 give 9, because everything from the
  // first negative one on is cut off.
  const amounts = paidAmountsOf(sale);
  const firstRefund = amounts.findIndex((amount) => amount < 0);
  return Number(addAmounts(...(firstRefund < 0 ? amounts : amounts.slice(0, firstRefund))));
}

/** Refunded tips are negative. */
export const getTipsTotal = (sale: Tipped, refunded = false) =>
  Number(addAmounts(...paidAmountsOf(sale).filter((amount) => (refunded ? amount < 0 : amount > 0))));
