/*
 * Renders an empty span, hidden from screen readers, that takes its size from two custom
 * properties and pulses in opacity. When the span mounts, it gets a negative animation delay taken
 * from the page's clock, which puts skeletons mounted at different times into the same phase.
 */
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';

const breathe = keyframes({ '50%': { opacity: '[0.6]' } });
/**
 * In milliseconds. The animation's duration and the remainder in `keepTime` must both use this
 * value, or the shapes fall out of step. A shape mounted at 5000 ms gets a delay of -200 ms, as if
 * it had started with the beat at 4800 ms.
 */
const BREATH = 1600;

/** All pulse together, so that nobody notices when one shape replaces another. */
const keepTime = (shape: HTMLElement | null) =>
  shape?.style.setProperty('animation-delay', `${-performance.now() % BREATH}ms`);

const look = recipe({
  base: {
    display: 'block',
    width: '[var(--skeleton-width)]',
    height: '[var(--skeleton-height)]',
    maxWidth: 'fullWidth',
  },
  variants: {
    shape: { hard: { borderRadius: 's' }, rounded: { borderRadius: 'rounded' } },
    variant: {
      default: { background: 'background.neutralFaded' },
      onLoud: { background: 'background.onLoud' },
    },
    isAnimated: { true: { animation: `${breathe} ${BREATH}ms ease-in-out infinite` } },
  },
  defaultVariants: { shape: 'hard', variant: 'default', isAnimated: true },
});

type Length = string | number;
export interface SkeletonProps extends Omit<HtmlProps<'span'>, 'children'> {
  width?: Length;
  height?: Length;
  shape?: 'hard' | 'rounded';
  variant?: 'default' | 'onLoud';
  isAnimated?: boolean;
}

/**
 * A plain number means pixels; a string passes through unchanged, so "100%" works too.
 */
const px = (length: Length) => (typeof length === 'number' ? `${length}px` : length);

/** A grey placeholder for content. */
export function Skeleton({
  width = '100%',
  height = '16px',
  shape,
  variant,
  isAnimated,
  ...rest
}: SkeletonProps) {
  const { style, ...attributes } = getHtmlProps(rest, look({ shape, variant, isAnimated }));
  // The caller's `style` comes last and can therefore override both size properties.
  const size: InlineStyle = { '--skeleton-width': px(width), '--skeleton-height': px(height), ...style };
  // `keepTime` is the same function on every render, so React doesn't call it again for a mere
  // update, which would make the pulse jump. On unmount it may get null, hence its `?.`.
  return <span aria-hidden ref={keepTime} {...attributes} style={size} />;
}
Skeleton.displayName = 'Quorvel.DesignSystem.Skeleton';
