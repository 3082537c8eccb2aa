/*
 * Shows an open popover in a portal, beside its trigger. `useLayer` takes care of closing,
 * modality and focus, while `usePopoverPosition` works out the style that places the panel; both
 * use the same panel ref. `Popover` mounts it only while open, so the layer is told `isOpen: true`
 * and closing goes through `state.close`.
 */
import { useId, useRef } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { OverlayPortal, useLayer } from '#src/design-system/overlay/layers.tsx';
import { PopoverContent } from './PopoverContent.tsx';
import type { PopoverPanelProps } from './popoverOptions.ts';
import { type PopoverPlacement, usePopoverPosition } from './usePopoverPosition.ts';

const appear = keyframes({ from: { opacity: 'transparent', scale: '0.98' } });

/**
 * The hidden overflow clips the content to the rounded corners. Without a shape, only the size
 * limit and the animation apply.
 */
const look = recipe({
  base: {
    display: 'flex',
    flexDirection: 'column',
    width: 'max-content',
    maxWidth: '[calc(100vw - 24px)]',
    animation: `${appear} 100ms ease-out`,
  },
  variants: {
    hasShape: {
      true: {
        borderRadius: 'l',
        overflow: 'hidden',
        background: 'background.elevated',
        boxShadow: '[0 0 0 1px {colors.border.neutralFaded}, {shadows.elevated}]',
      },
    },
  },
});

/** The popover as a panel beside its trigger. */
export function PopoverPanel({
  hasShape,
  triggerRef,
  popoverRef,
  state,
  placement = 'bottom',
  offset = hasShape ? 8 : 0,
  width,
  minWidth,
  maxHeight,
  header,
  footer,
  isNonModal = false,
  children,
  ...rest
}: PopoverPanelProps & { hasShape: boolean }) {
  const headerId = useId();
  const ownRef = useRef<HTMLDivElement>(null);
  // Only one of the two refs is attached, and the layer and the position must use that same one.
  const panelRef = popoverRef ?? ownRef;
  const scrollRef = useRef<HTMLDivElement>(null);
  // The style is taken out, because its `zIndex` goes to the layer and the rest is merged with the
  // computed position below.
  const { style: ownStyle, ...attributes } = getHtmlProps(rest, look({ hasShape }));

  // A non-modal panel gives up focus management and dismissal together with modality, so that the
  // page stays usable.
  const layer = useLayer({
    isOpen: true,
    onClose: state.close,
    panelRef,
    zIndex: Number(ownStyle?.zIndex ?? 0),
    isModal: !isNonModal,
    disableFocusManagement: isNonModal,
    isDismissable: !isNonModal,
  });
  // Without a shape, `PopoverContent` isn't rendered and the scroll ref would stay empty, so none
  // is passed.
  const { style, side, arrowProps } = usePopoverPosition({
    triggerRef,
    panelRef,
    scrollRef: hasShape ? scrollRef : undefined,
    placement,
    offset,
    maxHeight,
    arrowBoundaryOffset: hasShape ? 0 : 20,
  });

  // A dialog needs a name, so a panel without one gets no role.
  const isNamed = header || rest['aria-label'] || rest['aria-labelledby'];
  const alignment = placement.split(' ')[1];
  // Joins the side that was really used with the requested alignment: "bottom start" placed at the
  // top becomes "top start". A plain "bottom" has no alignment, and `filter` drops the gap.
  const resolved = side ? ([side, alignment].filter(Boolean).join(' ') as PopoverPlacement) : undefined;
  const content = typeof children === 'function' ? children({ arrowProps, placement: resolved }) : children;

  // The order of the spreads matters. `attributes` may replace the role and the label but not the
  // ref, and the computed position wins over the caller's style, which in turn wins over `width`
  // and `minWidth`.
  return (
    <OverlayPortal {...layer}>
      <div
        role={isNamed ? 'dialog' : undefined}
        aria-labelledby={header && !rest['aria-label'] ? headerId : undefined}
        tabIndex={-1}
        {...attributes}
        ref={panelRef}
        style={{ width, minWidth, ...ownStyle, ...style }}
      >
        {hasShape ? (
          <PopoverContent header={header} headerId={headerId} footer={footer} scrollRef={scrollRef}>
            {content}
          </PopoverContent>
        ) : (
          content
        )}
      </div>
    </OverlayPortal>
  );
}
PopoverPanel.displayName = 'Quorvel.DesignSystem.Popover.Panel';
