// Which tips are offered, and how they are shared.
import { percentOf } from '#src/checkout/shared/tipAmounts.ts';
import { __ } from '#src/checkout/texts.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';

/**
 * A base of 0 or NaN is falsy and offers nothing, so callers may pass an amount that is not known
 * yet.
 */
export const getTipOptions = (base: number, percentages: readonly number[], places: number) =>
  base
    ? percentages.map((tippingPercentage) => ({
        tippingPercentage,
        value: percentOf(base, tippingPercentage, places),
      }))
    : [];

interface TipShare {
  amount: number;
  employeeId: string | null;
  percent: number;
  name: string;
}

interface Tipped {
  totalTipAmount: string;
  tips: readonly { amount: string; employeeId: string | null }[];
}

/**
 * Percentages are rounded one by one, so three equal shares show 33 each and add up to 99. A zero
 * total is replaced by 1 to avoid dividing by zero, and an employee missing from the team gets an
 * empty name.
 */
export const getTipShares = (order: Tipped, team: Readonly<Record<string, { name: string }>>): TipShare[] =>
  order.tips.map(({ amount, employeeId }) => ({
    amount: Number(amount),
    employeeId,
    percent: Math.round((Number(amount) / (Number(order.totalTipAmount) || 1)) * 100),
    name: team[employeeId ?? '']?.name ?? '',
  }));

/**
 * Ann, Ben and Cy become "Ann, Ben and Cy"; a single name stands alone and an empty list gives ''.
 */
export function joinNames(people: readonly { name: string }[]) {
  const names = people.map(({ name }) => name);
  return names.length < 2
    ? (names[0] ?? '')
    : `${names.slice(0, -1).join(comma())} ${__('and')} ${names.at(-1)}`;
}

export function formatTipRecipients(
  shares: readonly Pick<TipShare, 'name' | 'percent'>[],
  withPrefix = true,
) {
  // A single recipient gets the full sentence without a percentage, whatever withPrefix says.
  if (shares.length < 2)
    return shares[0] ? __('Tip goes to %{employeeName}', { employeeName: shares[0].name }) : '';
  const list = joinNames(
    shares.map(({ percent, name }) => ({ name: `${formatPercentage({ percentage: percent })} ${name}` })),
  );
  // Trimming first leaves exactly one space before the list, whether or not the translated text
  // ends in one.
  return withPrefix ? `${__('Split tip: ').trimEnd()} ${list}` : list;
}
