// What disappears, and the counts that find it.
import type { Action } from '#sandbox/laws/Field.ts';
import { add } from '#sandbox/laws/numbers.ts';
import { type Goods, inventory, type Storeroom } from './storeroom.ts';

export function counting(storeroom: Storeroom): Record<string, Action> {
  const { salon, random, places, missing, counts, drawProduct, drawProducts, onShelf, writeOff } = storeroom;
  const { send } = salon;
  const { below, pick, chance } = random;

  return {
    async 'something is stolen'() {
      const place = pick(places);
      const { id } = drawProduct();
      // Sends no request: the books go on showing the piece until a count or a correction catches
      // up. A shelf with one piece or none is spared.
      if (onShelf(place, id) > 1) add(missing, `${place} ${id}`, 1);
      return { did: 'something is stolen' };
    },
    async 'counting begins'() {
      // At most two counts are open at the same time.
      if (counts.length > 1) return;
      const place = pick(places);
      const productIds = drawProducts(8);
      const { data } = await send('POST', inventory('stocktakes'), {
        name: `Count ${below(1e6)}`,
        type: 'partial',
        locationId: place,
        products: { allSelected: false, ids: productIds },
      });
      counts.push({ id: data.id, place, productIds, found: new Map() });
      return { did: 'counting begins' };
    },
    async counted() {
      const count = pick(counts);
      if (!count) return;
      const { id, place, productIds, found } = count;
      // Takes about half of the products each time. One that comes up again is counted anew, and
      // its later entry in `found` replaces the earlier one.
      for (const productId of productIds.filter(() => chance(0.5))) {
        const countedQuantity = onShelf(place, productId);
        // A shelf below zero can't be sent as a counted quantity.
        if (countedQuantity < 0) continue;
        await send('POST', inventory(`stocktakes/${id}/items`), { productId, countedQuantity });
        // Remembers the gap as it is now. If 2 pieces are missing here and a third goes later, the
        // end of the count writes off 2.
        found.set(productId, missing.get(`${place} ${productId}`) ?? 0);
      }
      return { did: 'counted' };
    },
    async 'counting ends'() {
      // Only a count with at least one counted product can end.
      const count = counts.find(({ found }) => found.size);
      if (!count || chance(0.5)) return;
      // Taken off the list so that nobody counts for it again.
      counts.splice(counts.indexOf(count), 1);
      const { id, place, found } = count;
      await send('PATCH', inventory(`stocktakes/${id}`), { status: 'completed' });
      // What was missing at the count is off the books now. What has gone since waits for the next one.
      const goods = [...found].map(([productId, pieces]): Goods => {
        writeOff(place, productId, pieces);
        return [place, productId, -pieces];
      });
      return { did: 'counting ends', goods };
    },
  };
}
