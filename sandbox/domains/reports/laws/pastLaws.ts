// What was told once stays, and it is what has happened.
import { businessDays, postsOf } from '#sandbox/domains/settings/accounting/dayPosts.ts';
import type { LedgerPost } from '#sandbox/domains/settings/accounting/model.ts';
import { standingMappings } from '#sandbox/domains/settings/accounting/organisations.ts';
import type { Laws } from '#sandbox/laws/Field.ts';
import { add, cents, dateOf, differences, pounds, tally } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { SaleItem } from '#sandbox/model/sales.ts';
import type { ReportTableData } from '#src/reports/wire.ts';
import { type Filter, type Reader, shown } from './questions.ts';

/**
 * The maps and sets below live as long as the returned laws and carry what was told from one
 * evening to the next. Calling this anew each evening would leave nothing to compare with.
 */
export function pastLaws(salon: Salon, { read, random: { pick } }: Reader): NonNullable<Laws['evenings']> {
  const { world, tables, rest } = salon;
  const business = tables.businesses.need(SALON);
  // Fixed when the laws are made, not each evening. Sales from before that day are left out of the
  // count by name.
  const firstDay = salon.today();
  // From a day and a grouping, joined by a space, to the rows that were read for them.
  const daysTold = new Map<string, Set<string>>();
  const invoices = new Map<string, string>();
  // Differences already reported, so that a lasting one isn't repeated every evening.
  const postsTold = new Set<string>();

  // Adds up posts by kind and account, or by tax rate where there is no account, so the number and
  // order of posts don't matter.
  const sumsOf = (posts: readonly Pick<LedgerPost, 'kind' | 'accountId' | 'taxRateId' | 'amount'>[]) =>
    tally(posts.map((post) => [`${post.kind} ${post.accountId ?? post.taxRateId}`, cents(post.amount)]));
  /** What the sales of a day say, as a set of rows. */
  async function tellDay(day: string, groupBy: string) {
    const { rows, titles } = await read({ id: 'sales_summary', groupBy, from: day, to: day });
    // Each row becomes one text of its title and figures. Any changed figure then shows as one row
    // gone and another added.
    return new Set([...rows].map(([id, row]) => `${titles.get(id)} ${shown(row)}`));
  }
  async function unpaidOn(date: string, filters: Filter[]) {
    const all: ReportTableData[] = await salon.report('finance_summary', null, date, date, filters);
    const steps = all.find(({ title }) => title.startsWith('From sales'));
    // No such table or no such row means that nothing is unpaid, so it counts as 0.
    return cents(steps?.rows.find(({ values: [name] }) => String(name).startsWith('Unpaid'))?.values[1] ?? 0);
  }
  /** Some of the day's money was for another day's sales. */
  const isPaidLater = (date: string) =>
    tables.paymentsTakenBy(SALON).some((payment) => {
      // Deposits and payments that didn't complete say nothing about this.
      if (payment.status !== 'COMPLETED' || payment.isDeposit || payment.paymentMethodType === 'DEPOSIT')
        return false;
      const sale = tables.sales.get(payment.saleId);
      // The day of the payment first, then the day of its sale, which stays undefined if the sale
      // isn't found.
      const days = [payment.createdAt, sale?.createdAt].map((at) => at && dateOf(at));
      // Who gets a sale on a later day has its money from that day on.
      const isHandedOn = payment.shares?.some(({ at }) => at && dateOf(at) === date);
      // True on either of the two days: a sale of the 10th paid on the 12th counts on both
      // evenings. A payment and sale of one day don't count unless a share was handed on that day.
      return isHandedOn || (days.includes(date) && days[0] !== days[1]);
    });
  /** A service counts under its own name as well as under that of its variant. */
  function namesOf({ type, catalogId, name }: SaleItem) {
    // Only a pricing level leads to a service. For other items the lookup finds nothing and the
    // set holds just the item's own name.
    const level = type === 'SERVICE_PRICING_LEVEL' ? tables.pricingLevels.get(catalogId ?? '') : undefined;
    return new Set([name, tables.services.get(level?.serviceId ?? '')?.name ?? name]);
  }

  return {
    // Works out the posts of each exported day again from the records as they are now and compares
    // the sums with those that were sent.
    *'the accounts have what the days say'() {
      const dayAt = businessDays(world, business);
      for (const integration of tables.accountingIntegrationsOf(SALON)) {
        const mappings = standingMappings(tables, integration);
        const chosen = { organisationId: integration.organisationId, mappings };
        for (const { id, day } of tables.accountingExportsOf(integration.id)) {
          const sent = sumsOf(tables.ledgerPostsOfExport(id));
          const now = sumsOf(postsOf(chosen, dayAt(day).parts, 2));
          const wrong = differences(sent, now).map(({ key }) => key);
          // Known by the day and the keys that differ, not by the amounts. The same keys with new
          // amounts stay quiet, while a further key is reported.
          if (!wrong[0] || postsTold.has(`${day} ${wrong}`)) continue;
          postsTold.add(`${day} ${wrong}`);
          yield [
            wrong[0].split(' ')[0]!,
            `${day}: ${wrong.map((key) => `${key} ${pounds(sent.get(key) ?? 0)} -> ${pounds(now.get(key) ?? 0)}`)}`,
          ];
        }
      }
    },
    async *'an invoice stays as it was issued'() {
      for (const { id, attributes } of (await rest('GET', '/api/monthly-statements')).data) {
        // A statement is remembered only once its invoice exists, so drafts may change freely.
        // After a change the new text is kept, and the same change is reported once.
        const [was, is] = [invoices.get(id), JSON.stringify(attributes)];
        if (was && was !== is) yield ['monthly statements', `${was} -> ${is}`];
        if (attributes['invoice-exists']) invoices.set(id, is);
      }
    },
    async *'a day that is over stays'({ date }) {
      const earlier = [...daysTold.keys()];
      // Rereads up to eight earlier days, fewer when the draws repeat. On the first evening there
      // is nothing to draw from, so the list is empty.
      for (const key of new Set(earlier.length ? Array.from({ length: 8 }, () => pick(earlier)) : [])) {
        const [day, groupBy] = key.split(' ') as [string, string];
        const [was, is] = [daysTold.get(key)!, await tellDay(day, groupBy)];
        // The new reading replaces the old one, so a change is reported once and later evenings
        // compare with the latest state.
        daysTold.set(key, is);
        const gone = [...was].filter((row) => !is.has(row));
        const added = [...is].filter((row) => !was.has(row));
        if (gone.length || added.length)
          yield [`sales_summary by ${groupBy}`, `${day}: gone ${gone}, new ${added}`];
      }
      // Comes after the check, so that this evening's day is first compared on a later one.
      for (const groupBy of ['service_name', 'type', 'channel', 'location_name'])
        daysTold.set(`${date} ${groupBy}`, await tellDay(date, groupBy));
    },
    async *'what is paid is paid in every part of a report'({ date }) {
      // Money that crosses days can rightly leave an unpaid step, so such an evening isn't judged.
      if (isPaidLater(date)) return;
      // Asks separately for the first five team members, for whom the unpaid step must be 0. A
      // payment credited to the wrong person would show here even if the whole adds up.
      for (const { id, firstName } of tables.employeesOf(SALON).slice(0, 5)) {
        const unpaid = await unpaidOn(date, [{ id: 'employee_id', value: id }]);
        if (unpaid) yield ['finance_summary by team member', `${date} ${firstName} ${pounds(unpaid)}`];
      }
    },
    async *'a row holds what its name says'({ date }) {
      // Counts the sold quantities by name straight from the sales, without voided ones, over the
      // same days as the report. An item of a variant is added under both its names.
      const sold = new Map<string, number>();
      for (const { createdAt, voidance, items } of tables.salesOf(SALON))
        if (!voidance && dateOf(createdAt) >= firstDay)
          for (const item of items) for (const name of namesOf(item)) add(sold, name, item.quantity);
      const [{ columns, rows }]: [ReportTableData] = await salon.report(
        'sales_summary',
        'service_name',
        firstDay,
        date,
      );
      const column = columns.findIndex(({ id }) => id === 'items');
      // Rows that share a name are added together, as the count from the sales can't tell them
      // apart either.
      const told = tally(rows.map(({ values }) => [String(values[0]), Number(values[column])]));
      // Only names found among the sales are compared, so other rows of the report are passed
      // over.
      for (const [name, count] of told)
        if (sold.has(name) && sold.get(name) !== count)
          yield [
            'sales_summary by service_name',
            `${firstDay}..${date} ${name}: ${count}, sold ${sold.get(name)}`,
          ];
    },
  };
}
