import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { type Placement, type PositionAria, useOverlayPosition } from 'react-aria/useOverlayPosition';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';

export type PopoverPlacement = Placement;

interface PositionOptions {
  triggerRef: RefObject<Element | null>;
  panelRef: RefObject<HTMLElement | null>;
  /** The scrolling part of the panel. */
  scrollRef?: RefObject<HTMLElement | null>;
  placement: PopoverPlacement;
  offset: number;
  maxHeight?: number;
  /** The least distance between an arrow and the panel's corners, in px. */
  arrowBoundaryOffset?: number;
}

function physicalPlacement(placement: Placement, direction: 'ltr' | 'rtl', isNarrow: boolean): Placement {
  const isBeside = !/^(top|bottom)/.test(placement);
  if (isNarrow && isBeside) return 'bottom';
  const [start, end] = direction === 'rtl' ? (['right', 'left'] as const) : (['left', 'right'] as const);
  return placement.replace('start', start).replace('end', end) as Placement;
}

/** Beside a trigger as wide as the page, a panel would lie outside the window. */
function useHasRoomBeside({
  triggerRef,
  panelRef,
  offset,
}: Pick<PositionOptions, 'triggerRef' | 'panelRef' | 'offset'>) {
  const [hasRoom, setHasRoom] = useState(true);
  useLayoutEffect(() => {
    function measure() {
      if (!triggerRef.current || !panelRef.current) return;
      const { left, right } = triggerRef.current.getBoundingClientRect();
      setHasRoom(panelRef.current.offsetWidth + offset <= Math.max(left, window.innerWidth - right));
    }
    measure();
    window.addEventListener('resize', measure);
    return () => window.removeEventListener('resize', measure);
  }, [triggerRef, panelRef, offset]);
  return hasRoom;
}

/** Keeps a panel beside its trigger, or on the other side if there is more room, and moves it when the page scrolls. */
export function usePopoverPosition({ triggerRef, panelRef, placement, ...options }: PositionOptions) {
  const isPhone = !useIsAboveBreakpoint('smalltablet');
  const hasRoomBeside = useHasRoomBeside({ triggerRef, panelRef, offset: options.offset });
  // Uses the page's direction, not that of the browser's language.
  const { direction } = useDirection({ elementRef: triggerRef });
  const position = useOverlayPosition({
    ...options,
    targetRef: triggerRef,
    overlayRef: panelRef,
    placement: physicalPlacement(placement, direction, isPhone || !hasRoomBeside),
    onClose: null,
  });

  const follow = useEffectEvent((event: Event) => {
    if (!panelRef.current?.contains(event.target as Node)) position.updatePosition();
  });
  useEffect(() => {
    const listener = (event: Event) => follow(event);
    window.addEventListener('scroll', listener, { capture: true, passive: true });
    return () => window.removeEventListener('scroll', listener, { capture: true });
  }, []);

  // The surrounding layer has the z-index.
  const { zIndex: _, ...style } = position.overlayProps.style!;
  return { style, side: position.placement, arrowProps: position.arrowProps };
}

export type ArrowProps = PositionAria['arrowProps'];
