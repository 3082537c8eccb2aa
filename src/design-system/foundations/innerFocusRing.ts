import type { StyleObject } from './css.ts';

/** For what fills a list that scrolls, which would cut a ring around it. */
export const innerFocusRing = {
  _focusVisible: {
    outline: '2px solid var(--color-border-accent)',
    outlineOffset: '-2px',
    boxShadow: 'none',
  },
} satisfies StyleObject;
