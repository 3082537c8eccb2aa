// No money is made or lost in a wallet.
import { wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { isBanked } from '#sandbox/engines/wallets/whoseMoney.ts';
import { addDays, cents, dateOf, pounds, sumOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { LawGroup } from './books.ts';
import { netOf } from './purse.ts';

const SPENDING = ['payout', 'transfer_sent', 'purchase'];
/** Card money follows whoever earned it, as a refund does, also out of a wallet that has been emptied since. */
const FOLLOWS = /^(payment|deposit)-/;
/** Each day's share is rounded. */
const PENNY_A_DAY = 40;

export function lawsOfWallets({ tables, today, send }: Salon): LawGroup {
  // Read once, when the laws are set up. Payments taken before this day are not checked against
  // the wallets.
  const firstDay = today();
  const entries = () => tables.walletEntries.where(({ businessId }) => businessId === SALON);

  return {
    always: {
      /** A loan's share may be due from a wallet that has been emptied. */
      *'nobody spends money that a wallet doesn’t have'({ step, before }) {
        // Just the entries that this step added are checked, so one overdraft is not reported
        // again after later steps.
        for (const { id, type, walletId, at, amount, sourceId } of tables.walletEntries
          .all()
          .slice(before.walletEntries)) {
          if (!SPENDING.includes(type) || FOLLOWS.test(sourceId)) continue;
          // Picks what had settled by the time of the spending. Entries made at the same moment
          // are ordered by their number, and the spending itself is included because its own id
          // passes the comparison.
          const isEarlier = (other: { id: string; at: string; settlesAt: string }) =>
            Date.parse(other.settlesAt) <= Date.parse(at) &&
            (Date.parse(other.at) < Date.parse(at) || Number(other.id) <= Number(id));
          // This is what remains after the spending, so exactly 0 is allowed. With 1000 pence
          // settled, a payout that nets -1200 leaves -200 and breaks the law.
          const left = total(tables.entriesOfWallet(walletId).filter(isEarlier), netOf);
          if (left < 0) yield [`${step.did}: ${type}`, `${walletId}: ${amount} leaves ${pounds(left)}`];
        }
      },
    },
    evenings: {
      *'each card payment is in the wallets once'() {
        for (const payment of tables.paymentsTakenBy(SALON)) {
          // One payment can be spread over several entries, so their sum is compared with its
          // amount. Money counted twice or lost in the split shows up as a difference.
          const own = tables.entriesOfSource(`payment-${payment.id}`);
          // Payments with no entries at all are passed over, so this law is about wrong amounts
          // and not about missing ones.
          if (!own.length || dateOf(payment.createdAt) < firstDay || !isBanked(wayOf(tables, payment)))
            continue;
          if (sumOf(own) !== cents(payment.amount))
            yield [payment.paymentMethodType, `${payment.amount}, in the wallets ${pounds(sumOf(own))}`];
        }
      },
      *'a loan is paid back by its share of each day, and no more than is owed'({ date }) {
        const yesterday = addDays(date, -1);
        for (const { id, amount, fee, status, activatedAt, repaymentRate, collectedUntil } of tables.loansOf(
          SALON,
        )) {
          // The added hyphen closes the id: `loan-1` and `loan-1-x` both belong to loan 1, but
          // `loan-12` does not.
          const own = entries().filter(({ sourceId }) => `${sourceId}-`.startsWith(`loan-${id}-`));
          const lent = sumOf(own.filter(({ type }) => type === 'loan'));
          const repaid = -sumOf(own.filter(({ type }) => type === 'loan_repayment'));
          const owed = cents(amount) + cents(fee);
          const about = `loan ${id}: ${pounds(repaid)} of ${pounds(owed)} repaid`;
          if (lent !== cents(amount))
            yield ['another amount is lent', `loan ${id}: ${pounds(lent)} of ${amount}`];
          if (repaid > owed) yield ['too much is paid back', about];
          // Holds in both directions: a loan paid back in full must be REPAID, and a REPAID loan
          // must have nothing left to pay.
          if ((repaid === owed) !== (status === 'REPAID')) yield [`it is ${status}`, about];
          // The share is taken from card money that settled in wallets of locations, from the day
          // after the loan began up to yesterday. The day of the loan and today do not count.
          const taken = entries().filter(
            ({ type, walletId, settlesAt }) =>
              (type === 'card_payment' || type === 'deposit') &&
              walletId.startsWith('location') &&
              dateOf(settlesAt) > dateOf(activatedAt!) &&
              dateOf(settlesAt) <= yesterday,
          );
          // With 54500 owed, 100000 taken and a rate of 20, 20000 is due. The cap matters once the
          // takings have outgrown the loan.
          const due = Math.min(owed, (sumOf(taken) * Number(repaymentRate)) / 100);
          // The comparison waits until collection has reached yesterday, since `repaid` would
          // otherwise lag behind `due`. The 40 pence are allowed for the loan's whole life so far.
          if (collectedUntil >= yesterday && Math.abs(due - repaid) > PENNY_A_DAY)
            yield ['another share', `${about}, ${repaymentRate}% are ${pounds(due)}`];
        }
      },
      async *'a day’s total is that of its entries'({ date }) {
        const address = `/services/wallets/entries?walletId=all&limit=100&dateFrom=${date}&dateTo=${date}`;
        const { data, meta } = await send('GET', address);
        const listed = total<any>(data, ({ attributes }) => cents(attributes.total));
        const day = meta.days.find(({ id }: { id: string }) => id === date);
        // The request asks for at most 100 entries, so on a busier day the page would not hold
        // them all and its sum would prove nothing.
        if (day && meta.total <= 100 && cents(day.total) !== listed)
          yield ['another total', `${date}: ${day.total}, its entries ${pounds(listed)}`];
      },
    },
  };
}
