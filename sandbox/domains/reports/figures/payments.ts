import { transactions, type Transaction } from '#sandbox/domains/reports/lists/salesReports.ts';
import { nameOfWay } from '#sandbox/engines/sales/paymentKinds.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { partiesIn } from './common.ts';
import type { Source } from './Source.ts';

const TYPES: Record<Transaction['type'], string> = {
  sale: 'Sale',
  refund: 'Refund',
  'deposit-collection': 'Deposit',
};

/** The records of the list of transactions. */
export function payments(visit: Visit): Source<Transaction> {
  const { words } = visit;
  const dayOf = dayOnClock(visit.workspace);
  const locationOf = ({ locationId }: Transaction) => locationId;
  const employeeOf = ({ employeeId }: Transaction) => employeeId;
  const parties = partiesIn<Transaction>(visit, {
    locationOf,
    employeeOf,
    clientOf: ({ clientId }) => clientId,
  });
  const methodOf = (payment: Transaction) => nameOfWay(words, payment);
  return {
    changedBy: ['payments', 'deposits', 'sales'],
    rows: () => transactions.rows(visit),
    locationOf,
    employeeOf,
    dates: { paid: { title: 'Payment date', dayOf: ({ createdAt }) => dayOf(createdAt) } },
    momentOf: ({ createdAt }) => createdAt,
    groupings: {
      method: { title: 'Payment method', type: 'TEXT', keyOf: methodOf, nameOf: methodOf },
      ...parties.groupings,
      payment: {
        title: 'Payment',
        type: 'TEXT',
        keyOf: ({ id }) => id,
        nameOf: ({ reference }) => reference.value,
        linkOf: ({ reference }) => reference.interlink,
        details: {
          date: { title: 'Date', type: 'DATE', valueOf: ({ createdAt }) => createdAt },
          client: {
            title: 'Client',
            type: 'TEXT',
            valueOf: (row) =>
              row.clientId ? parties.groupings.client_name!.nameOf(row) : words.say('Walk-In'),
          },
          method: { title: 'Payment method', type: 'TEXT', valueOf: methodOf },
        },
      },
    },
    measures: {
      payments: {
        title: 'Payments',
        type: 'INTEGER',
        count: ({ type, id }) => (type === 'refund' ? null : id),
      },
      paid: { title: 'Paid', type: 'MONEY', sum: ({ amount }) => Math.max(minorOf(amount), 0) },
      refunded: { title: 'Refunded', type: 'MONEY', sum: ({ amount }) => Math.min(minorOf(amount), 0) },
      total: { title: 'Total', type: 'MONEY', sum: ({ amount }) => minorOf(amount) },
      average: { title: 'Average payment', type: 'MONEY', ratio: ['paid', 'payments'] },
    },
    filters: {
      ...parties.filters,
      type: {
        title: 'Type',
        valueOf: ({ type }) => type,
        options: Object.entries(TYPES).map(([id, title]) => ({ id, title: words.say(title) })),
      },
    },
  };
}
