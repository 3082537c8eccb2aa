/*
 * Two layers for showing state on top of or behind other content. The overlay covers its nearest
 * positioned ancestor and, where hovering is possible, stays transparent until it is hovered or
 * holds the focus. The progress background paints a half-filled gradient and shifts it according
 * to a percentage.
 */
import type { ReactNode } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { type LegacyBoxProps, LegacyClickableBox } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const overlay = recipe({
  base: {
    position: 'absolute',
    inset: '0',
    display: 'grid',
    placeItems: 'center',
    borderRadius: 'inherit',
    color: 'foreground.onLoud',
    background: 'background.overlayOnImage',
    transition: 'opacity 200ms',
  },
  variants: {
    // Always visible on devices without hover.
    isShy: { true: { _supportHover: { '&:not(:hover, :focus-within)': { opacity: 'transparent' } } } },
    isGrabbingOver: { true: { boxShadow: '[inset 0 0 0 2px {colors.border.accent}]' } },
    hide: { true: { display: 'none' } },
  },
});

interface ImageOverlayProps extends LegacyBoxProps {
  loading?: boolean;
  loadingContent?: ReactNode;
  /** Something is being dragged over the picture. */
  isGrabbingOver?: boolean;
  hide?: boolean;
  isMobile?: boolean;
  onAction?: () => unknown;
}

/** Actions for a picture, shown on top of it. */
export function ImageOverlay({
  loading,
  loadingContent,
  isGrabbingOver,
  hide,
  isMobile,
  children,
  ...rest
}: ImageOverlayProps) {
  // Loading, dragging or a mobile view keeps the overlay visible without hovering. The hook stands
  // first in the chain, so that no other value can short-circuit it and change the order of hooks
  // between renders.
  const isShy = !(useIsMobile() || isMobile || loading || isGrabbingOver);
  return (
    <LegacyClickableBox className={overlay({ isShy, isGrabbingOver, hide })} {...rest}>
      {loading ? loadingContent : children}
    </LegacyClickableBox>
  );
}
ImageOverlay.displayName = 'Quorvel.ImageOverlay';

// Twice as wide as its box and repeated: shifting it shows more of the filled half.
const filling = classOf({
  backgroundImage: '[linear-gradient(to right, transparent 50%, {colors.background.accentFaded} 50%)]',
  backgroundSize: '200% 100%',
  transition: 'background-position 300ms, opacity 300ms',
  _rtl: { scale: '-1 1', '& > *': { scale: '-1 1' } },
});

/**
 * In right-to-left text, the box is mirrored so that it fills from the right. The inner div is
 * mirrored back, which keeps the children readable.
 */
export function LoadingProgressBackground({
  progress,
  children,
  ...rest
}: HtmlProps<'div', { progress: number }>) {
  // The image is twice the box's width, so a position of -40% moves it 40% of that width to the
  // right, and the left 40% shows the filled half of the repeated image. From 100 on, the whole
  // box fades out, children included.
  const style = { backgroundPosition: `-${progress}%`, opacity: progress < 100 ? 1 : 0 };
  return (
    <div {...getHtmlProps({ style, ...rest }, filling)}>
      <div>{children}</div>
    </div>
  );
}
LoadingProgressBackground.displayName = 'Quorvel.LoadingProgressBackground';
