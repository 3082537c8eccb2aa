import type { StyleObject } from './css.ts';

/** For a tinted or hovered ground that carries faded text: in the light theme such text goes one step darker there. */
export const tintedGround: StyleObject = {
  '--color-foreground-neutral-faded': 'var(--color-foreground-neutral-faded-on-tint)',
};
