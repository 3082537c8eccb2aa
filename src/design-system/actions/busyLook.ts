import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * A pressed element whose loader covers its content. The content keeps its size and its name for screen readers. A
 * short delay avoids flicker during quick actions.
 */
export const busyLook = recipe({
  base: {
    position: 'relative',
    '& > :not([data-loader])': { opacity: '[0]', transition: 'opacity 0s 100ms' },
  },
});
