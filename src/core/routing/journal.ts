import type { BrowserHistory } from 'history';
import * as v from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

// Browsers don't reveal which addresses come before the current one, so the application keeps a list.
const KEY = 'quorvelPartners.journal';

// Null marks entries that belonged to another site.
const read = () => readStoredJson(KEY, v.array(v.nullable(v.string())), safeSessionStorage) ?? [];

let addresses: (string | null)[] | undefined;

export const entryIndex = (): number => (window.history.state as { idx?: number } | null)?.idx ?? 0;

export function keepJournal(history: BrowserHistory): () => void {
  const note = () => {
    addresses ??= read();
    addresses[entryIndex()] = history.location.pathname + history.location.search;
    safeSessionStorage.set(KEY, JSON.stringify(addresses));
  };
  note();
  return history.listen(({ action }) => {
    if (action === 'PUSH' && addresses) addresses.length = entryIndex();
    note();
  });
}

type Test = (address: string) => boolean;

function latestEntry(fits: Test) {
  const known = (addresses ??= read());
  for (let index = entryIndex() - 1; index >= 0; index--) {
    const address = known[index];
    if (address && fits(address)) return { index, address };
  }
  return undefined;
}

/** How many entries back the latest matching address is; undefined if there is none. */
export function stepsBackTo(fits: Test): number | undefined {
  const entry = latestEntry(fits);
  return entry && entryIndex() - entry.index;
}

/** The latest matching address before the current one, if any. */
export const latestAddress = (fits: Test) => latestEntry(fits)?.address;
