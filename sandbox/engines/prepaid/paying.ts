// Gift cards, vouchers and the platform's credit as ways to pay an order.
import { isPositive, refusedOrder, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { IntendedPayment, Item, Order, PaymentMethod } from '#sandbox/model/orders.ts';
import type { PlatformCredit } from '#sandbox/model/platformCredits.ts';
import type { GiftCard, SoldVoucher } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { findByCode, refuseUnlessCovered, remainingValueOf, valuableStatusOf } from './valuables.ts';
import type { Till } from '#sandbox/world/author.ts';

/**
 * An order fits this type as well, so a caller with nothing but a business and a client can ask
 * for methods too. `prepaidMethodsOf` tells the two apart by the key `intendedPayments`.
 */
type Buyer = Pick<Order, 'businessId' | 'clientId'>;

type PaidWith = Pick<IntendedPayment, 'paymentMethodType' | 'paymentMethodId'>;

/**
 * The branches of `prepaidMethodsOf` and `prepaidMethodFor` handle these same three types, so a
 * new one has to be added there as well.
 */
export const isPrepaid = ({ paymentMethodType }: Pick<PaidWith, 'paymentMethodType'>) =>
  ['GIFT_CARD', 'VOUCHER', 'QUORVEL_CREDIT'].includes(paymentMethodType);

/** A merged client may have several: they are spent one after the other. */
function creditOf(tables: Tables, { businessId, clientId }: Buyer): PlatformCredit | undefined {
  const own = tables.platformCreditsOf(businessId).filter((credit) => credit.clientId === clientId);
  // When all of them are spent, the first is returned rather than nothing. The caller must
  // therefore still look at what is left on it.
  return own.find((credit) => isPositive(creditLeftOf(tables, credit))) ?? own[0];
}

/**
 * The balance isn't stored but worked out from the payments at each call. With a value of 50 and
 * completed payments of 20 and 10, 20 are left; once the sale with the 10 is voided, 30 are,
 * without any write to the credit.
 */
export function creditLeftOf(tables: Tables, { id, businessId, value }: PlatformCredit) {
  const places = placesOf(tables.businesses.need(businessId).currencyCode);
  // A payment whose sale isn't found counts as spent: only a sale known to be voided frees its
  // amount.
  const spent = tables
    .paymentsByCredit(id)
    .filter(({ status, saleId }) => status === 'COMPLETED' && !tables.sales.get(saleId)?.voidance)
    .map(({ amount }) => amount);
  return roundAmount(subtractAmounts(value, sumOf(spent, places)), places);
}

/**
 * A voucher for all services covers those that accept vouchers, with their add-ons; any other covers only the items
 * it names.
 */
function isVoucherFor(tables: Tables, { offerItemIds }: SoldVoucher, { items }: Order, item: Item) {
  // Without a list of offers, an add-on is judged by the service it belongs to, or by itself if
  // that isn't in the order. With a list, each item has to be covered in its own right.
  const service = offerItemIds ? item : (items.find(({ id }) => id === item.parent?.id) ?? item);
  if (service.type !== 'SERVICE_PRICING_LEVEL') return false;
  const { catalogId, bundleItemId } = service;
  // Pieces of a bundle are covered here without a look at `voucherEnabled` of their service.
  if (!offerItemIds)
    return (
      bundleItemId !== undefined ||
      tables.services.need(tables.pricingLevels.need(catalogId).serviceId).voucherEnabled
    );
  // Offer ids carry their kind as a prefix: "spl12" is the pricing level 12, and "p7" the bundle
  // 7. A bundle covers the items that were booked as part of it, not the same service booked
  // alone.
  const isItsBundle = (id: string) =>
    id.startsWith('p') && tables.bundles.get(id.slice(1))?.items.some((one) => one.id === bundleItemId);
  return offerItemIds.some((id) => id === `spl${catalogId}` || isItsBundle(id));
}

/** What its services cost in this order, less what vouchers pay of them already, as far as its balance goes. */
function redeemableValueOf(tables: Tables, order: Order, voucher: SoldVoucher): string {
  const { places } = order;
  const { items } = priceCart(order);
  // This voucher's own intended payment is left out, since it is the very amount being worked out.
  // What it has already paid of this order does count, because that money is gone from the open
  // cost.
  const byVouchers = [
    ...tables.paymentsOfOrder(order.id).filter(({ status }) => status === 'COMPLETED'),
    ...order.intendedPayments.filter(({ paymentMethodId }) => paymentMethodId !== voucher.id),
  ].filter(({ paymentMethodType }) => paymentMethodType === 'VOUCHER');
  const costOf = (isCounted: (item: Item) => boolean) =>
    sumOf(
      items.filter(isCounted).map(({ gross }) => gross),
      places,
    );
  const isOwn = (item: Item) => isVoucherFor(tables, voucher, order, item);
  // Another voucher pays first for what this one can't.
  const taken = byVouchers.map(({ paymentMethodId, amount }) => {
    const other = tables.soldVouchers.need(paymentMethodId);
    // Only what exceeds the items that the other voucher alone can pay for is taken from ours. Say
    // ours covers a cut for 40, and the other covers that cut and a colour for 60. If the other
    // pays 80, then 60 go to the colour and 20 to the cut, which leaves 20 for ours.
    return subtractAmounts(
      amount,
      costOf((item) => !isOwn(item) && isVoucherFor(tables, other, order, item)),
    );
  });
  // Negative differences have to be dropped before the sum. In the example above, a payment of 50
  // gives -10, which would otherwise make the cut seem to cost 50.
  const open = subtractAmounts(costOf(isOwn), sumOf(taken.filter(isPositive), places));
  // With 20 open and a balance of 15 this gives 15; with nothing open it gives zero, never less.
  return roundAmount(isPositive(open) ? smallerOf(open, remainingValueOf(tables, voucher)) : 0, places);
}

export const giftCardAtCounter = (tables: Tables, card: GiftCard) => ({
  id: card.id,
  code: card.code,
  remainingValue: remainingValueOf(tables, card),
  expirationDate: card.expiresOn,
});

/**
 * `redeemableValue` depends on the other payments of the order, so it has to be worked out anew
 * whenever those change, even if `remainingValue` stays the same.
 */
export function voucherAtCounter(till: Till, order: Order, voucher: SoldVoucher) {
  const { id, code, title: name, description, expiresOn, value, offerItemIds } = voucher;
  return {
    id,
    code,
    name,
    description,
    expirationDate: expiresOn,
    issuedValue: value,
    remainingValue: remainingValueOf(till.tables, voucher),
    redeemableValue: redeemableValueOf(till.tables, order, voucher),
    redemptionDescription: offerItemIds && namesOf(till.tables, offerItemIds),
    redemptionStatus: valuableStatusOf(till, voucher).toUpperCase(),
  };
}

/**
 * Two pricing levels of one service give its name once, thanks to the set. Offers that can't be
 * found any more add an empty list, which `flatMap` drops.
 */
const namesOf = (tables: Tables, offerItemIds: readonly string[]) =>
  [
    ...new Set(
      offerItemIds.flatMap((id) =>
        id.startsWith('spl')
          ? (tables.services.get(tables.pricingLevels.get(id.slice(3))?.serviceId)?.name ?? [])
          : (tables.bundles.get(id.slice(1))?.name ?? []),
      ),
    ),
  ].join(', ');

/** Offered as soon as the business has sold one. A voucher needs an order: it pays for certain services only. */
export function prepaidMethodsOf(till: Till, buyer: Buyer | Order): PaymentMethod[] {
  const { tables } = till;
  const { businessId, clientId } = buyer;
  // Without a client there is no owner to look up, so the list is empty. Cards and vouchers with
  // any status other than active are left out.
  const active = <One extends GiftCard | SoldVoucher>(ofClient: (id: string) => One[]) =>
    clientId ? ofClient(clientId).filter((one) => valuableStatusOf(till, one) === 'active') : [];
  const methods: PaymentMethod[] = [];
  // The method is listed even if this client owns no card; `giftCards` is empty then.
  if (tables.giftCardsOf(businessId).length) {
    const giftCards = active(tables.giftCardsOfClient).map((card) => giftCardAtCounter(tables, card));
    const metadata = { __typename: 'Checkout_GiftCardMetadata', giftCards };
    methods.push({ id: `gift-cards-${clientId}`, type: 'GIFT_CARD', name: 'Gift card', metadata });
  }
  // The key check also narrows `buyer` to an order, which `voucherAtCounter` needs.
  if ('intendedPayments' in buyer && tables.soldVouchersOf(businessId).length) {
    const customerVouchers = active(tables.vouchersOfClient).map((one) => voucherAtCounter(till, buyer, one));
    const metadata = { __typename: 'Checkout_VoucherMetadata', customerVouchers };
    methods.push({ id: `vouchers-${buyer.id}`, type: 'VOUCHER', name: 'Voucher', metadata });
  }
  const credit = creditOf(tables, buyer);
  const balance = credit && creditLeftOf(tables, credit);
  // A spent credit can still come back from `creditOf`, so its balance decides whether the method
  // is listed.
  if (balance && isPositive(balance)) {
    const metadata = { __typename: 'Checkout_QuorvelCreditMetadata', id: credit.id, balance };
    methods.push({ id: credit.id, type: 'QUORVEL_CREDIT', name: 'Quorvel gift card', metadata });
  }
  return methods;
}

/**
 * The code is tried first, and the id only when no card or voucher has that code.
 */
export interface PrepaidDetails {
  giftCard?: { giftCardId?: string | null; giftCardCode?: string } | null;
  voucher?: { codeId?: string | null; voucherCode?: string } | null;
}

const unavailable = () =>
  refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'The client can’t use this payment method.');

