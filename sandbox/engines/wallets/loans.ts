// Business loans are paid out into a wallet, and paid back from the card payments that arrive in the borrower's
// wallets. All of it is in the wallets' ledger.
import type { Loan } from '#sandbox/model/loans.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Wallet, WalletEntry } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { divideAmount, multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { accountHolderOf } from './accountHolders.ts';
import { isPositive, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { bookEntry, payoutAccountOf } from './wallets.ts';
import type { Writer } from '#sandbox/world/author.ts';

/** Before the day's payouts. */
const COLLECTION_HOUR = 5;

/**
 * Goes from wallet to payout account to legal entity to account holder. A wallet without a payout
 * account, or whose account has no entity, belongs to nobody here and is left out, so the result
 * can be empty.
 */
export const walletsOfHolder = (tables: Tables, businessId: string, accountHolderId: string) =>
  tables.walletsOf(businessId).filter((wallet) => {
    const to = payoutAccountOf(tables, wallet);
    return to?.entity && accountHolderOf(to.entity) === accountHolderId;
  });

/**
 * The payout carries this bare id, and each repayment adds a hyphen and its day. The hyphen is
 * part of what `entriesOfLoan` looks for, so that `loan-7` doesn't pick up the entries of
 * `loan-70`.
 */
const sourceOf = ({ id }: Loan) => `loan-${id}`;

/** The payout and all repayments, in their order. */
export const entriesOfLoan = (tables: Tables, loan: Loan): WalletEntry[] =>
  tables
    .walletsOf(loan.businessId)
    .flatMap(({ id }) => tables.entriesOfWallet(id))
    .filter(({ sourceId }) => sourceId === sourceOf(loan) || sourceId.startsWith(`${sourceOf(loan)}-`))
    .toSorted((a, b) => Date.parse(a.at) - Date.parse(b.at));

/**
 * Repayments are booked as negative amounts, so the minus is dropped before they are added up. The
 * payout has another type and doesn't count.
 */
export function repaidOf(tables: Tables, loan: Loan, { currencyCode }: Business) {
  const repayments = entriesOfLoan(tables, loan).filter(({ type }) => type === 'loan_repayment');
  return sumOf(
    repayments.map(({ amount }) => amount.replace('-', '')),
    placesOf(currencyCode),
  );
}

/** Includes the fee. */
export const remainingOf = (tables: Tables, loan: Loan, business: Business) =>
  roundAmount(
    subtractAmounts(sumOf([loan.amount, loan.fee], 2), repaidOf(tables, loan, business)),
    placesOf(business.currencyCode),
  );

const payLoanOut = (writer: Writer, loan: Loan) =>
  bookEntry(writer, {
    walletId: loan.walletId,
    type: 'loan',
    amount: loan.amount,
    sourceId: sourceOf(loan),
    party: 'Quorvel Capital',
    at: loan.activatedAt ?? undefined,
  });

/** The loan's share of the card payments that reached a wallet on that day. */
function shareOfDay(tables: Tables, wallet: Wallet, loan: Loan, day: string, business: Business) {
  const dayOf = dayOnClock(business);
  // Both moments are compared as text, so they must be written in the same ISO form. Money that
  // settled at or before the activation isn't touched.
  const taken = tables
    .entriesOfWallet(wallet.id)
    .filter(
      ({ type, settlesAt }) =>
        (type === 'card_payment' || type === 'deposit') &&
        settlesAt > loan.activatedAt! &&
        dayOf(settlesAt) === day,
    )
    .map(({ amount }) => amount);
  // The rate is a percentage: 200.00 taken at a rate of 10 gives 20.00. Rounding to the currency
  // is left to `keepLoans`.
  return divideAmount(multiplyAmount(sumOf(taken, 2), loan.repaymentRate), 100);
}

/** Pays out new loans, and collects the repayments due since the last call. */
export function keepLoans(writer: Writer, business: Business) {
  const { tables, now, publish } = writer;
  const { timeZone, currencyCode, id: businessId } = business;
  // A day is collected at five the next morning, so this is the latest day whose hour has passed.
  // At 04:59 on 10 May it is 8 May, at 05:00 it is 9 May.
  const last = Temporal.Instant.from(now)
    .toZonedDateTimeISO(timeZone)
    .subtract({ days: 1, hours: COLLECTION_HOUR })
    .toPlainDate();
  for (const loan of tables.loansOf(businessId)) {
    if (loan.status !== 'ACTIVE') continue;
    payLoanOut(writer, loan);
    const wallets = walletsOfHolder(tables, businessId, loan.accountHolderId);
    // While the borrower is being verified again, they have no wallets, so these days are collected later.
    if (!wallets.length) continue;
    // This day has been collected already, so the loop below starts with the one after it.
    let day = Temporal.PlainDate.from(loan.collectedUntil);
    if (Temporal.PlainDate.compare(day, last) >= 0) continue;
    let remaining = remainingOf(tables, loan, business);
    // The condition itself moves on to the next day. What remains is checked first, so a loan that
    // is paid off ends the loop there.
    while (isPositive(remaining) && Temporal.PlainDate.compare((day = day.add({ days: 1 })), last) <= 0) {
      const at = day
        .add({ days: 1 })
        .toZonedDateTime({ timeZone, plainTime: { hour: COLLECTION_HOUR } })
        .toInstant()
        .toString();
      for (const wallet of wallets) {
        const share = shareOfDay(tables, wallet, loan, day.toString(), business);
        // The last repayment is cut to what is owed: a share of 20.00 with 12.00 remaining takes
        // 12.00, and the next wallet then gives nothing.
        const amount = smallerOf(roundAmount(share, placesOf(currencyCode)), remaining);
        if (!isPositive(amount)) continue;
        bookEntry(writer, {
          walletId: wallet.id,
          type: 'loan_repayment',
          amount: `-${amount}`,
          at,
          sourceId: `${sourceOf(loan)}-${day}`,
          party: 'Quorvel Capital',
        });
        remaining = subtractAmounts(remaining, amount);
      }
      // Later calls skip the loan because of this status.
      if (!isPositive(remaining)) tables.loans.change(loan.id, { status: 'REPAID', repaidAt: at });
    }
    // Days without card payments count as collected, too. Without this, the next call would book
    // the same days again.
    tables.loans.change(loan.id, { collectedUntil: last.toString() });
    publish({ table: 'loans', businessId, ids: [loan.id] });
  }
}
