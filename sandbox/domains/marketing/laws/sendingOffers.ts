// Campaigns by text that give each client an offer of their own, and the visits that are booked by its link.
import { rewardIdsIn } from '#sandbox/engines/prices/ledgers.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { PLACES } from '#sandbox/laws/Salon.ts';
import type { Marketing } from './meetClients.ts';

/**
 * The optional field is merged into the shared Step type, so the booking action below can return
 * its facts with its name and other steps stay valid without them.
 */
declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** A visit that was booked by the link of an offer. */
    offered?: { visit: string; offer: Offer; isFirst: boolean; isUsed: boolean; named: number };
  }
}

export interface Offer {
  campaign: string;
  discountType: string;
  discountValue: string;
  allServices: boolean;
  includedServicePricingLevelIds: readonly string[];
  lastDay?: string;
  /** The last day, or else that of the reward. */
  until: string;
  isEnded: boolean;
}

/**
 * Counted from the day of sending when an offer has no last day of its own, so each offer gets an
 * `until` either way.
 */
const REWARD_DAYS = 30;
const CAMPAIGNS = '/api/blast-marketing-campaigns';
/**
 * The endings share one pattern: requests('end-offer') gives
 * /api/blast-marketing-end-offer-requests.
 */
const requests = (what: string) => `/api/blast-marketing-${what}-requests`;

export function sendingOffers(marketing: Marketing): Record<string, Action> {
  const { salon, random, desk, clients, someOf } = marketing;
  const { tables, today, ask, send } = salon;
  const { pick, chance, below } = random;
  // Shared by the four actions: sending and copying add to it, ending and booking pick from it. It
  // starts empty, so the other three do nothing until an offer has been sent.
  const offers: Offer[] = [];
  const untilOf = ({ lastDay }: Pick<Offer, 'lastDay'>) => lastDay ?? addDays(today(), REWARD_DAYS);
  /** By campaign and client, who has had an offer. */
  const used = new Set<string>();

  // Both a new campaign and a copy go out through here. The total that the server has just named
  // is sent back unchanged as the amount to pay from the balance, so the costs must be read first.
  async function finish(campaign: string) {
    const { data } = await send('GET', `${CAMPAIGNS}/${campaign}/costs`);
    const { total } = data.attributes;
    await send('POST', `${CAMPAIGNS}/${campaign}/finalization`, { total, paymentType: 'balance' });
  }

  return {
    async 'an offer is sent by text'() {
      const begun = { channel: 'sms', campaignType: 'special-offer' };
      const campaign: string = (await send('POST', requests('initialize-campaign'), begun)).data.id;
      const isFixed = chance(0.4);
      // A draw of 3 for a percentage makes 10 + 5 × 3 = "25"; the same draw for a fixed discount
      // makes 5 + 3 = "8". When no last day is drawn, spreading false adds nothing, so the key is
      // absent rather than undefined.
      const offer = {
        discountType: isFixed ? 'fixed' : 'percentage',
        discountValue: String(isFixed ? 5 + below(15) : 10 + 5 * below(8)),
        allServices: chance(0.5),
        includedServicePricingLevelIds: someOf(desk.menu.map(({ id }) => id)),
        ...(chance(0.6) && { lastDay: addDays(today(), 1 + below(7)) }),
      };
      const includedCustomerIds = someOf(clients.map(({ id }) => id));
      // Consent is written straight to the tables, before the campaign is given these clients as
      // its audience.
      for (const id of includedCustomerIds)
        tables.clients.change(id, { marketingConsent: { email: true, sms: true, whatsapp: true } });
      await send('PUT', `${CAMPAIGNS}/${campaign}/offer-configuration`, offer);
      await send('PATCH', `${CAMPAIGNS}/${campaign}`, { smsBody: 'Come again' });
      await send('PUT', `${CAMPAIGNS}/${campaign}/audience`, { includedCustomerIds });
      await finish(campaign);
      // Added only after the campaign is finished, so a request that throws leaves no offer here
      // for the other actions to pick.
      offers.push({ ...offer, until: untilOf(offer), campaign, isEnded: false });
      return { did: 'an offer is sent by text' };
    },
    async 'an offer is copied and sent again'() {
      const original = pick(offers);
      // An offer without a last day compares today with itself and passes; one whose last day has
      // gone by isn't copied.
      if (!original || (original.lastDay ?? today()) < today()) return;
      const { data } = await send('POST', requests('duplicate-campaign'), { campaignId: original.campaign });
      await finish(data.id);
      // The copy keeps the discount, the services and any last day. Without a last day, `until` is
      // counted anew from today, and the copy starts as not ended even if the original was.
      offers.push({ ...original, until: untilOf(original), campaign: data.id, isEnded: false });
      return { did: 'an offer is copied and sent again' };
    },
    async 'an offer is ended'() {
      const offer = pick(offers.filter(({ isEnded }) => !isEnded));
      if (!offer || chance(0.5)) return;
      await send('POST', requests('end-offer'), { campaignId: offer.campaign });
      // This changes the object in the shared list, so the offer can't be ended twice.
      offer.isEnded = true;
      return { did: 'an offer is ended' };
    },
    async 'booked by the link of an offer'() {
      // Ended and lapsed offers can be picked too, which is why the use of the reward is read from
      // the order further down and not assumed.
      const offer = pick(offers);
      const recipient = offer && pick(tables.recipientsOfCampaign(offer.campaign));
      if (!recipient) return;
      // The redirect must not be followed, because its Location header carries the value that the
      // booking needs.
      const { headers } = await ask(`/c/${recipient.id}`, { redirect: 'manual' });
      // The base only lets a relative address be parsed; nothing but the `offer` parameter is
      // taken from the result.
      const link = new URL(headers.get('location')!, 'http://salon').searchParams.get('offer');
      // Most often a service that the offer lists, otherwise one from the whole menu, which may
      // happen to be listed as well.
      const level = chance(0.6)
        ? tables.pricingLevels.need(pick(offer.includedServicePricingLevelIds))
        : pick(desk.menu);
      const booked = await desk.bookOnline({
        place: pick(PLACES),
        level,
        from: addDays(today(), below(9)),
        client: tables.clients.need(recipient.clientId),
        more: link ? `&offer=${link}` : '',
      });
      if (!booked) return;
      const visit = tables.appointments.need(booked.visit.id);
      // The offer counts as used when the order of the visit holds at least one reward.
      const isUsed = rewardIdsIn(tables.orders.need(visit.purchaseOrderId!)).length > 0;
      const key = `${offer.campaign} ${recipient.clientId}`;
      // Read before the key is added, or a first use would never be told as first. A booking
      // without a reward adds no key, so the next one by that client is still first. A copied
      // offer has another campaign, and so counts apart.
      const isFirst = !used.has(key);
      if (isUsed) used.add(key);
      // The offer is copied because `isEnded` may change later, while the step must keep what was
      // true at the booking.
      const offered = { visit: visit.id, offer: { ...offer }, isFirst, isUsed, named: booked.price };
      return { did: 'booked by the link of an offer', offered };
    },
  };
}
