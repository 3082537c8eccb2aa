/*
 * Draws the opening of a landing screen: a page title, pills that sit on a picture, and pictures
 * with curved edges. The two exported heroes only narrow the choice of curves and set defaults;
 * the shared Hero does the drawing and puts the picture behind its children. No state is kept
 * here, and only the title reacts to the viewport.
 */
import type { CSSProperties, ReactNode } from 'react';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile, useIsTablet } from '#src/shared-ui/viewport/useIsMobile.ts';

export function PageTitle({
  title,
  subtitle,
  noMarginTop,
}: {
  title: ReactNode;
  subtitle?: ReactNode;
  noMarginTop?: boolean;
}) {
  // The tighter bottom padding needs a viewport that is mobile but not tablet; one that counts as
  // both gets '400'.
  const [isMobile, isTablet] = [useIsMobile(), useIsTablet()];
  return (
    <Flex
      direction="vertical"
      gap="50"
      css={{
        paddingBlockStart: noMarginTop ? '0' : '600',
        paddingBlockEnd: isMobile && !isTablet ? '300' : '400',
      }}
    >
      <Text as="h1" font="header-m-semibold">
        {title}
      </Text>
      {subtitle && (
        <Text font="body-s-regular" color="neutralFaded">
          {subtitle}
        </Text>
      )}
    </Flex>
  );
}

const pill = recipe({
  base: {
    display: 'inline-flex',
    alignItems: 'center',
    gap: '100',
    borderRadius: 'rounded',
    border: '1px solid rgb(255 255 255 / 30%)',
    color: 'foreground.onLoud',
    background: 'background.overlayOnImage',
    backdropFilter: 'blur(12px)',
  },
  variants: {
    size: {
      m: { paddingBlock: '100', paddingInline: '200', textStyle: 'body.s.medium' },
      l: { paddingBlock: '150', paddingInline: '300', textStyle: 'body.m.medium' },
    },
  },
});

/**
 * The size is a plain string, so anything but 'm', even a missing size, becomes 'l', and the
 * recipe never gets an unknown variant.
 */
export const GlassPill = ({ size, children }: { size?: string; children: ReactNode }) => (
  <div className={pill({ size: size === 'm' ? 'm' : 'l' })}>{children}</div>
);

export const GlassPillStack = ({ gap = 'l', children }: { gap?: 'm' | 'l'; children: ReactNode }) => (
  <Flex direction="vertical" alignItems="flex-start" gap={gap === 'm' ? '100' : '200'}>
    {children}
  </Flex>
);

/**
 * The isolation gives the hero its own stacking context. Without it, the picture's negative
 * z-index could put it behind the background of an ancestor.
 */
const hero = css({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  isolation: 'isolate',
  height: 'fullHeight',
  minHeight: '[240px]',
});

const picture = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    zIndex: -1,
    width: 'fullWidth',
    height: 'fullHeight',
    objectFit: 'cover',
  },
  variants: {
    curve: {
      right: { borderEndEndRadius: '[100% 30%]' },
      middle: { borderEndStartRadius: '[50% 15%]', borderEndEndRadius: '[50% 15%]' },
      hero: { borderStartEndRadius: '[20% 50%]', borderEndEndRadius: '[20% 50%]' },
      inline: { borderStartEndRadius: '[10% 50%]', borderEndEndRadius: '[10% 50%]' },
    },
  },
});

interface HeroProps<Curve> {
  /** The picture's address. */
  image: string;
  variant?: Curve;
  children?: ReactNode;
}

/**
 * The aria-hidden covers the children as well, so put nothing here that a person must read or
 * operate.
 */
const Hero = ({
  image,
  variant,
  style,
  children,
}: HeroProps<'right' | 'middle' | 'hero' | 'inline'> & { style?: CSSProperties }) => (
  <div aria-hidden className={hero} style={style}>
    <img src={image} alt="" className={picture({ curve: variant })} />
    {children}
  </div>
);

/**
 * The height is also the minimum, or the class's 240px would win over a smaller one such as 120.
 * Without a height both stay undefined and the 240px applies. The caller's style comes last and
 * can override either.
 */
export const BottomCurveHero = ({
  variant = 'right',
  height,
  style,
  ...rest
}: HeroProps<'right' | 'middle'> & { height?: number | string; style?: CSSProperties }) => (
  <Hero variant={variant} style={{ height, minHeight: height, ...style }} {...rest} />
);

export const RightCurveHero = ({ variant = 'hero', ...rest }: HeroProps<'hero' | 'inline'>) => (
  <Hero variant={variant} {...rest} />
);
