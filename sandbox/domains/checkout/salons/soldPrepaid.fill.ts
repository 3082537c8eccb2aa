/*
 * Builds the prepaid things that the main salon has sold, by selling each one in the past and then
 * issuing it from that purchase. The fill opens one shop object and hands it to a function for
 * each kind, which then spends, refunds, voids, pauses or cancels what it sold. All of them share
 * the clock and the turn of clients, so the order of calls decides who gets what. The notable ones
 * are filed under case names with the ids needed to find them.
 */
import {
  issueMembership,
  setMembershipStatus,
  type MembershipTerms,
} from '#sandbox/engines/prepaid/memberships.ts';
import { issuePackage, type PackageTerms } from '#sandbox/engines/prepaid/packages.ts';
import {
  changeExpiry,
  claimGiftCard,
  issueGiftCard,
  issueVoucher,
  noteOnGiftCard,
  type WantedGiftCard,
} from '#sandbox/engines/prepaid/valuables.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { levelsNamed } from './benefits.fill.ts';
import { openPastPrepaid, type PastPrepaid } from './pastPrepaid.ts';

interface Shop extends Site, PastPrepaid {
  /** The client who has one of everything. */
  regular: string;
  /**
   * Hands out the next client on each call, so calling it has an effect even if the result is
   * dropped.
   */
  someone: () => string;
}

/** Gift cards, vouchers, memberships and packages in every state, with the sales that sold and redeemed them. */
export default {
  tables: ['giftCards', 'soldVouchers', 'memberships', 'sessionMovements', 'packageInstances'],
  salons: ['main'],
  fill(site) {
    const clients = site.tables.clientsOf(site.business.id);
    if (!clients.length) return;
    // Starts six tenths into the list and wraps round at its end: with 50 clients it begins at
    // index 30 and returns to 0 after 49.
    let turn = Math.floor(clients.length * 0.6);
    const someone = () => clients[turn++ % clients.length]!.id;
    const shop = { ...site, ...openPastPrepaid(site), regular: clients[0]!.id, someone };
    addMemberships(shop);
    addGiftCards(shop);
    addVouchers(shop);
    addPackages(shop);
    addBirthdayGifts(shop);
  },
} satisfies Filling;

function addGiftCards({ on, sell, prepaid, payWith, takeBack, cancel, regular, someone, cases, day }: Shop) {
  // The buyer's default is worked out on each call that leaves it out, so a card for the regular
  // client doesn't use up a turn. Values in "more" win over the defaults above them.
  function card(
    days: number,
    code: string,
    value: string,
    more: Partial<WantedGiftCard> = {},
    by = someone(),
  ) {
    const author = on(days);
    const purchase = sell(author, by, [prepaid('GIFT_CARD', 'Gift card', value)]);
    return issueGiftCard(author, purchase, {
      code,
      value,
      validityPeriod: 'years_1',
      claimByBuyer: true,
      ...more,
    });
  }
  const own = card(-20, 'GIFT-5050', '50.00', {}, regular);
  cases['a gift card of 50'] = { giftCardId: own.id, code: own.code, clientId: regular, saleId: own.saleId };

  const wish = { senderName: 'Grandma Jo', recipientName: 'Maya', message: 'Happy birthday, darling!' };
  // The buyer doesn't claim this card, which leaves it free for someone else to claim later.
  const gift = card(-48, 'MAYA-8K3D', '100.00', { ...wish, claimByBuyer: false });
  noteOnGiftCard(on(-47), gift, {
    type: 'shared',
    senderName: wish.senderName,
    recipientEmail: 'maya@mail.example',
  });
  // The claim hands back the card with its new owner, and payWith charges the sale to that owner.
  // The visit uses 30.00 of the 100.00.
  const paid = payWith(claimGiftCard(on(-30), gift, someone()), -6, 'Blow-dry', '30.00');
  cases['a sale paid by gift card'] = { saleId: paid.id, giftCardId: gift.id, code: gift.code };

  const unused = card(-3, 'NEWW-4T7P', '25.00', { claimByBuyer: false });
  cases['an unused gift card'] = { giftCardId: unused.id, code: unused.code, saleId: unused.saleId };

  const spent = card(-90, 'USED-2M9X', '50.00');
  // Taking this sale back has to return the 38.00 to the card. Otherwise 12.00 would be left and
  // the next visit could not be paid; with it, 38.00 and 12.00 use up the 50.00 exactly.
  takeBack({ saleId: payWith(spent, -70, 'Blow-dry', '38.00').id });
  payWith(spent, -55, 'Blow-dry', '38.00');
  payWith(spent, -21, 'Fringe trim', '12.00');
  cases['a used-up gift card'] = { giftCardId: spent.id, code: spent.code };

  const expired = card(-200, 'LATE-6R4V', '25.00', { validityPeriod: 'months_3' });
  // Three months from the sale would end about 110 days ago. The change is made before that, 120
  // days ago, and moves the end to 40 days ago, which is still past.
  changeExpiry(on(-120), expired, day(-40));
  cases['an expired gift card'] = { giftCardId: expired.id, code: expired.code };

  card(-300, 'ONCE-3H8B', '75.00', { validityPeriod: 'never', voucherName: 'Spring treat' });
  takeBack(card(-33, 'BACK-9W2C', '50.00'));
  cancel(card(-15, 'VOID-7J5N', '100.00'));
}

