// The shelves as they really are, and what is going on there.
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import { deskOf } from '#sandbox/laws/desk.ts';
import { add, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon, type Way } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';

/** What came to a shelf or left it. Only what was bought has a price, that of one piece. */
export type Goods = readonly [place: string, productId: string, pieces: number, price?: string];

declare module '#sandbox/laws/Step.ts' {
  interface Known {
    /** Pieces that are gone, and that the salon doesn't know of: "place product". A count finds them. */
    missing: Map<string, number>;
  }
  interface Step {
    /** What came and went besides sales. */
    goods?: readonly Goods[];
    /** What changed hands at the till. */
    handed?: readonly Goods[];
    /** An order that goes on after some of it has come, perhaps more than was ordered. */
    received?: { order: string; isMore: boolean };
    /** What a new client should cost, in pence. */
    fee?: number;
  }
}

/** A count of some products, and how many of each were missing when they were counted. */
interface Count {
  id: string;
  place: string;
  productIds: string[];
  found: Map<string, number>;
}
interface SoldGoods {
  id: string;
  date: string;
  place: string;
  way: Way;
}
/** A product that its client has at home, and pays for later. */
interface Unpaid {
  orderId: string;
  place: string;
  productId: string;
  due: string;
}

export type Storeroom = ReturnType<typeof storeroomOf>;

export function storeroomOf(salon: Salon, random: Random) {
  const { tables, known, today } = salon;
  const { below, pick } = random;
  const missing = (known.missing = new Map());
  const counts: Count[] = [];
  const sales: SoldGoods[] = [];
  const unpaid: Unpaid[] = [];

  const products = () =>
    tables.products.where((one) => one.businessId === SALON && !one.deletedAt && one.trackQuantity);
  const drawProduct = () => pick(products().slice(0, 40));
  const inBooks = (place: string, productId: string) => stockOf(tables, productId, place);

  return {
    salon,
    random,
    desk: deskOf(salon, random),
    firstDay: today(),
    /** Those that are open. */
    places: [...PLACES] as string[],
    missing,
    counts,
    sales,
    unpaid,
    products,
    drawProduct,
    drawProducts: (count: number) => [...new Set(Array.from({ length: count }, () => drawProduct().id))],
    drawPrice: () => pounds(300 + below(1500)),
    drawClient: () =>
      pick(
        tables
          .clientsOf(SALON)
          .filter(({ deletedAt, blocked }) => !deletedAt && !blocked)
          .slice(5, 120),
      ),
    inBooks,
    onShelf: (place: string, productId: string) =>
      inBooks(place, productId) - (missing.get(`${place} ${productId}`) ?? 0),
    /** What is off the books now is left to no other count of that shelf. */
    writeOff(place: string, productId: string, pieces: number) {
      add(missing, `${place} ${productId}`, -pieces);
      for (const { found } of counts.filter((count) => count.place === place))
        if (found.has(productId)) found.set(productId, Math.max(0, found.get(productId)! - pieces));
    },
  };
}

export const inventory = (path: string) => `/api/inventory/${path}`;
