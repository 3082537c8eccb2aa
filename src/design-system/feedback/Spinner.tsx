/*
 * Draws a turning arc over a faint full ring, both in the current text colour. The size's name
 * picks a side in pixels, and the stroke width and radius are derived from it, so the ring fits
 * its box at each size. The side also goes into a custom property, which sets the rendered width
 * and height.
 */
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';

const SIZES = {
  xs: 12,
  s: 16,
  m: 20,
  l: 24,
  xl: 28,
  '2xl': 32,
  '3xl': 40,
  '4xl': 48,
  '5xl': 56,
  '6xl': 64,
};

const turn = keyframes({ to: { rotate: '1turn' } });

const look = recipe({
  base: {
    display: 'inline-block',
    flexShrink: 0,
    verticalAlign: 'middle',
    width: '[var(--spinner-size)]',
    height: '[var(--spinner-size)]',
    fill: 'none',
    stroke: 'currentColor',
    strokeLinecap: 'round',
    animation: `${turn} 0.8s linear infinite`,
  },
  variants: {
    variant: {
      neutral: { color: 'foreground.neutral' },
      accent: { color: 'foreground.accent' },
      onPrimary: { color: 'foreground.onPrimary' },
      onLoud: { color: 'foreground.onLoud' },
    },
  },
  defaultVariants: { variant: 'neutral' },
});

export interface SpinnerProps extends Omit<HtmlProps<'svg'>, 'children'> {
  size?: keyof typeof SIZES;
  variant?: 'neutral' | 'accent' | 'onPrimary' | 'onLoud';
}

/** Shows that something is loading. Screen readers announce it only with an `aria-label`. */
export function Spinner({ size = 'm', variant, 'aria-label': label, ...rest }: SpinnerProps) {
  const side = SIZES[size];
  // The stroke grows more slowly than the side: 20 gives about 1.7, and 56 gives 3.
  const line = 1 + side / 28;
  // Half of a stroke lies outside its circle, so one whole line width comes off the diameter;
  // otherwise the viewBox would clip the ring. For a side of 56 this gives (56 - 3) / 2 = 26.5.
  const radius = (side - line) / 2;
  const { style, ...attributes } = getHtmlProps(rest, look({ variant }));
  const ownStyle: InlineStyle = { '--spinner-size': `${side}px`, ...style };
  // An empty label counts as none: the spinner is then hidden rather than exposed as a progressbar
  // without a name.
  const named = label ? { role: 'progressbar', 'aria-label': label } : { 'aria-hidden': true };

  // `pathLength` makes the circle count as 100 long at any size, so the dash of 28 covers 28% of
  // it, and the gap of 100 leaves no room for a second dash.
  return (
    <svg viewBox={`0 0 ${side} ${side}`} strokeWidth={line} {...named} {...attributes} style={ownStyle}>
      <circle cx="50%" cy="50%" r={radius} opacity="0.15" />
      <circle cx="50%" cy="50%" r={radius} pathLength="100" strokeDasharray="28 100" />
    </svg>
  );
}
Spinner.displayName = 'Quorvel.DesignSystem.Spinner';
