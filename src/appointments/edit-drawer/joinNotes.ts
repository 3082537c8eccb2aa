/**
 * Joins two versions of a note that both started from `before`: the one written here goes below what somebody else has
 * `stored`.
 */
export function joinNotes(mine: string, before: string, stored: string) {
  if (mine === before) return stored;
  // If the answer to a save was lost, the stored note already contains this text.
  const isAddition = mine.startsWith(before) && !mine.startsWith(stored);
  return isAddition ? `${stored}\n${mine.slice(before.length).trimStart()}` : mine;
}
