import { transactions, type Transaction } from '#sandbox/engines/sales/salesReports.ts';
import { isBanked, sharesOf, sharesOfDeposit } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { MoneyShare } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { nameOfWay } from '#sandbox/engines/payments/paymentKinds.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { partiesIn, TEAM_MEMBER } from './common.ts';
import type { ReportPeriod } from '#src/reports/wire.ts';
import { isIn } from './periods.ts';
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

/** Whose the money of a transaction is, and since when. */
export function sharesOfRow(tables: Tables, { origin, type }: Transaction): MoneyShare[] {
  if (!origin) return [];
  if ('payment' in origin) return sharesOf(tables, origin.payment);
  const shares = sharesOfDeposit(tables, origin.deposit);
  return type === 'refund'
    ? shares.map((share) => ({ ...share, at: undefined, amount: subtractAmounts(0, share.amount) }))
    : shares;
}

/** Whether a payment counts in a period: since it was paid then, or since somebody has got a part of it then. */
export function countsIn({ workspace }: Visit, period: ReportPeriod | null) {
  const dayOf = dayOnClock(workspace);
  return (paidAt: string, { shares = [] }: { shares?: MoneyShare[] } = {}) =>
    !period || [paidAt, ...shares.flatMap(({ at }) => at ?? [])].some((at) => isIn(period, dayOf(at)));
}

const storedIn = ({ origin }: Transaction) =>
  origin && ('payment' in origin ? origin.payment : origin.deposit);

/**
 * The list of transactions, each in as many parts as wallets got it. If somebody has got a part only later, that counts
 * on its own day.
 */
function received(visit: Visit, period: ReportPeriod | null, isBySeller = false): Received[] {
  const { tables, workspace } = visit;
  const isCounted = countsIn(visit, period);
  const all = transactions.rows(visit).filter((row) => isCounted(row.createdAt, storedIn(row)));
  if (!isBySeller && !tables.merchantAgreementsOf(workspace.id).length) return all;
  return all.flatMap((row): Received[] => {
    const isByBank = isBanked(row);
    const parts = sharesOfRow(tables, row).map(
      ({ employeeId, ownerId, isInWallet, amount, at }): Received => ({
        ...row,
        amount,
        createdAt: at ?? row.createdAt,
        ...(isBySeller && { employeeId }),
        // Cash that the salon has given back is its own, even if it gets it from somebody's wallet.
        ...(isInWallet && isByBank && { merchantId: ownerId! }),
      }),
    );
    const alike = Map.groupBy(parts, (part) => [part.createdAt, part.merchantId, part.employeeId].join(' '));
    return [...alike.values()]
      .map((own) => ({ ...own[0]!, amount: addAmounts(...own.map(({ amount }) => amount)) }))
      .filter(({ amount }) => Number(amount));
  });
}

/** Money that the salon got: not what clients had paid ahead, nor what went into other people's wallets. */
const isSalonMoney = ({ merchantId, paymentMethodType }: Received) =>
  !merchantId && paymentMethodType !== 'GIFT_CARD' && paymentMethodType !== 'VOUCHER';

/** The salon's payments, for whoever has sold what they paid for. */
export const soldPayments = (visit: Visit): Source<Received> => ({
  ...payments(visit, TEAM_MEMBER),
  rows: (period) => received(visit, period, true).filter(isSalonMoney),
});

/** The records of the list of transactions. What self-employed people's wallets got is named apart. */
export function payments(visit: Visit, employeeTitle = 'Collected by'): Source<Received> {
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
    employeeTitle,
    clientOf: ({ clientId }) => clientId,
  });
  function methodOf(payment: Received) {
    const way = nameOfWay(words, payment);
    return payment.merchantId ? `${way} (${aliases.get(payment.merchantId) ?? payment.merchantId})` : way;
  }
  return {
    changedBy: ['payments', 'deposits', 'sales'],
    rows: (period) => received(visit, period),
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