function addVouchers({ tables, business, on, sell, prepaid, payWith, takeBack, cancel, ...shop }: Shop) {
  // Relies on the order of the voucher templates: the first is the default, the second goes to the
  // regular client.
  const [plain, forSkin] = tables.voucherTemplatesOf(business.id);
  // The price and catalog id come from the template, so the sale and the voucher issued from it
  // agree.
  function voucher(days: number, code: string, template = plain!, by = shop.someone()) {
    const author = on(days);
    const item = prepaid('VOUCHER', template.name, template.retailPrice, template.id);
    return issueVoucher(author, sell(author, by, [item]), template, code);
  }
  const own = voucher(-25, 'SKIN-5D8F', forSkin, shop.regular);
  payWith(own, -9, 'Express facial', '45.00');
  shop.cases['a voucher for chosen services'] = { voucherId: own.id, code: own.code, clientId: shop.regular };
  payWith(voucher(-80, 'FULL-4G6Q'), -52, 'Cut and finish', '50.00');
  voucher(-250, 'OVER-8Y3L');
  takeBack(voucher(-41, 'BACK-2Z7E'));
  cancel(voucher(-18, 'VOID-6A9U'));
}

function addMemberships(shop: Shop) {
  const { tables, business, counts, cases, on, sell, prepaid, spendSession, takeBack, cancel, someone } =
    shop;
  // The price is needed only for the sale; the remaining terms decide what is issued.
  function membership(days: number, terms: MembershipTerms & { price: string }, by = someone()) {
    const author = on(days);
    const item = prepaid('MEMBERSHIP', terms.name, terms.price, terms.id);
    return issueMembership(author, sell(author, by, [item]), terms);
  }
  // Made from terms written out here rather than from a catalog template, so it exists even when
  // the check below returns early.
  const care = membership(
    -60,
    {
      name: 'Care club',
      color: 'purple',
      type: 'one-time',
      price: '190.00',
      sessions: 6,
      expirationPeriod: 'months_6',
      pricingLevelIds: levelsNamed(shop, 'Blow-dry', 'Bond repair'),
      termsAndConditions:
        'Sessions are personal and can’t be passed on.\nUnused sessions end with the membership.',
    },
    shop.regular,
  );
  // Uses three of the six sessions and leaves three.
  for (const days of [-45, -28, -11]) spendSession(care, days, 'Blow-dry');
  cases['a sold membership'] = { membershipId: care.id, clientId: care.clientId, saleId: care.saleId };

  const [club, barber, facials, gold] = tables.membershipTemplateList(business.id, { limit: 4 }).rows;
  // The rest needs four templates, taken by their position in the list.
  if (!club || !barber || !facials || !gold) return;
  const active = membership(-35, facials);
  spendSession(active, -14, 'Express facial');
  cases['a membership sold from the catalog'] = { membershipId: active.id, templateId: facials.id };
  setMembershipStatus(
    on(-12),
    membership(-100, gold),
    'PAUSED',
    'Enjoy your travels! See you in the summer.',
  );
  const used = membership(-22, barber);
  // The first visit is on the day of the sale itself.
  for (const days of [-22, -8]) spendSession(used, days, 'Skin fade');
  spendSession(membership(-75, club), -70, 'Blow-dry');
  setMembershipStatus(on(-10), membership(-26, club), 'CANCELLED', '');
  takeBack(membership(-17, barber));
  cancel(membership(-5, club));
  // Eight memberships are sold above, so the count starts at 8 and stops at the wanted total. A
  // total of 10 adds two, sold 78 and 79 days ago; without a total none are added.
  for (let count = 8; count < (counts.soldMemberships ?? 0); count++) membership(-70 - count, barber);
}

