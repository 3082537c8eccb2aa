/** A note that was begun on what stood there `before`. It goes under what somebody else has `stored` meanwhile. */
export function joinNotes(mine: string, before: string, stored: string) {
  if (mine === before) return stored;
  // A save whose answer was lost has stored these very words.
  const isAddition = mine.startsWith(before) && !mine.startsWith(stored);
  return isAddition ? `${stored}\n${mine.slice(before.length).trimStart()}` : mine;
}
