// The same figure from several places, each under the name of its place.
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import { addDays, cents, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import { type OtherPages, totalIn } from './otherPages.ts';
import type { Reader, ReportId } from './questions.ts';

/**
 * One figure as several places tell it. Those under the same what are meant to be equal, and
 * undefined stands for a place that had none to tell.
 */
export interface Told {
  what: string;
  figures: Record<string, number | undefined>;
}

const SUMMARIES = `query ($from: Date!, $to: Date!) {
  summaries: Payments_walletPaymentsSummaries(dateFrom: $from, dateTo: $to) { cardTerminalPayments onlinePayments } }`;

/**
 * Collects the figures for a date and leaves the comparing to its caller. Money is in pence
 * throughout, so amounts that arrive in pounds go through cents first.
 */
export function toldTwice(
  salon: Salon,
  { random: { below, pick }, read }: Reader,
  { dashboard, insights, listTotals, allProducts }: OtherPages,
) {
  const { tables, graphql, rest } = salon;

  async function moneyOfDay(date: string): Promise<Told[]> {
    // With the same day at both ends, the report's total is the total of that day, whatever it is
    // grouped by.
    const inReport = async (id: ReportId) => (await read({ id, groupBy: 'day', from: date, to: date })).money;
    const inList = async (id: string) => (await listTotals(id, date, date))[0];
    const finance = await salon.report('finance_summary', null, date);
    // The home chart is asked without a date, and the insights below for 'today'. The date
    // therefore has to be the salon's current day, or these two would tell of another one.
    const [home] = (await rest('GET', '/api/dashboard-chart-data')).data;
    const sales = {
      report: await inReport('sales_summary'),
      list: await inList('sales_list'),
      dashboard: cents((await dashboard('performance', date, date)).total_sales_statbox.total.value ?? 0),
      insights: cents(
        (await insights('today')).find(({ id }) => id === 'total_sales').header.value.value ?? 0,
      ),
      home: cents(home.attributes.points.find((point: any) => point.date === date).current),
      finance: totalIn(finance, 'Sales') + totalIn(finance, 'Sales of self-employed'),
    };
    const payments = {
      report: await inReport('payments_summary'),
      list: await inList('payment_transactions'),
    };
    const visits = { report: await inReport('appointments'), list: await inList('appointments_list') };
    return [
      { what: 'the sales of a day', figures: sales },
      { what: 'the payments of a day', figures: payments },
      { what: 'the appointments of a day', figures: visits },
    ];
  }

  async function cardsOfMonth(date: string): Promise<Told> {
    // The month so far: 2026-06-17 gives 2026-06-01.
    const from = `${date.slice(0, 7)}-01`;
    const { summaries } = await graphql(SUMMARIES, { from, to: date });
    const methods = await read({ id: 'payments_summary', groupBy: 'method', from, to: date });
    // The report has a row for each method, so those paid by card are picked by name. The second
    // pattern takes out what the first lets in by accident: a name with "gift card" in it matches
    // "card" but is no card payment.
    const byCard = [...methods.rows].filter(
      ([name]) => /card|terminal|link|pay/i.test(name) && !/gift|machine/i.test(name),
    );
    return {
      what: 'card payments of the month',
      figures: {
        overview: total(summaries, (one: any) => cents(one.cardTerminalPayments) + cents(one.onlinePayments)),
        report: total(byCard, ([, row]) => row[methods.names.indexOf('total')]!),
      },
    };
  }

  async function salesOfPeople(date: string): Promise<Told[]> {
    const told: Told[] = [];
    // The dashboard and the report must be asked about the same days, so the start is drawn once
    // for both.
    const since = addDays(date, -below(25));
    const team = await read({ id: 'sales_summary', groupBy: 'employee_name', from: since, to: date });
    // Nobody may have sold anything in the period. Then there is nobody to pick, and this figure
    // is left out.
    const best = pick<any>((await dashboard('performance', since, date)).top_employees);
    if (best)
      told.push({
        what: 'the sales of a team member',
        figures: {
          dashboard: cents(best.sales.value),
          report: team.rows.get(String(best.employee_id))?.[team.names.indexOf('total')],
        },
      });
    // The client's statistics are asked without a period, so the report has to reach far back to
    // cover the same sales.
    const ever = await read({ id: 'sales_summary', groupBy: 'client_name', from: '2025-01-01', to: date });
    // Rows without a client have no id, and the address below needs one.
    const client = pick([...ever.rows.keys()].filter(Boolean));
    const { data } = await rest('GET', `/api/customers/${client}/statistics`);
    told.push({
      what: 'the sales of a client',
      figures: {
        report: ever.rows.get(client)![ever.names.indexOf('total')],
        client: cents(data.attributes['total-sales']),
      },
    });
    return told;
  }

  async function stock(): Promise<Told[]> {
    const told: Told[] = [];
    const place = pick(PLACES);
    // Counts the low products straight from the tables, as the shelves tell it. A product counts
    // once it is down to its threshold, not just below it: 5 left with a threshold of 5 is low.
    // Without a reorder point at this place it isn't counted.
    const low = tables.products.where(
      ({ id, businessId, deletedAt, trackQuantity, reorderPoints }) =>
        businessId === SALON &&
        !deletedAt &&
        trackQuantity &&
        reorderPoints.some(
          ({ location, threshold }) => location === place && stockOf(tables, id, place) <= threshold,
        ),
    ).length;
    // The count comes from the answer's meta and not from its rows, so it doesn't depend on how
    // many fit on a page.
    const { meta } = await rest('GET', `/api/inventory/inventory?lowStock=true&locationIds=${place}`);
    told.push({ what: 'products that run low', figures: { list: meta['total-entries'], shelves: low } });

    const { rows } = await read({ id: 'stock_on_hand', groupBy: 'product' });
    const products = (await allProducts('name')).filter(({ attributes }) => !attributes['unlimited-stock']);
    for (const { id, attributes } of products) {
      // The numbers follow the order in SUMS: quantity, cost, retail. So 1 is the cost, and 0
      // further down is the quantity. Each product with limited stock needs a row in the report,
      // or this line throws.
      const value = rows.get(id)![1]!;
      // Works out the value in pence from the rounded average. Three pieces that cost £13.00 have
      // an average of 4.3333, which gives 1299.99 against 1300. Up to 2 pence apart is accepted,
      // and a product is told of only beyond that.
      const listed = attributes['total-quantity'] * Number(attributes['average-cost-price']) * 100;
      // The average has four decimals.
      if (Math.abs(listed - value) > 2)
        told.push({
          what: 'the value of a product’s stock',
          figures: { report: value, list: Math.round(listed) },
        });
    }

    const { id, attributes: product } = pick(products);
    const history: any[] = (
      await rest('GET', `/api/inventory/products/${id}/quantity-adjustments?pageSize=200`)
    ).data;
    // A Map keeps the last value set for a key. Turning the history round therefore leaves, for
    // each location, the line that came first in the answer: with 7 and then 9 for one place, 7
    // stays.
    const latest = new Map<string, number>(
      history.toReversed().map(({ attributes: line }) => [line['location-id'], line['stock-after']]),
    );
    // Stock at a deleted location is left out of the list's sum.
    const isOpen = ({ location }: any) => !tables.locations.need(location).deletedAt;
    // The report's quantity was taken times 100 by read, so it is divided again to compare with
    // plain pieces.
    told.push({
      what: 'the stock of a product',
      figures: {
        report: rows.get(id)![0]! / 100,
        list: total(product.quantities.filter(isOpen), (one: any) => one.quantity),
        inAll: product['total-quantity'],
        history: total(latest.values()),
      },
    });
    return told;
  }

  // The parts are awaited one after another. They draw from the same generator, so running them
  // side by side or in another order would change what a seed picks.
  return async (date: string): Promise<Told[]> => [
    ...(await moneyOfDay(date)),
    await cardsOfMonth(date),
    ...(await salesOfPeople(date)),
    ...(await stock()),
  ];
}
