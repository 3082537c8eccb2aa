const KEPT_END = 8;
const DOTS = '...';

/** Keeps the end, which contains a file's extension. */
export const truncateMiddle = (text: string, maximum = 25) =>
  text.length <= maximum
    ? text
    : text.slice(0, Math.max(0, maximum - KEPT_END - DOTS.length)) + DOTS + text.slice(-KEPT_END);

export const replaceTextRange = (text: string, insert: string, start: number, end = start) =>
  text.slice(0, start) + insert + text.slice(end);

export const onNextFrame = (callback: () => void) => void requestAnimationFrame(() => callback());

/** Sets the selection a frame later, when the field has its new text. */
export async function focusWithSelection(
  field: HTMLInputElement | HTMLTextAreaElement,
  start = field.selectionStart,
  end = field.selectionEnd,
) {
  field.focus();
  await new Promise<void>(onNextFrame);
  field.setSelectionRange(start, end);
}
