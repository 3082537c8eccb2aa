import { useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import type { Found } from './Found.ts';

/** Loads a short list the first time it is needed. After that it is searched in the page. */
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
