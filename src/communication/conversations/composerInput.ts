// What the composers of both inboxes make of keys and of what is pasted.
import type { ClipboardEvent, KeyboardEvent } from 'react';

/** Whether a key sends what is written. */
export function isSendingKey(event: KeyboardEvent, isTouch: boolean) {
  // Whoever writes Japanese takes a word with the same key, and a phone's keyboard has no other for a new line.
  if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return false;
  return !isTouch || event.ctrlKey || event.metaKey;
}

export function takePastedFiles(event: ClipboardEvent, addFiles: (files: Iterable<File>) => void) {
  const { files, types } = event.clipboardData;
  // A table comes with a picture of itself, but its text is meant.
  if (!files.length || types.includes('text/plain')) return;
  event.preventDefault();
  addFiles(files);
}
