// What a refund ends, or gives back besides money.
import { __ } from '#src/checkout/texts.ts';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { comma } from '#src/localisation/texts/comma.ts';

export type RefundableItem = RefundableFragment['items'][number];
type Unit = RefundableItem['units'][number];

export function effectOf(
  { returnsTo, cash }: Pick<RefundableItem, 'returnsTo' | 'cash'>,
  { prepaid }: Pick<Unit, 'prepaid'>,
  money: (amount: string) => string,
): string | undefined {
  if (cash)
    return __(
      'The client gets %{amount} in cash, because the package or membership that paid for it has been refunded.',
      { amount: money(cash) },
    );
  if (returnsTo.length) return __('The session will go back to %{name}.', { name: returnsTo.join(comma()) });
  if (!prepaid) return undefined;
  const { usedAmount, uses, usesIncluded } = prepaid;
  if (uses && usesIncluded)
    return __('%{uses} of %{total} used. The refund will cancel the rest.', { uses, total: usesIncluded });
  if (uses) return __('Already used. This item will be canceled when it’s refunded.');
  return Number(usedAmount)
    ? __('%{amount} used. The refund will cancel the remaining balance.', { amount: money(usedAmount) })
    : __('This item will be canceled when it’s refunded.');
}

/** What the client can go on using, although a part of its price is refunded. */
export const keptOf = (
  items: readonly (Pick<RefundableItem, 'name'> & { units: readonly Pick<Unit, 'prepaid'>[] })[],
) =>
  items
    .filter(({ units }) =>
      units.some(
        ({ prepaid }) => prepaid && !(prepaid.usesIncluded && prepaid.uses === prepaid.usesIncluded),
      ),
    )
    .map(({ name }) =>
      __('%{name}: The client can still use all that’s left. To cancel it, refund the item instead.', {
        name,
      }),
    );

/**
 * For the last question before the refund: "Five cuts: 2 of 5 used. The refund will cancel the rest." The `cash` is what
 * all of these items give besides.
 */
export function effectsOf(
  items: readonly (Pick<RefundableItem, 'name' | 'returnsTo' | 'cash'> & {
    units: readonly Pick<Unit, 'prepaid'>[];
  })[],
  money: (amount: string) => string,
  cash?: string | null,
): string[] {
  const sentence = (name: string, effect: string | undefined) =>
    effect ? [__('%{name}: %{effect}', { name, effect })] : [];
  const paidInCash = items.filter((item) => item.cash).map(({ name }) => name);
  return [
    ...items.flatMap(({ name, returnsTo, units }) =>
      units.flatMap((unit) => sentence(name, effectOf({ returnsTo, cash: null }, unit, money))),
    ),
    ...(cash
      ? sentence(paidInCash.join(comma()), effectOf({ returnsTo: [], cash }, { prepaid: null }, money))
      : []),
  ];
}
