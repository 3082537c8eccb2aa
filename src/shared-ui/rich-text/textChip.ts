export interface TextChip {
  /** As the text holds it. */
  text: string;
  label: string;
  /** It can't be used now. */
  isFaulty?: boolean;
}

/** What can be done to a text from outside, where the caret stands. */
export interface TextWriter {
  focus: () => void;
  /** With `called`, that takes the place of the letter by which it was called. */
  insertText: (text: string, called?: string) => void;
}
