import { createStore } from 'zustand/vanilla';
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';

interface EnteredCount {
  text: string;
  state: 'saving' | 'saved' | 'failed' | 'invalid';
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
  storedCountOf: (productId: string) => number | null;
  save: (productId: string, count: number | null) => Promise<StocktakeStatistics>;
  onFailure: (error: unknown) => void;
}

export const getCountedQuantityFieldName = (stockId: string, productId: string) =>
  `countedQuantity-stock-${stockId}-product-${productId}`;

export const toCount = (text: string) => (text === '' ? null : Number(text));

export const isUnsaved = (entry: EnteredCount | undefined) =>
  entry?.state === 'failed' || entry?.state === 'invalid';

/**
 * Saves a stocktake's counts. For each product the requests run one after the other, so that the last count entered is
 * the one that stays.
 */
export function createCounting({ storedCountOf, save, onFailure }: CountingOptions) {
  const store = createStore<CountingState>(() => ({ entered: {}, recentlyCountedItems: [] }));
  const turns = new Map<string, Promise<void>>();
  /** After a failure it is unknown what the server has, so the next count is always sent. */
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
    /** Adds one, for a scanned product. */
    countOneMore: (productId: string) => submitStocktakeCount(productId, (countOf(productId) ?? 0) + 1),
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
