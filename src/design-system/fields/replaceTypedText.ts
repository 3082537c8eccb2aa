/** Replaces typed text with a corrected version. If React did it, the caret would jump to the end. */
export function replaceTypedText(input: HTMLInputElement, text: string) {
  if (input.value === text) return;
  const { selectionEnd } = input;
  const behindCaret = input.value.length - (selectionEnd ?? 0);
  input.value = text;
  const caret = Math.max(0, text.length - behindCaret);
  if (selectionEnd !== null) input.setSelectionRange(caret, caret);
}
