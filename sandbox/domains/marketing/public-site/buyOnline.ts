// A client buys on the salon's page what the desk sells as well. The order waits for its payment; once that is there,
// `handOverPurchase` does the rest.
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { newOrder } from '#sandbox/engines/orders/orders.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { cancelOrder, takePayments } from '#sandbox/engines/orders/pay.ts';
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { offeredProducts } from '#sandbox/engines/goods/storeOffers.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { isUnpaidPurchase } from '#sandbox/engines/sales/purchases.ts';
import { pagePathOf } from '#sandbox/engines/payments/charges.ts';
import { PREPAID_ITEMS } from '#sandbox/engines/prepaid/prepaidItems.ts';
import { settle } from '#sandbox/engines/prices/discounts.ts';
import { emptyCart, productItem, refuseUnlessOnSale } from '#sandbox/engines/prices/items.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Cart, Order, Purchase } from '#sandbox/model/orders.ts';
import type { Shop } from '#sandbox/model/storeOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { LINK_GENERATOR_TYPES } from '#src/catalog/paths.ts';
import { clientFor } from './bookOnline.ts';
import { fieldOf } from './buyPath.ts';
import type { Guest } from './guestForm.ts';
import { publishedLocations, withContact } from './sitePage.ts';
import type { Sold } from './soldTargets.ts';
import { joined } from '#sandbox/engines/messages/addressLine.ts';
import { authorFor } from '#sandbox/world/author.ts';

/** The most that anybody can buy of something at once. */
export const MOST_PIECES = 10;

export const PRODUCTS = 'products';

const ITEM_TYPES: Record<string, string> = {
  [PRODUCTS]: 'PRODUCT',
  [LINK_GENERATOR_TYPES.GIFT_CARDS]: 'GIFT_CARD',
  [LINK_GENERATOR_TYPES.VOUCHERS]: 'VOUCHER',
  [LINK_GENERATOR_TYPES.PAIDPLANS]: 'MEMBERSHIP',
  [LINK_GENERATOR_TYPES.PACKAGES]: 'PACKAGE',
};

/** Nobody needs the same membership twice. */
export const mostOf = (target: string) => (ITEM_TYPES[target] === 'MEMBERSHIP' ? 1 : MOST_PIECES);

export interface Line {
  item: Sold;
  quantity: number;
}

/** What is asked for, as far as it is sold. `read` gives what an address or a form says under that name. */
export const readBasket = (
  read: (field: string) => unknown,
  items: readonly Sold[],
  target: string,
): Line[] =>
  items.flatMap((item) => {
    const quantity = Math.min(Math.trunc(Number(read(fieldOf(item)))) || 0, mostOf(target));
    return quantity > 0 && Number(item.price) > 0 ? { item, quantity } : [];
  });

/** The products of a store that is open. */
export function storeItems(tables: Tables, businessId: string): Sold[] {
  const shop = tables.shops.get(businessId);
  return shop?.publishedAt
    ? offeredProducts(tables, shop).rows.map(({ id, name, retailPrice }) => ({
        id,
        name,
        price: retailPrice,
      }))
    : [];
}

/** Where it is sold, and how it reaches the buyer. */
export interface Way {
  id: string;
  location: Location;
  name: string;
  price: string;
  isShipped: boolean;
}

const piecesAt = (tables: Tables, productId: string, locationId: string) =>
  tables.products.need(productId).trackQuantity
    ? stockOf(tables, productId, presentPlaceOf(tables, locationId))
    : Infinity;

/** The store's ways to get these products, as far as everything is in stock there. */
export function waysFor(tables: Tables, shop: Shop, lines: readonly Line[], { say }: PageWords): Way[] {
  // The names that the store's own page gives them.
  const deliveries: Record<string, string> = {
    Delivery: say('Delivery'),
    'Free delivery': say('Free delivery'),
  };
  const open = (ids: readonly string[]) =>
    ids
      .flatMap((id) => tables.locations.get(id) ?? [])
      .filter(({ deletedAt }) => !deletedAt)
      .filter(({ id }) => lines.every(({ item, quantity }) => piecesAt(tables, item.id, id) >= quantity));
  const [sender] = open(shop.onlineShippingLocationIds);
  return [
    ...open(shop.clickAndCollectLocationIds).map((location) => ({
      id: `pickup-${location.id}`,
      location,
      name: say('Pick up at $1', joined([location.name, location.address, location.city])),
      price: '0',
      isShipped: false,
    })),
    ...(sender
      ? shop.shippingOptions.map(({ name, price }, index) => ({
          id: `shipping-${index}`,
          location: sender,
          name: deliveries[name] ?? name,
          price,
          isShipped: true,
        }))
      : []),
  ];
}

