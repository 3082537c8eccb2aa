import { createStore } from 'zustand/vanilla';

const NOTHING = { text: '', count: 0 };

/** The latest announcements for screen readers. The count makes a repeated text a new announcement. */
export const spokenTexts = createStore(() => ({ polite: NOTHING, assertive: NOTHING }));

const sayAs = (manner: 'polite' | 'assertive') => (text: string) =>
  spokenTexts.setState(({ [manner]: { count } }) => ({ [manner]: { text, count: count + 1 } }));

/** Announces what others see on the screen. The screen reader finishes its current sentence first. */
export const tellScreenReader = sayAs('polite');

/** Announces immediately what a key press has done. */
export const answerKey = sayAs('assertive');
