// Regulars pay for the next week of a membership by the link that they get, agree to be charged, cancel, or do nothing.
import { latestCode } from '#sandbox/engines/access/oneTimeCodes.ts';
import { isDue, latestPeriodOf, renewalOf } from '#sandbox/engines/prices/periods.ts';
import type { MembershipRenewal } from '#sandbox/model/memberships.ts';
import type { Action, Broken } from '#sandbox/laws/Field.ts';
import { addDays, cents, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Regulars } from './regulars.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * Lets members act on their renewals, and checks what they were charged against what they agreed
 * to. Paying by link notes the sale and, if the member agreed, a consent with its price in cents.
 * Taking the card back or canceling closes the latest consent with a time, and one without a time
 * still stands. Both records are kept in what is known of the salon, where the laws read them
 * after the actions have run. The laws also compare the periods that were given with those that
 * were sold.
 */
interface Consent {
  price: number;
  until?: string;
}

declare module '#sandbox/laws/Step.ts' {
  interface Known {
    /** What members have said about their cards, by renewal: the last one counts. */
    consents?: Record<string, Consent[]>;
    /** The sales that members have made by their link. */
    paidByLink?: string[];
  }
}

export function renewalsOf({ salon, random }: Regulars): Record<string, Action> {
  const { tables, known, page, world, send } = salon;
  const { pick, chance } = random;
  // Records that exist already are kept. These names refer to the same objects as the known ones,
  // so what is pushed here is seen by the laws.
  const consents = (known.consents ??= {});
  const paidByLink = (known.paidByLink ??= []);
  const now = () => world.clock.now().toString();
  const running = () =>
    known.regulars.flatMap((id) =>
      tables.membershipsOfClient(id).flatMap((one) => {
        const renewal = renewalOf(tables, one);
        // A client has one membership for each period. Only the latest of a renewal passes, so a
        // renewal isn't picked by an earlier period.
        return renewal && latestPeriodOf(tables, renewal)?.id === one.id ? { renewal, one } : [];
      }),
    );
  const withdraw = (id: string) => {
    const last = consents[id]?.at(-1);
    // The first time stays: canceling after the card was taken back doesn't move the end of the
    // consent.
    if (last) last.until ??= now();
  };
  /** With the code that goes to the client. */
  async function endByLink({ token }: MembershipRenewal, answer: string) {
    // The first answer makes the page send a code, and the second repeats the answer with it. The
    // code must be read between the two.
    await page(`/membership/${token}`, { answer });
    await page(`/membership/${token}`, { answer, code: latestCode(world, token)!.code });
  }

  return {
    async 'membership renewed by link'() {
      const till = authorFor(world, SALON, null);
      const due = pick(running().filter(({ renewal }) => renewal.sentTo && isDue(till, renewal)));
      if (!due) return;
      const address = `/membership/${due.renewal.token}`;
      const { html } = await page(address);
      // The terms are sent back as the page showed them, and the price is the one that the member
      // sees. A page without either has nothing to pay, and the action ends.
      const terms = /name="terms" value="([^"]*)"/.exec(html)?.[1];
      const price = /Pay £([\d.,]+)</.exec(html)?.[1];
      if (!terms || !price) return;
      const agrees = chance(0.8);
      // Taken before paying, so that a sale after this position is the one just made. With none,
      // the card was declined.
      const sales = tables.sales.size;
      await page(address, {
        answer: 'pay',
        card: pick(['4242', '2020', '0002']),
        terms,
        ...(agrees && { consent: '1' }),
      });
      const [sale] = tables.sales.all().slice(sales);
      if (!sale) return { did: 'membership: card declined', who: [due.one.clientId] };
      // This payment was the member's own act and needs no consent. What is agreed here counts for
      // later charges, and is noted only once a sale exists.
      paidByLink.push(sale.id);
      if (agrees) (consents[due.renewal.id] ??= []).push({ price: cents(price) });
      return { did: 'membership renewed by link', who: [due.one.clientId], of: [`sale ${sale.id}`] };
    },
    async 'membership: card taken back'() {
      const found = pick(running().filter(({ renewal }) => renewal.card));
      // Only about one in twenty tries goes on, even if a card is found.
      if (!found || chance(0.95)) return;
      await endByLink(found.renewal, 'ask');
      withdraw(found.renewal.id);
      return { did: 'membership: card taken back' };
    },
    async 'membership canceled'() {
      const found = pick(running());
      if (!found || chance(0.85)) return;
      // Without a link that was sent, the salon cancels instead. The consent ends either way.
      if (chance(0.5) && found.renewal.sentTo) await endByLink(found.renewal, 'cancel');
      else await send('POST', `/services/memberships/paid-plan-instances/${found.one.id}/cancel`);
      withdraw(found.renewal.id);
      return { did: 'membership canceled' };
    },
  };
}

export function lawsOfRenewals({ tables, known }: Salon) {
  return {
    *'nobody is charged for a membership without having agreed to its price'(): Generator<Broken> {
      // A first period renews nothing and was bought directly, so only those that follow another
      // are checked.
      for (const one of tables.membershipsOf(SALON).filter(({ renewsId }) => renewsId)) {
        const sale = tables.sales.need(one.saleId);
        // What the desk sells is agreed there.
        if (sale.employeeId || known.paidByLink?.includes(sale.id)) continue;
        // A price agreed at 2500 cents covers a charge of 2500 or less, but not one of 2600. A
        // consent that ended before the sale was made doesn't cover it, while one that ended at
        // that very time does.
        const isAgreed = known.consents?.[one.renewalId!]?.some(
          ({ price, until }) => cents(one.price) <= price && !(until && until < sale.createdAt),
        );
        if (!isAgreed) yield ['charged by itself', `membership ${one.id}: ${pounds(cents(one.price))}`];
      }
    },
    *'each paid period of a membership is one, and none overlaps another'(): Generator<Broken> {
      for (const { id, items } of tables.salesOf(SALON)) {
        // Lines with a negative quantity aren't sales of a membership. A sale for which no
        // membership was given at all passes the check below.
        const sold = items.filter(({ type, quantity }) => type === 'MEMBERSHIP' && quantity > 0);
        const issued = tables.membershipsOfSale(id);
        if (issued.length && issued.length !== sold.length)
          yield ['another number than was paid', `sale ${id}: ${sold.length} sold, ${issued.length} given`];
      }
      for (const renewal of tables.membershipRenewalsOf(SALON)) {
        const periods = tables
          .membershipsOfRenewal(renewal.id)
          .filter(({ saleId }) => !tables.sales.need(saleId).voidance)
          .toSorted((a, b) => a.startsOn.localeCompare(b.startsOn));
        // The first period has none before it. If one is valid until the 7th, the next may start
        // on the 8th, and a start on the 7th breaks the law. Periods of voided sales are left out,
        // so their days may be sold again.
        for (const [at, period] of periods.entries())
          if (at && period.startsOn < addDays(periods[at - 1]!.validUntil!, 1))
            yield ['days are paid twice', `renewal ${renewal.id}: again from ${period.startsOn}`];
      }
    },
  };
}
