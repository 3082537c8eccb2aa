import { createStore } from 'zustand/vanilla';
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';

type Count = number | null;

interface EnteredCount {
  text: string;
  state: 'saving' | 'saved' | 'failed' | 'invalid' | 'clashing';
  /** If it clashes: the count that somebody else has saved. */
  other?: Count;
}

interface CountingState {
  /** The last count entered on this page for each product, and whether it has been saved. */
  entered: Readonly<Record<string, EnteredCount | undefined>>;
  statistics?: StocktakeStatistics;
  /** Product ids, the latest first. */
  recentlyCountedItems: readonly string[];
}

interface CountingOptions {
  /** The last known count on the server. */
  storedCountOf: (productId: string) => Count;
  /** The same, read anew. */
  readCount: (productId: string) => Promise<Count>;
  save: (productId: string, count: Count) => Promise<StocktakeStatistics>;
  onFailure: (error: unknown) => void;
}

export const getCountedQuantityFieldName = (stockId: string, productId: string) =>
  `countedQuantity-stock-${stockId}-product-${productId}`;

export const toCount = (text: string) => (text === '' ? null : Number(text));

export const isUnsaved = (entry: EnteredCount | undefined) =>
  entry?.state === 'failed' || entry?.state === 'invalid' || entry?.state === 'clashing';

/**
 * Saves a stocktake's counts. For each product the requests run one after the other, so that the last count entered is
 * the one that stays. A count that somebody else has saved meanwhile is only replaced if the person says so.
 */
export function createCounting({ storedCountOf, readCount, save, onFailure }: CountingOptions) {
  const store = createStore<CountingState>(() => ({ entered: {}, recentlyCountedItems: [] }));
  const turns = new Map<string, Promise<void>>();
  /** For each product, the counts that this page has found at first or sent itself. */
  const ownCounts = new Map<string, Set<Count>>();

  const entryOf = (productId: string) => store.getState().entered[productId];
  const enter = (productId: string, entry: EnteredCount) =>
    store.setState(({ entered }) => ({ entered: { ...entered, [productId]: entry } }));

  const takeStatistics = (next: StocktakeStatistics) =>
    store.setState(({ statistics }) => ({
      statistics: statistics && statistics.revision > next.revision ? statistics : next,
    }));

  function ownCountsOf(productId: string) {
    const counts = ownCounts.get(productId) ?? new Set([storedCountOf(productId)]);
    ownCounts.set(productId, counts);
    return counts;
  }

  /** `toNext` returns undefined if the newest count must not be replaced. */
  async function send(productId: string, entry: EnteredCount, toNext: (newest: Count) => Count | undefined) {
    let result: EnteredCount = { ...entry, state: 'saved' };
    try {
      const newest = await readCount(productId);
      const count = toNext(newest);
      if (count === undefined) result = { ...entry, state: 'clashing', other: newest };
      else if (count !== newest) {
        // Before the answer, which may get lost.
        ownCountsOf(productId).add(count);
        takeStatistics(await save(productId, count));
        store.setState(({ recentlyCountedItems: ids }) => ({
          recentlyCountedItems: [productId, ...ids.filter((id) => id !== productId)],
        }));
      }
    } catch (error) {
      result = { ...entry, state: 'failed' };
      onFailure(error);
    }
    if (entryOf(productId) === entry) enter(productId, result);
  }

  function takeTurn(productId: string, text: string, toNext: (newest: Count) => Count | undefined) {
    const entry: EnteredCount = { text, state: 'saving' };
    enter(productId, entry);
    const turn = (turns.get(productId) ?? Promise.resolve()).then(() => send(productId, entry, toNext));
    turns.set(productId, turn);
    return turn;
  }

  function submitStocktakeCount(productId: string, value: string | number | null): Promise<void> {
    const text = String(value ?? '').trim();
    if (validateQuantity(text)) {
      enter(productId, { text, state: 'invalid' });
      return Promise.resolve();
    }
    const count = toCount(text);
    const state = entryOf(productId)?.state ?? 'saved';
    if (state === 'saved' && storedCountOf(productId) === count) return Promise.resolve();
    const own = ownCountsOf(productId);
    return takeTurn(productId, text, (newest) =>
      newest === null || newest === count || own.has(newest) ? count : undefined,
    );
  }

  return {
    store,
    submitStocktakeCount,
    takeStatistics,
    /** Remembers which counts were there before anybody else could change them. */
    notice: (productIds: readonly string[]) => productIds.forEach(ownCountsOf),
    /** After a clash: saves the chosen count. */
    choose(productId: string, value: string | number | null) {
      ownCountsOf(productId).add(entryOf(productId)?.other ?? null);
      return submitStocktakeCount(productId, value);
    },
    /** Adds one, for a scanned product: to the newest count, or to one entered here that hasn't been saved. */
    countOneMore(productId: string) {
      const { state = 'saved', text = '' } = entryOf(productId) ?? {};
      if (state === 'failed' || state === 'clashing')
        return submitStocktakeCount(productId, Number(text) + 1);
      const shown = state === 'saving' ? toCount(text) : storedCountOf(productId);
      return takeTurn(productId, String((shown ?? 0) + 1), (newest) => (newest ?? 0) + 1);
    },
    /** Waits for all saves. Returns the products whose count couldn't be saved. */
    async settle(): Promise<string[]> {
      const entries = () => Object.entries(store.getState().entered);
      while (entries().some(([, entry]) => entry?.state === 'saving')) await Promise.all(turns.values());
      return entries()
        .filter(([, entry]) => isUnsaved(entry))
        .map(([productId]) => productId);
    },
  };
}

export type Counting = ReturnType<typeof createCounting>;
