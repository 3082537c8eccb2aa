import type { BrowserHistory } from 'history';

// The browser tells nobody which addresses lie behind the current one, so the application writes them down.
const KEY = 'quorvelPartners.journal';

function read(): string[] {
  try {
    return JSON.parse(sessionStorage.getItem(KEY) ?? '[]') as string[];
  } catch {
    return [];
  }
}

let addresses: string[] | undefined;

export const entryIndex = (): number => (window.history.state as { idx?: number } | null)?.idx ?? 0;

export function keepJournal(history: BrowserHistory): () => void {
  const note = () => {
    addresses ??= read();
    addresses[entryIndex()] = history.location.pathname + history.location.search;
    try {
      sessionStorage.setItem(KEY, JSON.stringify(addresses));
    } catch {
      // Without storage the journal lasts until the next reload.
    }
  };
  note();
  return history.listen(({ action }) => {
    if (action === 'PUSH' && addresses) addresses.length = entryIndex();
    note();
  });
}

/** How many entries back the latest one lies whose address fits; nothing when there is none. */
export function stepsBackTo(fits: (address: string) => boolean): number | undefined {
  const known = (addresses ??= read());
  for (let index = entryIndex() - 1; index >= 0; index--) {
    const address = known[index];
    if (address !== undefined && fits(address)) return entryIndex() - index;
  }
  return undefined;
}
