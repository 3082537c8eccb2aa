// One location closes, and the other one takes over its team and its shelves.
import type { Action } from '#sandbox/laws/Field.ts';
import { add, addDays } from '#sandbox/laws/numbers.ts';
import { PLACES } from '#sandbox/laws/Salon.ts';
import type { Goods, Storeroom } from './storeroom.ts';

/**
 * GONE has to be the last entry of `places`, because `places.pop()` below is what removes it.
 */
const [HEIR, GONE] = PLACES;

export function closing(storeroom: Storeroom): Record<string, Action> {
  const { salon, random, desk, firstDay, places, missing, counts, sales, unpaid } = storeroom;
  const { tables, today, send } = salon;

  return {
    async 'a location closes'() {
      // Needs both locations, so this can't happen again once one is gone.
      if (places.length < 2 || today() < addDays(firstDay, 9) || random.chance(0.8)) return;
      const goods = storeroom.products().flatMap(({ id }): Goods[] => {
        // Read before the request, which changes the books. With 5 left, GONE loses 5 and HEIR
        // gains 5. With -2, GONE goes up to 0 and HEIR gets nothing.
        const left = storeroom.inBooks(GONE, id);
        const leaves: Goods = [GONE, id, -left];
        return left > 0 ? [leaves, [HEIR, id, left]] : [leaves];
      });
      // The set keeps HEIR once for those who already work there.
      for (const { id, locationIds } of desk.team(GONE))
        tables.employees.change(id, { locationIds: [...new Set([HEIR, ...locationIds])] });
      await send('DELETE', `/api/locations/${GONE}?isConfirmed=true&successorId=${HEIR}`);
      places.pop();

      // Missing pieces move along with the shelf and add to those already missing at HEIR.
      for (const [key, pieces] of [...missing].filter(([one]) => one.startsWith(GONE))) {
        missing.delete(key);
        add(missing, `${HEIR} ${key.split(' ')[1]}`, pieces);
      }
      for (const one of [...sales, ...unpaid].filter(({ place }) => place === GONE)) one.place = HEIR;
      // Nobody goes on counting there.
      for (const count of counts.filter(({ place }) => place === GONE))
        counts.splice(counts.indexOf(count), 1);
      return { did: 'a location closes', goods };
    },
  };
}
