import type { Transaction } from '#sandbox/engines/sales/salesReports.ts';
import { saleCell } from '#sandbox/engines/sales/listReport.ts';
import { amountsIn } from '#sandbox/engines/sales/clientSales.ts';
import { agreementOf, ownAgreements } from '#sandbox/engines/wallets/merchants.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { MINOR_UNITS, minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { payments, type Received } from './payments.ts';
import type { Source } from './Source.ts';

/** The visit of a merchant as a team member of their business. Refuses everybody else. */
export function asTeamMember(visit: Visit) {
  const [agreement] = ownAgreements(visit);
  return new Visit(`/?__pid=${agreement!.businessId}`, visit.headers);
}

const sumOf = (amounts: readonly string[]) => amounts.reduce((sum, amount) => sum + minorOf(amount), 0);

/** Payments for what a self-employed person has sold under their agreement; for a shared sale, only their part. */
export function merchantPayments(visit: Visit): Source<Received> {
  const { tables, workspace, employee } = visit;
  const { groupings, measures, ...source } = payments(visit);
  const ownId = agreementOf(tables, employee)?.merchantProviderId;

  function shareOf({ items, tips }: Sale) {
    // The team member is the seller, until somebody chooses another merchant at the checkout.
    const own = items.filter(({ employeeId, merchantId }) =>
      merchantId ? merchantId === ownId : employeeId === employee.id,
    );
    const ownTips = tips.filter((tip) => tip.employeeId === employee.id);
    return sumOf([...own.map(({ gross }) => gross), ...ownTips.map(({ amount }) => amount)]);
  }

  function paymentsOf(sale: Sale): Transaction[] {
    const share = shareOf(sale);
    const total = sumOf(amountsIn(sale));
    if (!share || !total) return [];
    // Rounded on the way, so that the parts add up to the share.
    let paid = 0;
    return tables
      .paymentsOfSale(sale.id)
      .filter(({ status }) => status === 'COMPLETED')
      .map((payment) => {
        const before = Math.round((paid * share) / total);
        paid += minorOf(payment.amount);
        return {
          ...payment,
          amount: ((Math.round((paid * share) / total) - before) / MINOR_UNITS).toFixed(sale.places),
          type: sale.originalSaleId ? 'refund' : 'sale',
          isDeposit: false,
          locationId: sale.locationId,
          clientId: sale.clientId,
          reference: { value: saleCell(sale).value },
        };
      });
  }

  const { employee_name: _, ...others } = groupings;
  return {
    ...source,
    measures,
    rows: () =>
      tables
        .salesOf(workspace.id)
        .filter((sale) => !sale.voidance)
        .flatMap(paymentsOf),
    employeeOf: undefined,
    groupings: others,
    filters: {},
  };
}
