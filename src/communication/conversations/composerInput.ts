// How the composers of both inboxes handle keys and pasted content.
import type { ClipboardEvent, KeyboardEvent } from 'react';

/** Whether a key sends what is written. */
export function isSendingKey(event: KeyboardEvent, isTouch: boolean) {
  // Enter also completes a word in Japanese, and a phone's keyboard has no other key for a new line.
  if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return false;
  return !isTouch || event.ctrlKey || event.metaKey;
}

export function takePastedFiles(event: ClipboardEvent, addFiles: (files: Iterable<File>) => void) {
  const { files, types } = event.clipboardData;
  // A copied table comes with a picture of itself, but the text is what people want to paste.
  if (!files.length || types.includes('text/plain')) return;
  event.preventDefault();
  addFiles(files);
}
