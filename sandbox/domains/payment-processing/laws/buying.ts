// What the business buys from the platform: card terminals, messages and campaigns.
import type { Action } from '#sandbox/laws/Field.ts';
import { cents } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { type Purse, WAYS, type Way } from './purse.ts';

/**
 * Adds these fields to the shared `Step` type, so that the actions below can report what the laws
 * need to compare.
 */
declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** What the page has asked for something, in cents. */
    bought?: { way: Way; price: number };
    /** A campaign by text: what it costs without tax, for how many people. */
    texted?: { subtotal: number; people: number; body: string };
    /**
     * The id of the campaign.
     */
    calledOff?: string;
  }
}

const CAMPAIGNS = '/api/blast-marketing-campaigns';

/**
 * Each action sends the requests a page would send and returns a step that tells what was done.
 * Returning nothing means that nothing was done this time.
 */
export function buying({ salon, random, choose }: Purse): Record<string, Action> {
  const { tables, world, today, ask, send, mutate } = salon;
  const { pick, chance, below } = random;
  // Counts from the world’s clock, not the machine’s: two days are 172,800,000 milliseconds after
  // it.
  const inDays = (days: number) => new Date(world.clock.milliseconds + 86_400_000 * days).toISOString();

  return {
    async 'a terminal is bought'() {
      // The address is stored beforehand because the purchase itself sends only the way of paying.
      await send('PUT', '/api/provider-purchases/shipping-details', {
        name: 'Priya',
        phoneNumber: '+447700900101',
        address: '1 High Street',
        postcode: 'E1 6AN',
        city: 'London',
      });
      const offer = pick<any>((await send('GET', '/api/terminal-offers')).data);
      const way = pick(WAYS);
      const paymentPreferenceId = await choose(way);
      await send('POST', `/api/provider-purchases?terminalOfferId=${offer.id}`, { paymentPreferenceId });
      // The price is the one the offer showed before the purchase, converted to cents.
      return { did: 'a terminal is bought', bought: { way, price: cents(offer.attributes.total) } };
    },
    async 'messages are topped up'() {
      const way = pick(WAYS);
      // `paymentType` has to agree with the preference: credits have their own type, and every
      // other way goes as a credit card.
      await mutate('MessageAccounting_topUp', {
        amount: pick(['10', '20', '50']),
        paymentPreferenceId: await choose(way),
        paymentType: way === 'credits' ? 'CREDITS' : 'CREDIT_CARD',
      });
      return { did: `messages are topped up: ${way}` };
    },
    // The order matters: the campaign is created, then gets its text and audience, and only then
    // are its costs read and accepted.
    async 'a campaign by text'() {
      const begun = { channel: 'sms', campaignType: 'quick-update' };
      const { data } = await send('POST', '/api/blast-marketing-initialize-campaign-requests', begun);
      const campaign = `${CAMPAIGNS}/${data.id}`;
      // The length varies so that costs do, too: three repetitions make 41 characters once the
      // last space is trimmed.
      const body = 'News for you. '.repeat(1 + below(30)).trim();
      const scheduledAt = chance(0.5) ? inDays(1 + below(4)) : undefined;
      await send('PATCH', campaign, { smsBody: body, scheduledAt });
      // About a tenth of the clients, which can also turn out to be nobody.
      const includedCustomerIds = tables
        .clientsOf(SALON)
        .filter(() => chance(0.1))
        .map(({ id }) => id);
      await send('PUT', `${campaign}/audience`, { includedCustomerIds });
      const {
        total,
        subtotal,
        recipients: people,
      } = (await send('GET', `${campaign}/costs`)).data.attributes;
      const way = pick(WAYS);
      // Sends back the total just quoted, together with the way of paying.
      await send('POST', `${campaign}/finalization`, { total, paymentPreferenceId: await choose(way) });
      return {
        did: 'a campaign by text',
        bought: { way, price: cents(total) },
        texted: { subtotal: cents(subtotal), people, body },
      };
    },
    async 'a campaign is called off'() {
      // The latest campaign that is submitted and still ahead. One without a time is passed over,
      // because its date parses to NaN and no comparison with NaN holds.
      const campaign = tables
        .campaignsOf(SALON)
        .findLast(
          ({ state, scheduledAt }) =>
            state === 'submitted' && Date.parse(scheduledAt ?? '') > world.clock.milliseconds,
        );
      if (!campaign) return;
      await send('POST', '/api/blast-marketing-cancel-campaign-requests', { campaignId: campaign.id });
      return { did: 'a campaign is called off', calledOff: campaign.id };
    },
    async 'a new card is put on file'() {
      // In May 2027 the expiry comes out as `0527` or `0528`.
      const { year, month } = Temporal.PlainDate.from(today());
      // Some are good only until the end of the month.
      const expiry = `${String(month).padStart(2, '0')}${(year % 100) + below(2)}`;
      // Sixteen digits, enough for the token route, which checks the length but not the checksum.
      // The last four vary because the books tell cards on file apart by them.
      const card = { cardNumber: `411111111111${1000 + below(1000)}`, expiry };
      const answer = await ask('/card-fields/tokens', { method: 'POST', body: card });
      const { token } = (await answer.json()) as { token: string };
      // The token alone puts nothing on file: a tokenization process is opened for it, and the
      // token is then sent to that process.
      const { process } = await mutate(
        'Partners_initializePaymentMethodTokenizationProcess',
        { tokenizablePaymentMethodType: 'BANK_CARD' },
        'process: paymentMethodTokenizationProcess { tokenizationPaymentId }',
      );
      const body = { paymentMethod: 'card', paymentDetails: { token } };
      await ask(`/services/payments/payments/${process.tokenizationPaymentId}`, { method: 'PUT', body });
      return { did: 'a new card is put on file' };
    },
    async 'the bank declines the card, or pays again'() {
      if (chance(0.5)) return;
      const { outside } = world;
      // A switch: a set value is removed, an unset one becomes `decline`, which makes the books
      // count everything on file as not paying.
      if (outside.platformCard) delete outside.platformCard;
      else outside.platformCard = 'decline';
      return { did: `the bank ${outside.platformCard ? 'declines the card' : 'pays again'}` };
    },
    async 'the next invoices are paid in another way'() {
      const way = pick(WAYS);
      // Nothing is bought here. The choice alone is the action, and the books go by the latest
      // one.
      await choose(way);
      return { did: `invoices are paid by ${way}` };
    },
  };
}
