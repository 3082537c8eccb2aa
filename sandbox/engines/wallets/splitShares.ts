/*
 * Divides the record of whose a sum is when that sum becomes two. Shares are handled in groups by
 * their moment: those without one are the first division, the others are later moves between
 * people. Each group is split by itself, so both halves keep their history.
 */
import { addUp, negated, smallerOf } from '#sandbox/engines/prices/amounts.ts';
import type { MoneyShare } from '#sandbox/model/orders.ts';
import { divideAmount, multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { partyOf } from './whoseMoney.ts';

const less = (shares: readonly MoneyShare[], parts: readonly string[], places: number) =>
  shares.map((share, index) => roundAmount(subtractAmounts(share.amount, parts[index]!), places));

/**
 * Whoever ends up with nothing in a half isn't listed there.
 */
const withAmounts = (shares: readonly MoneyShare[], amounts: readonly string[]) =>
  shares
    .map((share, index) => ({ ...share, amount: amounts[index]! }))
    .filter(({ amount }) => Number(amount));

/**
 * For a deposit or payment that becomes two: whose each of them is, so that nobody gets or loses any. What leaves takes
 * the shares of those for whom it will be, as far as they have one.
 */
export function splitShares(
  shares: readonly MoneyShare[] | undefined,
  leaving: string,
  places: number,
  wanted: readonly MoneyShare[] = [],
): { staying?: MoneyShare[]; leaving?: MoneyShare[] } {
  if (!shares) return {};
  const whole = addUp(shares, places);
  const parts = [...Map.groupBy(shares, ({ at }) => at)].map(([at, then]): [MoneyShare[], MoneyShare[]] => {
    const amounts = then.map(({ amount }) => amount);
    if (at) {
      // What one has got, others have given.
      const got = then.filter(({ amount }) => Number(amount) > 0);
      // A move is split in proportion: if 25 of 100 leaves and somebody had got 40, then 10 of it
      // goes along, and the same 10 is taken off those who gave.
      const part = roundAmount(divideAmount(multiplyAmount(addUp(got, places), leaving), whole), places);
      const weightsIf = (isGot: boolean) =>
        amounts.map((amount) => (Number(amount) > 0 === isGot ? amount : '0'));
      const given = shareOut(negated(part, places), weightsIf(false), places);
      const out = shareOut(part, weightsIf(true), places).map((own, index) =>
        addUp([{ amount: own }, { amount: given[index]! }], places),
      );
      return [withAmounts(then, less(then, out, places)), withAmounts(then, out)];
    }
    // With A 60, B 40, 50 leaving and B wanted for 40, B's 40 goes first.
    const first = then.map((share) => {
      const same = wanted.find((one) => partyOf(one) === partyOf(share));
      return roundAmount(same ? smallerOf(same.amount, share.amount) : 0, places);
    });
    const missing = subtractAmounts(leaving, addUp(withAmounts(then, first), places));
    // The missing 10 comes from what the first step left over, here A's 60. So A 10 and B 40
    // leave, and A 50 stays.
    const more = shareOut(missing, less(then, first, places), places);
    const out = first.map((own, index) => addUp([{ amount: own }, { amount: more[index]! }], places));
    return [withAmounts(then, less(then, out, places)), withAmounts(then, out)];
  });
  return { staying: parts.flatMap(([own]) => own), leaving: parts.flatMap(([, own]) => own) };
}
