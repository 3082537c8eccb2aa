// How regulars pay for a cart: with discounts, with what they hold, and sometimes only in part.
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import { ifRefused, Refused, SALON } from '#sandbox/laws/requests.ts';
import type { Order, Way } from '#sandbox/laws/Salon.ts';
import { offeredAtTill } from './offeredAtTill.ts';
import type { Regulars } from './regulars.ts';

type Item = Order['items'][number];
type ItemDiscount = Pick<Item['discounts'][number], 'id' | 'type'>;

/**
 * Cash is listed twice so that it is picked more often than the terminal.
 */
export const WAYS: readonly Way[] = ['CASH', 'CASH', 'TERMINAL'];
/**
 * An override carries a whole list of discounts, so those already selected are sent along when one
 * is added or removed.
 */
const chosen = (discounts: Item['discounts']) =>
  discounts.filter(({ selected }) => selected).map(({ id, type }) => ({ id, type }));
/**
 * Narrower than the function of the same name in holdings.ts: rewards don't count here, only
 * memberships and packages.
 */
const isCover = ({ type }: ItemDiscount) => /PAID_PLAN|PACKAGE/.test(type);
const byCard = (code: string) => ({ giftCard: { giftCardCode: code } });

/**
 * `drafts` lives as long as this closure, while `sales` belongs to the regulars: checkOut adds to
 * it, and foundCard looks there for cards that were sold earlier.
 */
