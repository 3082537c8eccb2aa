/** For `toSorted`: plain character order, upper case before lower case. */
export const byName = (a: { name: string }, b: { name: string }) =>
  Number(a.name > b.name) - Number(a.name < b.name);
