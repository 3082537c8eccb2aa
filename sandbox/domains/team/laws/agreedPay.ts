// What was agreed for hours and sales, worked out apart from the product.
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import { add, cents, total } from '#sandbox/laws/numbers.ts';
import type { SaleItem } from '#sandbox/model/sales.ts';
import type { CommissionRate, CommissionTerms } from '#src/team/wire.ts';
import { mondayOf } from './crew.ts';
import type { Wage } from './staff.ts';

export const minuteOf = (moment: number) => Math.round(moment / 60_000);

/** In minutes, as a timesheet shows them, without the breaks that nobody pays for. */
export const workedIn = ({ clockIn, clockOut, breaks }: Timesheet) =>
  minuteOf(clockOut!) -
  minuteOf(clockIn!) -
  total(
    breaks.filter(({ breakType }) => breakType.compensationType !== 'PAID'),
    ({ duration, start, end }) =>
      duration === null ? minuteOf(end ?? clockOut!) - minuteOf(start) : duration / 60,
  );

/** In pence, for finished timesheets in their order. A raise may leave open which hours are overtime. */
export function agreedWages(wages: readonly Wage[], sheets: readonly Timesheet[]) {
  if (wages.length > 1 && wages.some(({ overtime }) => overtime)) return undefined;
  const worked = new Map<string, number>();
  return total(sheets, (sheet) => {
    const { rate, overtime } = wages.findLast(({ from }) => from <= sheet.date)!;
    const span = overtime?.isDaily ? sheet.date : mondayOf(sheet.date);
    const minutes = workedIn(sheet);
    add(worked, span, minutes);
    const over = overtime ? Math.min(minutes, Math.max(0, worked.get(span)! - overtime.after)) : 0;
    return Math.round(((minutes - over) * rate + over * (overtime?.rate ?? 0)) / 0.6);
  });
}

/** What the commission is taken of, in pence. */
export type Sold = SaleItem & { base: number };

/** What the terms promise for these items of one day, in pence. */
export function agreedCommission(
  { commissionType, fixedCommission, tieredCommission, items: exceptions }: CommissionTerms,
  items: readonly Sold[],
  mayExceed: boolean,
) {
  const atRate = ({ rateType, value }: CommissionRate, { base, quantity }: Sold) => {
    if (rateType === 'percentage') return Math.round((base * Number(value)) / 100);
    return mayExceed ? cents(value) * quantity : Math.min(cents(value) * quantity, base);
  };
  const exceptionFor = ({ catalogId, type }: Sold) =>
    type === 'SERVICE_PRICING_LEVEL' ? exceptions.find(({ itemId }) => itemId === catalogId) : undefined;
  const others = items.filter((item) => !exceptionFor(item));
  const sum = total(items, (item) => {
    const rate = exceptionFor(item)?.fixedCommission;
    return rate ? atRate(rate, item) : 0;
  });
  if (commissionType === 'FIXED') return sum + total(others, (item) => atRate(fixedCommission!, item));

  const sales = total(others, ({ base }) => base);
  const { tierType, tieredCommissionRates } = tieredCommission!;
  const reached = tieredCommissionRates
    .map(({ salesFrom, value }) => ({ from: cents(salesFrom), share: Number(value) / 100 }))
    .filter(({ from }) => from <= sales);
  if (tierType === 'RETROACTIVE') return sum + sales * reached.at(-1)!.share;
  return (
    sum +
    total(
      reached,
      ({ from, share }) => ((reached.find((tier) => tier.from > from)?.from ?? sales) - from) * share,
    )
  );
}
