export interface TextChip {
  /** The chip's form in the text. */
  text: string;
  label: string;
  /** It can't be used at the moment. */
  isFaulty?: boolean;
}

/** Commands for inserting text at the caret from outside the editor. */
export interface TextWriter {
  focus: () => void;
  /** `called` is the character that opened the menu, which the text then replaces. */
  insertText: (text: string, called?: string) => void;
}
