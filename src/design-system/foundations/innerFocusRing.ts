import type { StyleObject } from './css.ts';

/** For elements that fill a scrolling list, which would cut off an outer ring. */
export const innerFocusRing = {
  _focusVisible: {
    outline: '2px solid var(--color-border-accent)',
    outlineOffset: '-2px',
    boxShadow: 'none',
  },
} satisfies StyleObject;
