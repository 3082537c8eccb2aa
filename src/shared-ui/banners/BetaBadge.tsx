/*
 * Draws a small "Beta" badge on a gradient that suits the theme where the badge stands, which
 * `useTheme` works out from the badge's own element. A space hidden from screen readers separates
 * it from the name before it.
 */
import { useRef } from 'react';
import { recipe } from '#src/design-system/foundations/css.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { __ } from '#src/shared-ui/texts.ts';

/**
 * `xs` and `large` replace the base inline padding, while `small` keeps it.
 */
const look = recipe({
  base: {
    display: 'inline-block',
    verticalAlign: 'middle',
    paddingInline: '75',
    borderRadius: 'sm',
    color: 'foreground.neutral',
    backgroundSize: 'cover',
  },
  variants: {
    size: {
      xs: { textStyle: 'body.2xs.semibold', paddingInline: '50' },
      small: { textStyle: 'body.xs.semibold' },
      large: { textStyle: 'body.s.semibold', paddingInline: '100' },
    },
  },
});

/** Follows a feature's name. */
export function BetaBadge({ size = 'small' }: { size?: 'xs' | 'small' | 'large' }) {
  const elementRef = useRef<HTMLSpanElement>(null);
  const { theme } = useTheme({ elementRef, observe: true });
  // Any theme other than `dark` gets the light picture.
  const picture = GRADIENT_IMAGES[theme === 'dark' ? 'dark' : 'light'].roseEmbrace;
  return (
    <>
      <span aria-hidden>{'\u00a0'}</span>
      <span ref={elementRef} className={look({ size })} style={{ backgroundImage: `url("${picture}")` }}>
        {__('Beta')}
      </span>
    </>
  );
}
