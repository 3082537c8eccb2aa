import type { StyleObject } from './css.ts';

/** For a tinted or hovered background below faded text: in the light theme, such text becomes one step darker there. */
export const tintedGround: StyleObject = {
  '--color-foreground-neutral-faded': 'var(--color-foreground-neutral-faded-on-tint)',
};
