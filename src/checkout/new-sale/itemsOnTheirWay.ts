import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

/** The names of items that have been pressed but aren't in the cart yet. */
const onTheirWay = createStore<{ names: readonly string[] }>(() => ({ names: [] }));

export const useItemsOnTheirWay = () => useStore(onTheirWay, ({ names }) => names);

export async function whileAdding<Result>(name: string | undefined, adding: Promise<Result>) {
  if (!name) return adding;
  onTheirWay.setState(({ names }) => ({ names: [...names, name] }));
  return adding.finally(() =>
    onTheirWay.setState(({ names }) => ({ names: names.toSpliced(names.indexOf(name), 1) })),
  );
}
