import { createStore } from 'zustand/vanilla';
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';

interface EnteredCount {
  text: string;
  state: 'saving' | 'saved' | 'failed' | 'invalid';
}

interface CountingState {
  /** By product: what was last entered on this page, and what has become of it. */
  entered: Readonly<Record<string, EnteredCount | undefined>>;
  statistics?: StocktakeStatistics;
  /** Product ids, the latest first. */
  recentlyCountedItems: readonly string[];
}

interface CountingOptions {
  /** What the server was last known to hold. */
  storedCountOf: (productId: string) => number | null;
  save: (productId: string, count: number | null) => Promise<StocktakeStatistics>;
  onFailure: (error: unknown) => void;
}

export const getCountedQuantityFieldName = (stockId: string, productId: string) =>
  `countedQuantity-stock-${stockId}-product-${productId}`;

export const toCount = (text: string) => (text === '' ? null : Number(text));

export const isUnsaved = (entry: EnteredCount | undefined) =>
  entry?.state === 'failed' || entry?.state === 'invalid';

/** Saves a stocktake's counts: one after the other for each product, so that the last one entered is the one that stays. */
export function createCounting({ storedCountOf, save, onFailure }: CountingOptions) {
  const store = createStore<CountingState>(() => ({ entered: {}, recentlyCountedItems: [] }));
  const turns = new Map<string, Promise<void>>();
  /** After a failure nobody knows what the server holds, so the next count goes in any case. */
  const inDoubt = new Set<string>();

  const enter = (productId: string, entry: EnteredCount) =>
    store.setState(({ entered }) => ({ entered: { ...entered, [productId]: entry } }));

  const takeStatistics = (next: StocktakeStatistics) =>
    store.setState(({ statistics }) => ({
      statistics: statistics && statistics.revision > next.revision ? statistics : next,
    }));

  async function send(productId: string, entry: EnteredCount, held: number | null | undefined) {
    const count = toCount(entry.text);
    let state: EnteredCount['state'] = 'saved';
    try {
      if (count !== held || inDoubt.has(productId)) {
        takeStatistics(await save(productId, count));
        inDoubt.delete(productId);
        store.setState(({ recentlyCountedItems: ids }) => ({
          recentlyCountedItems: [productId, ...ids.filter((id) => id !== productId)],
        }));
      }
    } catch (error) {
      state = 'failed';
      inDoubt.add(productId);
      onFailure(error);
    }
    if (store.getState().entered[productId] === entry) enter(productId, { ...entry, state });
  }

  const lastSent = new Map<string, number | null>();
  const countOf = (productId: string) =>
    lastSent.has(productId) ? (lastSent.get(productId) ?? null) : storedCountOf(productId);

  function submitStocktakeCount(productId: string, value: string | number | null): Promise<void> {
    const text = String(value ?? '').trim();
    if (validateQuantity(text)) {
      enter(productId, { text, state: 'invalid' });
      return Promise.resolve();
    }
    const entry: EnteredCount = { text, state: 'saving' };
    const held = countOf(productId);
    lastSent.set(productId, toCount(text));
    enter(productId, entry);
    const turn = (turns.get(productId) ?? Promise.resolve()).then(() => send(productId, entry, held));
    turns.set(productId, turn);
    return turn;
  }

  return {
    store,
    submitStocktakeCount,
    takeStatistics,
    /** For a scan. */
    countOneMore: (productId: string) => submitStocktakeCount(productId, (countOf(productId) ?? 0) + 1),
    /** Waits for every save. Gives the products whose count the server doesn't have. */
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
