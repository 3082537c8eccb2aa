import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * A pressed element whose loader lies over its content. The content keeps its place and its name for screen
 * readers. A short delay spares quick actions the flicker.
 */
export const busyLook = recipe({
  base: {
    position: 'relative',
    '& > :not([data-loader])': { opacity: '[0]', transition: 'opacity 0s 100ms' },
  },
});
