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

/** People may type before the palette's code has loaded: this keeps the text for it. */
export function TypingAhead() {
  useLayoutEffect(() => {
    typed = NOTHING;
    window.addEventListener('keydown', note, true);
    return () => window.removeEventListener('keydown', note, true);
  }, []);
  return <PageSpinner />;
}