/** The named card, voucher or credit as a payment method. */
export function prepaidMethodFor(
  tables: Tables,
  order: Order,
  type: PaidWith['paymentMethodType'],
  { giftCard, voucher }: PrepaidDetails,
): PaymentMethod {
  const { businessId, clientId } = order;
  const method = (name: string, found?: { id: string }) => {
    if (!found) throw unavailable();
    return { id: found.id, type, name, metadata: null };
  };
  // Anybody can count up ids: without its code, a card pays only for the client who owns it.
  const among = <One extends GiftCard | SoldVoucher>(
    all: One[],
    ofClient: (clientId: string) => One[],
    id?: string | null,
    code = '',
  ) => findByCode(all, code) ?? (clientId ? ofClient(clientId) : []).find((one) => one.id === id);
  if (type === 'QUORVEL_CREDIT') return method('Quorvel gift card', creditOf(tables, order));
  if (type === 'GIFT_CARD') {
    const card = among(
      tables.giftCardsOf(businessId),
      tables.giftCardsOfClient,
      giftCard?.giftCardId,
      giftCard?.giftCardCode,
    );
    // Without a card this text reads "Gift card undefined", but `method` throws before it is used.
    return method(`Gift card ${card?.code}`, card);
  }
  // Whatever type is left is looked up as a voucher, so a type that isn't prepaid must not get
  // here.
  const sold = among(
    tables.soldVouchersOf(businessId),
    tables.vouchersOfClient,
    voucher?.codeId,
    voucher?.voucherCode,
  );
  return method(`Voucher ${sold?.code}`, sold);
}

/** Asked again when the money is taken: another sale may have drawn on the same balance since it was lined up. */
export function refuseUnlessRedeemable(till: Till, order: Order, payment: PaidWith & { amount: string }) {
  const { tables } = till;
  const { paymentMethodType: type, paymentMethodId: id, amount } = payment;
  refuseUnlessCovered(till, payment);
  // A gift card can pay for any item, so the check above is enough. A voucher is also limited by
  // the services in the order.
  if (type === 'GIFT_CARD') return;
  const credit = creditOf(tables, order);
  // The credit must be the one that `creditOf` picks now. If another sale has emptied it meanwhile
  // and the client has a second one, the pick moves on and the old id is refused. This line also
  // makes sure that a credit exists before `credit!` is read below.
  if (type === 'QUORVEL_CREDIT' && credit?.id !== id) throw unavailable();
  const most =
    type === 'VOUCHER'
      ? redeemableValueOf(tables, order, tables.soldVouchers.need(id))
      : creditLeftOf(tables, credit!);
  // An amount equal to the limit is accepted.
  if (compareAmounts(amount, most) > 0) throw refusedOrder('INSUFFICIENT_BALANCE', 'Insufficient balance');
}
