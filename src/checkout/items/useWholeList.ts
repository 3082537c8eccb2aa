import { useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { foldText } from '#src/core/values/foldText.ts';
import type { Found } from './Found.ts';

/** Whether a name holds every word of the search, whatever their case and accents. */
export function matcherOf(search: string) {
  const words = foldText(search).split(/\s+/);
  return (name: string) => words.every((word) => foldText(name).includes(word));
}

/** Read once, when it is first needed, and searched in the page from then on. */
export function useReadWhenNeeded<Data>(isNeeded: boolean, read: () => Promise<Data>) {
  const [wasNeeded, setWasNeeded] = useState(isNeeded);
  if (isNeeded && !wasNeeded) setWasNeeded(true);
  return useNewestRead(wasNeeded ? {} : undefined, () => read());
}

export function foundIn<Item extends { name: string }>(
  all: readonly Item[] | undefined,
  search: string,
  { error, retry }: Pick<Found<Item>, 'error' | 'retry'>,
): Found<Item> {
  const matches = matcherOf(search);
  const items = all?.filter(({ name }) => matches(name));
  return { items: items ?? [], count: items?.length, error, retry };
}
