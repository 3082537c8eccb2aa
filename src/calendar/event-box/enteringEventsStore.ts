import { create } from 'zustand';

const ENTRY = 2000;

const store = create(() => ({ keys: [] as readonly string[] }));

/** The events that have just appeared in a column that was already on the screen. A CSS rule animates their boxes. */
export const enteringEventsStore = Object.assign(store, {
  animateEnter(entering: readonly string[]) {
    if (!entering.length) return;
    store.setState(({ keys }) => ({ keys: [...keys, ...entering] }));
    setTimeout(() => store.setState(({ keys }) => ({ keys: keys.slice(entering.length) })), ENTRY);
  },
});
