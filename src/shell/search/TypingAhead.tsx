import { useLayoutEffect } from 'react';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { navigateBack } from '#src/core/routing/navigation.ts';

const NOTHING = { text: '', isEntered: false };
let typed = NOTHING;

export function takeTypedAhead() {
  const taken = typed;
  typed = NOTHING;
  return taken;
}

function note(event: KeyboardEvent) {
  const { key } = event;
  if (event.ctrlKey || event.metaKey || key === 'Tab') return;
  // The focus may still be on a button of the frame.
  event.preventDefault();
  if (key === 'Escape') navigateBack();
  else if (key === 'Enter') typed = { ...typed, isEntered: true };
  else if (key === 'Backspace') typed = { ...typed, text: typed.text.slice(0, -1) };
  else if (key.length === 1) typed = { ...typed, text: typed.text + key };
}

/** Fingers are faster than the palette's code arrives: what they type meanwhile is kept for it. */
export function TypingAhead() {
  useLayoutEffect(() => {
    typed = NOTHING;
    window.addEventListener('keydown', note, true);
    return () => window.removeEventListener('keydown', note, true);
  }, []);
  return <PageSpinner />;
}
