// What the platform charges self-employed people: the fees of their own cards, and for new clients.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { MonthlyStatement } from '#sandbox/model/monthlyStatements.ts';
import { writerOf } from '#sandbox/world/author.ts';
import { dayOnClock, todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { newClientFeesIn, UNTIL_CHARGED } from './marketplaceFees.ts';

/**
 * Puts card fees and new-client fees into one list of rows, each with '0' in the column of the
 * other kind, so both totals come from the same rows. Rows aren't grouped, so a date can occur
 * several times. It only builds the statement: the caller decides whether it is stored.
 */
function statementFor(
  { tables }: World,
  business: Business,
  merchantId: string,
  { year, month }: Temporal.PlainDate,
): MonthlyStatement {
  const { id: businessId, currencyCode } = business;
  const places = placesOf(currencyCode);
  const name = new Temporal.PlainYearMonth(year, month).toString();
  const dayOf = dayOnClock(business);
  // The month is matched by the start of the date text: '2026-03-31' begins with '2026-03'. An
  // entry with a fee of zero makes no row.
  const byCard = tables
    .entriesOfWallet(walletIdOf('merchant', merchantId))
    .filter(({ at, fee }) => Number(fee) && dayOf(at).startsWith(name))
    .map(({ at, fee }) => ({ date: dayOf(at), paymentFees: fee, newClientFees: '0' }));
  const forClients = newClientFeesIn(tables, business, name, merchantId).map(({ date, amount }) => ({
    date,
    paymentFees: '0',
    newClientFees: amount,
  }));
  const days = [...byCard, ...forClients].toSorted((a, b) => (a.date < b.date ? -1 : 1));
  const total = (fee: 'paymentFees' | 'newClientFees') =>
    sumOf(
      days.map((day) => day[fee]),
      places,
    );
  // A month without fees still yields a statement, with `invoiceExists` false. Storing that one
  // too lets `firstOpenMonth` move past the month.
  return {
    id: tables.monthlyStatements.newId(businessId),
    providerId: merchantId,
    year,
    month,
    currencyCode,
    billingDocumentType: 'invoice',
    invoiceExists: days.length > 0,
    paymentFees: total('paymentFees'),
    newClientFees: total('newClientFees'),
    days,
  };
}

/** The first day of the month after the latest statement, or of the month in which the person began to sell. */
function firstOpenMonth({ tables }: World, business: Business, merchantId: string) {
  const known = tables
    .monthlyStatementsOf(merchantId)
    .map(({ year, month }) => new Temporal.PlainDate(year, month, 1).add({ months: 1 }));
  const begun = tables
    .merchantAgreementsOf(business.id)
    .filter(({ merchantProviderId }) => merchantProviderId === merchantId)
    .flatMap(({ periods = [] }) => periods)
    .flatMap(({ from }) => (from ? Temporal.PlainDate.from(dayOnClock(business)(from)) : []));
  const { compare } = Temporal.PlainDate;
  // Stored statements win over the start of selling. After one for December 2026 comes 2027-01-01,
  // while selling since 17 March 2026 gives 2026-03-01. With neither, the result is undefined and
  // the caller's loop doesn't run.
  return (known.toSorted(compare).at(-1) ?? begun.toSorted(compare)[0])?.with({ day: 1 });
}

/** The latest month first. From the 3rd of the next one on, a statement stays as it was on that day. */
export function statementsOfMerchant(
  world: World,
  business: Business,
  merchantId: string,
): MonthlyStatement[] {
  const { tables } = world;
  const today = todayIn(world, business.timeZone);
  const isReached = (day: Temporal.PlainDate) => Temporal.PlainDate.compare(day, today) <= 0;
  const open: MonthlyStatement[] = [];
  // Has to come before the loop, since `statementFor` reads the wallet's entries.
  keepWallets(writerOf(world), business);
  // Only months that are over get a statement: the one for March appears on 1 April.
  for (
    let first = firstOpenMonth(world, business, merchantId);
    first && isReached(first.add({ months: 1 }));
    first = first.add({ months: 1 })
  ) {
    const statement = statementFor(world, business, merchantId, first);
    // A stored month isn't built again, because the next call starts after the latest stored one.
    // Open months are rebuilt on every call.
    if (isReached(first.add(UNTIL_CHARGED))) tables.monthlyStatements.add(statement);
    else open.push(statement);
  }
  return [...open, ...tables.monthlyStatementsOf(merchantId)].toSorted(
    (a, b) => b.year - a.year || b.month - a.month,
  );
}
