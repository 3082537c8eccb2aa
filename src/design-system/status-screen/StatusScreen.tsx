/*
 * Lays out a page with a title, optional text and button, and pictures that depend on the width of
 * the screen. The breakpoint hook picks the set of pictures, while the recipes place them above
 * the text or beside it. Animation runs unless the provider or the caller turns it off, and a
 * close button appears if there is a handler for it.
 */
import type { ReactNode } from 'react';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css, keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';

/**
 * Gives only the starting point, so the blocks end at their normal opacity and position.
 */
const rise = keyframes({ from: { opacity: 'transparent', translate: '0 12px' } });

/**
 * The text comes first in the DOM, so `column-reverse` is what puts the picture above it on narrow
 * screens; from `tablet` on, the row shows the text first. `& > div` animates the direct `div`
 * children, which are the words and the stage. The relative position anchors the close button.
 */
const screen = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column-reverse',
    alignItems: 'center',
    justifyContent: 'center',
    gap: '400',
    minHeight: '[100dvh]',
    paddingBlock: '1200',
    paddingInline: '300',
    background: 'background.page',
    tablet: { flexDirection: 'row', gap: '800' },
  },
  variants: {
    isAnimated: { true: { '& > div': { animation: `[${rise} {durations.medium.m} {easings.easeOut}]` } } },
  },
});

const words = recipe({
  base: { display: 'flex', flexDirection: 'column', gap: '200', width: 'fullWidth', maxWidth: '[440px]' },
});

/**
 * `shape` merely sets the colour variable, and `hasShape` paints it as a padded circle. The two
 * must be passed together: a shape without `hasShape` would leave no visible background.
 */
const stage = recipe({
  base: { display: 'flex', alignItems: 'center', justifyContent: 'center', gap: '200', minWidth: '0' },
  variants: {
    shape: {
      none: {},
      'circle-faded-yellow': { colorVar: 'background.warningFaded' },
      'circle-faded-red': { colorVar: 'background.dangerFaded' },
      'circle-faded-purple': { colorVar: 'background.accentFaded' },
    },
    hasShape: {
      true: { aspectRatio: '1x1', padding: '500', borderRadius: 'rounded', background: '[var(--color-var)]' },
    },
  },
});

/**
 * `insetInlineEnd` follows the text direction: the right corner in left-to-right text and the left
 * one in right-to-left.
 */
const CORNER = { position: 'absolute', top: '200', insetInlineEnd: '200' } as const;

/**
 * `width` and `height` also give the aspect ratio, so `height` must not be zero.
 */
interface Picture {
  src: ImageProps['src'];
  width: number;
  height: number;
}

interface StatusScreenOptions {
  title: ReactNode;
  description?: ReactNode;
  /** Shown beside the text, on wide screens. */
  images?: readonly Picture[];
  /** Shown above the text, on phones. */
  mobileImage?: Picture;
  backgroundShapeVariant?: 'none' | 'circle-faded-yellow' | 'circle-faded-red' | 'circle-faded-purple';
  primaryButton?: ReactNode;
  /**
   * Without it, no close button is rendered.
   */
  onClose?: () => unknown;
  noAnimation?: boolean;
}

/** A whole page that reports a status, with one button to continue. */
export function StatusScreen({
  title,
  description,
  images = [],
  mobileImage,
  backgroundShapeVariant: shape = 'none',
  primaryButton,
  onClose,
  noAnimation = false,
  children,
  ...rest
}: HtmlProps<'div', StatusScreenOptions>) {
  const texts = useDSTexts().Modal.Dialog;
  // Either source is enough to stop the animation; `noAnimation={false}` can't bring it back when
  // the provider has disabled it.
  const isStill = useDSAnimation().disableAnimation() || noAnimation;
  const isWide = useIsAboveBreakpoint('tablet');
  // Neither set stands in for the other. With `images` alone, a narrow screen shows no picture,
  // and the stage is then left out altogether, so that no empty circle remains.
  const pictures = isWide ? images : mobileImage ? [mobileImage] : [];

  // The pictures have an empty `alt`, as the words carry the message. Their width may shrink, and
  // the ratio then sets the height: a picture of 240 by 120 has a ratio of 2, so at 100px wide it
  // is 50px high. The close button comes last, so keyboard users reach the main button before it.
  return (
    <div {...getHtmlProps(rest, screen({ isAnimated: !isStill }))}>
      <div className={words()}>
        <Text as="h1" font="header-l-semibold" overflow="break">
          {title}
        </Text>
        {description && <Text color="neutralFaded">{description}</Text>}
        {children}
        {primaryButton && <div className={css({ marginBlockStart: '100' })}>{primaryButton}</div>}
      </div>
      {pictures.length > 0 && (
        <div className={stage({ shape, hasShape: shape !== 'none' })}>
          {pictures.map(({ src, width, height }, index) => (
            <Image
              key={index}
              src={src}
              alt=""
              fit="contain"
              style={{ width, minWidth: 0, aspectRatio: width / height }}
            />
          ))}
        </div>
      )}
      {onClose && (
        <Button variant="tertiary" icon={CloseIcon} isLabelHidden onAction={onClose} css={CORNER}>
          {texts.close}
        </Button>
      )}
    </div>
  );
}
StatusScreen.displayName = 'Quorvel.DesignSystem.StatusScreen';
