/*
 * Gives the linear and the segmented bar their common look, clamping and ARIA attributes. A bar
 * clamps its value first and uses the result both for `--progress`, which sets the fill's width,
 * and for `aria-valuenow`.
 */
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';

/**
 * The start of -40% matches the 40% width of the endless bar, so it enters from just outside the
 * track and leaves completely before it repeats.
 */
const sweep = keyframes({ from: { insetInlineStart: '[-40%]' }, to: { insetInlineStart: '[100%]' } });

/** The track of a bar. */
export const progressTrack = recipe({
  base: {
    position: 'relative',
    overflow: 'hidden',
    height: '50',
    flexGrow: 1,
    borderRadius: 'rounded',
    background: 'background.neutralFaded',
  },
});

export const progressBar = recipe({
  base: {
    height: 'fullHeight',
    width: '[var(--progress)]',
    borderRadius: 'rounded',
    transition: 'width var(--motion-duration-short-l) var(--motion-easing-ease-out)',
  },
  variants: {
    variant: { neutral: { background: 'foreground.neutral' }, accent: { background: 'foreground.accent' } },
    isInfinite: {
      true: { position: 'absolute', width: '[40%]', animation: `${sweep} 1.4s ease-in-out infinite` },
    },
  },
  defaultVariants: { variant: 'accent' },
});

export type ProgressVariant = 'neutral' | 'accent';

/**
 * `|| 0` catches NaN, which `Math.max` and `Math.min` would pass on; -5 gives 0, and 130 gives
 * 100.
 */
export const toPercentage = (value: number) => Math.min(Math.max(value || 0, 0), 100);

/** The bar's attributes for screen readers; without a progress, its end isn't known. */
export const progressAttributes = (progress?: number) => ({
  role: 'progressbar',
  'aria-valuemin': 0,
  'aria-valuemax': 100,
  'aria-valuenow': progress && Math.round(progress),
});
