// Everything that the team earns, line by line.
import { commissionLines } from './commissionLines.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { feeLines } from './feeLines.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import { lessOwnTakings } from './ownTakings.ts';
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
    const { id: saleId, tips, voidance, locationId, receiptNumber: name, originalSaleId } = sale;
    if (!tips.length) return [];
    const isBack = originalSaleId !== null;
    const given = new Map(tables.sales.get(originalSaleId)?.tips.map((tip) => [tip.id, tip]));
    const owned = tips.map((tip) => ({ ...tip, employeeId: (given.get(tip.id) ?? tip).employeeId }));
    const movements = owned.flatMap((tip, index) => [
      { ...tip, key: `tip-${saleId}-${index}`, isBack },
      ...(voidance
        ? [
            {
              ...tip,
              at: voidance.at,
              amount: multiplyAmount(tip.amount, -1),
              key: `void-tip-${saleId}-${index}`,
              isBack: true,
            },
          ]
        : []),
    ]);
    return movements.flatMap(({ key, employeeId: earnedBy, channel, at, amount, isBack: wentBack }) => {
      if (!isWanted(earnedBy)) return [];
      const date = dayOf(at);
      if (date < startDate || date > endDate) return [];
      const kind = wentBack ? 'REFUND' : 'TIP';
      return lessOwnTakings(
        tables,
        { key, type: 'TIPS', employeeId: earnedBy, locationId, date, amount, kind, name, saleId },
        { isPostTip: channel === 'POST_TIP' },
      );
    });
  });
}

/** What sales earn the team on these days: commission, less the fees that are shared, and tips. */
export function soldLines(question: Question, period: PayPeriod): PayLine[] {
  const { tables, business, employeeId } = question;
  const span = { from: period.startDate, to: period.endDate, employeeId };
  const commissions = commissionLines(tables, business.id, span).flatMap(
    ({ key, employeeId: earnedBy, locationId, date, amount, kind, name, saleId, type, merchantId }) =>
      lessOwnTakings(
        tables,
        {
          key: `commission-${key}`,
          type: 'COMMISSIONS',
          employeeId: earnedBy,
          locationId,
          date,
          amount,
          kind,
          name,
          saleId,
        },
        { type, merchantId },
      ),
  );
  return [...commissions, ...feeLines(tables, business, commissions), ...tipLines(question, period)];
}

/** Includes unpaid hours of any date, and everything else that counts on these days. */
export function earnedLines(question: Question, period: PayPeriod): PayLine[] {
  const { tables, business, employeeId } = question;
  const team = tables.employeesOf(business.id).filter(({ id }) => !employeeId || id === employeeId);
  const paidOvertime = paidOvertimeOf(tables, business.id);
  const hours = { tables, business, until: period.endDate, paidOvertime };
  return [...team.flatMap((employee) => wageLines(employee, hours)), ...soldLines(question, period)];
}