export function payingOf({ salon, random, sales, keysOf }: Regulars) {
  const { tables, today, write, pay } = salon;
  const { below, pick, chance } = random;
  /** Orders that are paid in part. */
  const drafts: string[] = [];

  async function withRewards(cart: Order) {
    let order = cart;
    // Which rewards to try is settled on the cart as it came, before the first update. The loop
    // then goes on with the newest order.
    for (const { id } of cart.availableRewards.filter(
      ({ selectable, selected }) => selectable && !selected && chance(0.5),
    )) {
      // The input names all rewards that the order is to have, so those in use are repeated with
      // the new one.
      const used = order.availableRewards
        .filter(({ selected }) => selected)
        .map((reward) => ({ id: reward.id }));
      const before = order;
      const input = { orderId: order.id, rewards: [...used, { id }] };
      // A refusal leaves the order as it was, and the next reward is still tried.
      order = await ifRefused(write('updateOrderRewards', input), () => before);
    }
    return order;
  }
  async function withDiscounts(cart: Order) {
    // Rewards go first, so that deals and covers are read from the order that they have changed.
    let order = await withRewards(cart);
    const set = (item: Item, discounts: readonly ItemDiscount[]) =>
      write('updateOrderItems', { orderId: order.id, items: [{ id: item.id, overrides: { discounts } }] });
    const deals = order.items.flatMap((item) =>
      item.discounts
        .filter(({ type, selectable, selected }) => type === 'PREDEFINED' && selectable && !selected)
        .map((deal) => ({ item, deal })),
    );
    if (deals.length && chance(0.15)) {
      const { item, deal } = pick(deals);
      order = await set(item, [...chosen(item.discounts), { id: deal.id, type: deal.type }]);
    }
    // Some would rather keep their session for another day.
    const covered = order.items.find(({ discounts }) =>
      discounts.some((one) => one.selected && isCover(one)),
    );
    // Sends the selected discounts again without the membership or package, which leaves that
    // session unused.
    return covered && chance(0.08)
      ? set(covered, chosen(covered.discounts.filter((one) => !isCover(one))))
      : order;
  }

  /** A gift card that somebody has brought along. */
  async function foundCard() {
    // Only cards without an owner, from a sale that these regulars have made.
    const card = pick(
      tables
        .giftCardsOf(SALON)
        .filter(({ ownerId, saleId }) => !ownerId && sales.some(({ id }) => id === saleId)),
    );
    if (!card) return undefined;
    const { data } = await salon.rest('GET', `/services/gift-cards/gift-card-codes/${card.code}`);
    return (
      data && { type: 'GIFT_CARD', value: data.attributes['remaining-value'], details: byCard(card.code) }
    );
  }
  async function withHoldings(cart: Order) {
    const { vouchers, credits, giftCards } = offeredAtTill(cart);
    const found = chance(0.4) && (await foundCard());
    // Brings everything into one shape for addPayment. Credits need no code and so have no
    // details.
    const holdings: { type: string; value: string; details?: object }[] = [
      ...vouchers.map(({ code, redeemableValue: value }) => ({
        type: 'VOUCHER',
        value,
        details: { voucher: { voucherCode: code } },
      })),
      ...credits.map(({ balance: value }) => ({ type: 'QUORVEL_CREDIT', value })),
      ...giftCards.map(({ code, remainingValue: value }) => ({
        type: 'GIFT_CARD',
        value,
        details: byCard(code),
      })),
      ...(found ? [found] : []),
    ];
    let order = cart;
    for (const { type, value, details } of holdings.filter(() => chance(0.7))) {
      // Never more than the holding has or the order still needs, read anew each time because
      // earlier payments lower the rest. A card of 5000 cents for 3200 left pays 3200, or 1600
      // when only half is used.
      const most = Math.min(cents(value), cents(order.leftToPay));
      const amount = chance(0.7) ? most : Math.floor(most / 2);
      const before = order;
      // Once the cart is covered the amount is 0, and no payment is added.
      if (amount > 0)
        order = await ifRefused(salon.addPayment(order, type, pounds(amount), details), () => before);
    }
    return order;
  }

  /** Pays for a cart, sometimes only in part. */
  async function checkOut(cart: Order, did: string, { isWhole = false } = {}) {
    // Order matters: discount, service charge and tip first, then discounts on items, then
    // holdings, because those pay towards whatever is left by then.
    const { id: orderId, appointmentIds } = cart;
    let order = cart;
    const discount = pick([
      { type: 'PERCENTAGE', value: '15' },
      { type: 'FIXED', value: '3.33' },
    ]);
    if (chance(0.1)) order = await write('setOrderDiscount', { orderId, discount });
    if (chance(0.1)) {
      const serviceChargeTemplateId = pick(['5000001', '5000002']);
      order = await write('addServiceCharge', { orderId, serviceChargeTemplateId });
    }
    // At least 100 cents: a draw of 4 gives a tip of 500.
    if (chance(0.2)) order = await write('setTipAmount', { orderId, amount: pounds(100 * (1 + below(9))) });
    order = await withHoldings(await withDiscounts(order));
    const left = cents(order.leftToPay);
    // Only when more than 500 cents are left, and not if the caller wants the cart paid whole.
    // Half is paid in cash and rounded down: of 2001 cents, 1000.
    if (!isWhole && left > 500 && chance(0.1)) {
      const paid = await pay(await salon.addPayment(order, 'CASH', pounds(Math.floor(left / 2))));
      // The order is kept as a draft, and no sale is recorded for it here.
      drafts.push(orderId);
      return { did: `${did}, paid in part`, of: keysOf(paid) };
    }
    const hasTerminal = order.paymentMethods.some(({ type }) => type === 'TERMINAL');
    const { saleId, status } = await pay(order, hasTerminal ? pick(WAYS) : 'CASH');
    // An order may be completed without a sale id, and then nothing joins `sales`. Any other
    // status without a sale counts as a refusal.
    if (!saleId && status !== 'COMPLETED') throw new Refused(`not sold: ${status}`);
    if (saleId) sales.push({ id: saleId, date: today(), visits: appointmentIds });
    return { did, of: keysOf(cart, saleId) };
  }

  /** Puts something into a cart that is used later. */
  async function addSomethingAhead(cart: Order) {
    interface Template {
      businessId: string;
      deletedAt: string | null;
      archivedAt?: string | null;
    }
    const isOffered = ({ businessId, deletedAt, archivedAt }: Template) =>
      businessId === SALON && !deletedAt && !archivedAt;
    // The whole list is built before one entry is picked, so each template looked up here has to
    // exist, even if another entry wins.
    const [itemType, itemId] = pick([
      ['GIFT_CARD', pick(['25.00', '50.00', '100.00'])],
      ['GIFT_CARD', 'custom'],
      ['VOUCHER', pick(tables.voucherTemplates.where(isOffered)).id],
      ['MEMBERSHIP', pick(tables.membershipTemplates.where((one) => isOffered(one) && !!one.sessions)).id],
      ['MEMBERSHIP', '5000001'],
      ['MEMBERSHIP', tables.membershipTemplates.find(({ name }) => name === 'Blow-dry every week')!.id],
      ['PACKAGE', pick(tables.packageTemplates.where(isOffered)).id],
    ] as const);
    const value = pounds(1000 + below(9000));
    const giftCard = {
      value,
      validForType: chance(0.3) ? 'NEVER_ENDING' : 'LIMITED',
      validForUnit: 'MONTHS',
      validForValue: 1,
      claimByBuyer: chance(0.6),
      shouldSendEmailToBuyer: true,
    };
    // Only a custom gift card takes the value drawn above; the other items keep the price they
    // have.
    const overrides = itemId === 'custom' ? { giftCard, listPrice: value } : undefined;
    return {
      name: itemType.toLowerCase().replace('_', ' '),
      order: await write('addItemToOrder', { orderId: cart.id, itemType, itemId, overrides }),
    };
  }

  return { drafts, checkOut, addSomethingAhead };
}
