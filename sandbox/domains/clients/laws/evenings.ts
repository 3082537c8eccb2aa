// What is compared every evening: the till, the client's drawer, the history of gift cards and the reports.
import { fromSalesToPayments } from '#sandbox/domains/reports/figures/fromSalesToPayments.ts';
import { remainingValueOf } from '#sandbox/engines/prepaid/valuables.ts';
import type { Broken } from '#sandbox/laws/Field.ts';
import { cents, dateOf, pounds, sumOf, total } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import { discountsIn, keyOf, kindOf, readHoldings } from './holdings.ts';
import { heldAtTill, heldInDrawer } from './places.ts';
import { readVisitPrices, unsoldVisitsOf } from './visitPrices.ts';
import type { worthOf } from './worth.ts';

/** What the history of a gift card adds and takes away. */
const SIGNS: Partial<Record<string, number>> = { sold: 1, topped_up: 1, redeemed: -1 };
const isValuable = ({ paymentMethodType: type }: Deposit | Payment) =>
  type === 'GIFT_CARD' || type === 'VOUCHER';

/**
 * Call it once for a whole run: the first day and the last reported difference are remembered from
 * one evening to the next. The checks yield only what is broken, so silence means that the figures
 * agree.
 */
export function eveningsOf(salon: Salon, { earlierSales, uses }: ReturnType<typeof worthOf>) {
  const { tables, known, today, graphql, rest } = salon;
  const firstDay = today();
  let reported = 0;

  /** What visits and drafts of a client keep for themselves. */
  function promisedTo(client: string) {
    // An unsold visit without an order that can be found adds nothing here.
    const drafts = [
      ...tables.draftsOfClient(client),
      ...unsoldVisitsOf(salon, client).flatMap(
        ({ purchaseOrderId }) => tables.orders.get(purchaseOrderId ?? '') ?? [],
      ),
    ];
    return drafts.flatMap(discountsIn).map(keyOf);
  }

  return {
    // Compares a quarter of the regulars each evening, chosen by their place in the list and the
    // day of the month. On the 5th these are the places 3, 7, 11 and so on, as 3 + 5 is divisible
    // by 4.
    async *'the client’s drawer and the till say the same'({
      date,
    }: {
      date: string;
    }): AsyncGenerator<Broken> {
      const held = readHoldings(salon);
      const inVisits = [...readVisitPrices(salon).values()].flatMap(({ covers }) => covers);
      // Each of them has a turn every few days.
      for (const client of known.regulars.filter((_, at) => (at + Number(date.slice(8))) % 4 === 0)) {
        const [atTill, inDrawer] = [await heldAtTill(salon, client), await heldInDrawer(salon, client)];
        // What a visit or a draft has reserved may rightly differ between the two places, so it is
        // left out of the comparison.
        const promised = new Set([...inVisits, ...promisedTo(client)]);
        // Goes through the keys of both sides, so that something missing from one of them is
        // noticed as well.
        for (const key of new Set([...atTill.keys(), ...inDrawer.keys()])) {
          const left = held.get(key)?.left;
          // Equal amounts pass, and so does anything that the holdings know nothing of or count as
          // used up.
          if (!left || promised.has(key) || atTill.get(key) === inDrawer.get(key)) continue;
          const onlyThere = atTill.has(key) ? 'only at the till' : 'only in the drawer';
          yield [
            `${kindOf(key)}: ${atTill.has(key) && inDrawer.has(key) ? 'other amounts' : onlyThere}`,
            `${key}: till ${atTill.get(key)}, drawer ${inDrawer.get(key)}, left ${left}`,
          ];
        }
        const { summary } = await graphql(
          'query ($id: ID!) { summary: Loyalty_customerSummary(customerId: $id) { points } }',
          { id: client },
        );
        // The points are checked against the holdings even when the till and the drawer agree. A
        // client without an entry there is reported too, unless the answer has no points either.
        if (summary.points !== held.get(`points ${client}`)?.left)
          yield ['points', `client ${client}: ${summary.points}`];
      }
    },
    async *'the history of a gift card adds up'(): AsyncGenerator<Broken> {
      for (const card of known.regulars.flatMap((client) => tables.giftCardsOfClient(client))) {
        const left = cents(remainingValueOf(tables, card));
        // Refunded cards are skipped because the signs above cover only sales, top-ups and
        // redemptions. Empty cards are skipped as well.
        if (!left || tables.refundsOf(card.saleId).length) continue;
        const { data } = await rest('GET', `/services/gift-cards/gift-cards/${card.id}/activity-log`);
        // A card sold for 5000 cents, topped up by 2000 and redeemed for 3000 must hold 4000.
        // Entries of any other type count as zero.
        const sum = total(
          data as { attributes: Record<string, string> }[],
          ({ attributes }) => (SIGNS[attributes['activity-type']!] ?? 0) * cents(attributes.amount ?? 0),
        );
        if (sum !== left) yield ['gift cards', `${card.id}: ${pounds(sum)}, holds ${pounds(left)}`];
      }
    },
    /** Sold ahead, less what was redeemed, is what clients still hold. */
    *'reports say what is owed to clients'(): Generator<Broken> {
      const used = uses();
      // Until its visit is sold, what has paid ahead isn't redeemed.
      const waiting = [
        ...tables.deposits.where((one) => isValuable(one) && !one.used && !one.refundedAt),
        ...tables.payments.where(
          (one) =>
            isValuable(one) &&
            one.status === 'COMPLETED' &&
            !one.saleId &&
            !one.isDeposit &&
            one.orderId !== null,
        ),
      ];
      // Adds up what the reports should still owe for each card or voucher, leaving out those from
      // earlier sales or without a value at sale. What is left plus what was spent gives the full
      // value, which is scaled to the price paid. A voucher worth 10000 cents, sold for 8000 and
      // spent for 3000, has 7000 left: 10000 times 0.8 less 3000 makes 5000.
      const held = total(readHoldings(salon), ([key, { left, sold }]) => {
        if (!/^(gift card|voucher)/.test(key) || !sold?.of || earlierSales.has(sold.saleId ?? '')) return 0;
        // Vouchers that were sold for less are redeemed in full.
        const spent = used.get(key) ?? 0;
        return (left + spent) * (cents(sold.price) / sold.of) - spent;
      });
      const expected = held + sumOf(waiting);
      // Rows from before the first day are dropped, to match the earlier sales that the holdings
      // leave out.
      const rows = fromSalesToPayments(salon.visit)
        .rows(null)
        .filter(({ id, at }) => ['ahead', 'spent'].includes(id) && dateOf(at) >= firstDay);
      // The reported amounts are divided by ten to bring them to the cents of the expected sum.
      const off = total(rows, ({ amount }) => amount / 10) - expected;
      // Judges only what has changed since the last evening, so an old difference isn't reported
      // again each day. If it was 10 cents yesterday and is 12 today, the change of 2 stays within
      // the 5 allowed for rounding.
      if (Math.abs(off - reported) > 5)
        yield [
          'the Finance summary: gift cards and vouchers',
          `held ${pounds(expected)}, off by ${pounds(off - reported)} since yesterday`,
        ];
      // Has to come after the comparison, which still needs yesterday's figure.
      reported = off;
    },
  };
}
