/*
 * Opens a popover beside a trigger and leaves its look to the content. The popover works out its
 * position first; the render function then receives the side and the arrow's offsets, with which
 * it can draw an arrow itself. The caller owns the open state, and both the popover and the
 * content close through the same `handleClose`.
 */
import type { ReactNode, RefObject } from 'react';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';

/**
 * Includes undefined in its type so that `includes` accepts a placement that isn't known yet.
 */
const SIDES: readonly (string | undefined)[] = ['top', 'right', 'bottom', 'left'];

interface Anchoring {
  /** Undefined unless the popover is centred on one side. */
  placement?: PopoverPlacement;
  /**
   * Taken from the `left` style of the popover's arrow, or 0 if there is none.
   */
  arrowHorizontalOffset: number;
  arrowVerticalOffset: number;
  onClose: () => void;
}

interface AnchoredPopoverProps {
  triggerRef: RefObject<Element | null>;
  isOpen: boolean;
  handleClose: () => void;
  placement?: PopoverPlacement;
  /**
   * Positions the popover, while `placement` is what the content hears; without it, `placement`
   * does both.
   */
  popoverPlacement?: PopoverPlacement;
  offset?: number;
  customWidth?: number | string;
  customZIndex?: number;
  isNonModal?: boolean;
  'aria-label'?: string;
  children: (anchoring: Anchoring) => ReactNode;
}

/** A hint beside an element. Its content provides the background and the arrow. */
export const AnchoredPopover = ({
  isOpen,
  handleClose,
  placement,
  popoverPlacement = placement,
  offset = 20,
  customWidth,
  customZIndex,
  children,
  ...rest
}: AnchoredPopoverProps) => (
  <Popover
    {...rest}
    data-hint=""
    shape="noShape"
    state={{ isOpen, close: handleClose }}
    placement={popoverPlacement}
    offset={offset}
    width={customWidth}
    style={{ borderRadius: 12, ...(customZIndex !== undefined && { zIndex: customZIndex }) }}
  >
    {({ placement: resolved, arrowProps }) =>
      children({
        placement: SIDES.includes(resolved) ? placement : undefined,
        arrowHorizontalOffset: Number(arrowProps?.style?.left ?? 0),
        arrowVerticalOffset: Number(arrowProps?.style?.top ?? 0),
        onClose: handleClose,
      })
    }
  </Popover>
);
