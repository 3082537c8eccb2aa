/** The text with a part of it replaced. Without an end, `insert` is only added. */
export const spliceText = (text: string, insert: string, start: number, end = start) =>
  text.slice(0, start) + insert + text.slice(end);
