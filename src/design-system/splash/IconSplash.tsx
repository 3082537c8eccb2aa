/*
 * Draws a round status icon from two stacked layers, a background and an icon. The font size of
 * the disc sets the scale for everything inside, so changing that one value resizes the whole and
 * can be animated. Callers pass the icon as an element and may replace the background.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconProps } from '#src/design-system/icon/Icon.tsx';
import { GRADIENT_IMAGES, type GradientName } from '#src/design-system/illustrations/gradients.ts';
import { type ThumbnailSize, thumbnailSizing } from '#src/design-system/thumbnail/thumbnailLooks.ts';

/**
 * Has no end state, so the animation runs to the element's own opacity and scale.
 */
const grow = keyframes({ from: { opacity: 'transparent', scale: '0.6' } });
const turn = keyframes({ to: { rotate: '1turn' } });

// Disc and icon are measured in em, so that both shrink together.
const disc = lookFrom(({ size }: { size: ThumbnailSize }) => ({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  flexShrink: 0,
  width: '[1em]',
  height: '[1em]',
  fontSize: thumbnailSizing.backgroundSize(size),
  overflow: 'hidden',
  borderRadius: 'rounded',
  color: 'foreground.onLoud',
  transition: '[font-size {durations.medium.m} {easings.easeInOut}]',
  animation: `[${grow} {durations.medium.m} {easings.gentle}]`,
}));

/**
 * Both layers fill the disc. The icon's comes second in the document and so lies on top.
 */
const layer = recipe({
  base: { position: 'absolute', inset: '0', display: 'grid', placeItems: 'center' },
});

/**
 * The turning box is square; the disc's rounded, hidden overflow cuts off its corners. Linear
 * timing avoids a visible stop after each turn.
 */
const turning = recipe({
  base: {
    width: 'fullWidth',
    height: 'fullHeight',
    backgroundSize: 'cover',
    animation: `${turn} 6s linear infinite`,
  },
});

interface IconSplashOptions {
  size?: ThumbnailSize;
  /** An `IconSplash.Icon`, or a `VerticalSlide` of several. */
  icon: ReactNode;
  /** Fills the disc; by default with a slowly turning gradient. */
  background?: ReactNode;
}

/** The large icon for a status: running, done, failed. The text beside it says the same. */
export function IconSplash({
  size = '6xl',
  icon,
  background = <Background />,
  ...rest
}: Omit<HtmlProps<'div', IconSplashOptions>, 'children'>) {
  return (
    <div aria-hidden {...getHtmlProps(rest, disc({ size }))}>
      <div className={layer()}>{background}</div>
      <div className={layer()}>{icon}</div>
    </div>
  );
}
IconSplash.displayName = 'Quorvel.DesignSystem.IconSplash';

/**
 * The gradient is looked up by name in the light set, and a different one can be chosen by passing
 * this component as background.
 */
function Background({ gradient = 'orchidMist' }: { gradient?: GradientName }) {
  return (
    <div className={turning()} style={{ backgroundImage: `url("${GRADIENT_IMAGES.light[gradient]}")` }} />
  );
}
Background.displayName = 'Quorvel.DesignSystem.IconSplash.Background';

/**
 * In em, so it follows the disc: at a font size of 100px the disc is 100px wide and the icon 44px.
 */
const iconBox = recipe({ base: { display: 'block', width: '[0.44em]', height: '[0.44em]' } });

function SplashIcon({ icon: ItsIcon, ...rest }: Omit<IconProps, 'size'> & { icon: DesignIconComponent }) {
  // The size is "inherit" so that the icon brings no fixed size of its own and the box above
  // decides.
  return <ItsIcon {...getHtmlProps(rest, iconBox())} size="inherit" />;
}
SplashIcon.displayName = 'Quorvel.DesignSystem.IconSplash.Icon';

// Attached here so that callers reach both parts through the one import.
IconSplash.Icon = SplashIcon;
IconSplash.Background = Background;
