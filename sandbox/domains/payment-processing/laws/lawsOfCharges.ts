// What the platform charges, and what pays for it.
import { cents, dateOf, pounds, sumOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { type LawGroup, priceOf } from './books.ts';
import { netOf } from './purse.ts';

/** How texts are counted and priced, in pence. */
const [LENGTH, LENGTH_OF_PART, PRICE] = [160, 153, 5];
/**
 * These 54 characters count towards the length of a text. A body of 106 characters makes 160 and
 * still fits one part, while 107 makes 161 and needs two.
 */
const ADDED = ' https://quorvel.example/xxxxxxxx\nText STOP to opt out'.length;

/** What an invoice calls what the page of fees lists. */
const ON_INVOICE: Record<string, string[]> = {
  PLAN: ['Plan'],
  BLAST_MARKETING: ['Text messages'],
  MESSAGE_BALANCE: ['Communication balance'],
  MARKETPLACE: ['Marketplace booking fees', 'New client fees'],
  TERMINAL: ['Card terminal'],
};

/**
 * The evening law remembers the listed fees in `listed` between days, so the same group of laws
 * has to stay in use from the end of one month to the 4th of the next.
 */
export function lawsOfCharges({ tables, graphql, send }: Salon): LawGroup {
  /** By month, what the page of fees listed on its last evening. */
  const listed = new Map<string, { product: string; chargedThisMonth: string }[]>();

  return {
    always: {
      // Compares the tables before and after a step that bought something. A price of 500 paid by
      // `balance` must take 500 from wallets and nothing from credits, and one paid by `onFile`
      // must leave both alone.
      *'what is bought costs what was shown, and is paid as chosen'({ step, before, after }) {
        if (!step.bought) return;
        const { way, price } = step.bought;
        // `before.charges` is the number of charges before the step, so the slice holds what the
        // step added. This relies on new charges coming last.
        const charged = total(tables.platformChargesOf(SALON).slice(before.charges), priceOf);
        if (charged !== price)
          yield [`${step.did}: another price`, `${pounds(charged)}, shown ${pounds(price)}`];
        // Purchases for invoices are left out, because choosing another way to pay also pays open
        // invoices and that money is not part of this price.
        const purchases = tables.walletEntries
          .all()
          .slice(before.walletEntries)
          .filter(({ type, sourceId }) => type === 'purchase' && !sourceId.startsWith('invoice-'));
        const credits = before.credits - after.credits;
        // Purchases lower a wallet, so their net sum is negative and is turned round to compare it
        // with the price.
        const fromWallets = -total(purchases, netOf);
        if (credits !== (way === 'credits' ? price : 0))
          yield [`${step.did}: ${way}`, `credits: ${pounds(credits)} of ${pounds(price)}`];
        if (fromWallets !== (way === 'balance' ? price : 0))
          yield [`${step.did}: ${way}`, `wallets: ${pounds(fromWallets)} of ${pounds(price)}`];
        if (after.credits < 0) yield [`${step.did}: credits below zero`, pounds(after.credits)];
      },
      *'a text costs its price for each of its parts and each who gets it'({ step }) {
        if (!step.texted) return;
        const { subtotal, people, body } = step.texted;
        const length = body.length + ADDED;
        // A longer text is split into parts of 153, not 160. A body of 253 characters makes 307
        // with the addition, which is three parts, so two people cost 2 * 3 * 5 = 30 pence.
        const parts = length <= LENGTH ? 1 : Math.ceil(length / LENGTH_OF_PART);
        if (subtotal !== people * parts * PRICE)
          yield [`${parts} parts`, `${people} people: ${pounds(subtotal)}`];
      },
      *'what is called off costs nothing'({ step }) {
        const charges = step.calledOff ? tables.platformChargesFor(step.calledOff) : [];
        // A charge may remain in the table after the calling off, as long as it has been refunded.
        for (const charge of charges) if (!charge.refundedAt) yield [step.did, pounds(priceOf(charge))];
      },
      *'an invoice is paid as chosen, or by what else can pay'({ before, after }) {
        // Taken from before the step, because paying may itself change what is on file. One method
        // that can pay is enough.
        const canPay = [...before.onFile.values()].includes(true);
        for (const [id, { paidBy, due }] of after.invoices) {
          // Looks at invoices that this step should have settled. Those paid earlier or with
          // nothing due are passed over, and so are all of them when none were known before the
          // step.
          if (before.invoices.get(id)?.paidBy || !due || before.invoices.size === 0) continue;
          // `card` holds the digits after the four dots, and stays undefined for an unpaid invoice
          // or one paid in another way.
          const [, card] = /•••• (\d+)/.exec(paidBy ?? '') ?? [];
          const about = `${pounds(due)} by ${paidBy}, chosen ${before.chosen}`;
          if (card && !before.onFile.get(card)) yield ['by a card that can’t pay', about];
          // Credits that covered the whole amount before the step must have been used, so neither
          // a card nor a wallet may appear as the payer. Credits that fall short let something
          // else pay.
          if (
            before.chosen === 'credits' &&
            before.creditsForInvoices >= due &&
            (card || /wallet/i.test(paidBy ?? ''))
          )
            yield ['not by credits', about];
          if (!paidBy && canPay) yield ['not paid', about];
        }
      },
    },
    evenings: {
      async *'the invoice of a month is what the page of fees listed on its last day'({ date }) {
        const day = Temporal.PlainDate.from(date);
        // The fees are noted under their own month, such as 2026-03 on 31 March. On 4 April `last`
        // is 2026-03 again and finds them.
        if (day.day === day.daysInMonth) {
          const { fees } = await graphql('{ fees: Partners_platformFees { product chargedThisMonth } }');
          listed.set(date.slice(0, 7), fees);
        }
        const last = day.toPlainYearMonth().subtract({ months: 1 });
        const fees = listed.get(last.toString());
        // There is nothing to compare if the laws were not yet running on the last evening of that
        // month.
        if (day.day !== 4 || !fees) return;
        const isOfMonth = ({ year, month }: { year: number; month: number }) =>
          year === last.year && month === last.month;
        const invoice = tables.platformInvoicesOf(SALON).find(isOfMonth);
        if (!invoice) return yield ['there is none', last.toString()];
        // Until the invoice, what was paid for a campaign may have been given back.
        const isGivenBack = tables
          .platformChargesOf(SALON)
          .some(({ refundedAt }) => refundedAt && dateOf(refundedAt) >= `${date.slice(0, 7)}-01`);
        for (const { product, chargedThisMonth } of fees) {
          // A refund since the first of this month may have lowered the invoice below what was
          // listed, so text messages are not compared then. The other products still are.
          if (isGivenBack && product === 'BLAST_MARKETING') continue;
          // Several invoice lines can add up to one product, as both kinds of marketplace fee do.
          // A product that ON_INVOICE lacks adds up to 0, so it must have been listed at nothing.
          const invoiced = sumOf(invoice.items.filter(({ text }) => ON_INVOICE[product]?.includes(text)));
          if (invoiced !== cents(chargedThisMonth))
            yield [product, `listed ${chargedThisMonth}, invoiced ${pounds(invoiced)}`];
        }
        const { data } = await send('GET', '/api/monthly-statements');
        const shown = data.find(({ attributes }: { attributes: any }) => isOfMonth(attributes)).attributes
          .total;
        // The lines are without tax, so it is added before the sum is held against the total of
        // the statement.
        const sum = sumOf(invoice.items) + cents(invoice.tax.amount);
        if (cents(shown) !== sum) yield ['another total', `shown ${shown}, its lines ${pounds(sum)}`];
      },
    },
  };
}
