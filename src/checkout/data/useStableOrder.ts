import { useMemo, useState } from 'react';

/** Keeps the entries in their first order while they change. New ones are added at the end. */
export function useStableOrder<Entry extends { id: string }>(
  list: readonly Entry[],
  sort?: (list: readonly Entry[]) => readonly Entry[],
): readonly Entry[] {
  const [places, setPlaces] = useState<ReadonlyMap<string, number>>();
  if (!places && list.length)
    setPlaces(new Map((sort?.([...list]) ?? list).map(({ id }, place) => [id, place])));

  return useMemo(() => {
    if (!places || !list.length) return list;
    const placeOf = ({ id }: Entry) => places.get(id) ?? places.size;
    return list.toSorted((a, b) => placeOf(a) - placeOf(b));
  }, [list, places]);
}
