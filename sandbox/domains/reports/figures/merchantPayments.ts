import { transactions, type Transaction } from '#sandbox/engines/sales/salesReports.ts';
import { sharesOf } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { MoneyShare } from '#sandbox/model/orders.ts';
import { saleCell } from '#sandbox/engines/sales/listReport.ts';
import { agreementOf, ownAgreements } from '#sandbox/engines/wallets/merchants.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { payments, type Received, sharesOfRow } from './payments.ts';
import type { Source } from './Source.ts';

/** The visit of a merchant as a team member of their business. Refuses everybody else. */
export function asTeamMember(visit: Visit) {
  const [agreement] = ownAgreements(visit);
  return new Visit(`/?__pid=${agreement!.businessId}`, visit.headers);
}

/**
 * Payments for what a self-employed person has sold under their agreement; for a shared sale, only their part. What the
 * salon's till got counts on the day of the sale, since when it is owed to them.
 */
export function merchantPayments(visit: Visit): Source<Received> {
  const { tables, workspace, employee } = visit;
  const { groupings, measures, ...source } = payments(visit);
  const ownId = agreementOf(tables, employee)?.merchantProviderId;
  const isOwn = ({ ownerId }: MoneyShare) => ownerId === ownId;

  const inWallet = (row: Transaction): Received[] =>
    sharesOfRow(tables, row)
      .filter((share) => isOwn(share) && share.isInWallet)
      .map(({ amount, at: createdAt = row.createdAt }) => ({
        ...row,
        amount,
        createdAt,
        reference: { value: row.reference.value },
      }));
  const atSalon = (sale: Sale): Received[] =>
    tables
      .paymentsOfSale(sale.id)
      .filter(({ status }) => status === 'COMPLETED')
      .flatMap((payment) =>
        sharesOf(tables, payment)
          .filter((share) => isOwn(share) && !share.isInWallet)
          .map(({ amount }) => ({
            ...payment,
            amount,
            createdAt: sale.createdAt,
            type: sale.originalSaleId ? 'refund' : 'sale',
            isDeposit: false,
            locationId: sale.locationId,
            clientId: sale.clientId,
            reference: { value: saleCell(sale).value },
          })),
      );

  const { employee_name: _, ...others } = groupings;
  return {
    ...source,
    measures,
    rows: () => [
      ...transactions.rows(visit).flatMap(inWallet),
      ...tables
        .salesOf(workspace.id)
        .filter(({ voidance }) => !voidance)
        .flatMap(atSalon),
    ],
    employeeOf: undefined,
    groupings: others,
    filters: {},
  };
}
