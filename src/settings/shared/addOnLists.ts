const lists: (() => Promise<unknown>)[] = [];

/** For an area's module.ts: the file that signs in its add-ons. It comes with their page, or with search. */
export const registerAddOnList = (load: () => Promise<unknown>) => void lists.push(load);

export const loadAddOnLists = () => Promise.all(lists.map((load) => load()));
