import { store, type StoreState } from '#src/core/store/store.ts';

/** Keeps a hook store in step with the result of a selector on the tables. */
export function mirrorTables<Value>(select: (state: StoreState) => Value, write: (value: Value) => void) {
  let known = select(store.getState());
  write(known);
  store.subscribe(() => {
    const found = select(store.getState());
    if (Object.is(found, known)) return;
    known = found;
    write(found);
  });
}
