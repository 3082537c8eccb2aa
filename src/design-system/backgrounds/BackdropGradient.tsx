/*
 * Paints a decorative glow as an empty div that fills the box around it, with two radial gradients
 * laid over each other from the same starting point. The variants of the recipe set the custom
 * properties that its base style reads: the two colours come from `variant`, the starting point
 * from `position`. `brightness` only changes the opacity.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * The negative z-index puts the glow behind the content next to it. Without an isolated box around
 * it, it would also slip behind that box's own background.
 */
const look = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    zIndex: -1,
    borderRadius: 'inherit',
    pointerEvents: 'none',
    backgroundImage: `radial-gradient(55% 65% at var(--glow-from), var(--color-var), transparent),
      radial-gradient(100% 100% at var(--glow-from), var(--color-var-1), transparent)`,
    _rtl: { scale: '-1 1' },
  },
  variants: {
    variant: {
      blue: { colorVar: 'custom.blue.default', colorVar1: 'custom.lavender.100' },
      purple: { colorVar: 'custom.purple.default', colorVar1: 'custom.pink.100' },
      teal: { colorVar: 'custom.teal.default', colorVar1: 'custom.cyan.100' },
    },
    brightness: { normal: { opacity: '[0.6]' }, subtle: { opacity: '[0.3]' } },
    position: {
      'top-right': { '--glow-from': '100% 0' },
      'top-left': { '--glow-from': '0 0' },
      top: { '--glow-from': '50% 0' },
    },
  },
});

interface BackdropGradientOptions {
  variant?: 'blue' | 'purple' | 'teal';
  brightness?: 'normal' | 'subtle';
  /** Mirrored where text runs from right to left. */
  position?: 'top-right' | 'top-left' | 'top';
}

/** A glow behind the content of the surrounding box, which must be positioned and isolated, like a `PageBackground`. */
export function BackdropGradient({
  variant = 'blue',
  brightness = 'normal',
  position = 'top-right',
  ...rest
}: Omit<HtmlProps<'div', BackdropGradientOptions>, 'children'>) {
  return <div aria-hidden {...getHtmlProps(rest, look({ variant, brightness, position }))} />;
}
BackdropGradient.displayName = 'Quorvel.DesignSystem.BackdropGradient';
