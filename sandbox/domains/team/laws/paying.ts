// Pay runs, what is added to them by hand, and how the money reaches people.
import { PAY } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { add, cents, pounds } from '#sandbox/laws/numbers.ts';
import { ifRefused, SALON } from '#sandbox/laws/requests.ts';
import type { Crew } from './crew.ts';

/**
 * Each action picks at random what to do and returns what it did, or nothing if there was nothing
 * to do. Whatever changes pay by hand is also noted in known.adjusted, from which the law on
 * earned and paid money starts its sums.
 */
export function paying({ salon, random, desk, places, team }: Crew): Record<string, Action> {
  const { tables, known, mutate, graphql, page } = salon;
  const { below, pick, chance } = random;
  /** The first days of the latest periods. */
  const lastPeriods = async (count: number): Promise<string[]> =>
    (await graphql('{ payPeriods { startDate } }')).payPeriods
      .slice(0, count)
      .map(({ startDate }: { startDate: string }) => startDate);

  return {
    async adjustment() {
      const { id, locationIds } = pick(team());
      const periodId = pick(await lastPeriods(2));
      const earlier = tables
        .payAdjustmentsOf(SALON)
        .find((one) => one.employeeId === id && one.periodId === periodId && one.createdById);
      // Only an adjustment with a createdById can be removed, and then in four cases of ten;
      // otherwise another one is added.
      if (earlier && chance(0.4)) {
        await mutate('updatePayRunAdjustments', {
          periodId,
          employeeId: id,
          locationId: earlier.locationId,
          adjustments: [],
          deletedAdjustmentIds: [earlier.id],
        });
        // This comes after the mutation, so that a failed one leaves the sums untouched.
        add(known.adjusted, id, -cents(earlier.amount));
        return { did: 'adjustment removed' };
      }
      // In cents, in steps of 250 from 500 on, and a deduction in four cases of ten: a draw of 7
      // gives 500 + 1750 = 2250.
      const amount = (chance(0.6) ? 1 : -1) * (500 + below(20) * 250);
      await mutate('updatePayRunAdjustments', {
        periodId,
        employeeId: id,
        locationId: locationIds[0],
        adjustments: [{ compensationType: pick(PAY), amount: pounds(amount), note: 'Bonus' }],
        deletedAdjustmentIds: [],
      });
      add(known.adjusted, id, amount);
      return { did: 'adjustment' };
    },
    async 'pay run'() {
      const periodId = pick(await lastPeriods(chance(0.8) ? 2 : 5));
      const place = pick(places);
      // Each type is kept or dropped by its own draw, so the list may even end up empty.
      const types = chance(0.7) ? PAY : PAY.filter(() => chance(0.5));
      const isAll = chance(0.7);
      const offered = (await desk.offeredPay(periodId, place, types)).filter(() => isAll || chance(0.5));
      if (!offered.length) return;
      // This is a function and not a running payment, since it may be needed as a fallback and
      // once more for the second press.
      const byHand = () => desk.payTeam(periodId, place, offered, () => 'offline', types);
      // The wallet may not have enough.
      await (chance(0.5)
        ? byHand()
        : ifRefused(
            desk.payTeam(periodId, place, offered, ({ ways }) => ways[0]!, types),
            byHand,
          ));
      // The button may be pressed twice, or in two windows.
      if (chance(0.2)) await ifRefused(byHand(), () => undefined);
      return { did: 'pay run' };
    },
    'pay day': desk.payTheWeek,
    async 'bank details given'() {
      // Those without an email or with a bank account already are passed over.
      const one = pick(team().filter(({ id, email }) => email && !tables.payProfiles.get(id)?.bankAccount));
      if (!one) return;
      await mutate('requestBankAccountDetails', { employeeId: one.id });
      // The request must come first: the page's address is built from the bankRequestId in the pay
      // profile. The pay method is switched last, once the details have been handed in.
      await page(`/bank-details/${tables.payProfiles.need(one.id).bankRequestId}`, {
        holder: one.firstName,
        accountNumber: 'GB33BUKB20201555555555',
      });
      await mutate('updatePayMethod', { employeeId: one.id, paymentMethod: 'bank_transfer' });
      return { did: 'bank details given' };
    },
  };
}
