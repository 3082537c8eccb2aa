/** The text with a part of it replaced; without an end, only added to. */
export const spliceText = (text: string, insert: string, start: number, end = start) =>
  text.slice(0, start) + insert + text.slice(end);
