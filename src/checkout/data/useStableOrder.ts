import { useMemo, useState } from 'react';

/** Keeps entries where they first stood, while they change. New ones go to the end. */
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
