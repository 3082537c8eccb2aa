import { transactions, type Transaction } from '#sandbox/engines/sales/salesReports.ts';
import {
  datedPartsOfDeposit,
  walletPartsOf,
  walletPartsOfDeposit,
} from '#sandbox/engines/wallets/cardMoney.ts';
import { nameOfWay } from '#sandbox/engines/payments/paymentKinds.ts';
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

export interface Received extends Transaction {
  /** The self-employed person whose own wallet got it. */
  merchantId?: string;
}

/** The list of transactions, each in as many parts as wallets got it. */
function received(visit: Visit): Received[] {
  const { tables, workspace } = visit;
  const all = transactions.rows(visit);
  if (!tables.merchantAgreementsOf(workspace.id).length) return all;
  return all.flatMap((row): Received | Received[] => {
    const { origin } = row;
    if (!origin) return row;
    if ('payment' in origin)
      return walletPartsOf(tables, origin.payment).map((part) => ({ ...row, ...part }));
    if (Number(row.amount) < 0)
      return walletPartsOfDeposit(tables, origin.deposit).map(({ merchantId, amount }) => ({
        ...row,
        merchantId,
        amount: `-${amount}`,
      }));
    return datedPartsOfDeposit(tables, origin.deposit).map(({ at: createdAt, ...part }) => ({
      ...row,
      ...part,
      createdAt,
    }));
  });
}

/** Money that the salon got: not what clients had paid ahead, nor what went into other people's wallets. */
export const isSalonMoney = ({ merchantId, paymentMethodType }: Received) =>
  !merchantId && paymentMethodType !== 'GIFT_CARD' && paymentMethodType !== 'VOUCHER';

export function salonPayments(visit: Visit): Source<Received> {
  const source = payments(visit);
  return { ...source, rows: (period) => source.rows(period).filter(isSalonMoney) };
}

/** The records of the list of transactions. What self-employed people's wallets got is named apart. */
export function payments(visit: Visit): Source<Received> {
  const { words, tables, workspace } = visit;
  const aliases = new Map(
    tables
      .merchantAgreementsOf(workspace.id)
      .map(({ merchantProviderId, alias }) => [merchantProviderId, alias]),
  );
  const dayOf = dayOnClock(visit.workspace);
  const locationOf = ({ locationId }: Received) => locationId;
  const employeeOf = ({ employeeId }: Received) => employeeId;
  const parties = partiesIn<Received>(visit, {
    locationOf,
    employeeOf,
    clientOf: ({ clientId }) => clientId,
  });
  function methodOf(payment: Received) {
    const way = nameOfWay(words, payment);
    return payment.merchantId ? `${way} (${aliases.get(payment.merchantId) ?? payment.merchantId})` : way;
  }
  return {
    changedBy: ['payments', 'deposits', 'sales'],
    rows: () => received(visit),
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