function addPackages({ tables, business, cases, on, sell, prepaid, spendBenefit, takeBack, ...shop }: Shop) {
  // Found by name, and everything below depends on it being there.
  const template = tables.packageTemplateList(business.id).rows.find(({ name }) => name === 'Five cuts')!;
  function bought(days: number, by = shop.someone(), isGift = false) {
    const author = on(days);
    const item = prepaid('PACKAGE', template.name, template.price, template.id);
    return issuePackage(author, sell(author, by, [item]), template, { isGift });
  }
  const own = bought(-85, shop.regular);
  spendBenefit(own, -84, 'Cut and finish');
  // The case keeps the sale of this second visit, not the sale that sold the package.
  const { id: saleId } = spendBenefit(own, -38, 'Cut and finish');
  cases['a sold package'] = { packageId: own.id, templateId: template.id, clientId: shop.regular, saleId };
  const used = bought(-240);
  // Five visits, the first on the day of purchase and the last 44 days ago.
  for (const days of [-240, -190, -140, -95, -44]) spendBenefit(used, days, 'Cut and finish');
  spendBenefit(bought(-400), -390, 'Cut and finish');
  // The pause is written straight to the row, and the author is made only for its time.
  tables.packageInstances.change(bought(-64).id, { pausedAt: on(-19).now });
  bought(-4, shop.someone(), true);
  takeBack(bought(-29));
}

/** One sale with two things in it, for nobody in particular. */
function addBirthdayGifts(shop: Shop) {
  // Yesterday has special sales without a client, too. A week apart, neither week looks exceptional in reports.
  const author = shop.on(-8);
  const { sale } = shop.sell(author, null, [
    shop.prepaid('VOUCHER', 'Birthday treat', '50.00'),
    shop.prepaid('PACKAGE', 'Five blow-dries', '160.00'),
  ]);
  // The helper returns just the first item, so both are taken from the sale here. Each is then
  // issued with its own item and the shared sale.
  const [voucher, bundle] = sale.items;
  // Neither thing comes from a catalog template, hence no id.
  const common = { id: null, description: '' };
  issueVoucher(
    author,
    { sale, item: voucher! },
    {
      ...common,
      name: voucher!.name,
      color: 'green',
      value: '50',
      expirationPeriod: 'months_6',
      offerItemIds: null,
    },
    'FERN-7Q2K',
  );
  // Benefits name pricing levels with this prefix before the id.
  const ids = levelsNamed(shop, 'Blow-dry').map((id) => `spl${id}`);
  const terms: PackageTerms = {
    ...common,
    name: bundle!.name,
    theme: 'purple_veil',
    termsAndConditions: '',
    locationIds: [],
    expirationUnit: 'months',
    expirationValue: 6,
    benefits: [{ id: '', type: 'SERVICES', quantity: 5, allSelected: false, ids }],
  };
  issuePackage(author, { sale, item: bundle! }, terms);
  // One sale id is enough for this case, since both things point to it.
  shop.cases['a voucher and a package'] = { saleId: sale.id };
}
