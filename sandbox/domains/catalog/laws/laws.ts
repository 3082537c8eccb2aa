// What is on the shelves, and what it is worth.
import { lawsOf } from '#sandbox/laws/Field.ts';
import { add, differences, pounds } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import { type Look, lookAtGoods } from './shelves.ts';

export const GUESTS = ['checkout'];

/**
 * A look is taken before and after a step, `compare` works out what the step should have changed,
 * and the laws yield a summary and a detail for each mismatch. A law that yields nothing holds.
 */
export function laws(salon: Salon) {
  const { tables, known, today } = salon;
  // Fixed once, so that all looks start from the same day.
  const firstDay = today();
  const nameOf = (productId: string) => tables.products.need(productId).name;
  // Undoes the keys made of place and product, which works only as long as ids contain no space.
  const read = (key: string) => key.split(' ') as [place: string, productId: string];

  /** What should have come to each shelf, what it was worth beyond the average cost, and what was sold there. */
  function compare(step: Step, before: Look, after: Look) {
    // `came` and `sold` are kept per shelf, but `worth` per product, because a product has one
    // average cost across all places.
    const [came, worth, sold] = [
      new Map<string, number>(),
      new Map<string, number>(),
      new Map<string, number>(),
    ];
    for (const [place, productId, pieces, price] of step.goods ?? []) {
      add(came, `${place} ${productId}`, pieces);
      // Only priced arrivals shift the average: 4 pieces at 6 with a cost of 5 before add 4. For a
      // new product the cost before is 0, so the full price counts.
      if (price !== undefined && pieces > 0)
        add(worth, productId, pieces * (Number(price) - (before.shelves.get(productId)?.cost ?? 0)));
    }
    for (const { key, by } of differences(before.onReceipts, after.onReceipts)) {
      // What clients bring back to a closed location goes to the one that took over.
      const [place, productId] = read(key);
      add(sold, `${tables.locations.need(place).successorId ?? place} ${productId}`, by);
    }
    // Sales leave the shelf without being in `goods`: 5 that came and 2 sold make 3. A negative
    // difference puts pieces back.
    for (const [key, pieces] of sold) add(came, key, -pieces);
    return { came, worth, sold };
  }

  return lawsOf({
    look: () => lookAtGoods(salon, firstDay),
    compare,
    always: {
      *'stock is what came in less what went out'({ step, before, after, came }) {
        for (const [productId, { at }] of after.shelves)
          for (const [place, pieces] of at) {
            // A shelf that wasn't there before starts at 0.
            const was = before.shelves.get(productId)?.at.get(place) ?? 0;
            const should = was + (came.get(`${place} ${productId}`) ?? 0);
            if (pieces !== should)
              yield [
                `${step.did}: too ${pieces > should ? 'many' : 'few'} pieces`,
                `${nameOf(productId)} at ${place}: ${was} -> ${pieces}, should be ${should}`,
              ];
          }
      },
      *'what leaves the shelf leaves the books once'({ step }) {
        for (const [key, pieces] of known.missing) {
          // Below zero means that more pieces were written off than had gone.
          if (pieces >= 0) continue;
          yield [step.did, `${nameOf(read(key)[1])}: ${-pieces} too few in the books`];
          // Reset after the report, so that later steps aren't blamed for the same pieces.
          known.missing.set(key, 0);
        }
      },
      *'a receipt has what changed hands'({ step, sold }) {
        // Added up first, because a step can hand over the same product more than once.
        const handed = new Map<string, number>();
        for (const [place, productId, pieces] of step.handed ?? [])
          add(handed, `${place} ${productId}`, pieces);
        for (const [key, pieces] of handed) {
          const told = sold.get(key) ?? 0;
          if (told !== pieces)
            yield [step.did, `${nameOf(read(key)[1])}: ${pieces} pieces, the receipt says ${told}`];
        }
      },
      /** What leaves takes its cost along. */
      *'stock is worth what was paid for it'({ step, before, after, worth }) {
        for (const [productId, is] of after.shelves) {
          const was = before.shelves.get(productId) ?? { cost: 0, pieces: 0 };
          // An average cost says nothing useful about a negative stock, so those products are
          // skipped.
          if (was.pieces < 0 || is.pieces < 0) continue;
          const value = is.cost * is.pieces;
          // 10 pieces at 5 and 4 more at 6 give 5 × 14 + 4 = 74, the same as 50 + 24. Pieces that
          // leave take the old cost with them.
          const should = was.cost * is.pieces + (worth.get(productId) ?? 0);
          // The small margin leaves room for rounding.
          if (Math.abs(value - should) > 0.02)
            yield [
              `${step.did}: too ${value > should ? 'much' : 'little'}`,
              `${nameOf(productId)}: ${was.pieces} at ${was.cost} -> ${is.pieces} at ${is.cost}, not ${should.toFixed(2)}`,
            ];
        }
      },
      *'a new client costs what was said'({ step, before, after }) {
        const charged = after.fees - before.fees;
        if (step.fee !== undefined && Math.abs(charged - step.fee) > 1)
          yield [step.did, `said ${pounds(step.fee)}, charged ${pounds(charged)}`];
      },
      *'what was ordered comes or is awaited'({ step, before, after }) {
        if (!step.received) return;
        const { order, isMore } = step.received;
        const [was, is] = [before.orders.get(order)!, after.orders.get(order)!];
        // The total of an order may not fall, and it may rise only if the step says that more
        // came.
        if (is < was || (is > was && !isMore))
          yield [step.did, `${tables.stockOrders.need(order).referenceNumber}: ${was} -> ${is} pieces`];
      },
      *'who minds the stock is told when it runs low'({ step, before, after }) {
        // Skips as many notices as there were before the step, so an old one can't pass for a new
        // one.
        const notices = tables.staffNotifications
          .all()
          .slice(before.notices)
          .filter(({ type }) => type === 'stock_low');
        for (const [productId, { at }] of after.shelves)
          for (const { location, threshold } of tables.products.need(productId).reorderPoints) {
            if (tables.locations.need(location).deletedAt) continue;
            const was = before.shelves.get(productId)?.at.get(location);
            const is = at.get(location)!;
            const isTold = notices.some((one) => one.productId === productId && one.locationId === location);
            // Only crossing the threshold calls for a notice: with a threshold of 2, going from 3
            // to 2 does, from 2 to 1 doesn't. A shelf that is new in this step is left out.
            if (was !== undefined && was > threshold && is <= threshold && !isTold)
              yield [step.did, `${nameOf(productId)} at ${location}: ${was} -> ${is}, low at ${threshold}`];
          }
      },
    },
  });
}
