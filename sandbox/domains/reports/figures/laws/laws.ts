// Every pair of pages that speak of the same money.
import { type Broken, lawsOf } from '#sandbox/laws/Field.ts';
import { addDays, cents, dateOf, pounds, sumOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { REPORT, type Salon } from '#sandbox/laws/Salon.ts';
import { walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import { MERCHANT_PAYMENTS_REPORT } from '#src/reports/wire.ts';
import { type Day, pagesOf } from './pages.ts';
import { CLOSES, STAYS } from './people.ts';

export const GUESTS = ['checkout'];

/** How far back each evening looks again. */
const DAYS_BACK = 3;

/**
 * Each law is a generator that yields a pair of what is broken and the figures that show it; a law
 * that yields nothing holds. The laws share the pages read for the day, and one of them also keeps
 * what it has seen on earlier evenings.
 */
export function laws(salon: Salon) {
  const { tables, member } = salon;
  const { read, report, list, walletOn, unitsOf, isByCard, isSalons } = pagesOf(salon);
  // Only the first agreement is taken, and the salon must have one: without it the next line
  // throws. Whatever is checked for self-employed people below rests on this one person and
  // wallet.
  const [agreement] = tables.merchantAgreementsOf(SALON);
  const { employeeId: jun, merchantProviderId } = agreement!;
  const junsWallet = walletIdOf('merchant', merchantProviderId);
  // Taken when the laws are set up, as no evening before that has left anything in toldBefore.
  const firstDay = salon.today();
  const toldBefore = new Map<string, Day['told']>();
  /** A void takes a sale out of its day, and its payments out of theirs: a draft may have been paid before. */
  const isVoidedLater = (date: string) =>
    tables
      .salesOf(SALON)
      .some(
        (sale) =>
          sale.voidance &&
          dateOf(sale.voidance.at) > date &&
          [sale, ...tables.paymentsOfSale(sale.id)].some(({ createdAt }) => dateOf(createdAt) === date),
      );

  // Compares figures in minor units, exactly and without tolerance, and names all of them when any
  // two differ.
  function* same(what: string, figures: Record<string, number>, date: string): Generator<Broken> {
    const all = Object.values(figures);
    // A set holds NaN only once, so figures that are all NaN would look equal. The second check
    // catches them.
    if (new Set(all).size > 1 || all.some(Number.isNaN))
      yield [
        what,
        `${date}: ${Object.entries(figures)
          .map(([name, one]) => `${name} ${pounds(one)}`)
          .join(', ')}`,
      ];
  }
  /** What Jun gets with his next pay for that day's sales, before the platform's fees. */
  const owedTo = ({ pay }: Day, isWanted = (_saleId: string | undefined) => true) =>
    sumOf(pay.filter((one) => one.employeeId === jun && one.kind !== 'PLATFORM_FEE' && isWanted(one.saleId)));

  return lawsOf({
    readDay: async (date: string) => ({ day: await read(date) }),

    evenings: {
      *'VAT: receipts, Finance summary and accounts'({ date, day: { vat, told, finance } }) {
        const { 'Finance summary, taxes': taxes, 'accounts, taxes': accounts } = told;
        // The accounts are compared with the salon's part alone, while the receipts are already
        // split in two.
        yield* same('the salon’s', { receipts: vat.salons, finance: taxes, accounts }, date);
        const own = finance('Sales of self-employed team members').total('taxes');
        yield* same('of self-employed people', { receipts: vat.own, finance: own }, date);
      },
      *'sales of a day'({ date, day: { told, listed, sales, mall } }) {
        const salons = told['Finance summary, sales'];
        const finance = salons + told['Finance summary, self-employed'];
        // The list, the summary and the mall don't separate self-employed people, so the two parts
        // of the finance summary are added first. The accounts on the next line are held against
        // the salon's part only.
        yield* same('all', { list: listed.total, summary: sales.total(), finance, mall }, date);
        yield* same('the salon’s', { finance: salons, accounts: told['accounts, sales'] }, date);
        yield* same('tips', { list: listed.tips, summary: sales.total('tips') }, date);
      },
      *'tips of a day: sales and pay'({ date, day: { sales, pay } }) {
        for (const { id, firstName } of tables.employeesOf(SALON)) {
          const paid = sumOf(pay.filter((one) => one.type === 'TIPS' && one.employeeId === id));
          // The self-employed person is left out, because what he gets can reach his wallet
          // directly instead of coming with his pay.
          if (id !== jun) yield* same(firstName, { summary: sales.of(id, 'tips'), pay: paid }, date);
        }
      },
      *'cash of a day: payments and Finance summary'({ date, day: { finance, payments } }) {
        const isCash = (name: string) => name === 'Cash';
        yield* same(
          'cash',
          { payments: payments.sum(isCash), finance: finance('Payments').sum(isCash) },
          date,
        );
      },
      async *'cards of a day: payments, Finance summary and wallets'({ date, day: { finance, payments } }) {
        const places = tables.walletsOf(SALON).filter(({ kind }) => kind === 'location');
        // The payments report mixes the salon's cards with those of self-employed people and needs
        // both conditions. The finance table has only the salon's, so the kind of payment is
        // enough there.
        yield* same(
          'the salon’s',
          {
            payments: payments.sum((name) => isByCard(name) && isSalons(name)),
            finance: finance('Payments').sum(isByCard),
            wallets: total(places, ({ id }) => walletOn(id, date)),
          },
          date,
        );
        const own = payments.sum((name) => isByCard(name) && !isSalons(name));
        yield* same('of self-employed people', { payments: own, wallet: walletOn(junsWallet, date) }, date);
        // Checked one by one as well, since mistakes cancel out in a total: 50 too much at one
        // location and 50 too little at another would pass above.
        for (const [name, place] of Object.entries({ 'a location': STAYS, 'the one that closes': CLOSES })) {
          const there = await report('finance_summary', null, date, { location_id: place });
          const wallet = walletOn(walletIdOf('location', place), date);
          yield* same(name, { finance: there('Payments').sum(isByCard), wallet }, date);
        }
      },
      async *'a closed location gets and gives no money'({ date }) {
        const { deletedAt } = tables.locations.need(CLOSES);
        // On the day of closing itself there may still be money, so a location closed on the 10th
        // is checked from the 11th on.
        if (!deletedAt || dateOf(deletedAt) >= date) return;
        const there = { location_id: CLOSES };
        const figures = {
          sales: (await report('sales_summary', 'type', date, there))('Sales').total(),
          payments: (await report('payments_summary', 'method', date, there))('Payments').total(),
          wallet: walletOn(walletIdOf('location', CLOSES), date, true),
        };
        for (const [page, figure] of Object.entries(figures))
          if (figure) yield [page, `${date}: ${pounds(figure)}`];
      },
      // The reports and the lists take the filter under different names and are asked separately,
      // so one that ignores it shows up as a difference for that person.
      async *'a filter by team member finds the same on every page'({ date }) {
        for (const name of ['Jun', 'Amara', 'Priya', 'Nell']) {
          const employeeId = member(name);
          const own = { employee_id: employeeId };
          const sold = (await report('sales_summary', 'type', date, own))('Sales').total();
          const taken = (await report('payments_summary', 'method', date, own))('Payments').total();
          const { total: listed } = await list('sales_list', date, { employeeId });
          const { total: moved } = await list('payment_transactions', date, { employeeId });
          yield* same('sales', { list: listed, summary: sold }, `${date} ${name}`);
          yield* same('payments', { list: moved, summary: taken }, `${date} ${name}`);
        }
      },
      async *'what a page has said of a day that is over, it says for ever'({ date, day }) {
        // Kept for the evenings to come. The law relies on running every evening from the first
        // day on, in order: a day left out would have no entry to compare with.
        toldBefore.set(date, day.told);
        for (let back = 1; back <= DAYS_BACK; back++) {
          const past = addDays(date, -back);
          // Dates written year first compare correctly as text. On the second evening, one step
          // back is the first day and two steps back ends the loop.
          if (past < firstDay) return;
          const [was, { told: is }] = [toldBefore.get(past)!, await read(past)];
          // Replaced even when something differs, so that one change is told once and not again on
          // each later evening that looks at the same day.
          toldBefore.set(past, is);
          // Comes after the new figures are stored. Such a day may rightly change, and it is
          // passed over from then on, because the void stays later than the day.
          if (isVoidedLater(past)) continue;
          for (const page of Object.keys(is) as (keyof typeof is)[])
            if (is[page] !== was[page])
              yield [page, `${past}: ${pounds(was[page])}, on ${date} ${pounds(is[page])}`];
        }
      },
      *'what self-employed people get doesn’t depend on how their client pays'({ date, day }) {
        for (const sale of tables.salesOf(SALON)) {
          // Refunds are sales of their own that point to an original. They, voided sales and those
          // of other days are passed over.
          if (dateOf(sale.createdAt) !== date || sale.voidance || sale.originalSaleId) continue;
          const isHis = ({ employeeId }: { employeeId: string | null }) => employeeId === jun;
          // Every item has to be his own service or product. In a mixed sale the payments would
          // also cover what belongs to the salon.
          const isAll = sale.items.every((item) => isHis(item) && /SERVICE|PRODUCT/.test(item.type));
          if (!isAll || tables.refundsOf(sale.id).length) continue;
          const payments = tables.paymentsOfSale(sale.id);
          // Money paid as a deposit came in before the sale and is booked under the deposit, so
          // entries are looked up under both ids. With the payment's id alone, that part would be
          // missing.
          const sources = payments.flatMap(({ id, paymentMethodType, paymentMethodId }) => [
            `payment-${id}`,
            ...(paymentMethodType === 'DEPOSIT' ? [`deposit-${paymentMethodId}`] : []),
          ]);
          const entries = sources.flatMap((id) => tables.entriesOfSource(id));
          // The money may arrive in two ways, and only the sum is fixed: a service of 60 with a
          // tip of 5 has to give 65, be it all in the wallet or 40 there and 25 with the pay.
          const gets =
            sumOf(entries.filter(({ walletId }) => walletId === junsWallet)) +
            owedTo(day, (saleId) => saleId === sale.id);
          const sold = sumOf(sale.items, 'gross') + sumOf(sale.tips.filter(isHis));
          const ways = new Set(payments.map(({ paymentMethodType }) => paymentMethodType));
          yield* same(`paid by ${[...ways].join(' and ')}`, { sold, gets }, `${date} ${sale.id}`);
        }
      },
      async *'the report “Payments” of self-employed people is what they get'({ date, day }) {
        // Asked in the session of the self-employed person, with his provider id in the address,
        // because this report isn't given to others, not even to the owner.
        const answer = await salon.as('self-employed', () =>
          salon.graphql(
            REPORT,
            {
              id: MERCHANT_PAYMENTS_REPORT,
              groupBy: null,
              filters: [],
              dateRange: { dateFrom: date, dateTo: date },
            },
            `/services/reporting?__pid=${merchantProviderId}`,
          ),
        );
        const [{ columns, totals }] = answer.getReport.data.tables;
        const told = cents(totals.values[columns.findIndex(({ id }: any) => id === 'total')]);
        // What he sells for the salon, such as a package, earns him a commission instead.
        const isOwn = (saleId: string | undefined) =>
          tables.sales.need(saleId).items.every(({ type }) => /SERVICE|PRODUCT/.test(type));
        // The same two ways as for a single sale, but for the whole day: what moved in his wallet
        // and what his pay still owes him for his own sales.
        const gets = walletOn(junsWallet, date, true) + owedTo(day, isOwn);
        yield* same('a day', { report: told, gets }, date);
      },
      *'payouts and card fees: wallets and accounts'({ date, day: { posts } }) {
        // Only wallets of locations, as the accounts are the salon's and payouts to self-employed
        // people don't belong in them.
        const entries = tables
          .walletsOf(SALON)
          .filter(({ kind }) => kind === 'location')
          .flatMap(({ id }) => tables.entriesOfWallet(id))
          .filter(({ at }) => dateOf(at) === date);
        // A payout leaves the wallet as a negative amount, so the sign is turned to match the
        // accounts.
        const paidOut = -sumOf(entries.filter(({ type }) => type === 'payout'));
        const payouts = unitsOf(posts.filter(({ kind }) => kind === 'Payouts'));
        yield* same('payouts', { wallets: paidOut, accounts: payouts }, date);
        const isCardFee = (key: string) => key.includes('card_fees');
        // Card fees are known by the keys of the place they are posted to; posts without a place
        // drop out.
        const fees = unitsOf(posts.filter(({ place }) => place?.keys.some(isCardFee)));
        yield* same('card fees', { wallets: sumOf(entries, 'fee'), accounts: fees }, date);
      },
      async *'the figures of a location'({ date }) {
        for (const { id: locationId, name } of tables.locationsOf(SALON)) {
          const there = { location_id: locationId };
          const finance = await report('finance_summary', null, date, there);
          const sold = (await report('sales_summary', 'type', date, there))('Sales').total();
          const paid = (await report('payments_summary', 'method', date, there))('Payments');
          const { total: listed } = await list('sales_list', date, { locationId });
          // The finance summary splits a location's sales over two tables, which the list and the
          // sales summary show as one.
          const all = finance('Sales').total() + finance('Sales of self-employed team members').total();
          const when = `${date} ${name}`;
          yield* same('sales', { list: listed, summary: sold, finance: all }, when);
          const payments = finance('Payments').total();
          // Takes out what the finance table doesn't count as payments: self-employed people's
          // money, and gift cards and vouchers under any name that contains those words.
          const summary = paid.sum((way) => isSalons(way) && !/Gift|Voucher/.test(way));
          yield* same('payments', { summary, finance: payments }, when);
          // The steps explain how sales turn into payments, so their sum has to end at the same
          // figure as the payments table.
          yield* same('steps', { payments, steps: finance('From sales to payments').total() }, when);
        }
      },
    },
  });
}
