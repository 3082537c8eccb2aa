// Regulars pause memberships, spend points and give cards away, and the salon changes what it offers.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, cents, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import { join } from './offers.ts';
import { MAIN, MENU, type Regulars } from './regulars.ts';

/**
 * Gives the actions by name. One that finds nothing suitable returns undefined, while the others
 * tell what they did and, where clients are concerned, whom it touched.
 */
export function benefitsOf({ salon, random, sales, regular, levelOf }: Regulars): Record<string, Action> {
  const { tables, known, today, cart, write, send, mutate, graphql } = salon;
  const { below, pick, chance } = random;

  // Picks only among memberships that already have the given status, so a pause is sent for an
  // active one and a resume for a paused one.
  async function turn(status: Membership['status'], word: 'pause' | 'resume') {
    const one = pick(
      known.regulars
        .flatMap((id) => tables.membershipsOfClient(id))
        .filter((membership) => membership.status === status),
    );
    if (!one) return undefined;
    await send('POST', `/services/memberships/paid-plan-instances/${one.id}/${word}`, { reason: '' });
    return { did: `membership: ${word}` };
  }

  // The keys end up in the description of the action, so renaming one changes what is reported.
  const offerChanges: Record<string, () => Promise<unknown>> = {
    async 'a membership'() {
      const { id, price, sessions } = pick(
        tables.membershipTemplates.where((one) => one.businessId === SALON && one.id !== '5000001'),
      );
      // The price goes up by 500 cents, so 4000 becomes 4500. Ten sessions become eleven, but a
      // membership without a number of sessions keeps its empty value.
      await send('PATCH', `/services/memberships/paid-plans/${id}`, {
        price: pounds(cents(price) + 500),
        sessions: sessions && sessions + 1,
      });
    },
    async 'a package'() {
      // Takes the first package of the salon each time, so that repeated turns archive it and
      // bring it back.
      const { id, archivedAt } = tables.packageTemplates.find(({ businessId }) => businessId === SALON)!;
      await mutate(`Packages_${archivedAt ? 'unarchive' : 'archive'}PackageTemplates`, { templateIds: [id] });
    },
    async 'a price'() {
      const id = pick(MENU);
      // Rounds to whole cents: 1999 times 1.05 is 2098.95 and becomes 2099. The price is changed
      // in the table itself, without a request, and repeated rises build on each other.
      tables.pricingLevels.change(id, { price: pounds(Math.round(cents(levelOf(id).price) * 1.05)) });
    },
    async points() {
      // The present state decides which mutation is sent, so each turn flips the setting.
      const isOn = tables.loyaltySettings.need(SALON).pointsStatus === 'ACTIVE';
      await graphql(
        `mutation { Loyalty_${isOn ? 'deactivate' : 'activate'}LoyaltyPointsSetting { __typename } }`,
      );
    },
  };

  return {
    'membership paused': () => turn('ACTIVE', 'pause'),
    'membership resumed': () => turn('PAUSED', 'resume'),
    async 'points spent'() {
      const client = regular();
      // The cart is opened just to learn which rewards this client can redeem now. It is cancelled
      // before the check for an offer, so that no draft is left behind in either case.
      const order = await cart({ client, place: MAIN });
      const offer = pick(order.rewardsAvailableToRedeem);
      await write('cancelOrder', { orderId: order.id });
      if (!offer) return;
      await write('redeemCustomerReward', {
        customerId: client,
        pointsStoreRewardTemplateId: offer.pointsStoreRewardTemplateId,
        pointsAmount: offer.basePoints,
      });
      return { did: 'points spent', who: [client] };
    },
    async 'points given'() {
      const client = regular();
      // About four in five adjustments add points, which keeps enough of them around to be spent.
      await mutate('Loyalty_adjustCustomerPoints', {
        customerId: client,
        adjustmentType: chance(0.8) ? 'ADD_AMOUNT' : 'DEDUCT_AMOUNT',
        amount: 10 + below(90),
      });
      return { did: 'points given', who: [client] };
    },
    async 'gift card sent on'() {
      const card = pick(known.regulars.flatMap((id) => tables.giftCardsOfClient(id)));
      const friend = tables.clients.need(regular());
      if (!card) return;
      await send('POST', `/services/gift-cards/gift-cards/${card.id}/share`, {
        recipientEmail: friend.email,
        recipientName: friend.firstName,
      });
      return { did: 'gift card sent on', who: [card.ownerId, friend.id] };
    },
    async 'gift card extended'() {
      // Limited to cards whose sale is among the sales kept by the regulars, so other gift cards
      // of the salon are never extended.
      const card = pick(
        tables.giftCardsOf(SALON).filter(({ saleId }) => sales.some(({ id }) => id === saleId)),
      );
      if (!card) return;
      // Counted from today and not from the card's old date.
      const expirationDate = addDays(today(), 90);
      await send('PATCH', `/services/gift-cards/gift-cards/${card.id}`, { expirationDate });
      return { did: 'gift card extended', who: [card.ownerId, card.clientId] };
    },
    async 'a friend comes'() {
      const friend = regular();
      const id = await join(salon, 'New', { referredByCustomerId: friend });
      // From now on the newcomer can be drawn for other actions like any regular.
      known.regulars.push(id);
      return { did: 'a friend comes', who: [id, friend] };
    },
    async 'clients merged'() {
      const [kept, gone] = [regular(), regular()];
      // Both draws can hit the same client, who can't be merged with themselves. The lower limit
      // keeps merges from using up the regulars: with 12 a merge leaves 11, and the next has to
      // wait until somebody joins.
      if (kept === gone || known.regulars.length < 12) return;
      await send('POST', '/services/customers/customer-merge/manual', { customerIds: [kept, gone] });
      // The merged id has to leave the list, or later actions would go on using a client who is
      // gone.
      known.regulars = known.regulars.filter((id) => id !== gone);
      // The pair is passed on separately because the order matters here: who lists both alike,
      // while merged tells which id lives on.
      return { did: 'clients merged', who: [kept, gone], merged: { kept, gone } };
    },
    async 'an offer changes'() {
      const what = pick(Object.keys(offerChanges));
      await offerChanges[what]!();
      return { did: `offer changed: ${what}` };
    },
  };
}