/** Gift cards and the like are sent by email. */
export function mailedFrom(
  tables: Tables,
  businessId: string,
  lines: readonly Line[],
  target: string,
  wantedId: string | null,
): Way[] {
  const isSoldAt = ({ id }: Location) =>
    target !== LINK_GENERATOR_TYPES.PACKAGES ||
    lines.every(({ item }) => {
      const { locationIds } = tables.packageTemplates.need(item.id);
      return !locationIds.length || locationIds.includes(id);
    });
  const places = publishedLocations(tables, businessId).filter(isSoldAt);
  const location = places.find(({ id }) => id === wantedId) ?? places[0];
  return location ? [{ id: 'email', location, name: '', price: '0', isShipped: false }] : [];
}

/** At the prices of now. `newId` numbers its lines. */
export function cartFor(
  till: { tables: Tables; today: string },
  { location, name, price }: Way,
  lines: readonly Line[],
  target: string,
  newId: () => string,
): Cart {
  const { tables } = till;
  const cart: Cart = { ...emptyCart(tables, location.id), isOnline: true };
  const make = (catalogId: string, quantity: number) => {
    const wanted = { id: newId(), catalogId, employeeId: null, quantity };
    const item =
      target === PRODUCTS
        ? productItem(tables, cart, wanted)
        : PREPAID_ITEMS[ITEM_TYPES[target]!]!(tables, cart, wanted);
    refuseUnlessOnSale(tables, cart, item);
    return item;
  };
  const items = lines.flatMap(({ item: { id }, quantity }) =>
    // Each gift card has a code of its own.
    target === PRODUCTS ? make(id, quantity) : Array.from({ length: quantity }, () => make(id, 1)),
  );
  const delivery = {
    id: newId(),
    templateId: 'delivery',
    name,
    flatRate: price,
    percentageRate: '0',
    appliedToNetPrice: false,
    kinds: null,
    taxes: [],
  };
  return settle(till, { ...cart, items, serviceCharges: Number(price) ? [delivery] : [] });
}

interface Wish {
  businessId: string;
  target: string;
  lines: readonly Line[];
  way: Way;
  guest: Guest;
  note: string;
  purchase: Purchase;
}

function pagePathFor(tables: Tables, { id }: Order) {
  const payment = tables.paymentsOfOrder(id).at(-1)!;
  return pagePathOf(tables.charges.need(payment.id));
}

/**
 * The way to the payment of a form that has been sent before. Whoever goes back and changes it gets another payment, and
 * what was kept for the first one is free again, unless it is paid.
 */
export function paymentBegun(
  visit: Visit,
  businessId: string,
  { key, formKey }: Pick<Purchase, 'key' | 'formKey'>,
): string | undefined {
  const { tables } = visit.world;
  const begun = tables.orders.where(
    (one) => one.purchase?.key === key && one.businessId === businessId && one.status !== 'CANCELLED',
  );
  const same = begun.find(({ purchase }) => purchase!.formKey === formKey);
  if (same) return pagePathFor(tables, same);
  for (const order of begun)
    if (isUnpaidPurchase(tables, order)) cancelOrder(authorFor(visit.world, businessId, null), order);
  return undefined;
}

/** Each one adds a client to the salon’s list, and keeps what is in stock. A street may share a connection. */
const MOST_UNPAID = 10;

const hasTooManyUnpaid = ({ tables, connection }: Visit, businessId: string) =>
  connection !== undefined &&
  tables
    .purchasesBegunAt(businessId)
    .filter((one) => one.purchase!.connection === connection && isUnpaidPurchase(tables, one)).length >=
    MOST_UNPAID;

/** Gives the address of the page on which it is paid. What is in stock is kept for the buyer until then. */
export function buyOnline(
  visit: Visit,
  wish: Wish,
  words: PageWords,
): { path: string } | { problem: string } {
  const { tables } = visit.world;
  const { businessId, target, lines, way, guest, note, purchase } = wish;
  const client = hasTooManyUnpaid(visit, businessId) ? undefined : clientFor(visit, businessId, guest, null);
  if (!client) {
    const sentence = words.say('You can’t buy this online. Please contact the salon.');
    return { problem: withContact(tables, way.location, sentence, words) };
  }
  const author = authorFor(visit.world, businessId, null);
  try {
    const cart = cartFor(author, way, lines, target, () => tables.orderParts.newId(businessId));
    const order: Order = {
      ...newOrder(author, way.location.id, client.id),
      isOnline: true,
      items: cart.items,
      serviceCharges: cart.serviceCharges,
      note,
      purchase: { ...purchase, connection: visit.connection },
    };
    const { due: amount } = balanceOf(tables, order);
    return {
      path: pagePathFor(
        tables,
        takePayments(author, lineUp(author, order, { amount, paymentMethodType: 'PAY_BY_LINK' })),
      ),
    };
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return { problem: words.say('This isn’t available online at the moment.') };
  }
}
