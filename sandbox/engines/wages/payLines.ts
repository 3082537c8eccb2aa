// Everything that the team earns, line by line.
import { commissionLines } from './commissionLines.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { feeLines } from './feeLines.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import { negated } from '#sandbox/engines/prices/amounts.ts';
import { heldOf, isTheirOwn } from './ownSales.ts';
import { ownersIn } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { PayPeriod } from './payPeriods.ts';
import { paidOvertimeOf, wageLines } from './wageLines.ts';

interface Question {
  tables: Tables;
  business: Business;
  /** Without it, everybody's. */
  employeeId?: string;
}

/**
 * A tip belongs to who got it on the day on which it was given. Below zero it went back, or its sale was voided. What
 * went back is taken from whoever the sale now names.
 */
function tipLines({ tables, business, employeeId }: Question, { startDate, endDate }: PayPeriod): PayLine[] {
  const isWanted = (id: string | null): id is string => id !== null && (!employeeId || id === employeeId);
  const dayOf = dayOnClock(business);
  return tables.salesOf(business.id).flatMap((sale) => {
    const { id: saleId, tips, voidance, receiptNumber: name, originalSaleId } = sale;
    if (!tips.length) return [];
    const isBack = originalSaleId !== null;
    const movements = tips.flatMap((tip, index) => [
      { tip, at: tip.at, amount: tip.amount, key: `tip-${saleId}-${index}`, isBack },
      ...(voidance
        ? [
            {
              tip,
              at: voidance.at,
              amount: multiplyAmount(tip.amount, -1),
              key: `void-tip-${saleId}-${index}`,
              isBack: true,
            },
          ]
        : []),
    ]);
    const counted = movements
      .map((movement) => ({ ...movement, date: dayOf(movement.at) }))
      .filter(({ date }) => date >= startDate && date <= endDate);
    if (!counted.length) return [];
    const isOwn = isTheirOwn(tables, sale);
    const ownerOf = ownersIn(tables, sale);
    return counted.flatMap(({ tip, key, date, amount, isBack: wentBack }): PayLine[] => {
      const { employeeId: earnedBy } = ownerOf(tip);
      if (!isWanted(earnedBy) || isOwn(tip)) return [];
      const kind = wentBack ? 'REFUND' : 'TIP';
      const locationId = tip.locationId ?? sale.locationId;
      return [{ key, type: 'TIPS', employeeId: earnedBy, locationId, date, amount, kind, name, saleId }];
    });
  });
}

/** What the till holds for self-employed people. Its keys are those of the commission that others get for such a sale. */
function heldLines({ tables, business, employeeId }: Question, { startDate, endDate }: PayPeriod): PayLine[] {
  if (!tables.merchantAgreementsOf(business.id).length) return [];
  const dayOf = dayOnClock(business);
  const isCounted = (date: string) => date >= startDate && date <= endDate;
  return tables.salesOf(business.id).flatMap((sale) => {
    const { id: saleId, locationId, createdAt, voidance, originalSaleId, places } = sale;
    const sold = { date: dayOf(createdAt), isVoid: false, isBack: originalSaleId !== null };
    const moments = [sold, ...(voidance ? [{ date: dayOf(voidance.at), isVoid: true, isBack: true }] : [])];
    const counted = moments.filter(({ date }) => isCounted(date));
    if (!counted.length) return [];
    return heldOf(tables, sale)
      .filter((held) => Number(held.amount) && (!employeeId || held.employeeId === employeeId))
      .flatMap(({ type, lineKey, amount, ...line }) =>
        counted.map(({ date, isVoid, isBack }): PayLine => {
          const key =
            type === 'TIPS'
              ? `${isVoid ? 'void-' : ''}tip-${saleId}-${lineKey}`
              : `commission-${isVoid ? 'void' : 'sale'}-${saleId}-${lineKey}`;
          const kind = isBack ? 'REFUND' : type === 'TIPS' ? 'TIP' : 'SALE';
          return {
            ...line,
            key,
            type,
            locationId,
            date,
            kind,
            saleId,
            amount: isVoid ? negated(amount, places) : amount,
          };
        }),
      );
  });
}

/** What sales earn the team on these days: commission, less the fees that are shared, tips, and what is their own. */
export function soldLines(question: Question, period: PayPeriod): PayLine[] {
  const { tables, business, employeeId } = question;
  const span = { from: period.startDate, to: period.endDate, employeeId };
  const commissions = commissionLines(tables, business.id, span).map(
    ({ key, employeeId: earnedBy, locationId, date, amount, kind, name, saleId }): PayLine => ({
      key: `commission-${key}`,
      type: 'COMMISSIONS',
      employeeId: earnedBy,
      locationId,
      date,
      amount,
      kind,
      name,
      saleId,
    }),
  );
  return [
    ...commissions,
    ...feeLines(tables, business, commissions),
    ...tipLines(question, period),
    ...heldLines(question, period),
  ];
}

/** Includes unpaid hours of any date, and everything else that counts on these days. */
export function earnedLines(question: Question, period: PayPeriod): PayLine[] {
  const { tables, business, employeeId } = question;
  const team = tables.employeesOf(business.id).filter(({ id }) => !employeeId || id === employeeId);
  const paidOvertime = paidOvertimeOf(tables, business.id);
  const hours = { tables, business, until: period.endDate, paidOvertime };
  return [...team.flatMap((employee) => wageLines(employee, hours)), ...soldLines(question, period)];
}
