// What each page says of a day's money, in pence.
import { turnoverOn } from '#sandbox/domains/reports/mall-gto/keepTurnover.ts';
import { businessDays } from '#sandbox/domains/settings/accounting/dayPosts.ts';
import { wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { MINOR_UNITS } from '#sandbox/engines/prices/minorUnits.ts';
import { receiptOf } from '#sandbox/engines/sales/receipt.ts';
import { soldLines } from '#sandbox/engines/wages/payLines.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { isBanked } from '#sandbox/engines/wallets/whoseMoney.ts';
import { cents, dateOf, sumOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { writerOf } from '#sandbox/world/author.ts';
import type { ReportTableData } from '#src/reports/wire.ts';

/**
 * Path that the two listing reports share; `list` puts the report's id and "/all" after it.
 */
const LISTS = '/services/reports/api/reports';
/**
 * Matches anywhere in the name and in either case, so a method still counts as one by card when a
 * name in brackets follows it, as in "Terminal (Jun)".
 */
const BY_CARD = /terminal|link|Tap to Pay|on file|QR|entered/i;

export type Pages = ReturnType<typeof pagesOf>;
export type Day = Awaited<ReturnType<Pages['read']>>;
export type Filters = { location_id?: string; employee_id?: string };

/** A table of a report. */
function tableOf({ columns, rows, totals }: ReportTableData) {
  // A column is found by its id, as the order of columns differs between reports. An unknown id
  // gives -1, where an array holds no value.
  const at = (column: string) => columns.findIndex(({ id }) => id === column);
  return {
    total: (column = 'total') => cents(totals.values[at(column)] as string),
    // Falls back to 0 both for a row that isn't there and for a column that isn't, so callers may
    // ask for somebody who sold nothing.
    of: (id: string, column = 'total') =>
      cents((rows.find((row) => row.id === id)?.values[at(column)] ?? 0) as string),
    /** The rows whose name passes. */
    sum: (isWanted: (name: string) => boolean) =>
      total(
        rows.filter(({ values: [name] }) => isWanted(String(name))),
        ({ values }) => cents(values[at('total')] as string),
      ),
  };
}

/**
 * Takes the place of a table that the report doesn't have, with the same three methods, so that a
 * day without such a table counts as zero and callers needn't check.
 */
const NOTHING = { total: () => 0, of: () => 0, sum: () => 0 };

export function pagesOf(salon: Salon) {
  const { world, tables, visit } = salon;
  const business = tables.businesses.need(SALON);

  // Fetches the report once, with the date as both its first and last day, and returns a lookup by
  // title. One request thus serves several tables, as `read` does with the finance summary. The
  // title has to match exactly.
  async function report(id: string, groupBy: string | null, date: string, filters: Filters = {}) {
    const chosen = Object.entries(filters).map(([filter, value]) => ({ id: filter, value }));
    const all: ReportTableData[] = await salon.report(id, groupBy, date, date, chosen);
    return (title: string) => {
      const found = all.find((one) => one.title === title);
      return found ? tableOf(found) : NOTHING;
    };
  }
  // Reads only the totals of the listing, never its rows. The filters are spread after the dates,
  // so one called dateFrom or dateTo would replace the date.
  async function list(id: string, date: string, filters: Record<string, string> = {}) {
    const query = new URLSearchParams({ dateFrom: date, dateTo: date, ...filters });
    const { totals } = (await (await salon.ask(`${LISTS}/${id}/all?${query}`)).json()) as any;
    return { total: cents(totals.total), tips: cents(totals.tips) };
  }

  /** VAT on the day's receipts: the salon's, and that of those who issue their own invoices. */
  function vatOnReceipts(date: string) {
    const amounts = { salons: 0, own: 0 };
    for (const sale of tables.salesOf(SALON)) {
      // A voided sale counts on no day, and a refund counts on the day that it was made itself,
      // not on that of the sale it belongs to.
      if (sale.voidance || dateOf(sale.createdAt) !== date) continue;
      for (const block of receiptOf(
        { ...visit, tables, workspace: business, addressOf: (path: string) => path },
        sale,
      ).blocks) {
        // The text and the end of a line are joined with a space before matching. "VAT 20% £4.00"
        // has no seller and adds 400 to `salons`; "Jun: VAT 20% £4.00" has one and adds 400 to
        // `own`. Blocks without text leave the amount undefined and are skipped.
        const [, seller, amount] =
          typeof block === 'object' && 'text' in block
            ? (/^(.*: )?VAT .*% (.*)$/.exec(`${block.text} ${block.end}`) ?? [])
            : [];
        // The typographic minus has to become a hyphen first, since the second replacement drops
        // whatever isn't a digit, dot or hyphen: "−£1,234.50" becomes "-1234.50". Otherwise a
        // refund's VAT would be added rather than taken off.
        if (amount)
          amounts[seller ? 'own' : 'salons'] += cents(amount.replace('−', '-').replaceAll(/[^\d.-]/g, ''));
      }
    }
    return amounts;
  }

  /** Cash that was given back for somebody's work may have come out of their wallet. */
  const isOfCash = (sourceId: string) => {
    const payment = tables.payments.get(sourceId.replace('payment-', ''));
    // An id without a payment isn't taken for cash, so `walletOn` keeps such an entry.
    return payment !== undefined && !isBanked(wayOf(tables, payment));
  };
  /** What clients have moved in a wallet. */
  const walletOn = (walletId: string, date: string, withCash = false) =>
    sumOf(
      tables
        .entriesOfWallet(walletId)
        .filter(({ at, sourceId }) => dateOf(at) === date && /^(payment|deposit)-/.test(sourceId))
        .filter(({ sourceId }) => withCash || !sourceId.startsWith('payment-') || !isOfCash(sourceId)),
    );
  // Adds up first and rounds once, so that fractions in the single parts can't pile up into a
  // penny.
  const unitsOf = (parts: readonly { units: number }[]) =>
    Math.round((total(parts, ({ units }) => units) / MINOR_UNITS) * 100);

  async function read(date: string) {
    // Runs before the first report is asked for, so that whatever it writes is there for all the
    // figures of the day.
    keepWallets(writerOf(world), business);
    const finance = await report('finance_summary', null, date);
    const posts = businessDays(world, business)(date).parts;
    // Only these two kinds are compared with the sales pages; the result still carries every part
    // as `posts`.
    const sold = posts.filter(({ kind }) => kind === 'Sales' || kind === 'Refunds');
    // None of these four needs another's answer, so they run together. The names on the left must
    // keep the order of the calls.
    const [sales, payments, listed, moved] = await Promise.all([
      report('sales_summary', 'employee_name', date),
      report('payments_summary', 'method', date),
      list('sales_list', date),
      list('payment_transactions', date),
    ]);
    // `finance` is handed over as the lookup itself, so a caller still picks a table by title,
    // while `sales` and `payments` are tables already picked. `told` holds plain numbers only,
    // which can be kept and compared with a later reading.
    return {
      date,
      finance,
      posts,
      listed,
      sales: sales('Sales'),
      payments: payments('Payments'),
      vat: vatOnReceipts(date),
      pay: soldLines({ tables, business }, { startDate: date, endDate: date }),
      mall: total(tables.locationsOf(SALON), (place) => cents(turnoverOn(tables, place, date).total)),
      /** What the pages have to say of this day for ever. */
      told: {
        'list of sales': listed.total,
        'sales summary': sales('Sales').total(),
        'Finance summary, sales': finance('Sales').total(),
        'Finance summary, taxes': finance('Taxes').total('taxes'),
        'Finance summary, payments': finance('Payments').total(),
        'Finance summary, self-employed': finance('Sales of self-employed team members').total(),
        'payments summary': payments('Payments').total(),
        'list of transactions': moved.total,
        'accounts, sales': unitsOf(sold),
        'accounts, taxes': unitsOf(sold.filter(({ tax }) => tax)),
      },
    };
  }

  const isByCard = (name: string) => BY_CARD.test(name);
  /** A payments summary names those whose wallet got the money. */
  const isSalons = (name: string) => !name.includes('(');
  return { read, report, list, walletOn, unitsOf, isByCard, isSalons };
}
