/*
 * Listens to key presses on the whole window and calls back once a given word has been typed. The
 * letters gather in a buffer that lives as long as the effect, and a pause of two seconds empties
 * it.
 */
import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

const PAUSE = 2000;
const TYPED_INTO = 'input, textarea, [contenteditable]:not([contenteditable="false"])';

/** Hears a word that is typed into the page itself, letter by letter without a long pause. */
export function useTypedSequence(word: string, onTyped: () => void) {
  const tell = useStableCallback(onTyped);
  useEffect(() => {
    let typed = '';
    let timer: ReturnType<typeof setTimeout> | undefined;
    function hear({ key, target }: KeyboardEvent) {
      if (target instanceof Element && target.closest(TYPED_INTO)) return;
      clearTimeout(timer);
      typed += key.toLowerCase();
      // The buffer is in lower case, so the word must be too. It is emptied before the callback,
      // or the next key would report the same word again.
      if (typed.includes(word)) {
        typed = '';
        tell();
      } else timer = setTimeout(() => (typed = ''), PAUSE);
    }
    addEventListener('keydown', hear);
    return () => {
      clearTimeout(timer);
      removeEventListener('keydown', hear);
    };
  }, [word, tell]);
}
