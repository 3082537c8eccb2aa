/*
 * Renders the sliding panel of a drawer, with an optional veil behind it, into the overlay portal.
 * It registers the panel as a layer, gives it the role and name of a dialog, and translates layout
 * and visibility into CSS classes that drive the animation. The content may wait for the entry to
 * start, with an outline in its place until then. A sheet that takes over from another one
 * continues that one's animation instead of starting again.
 */
import {
  type Ref,
  startTransition,
  use,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type KeyboardEvent,
} from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { requestDoubleAnimationFrame } from '#src/design-system/foundations/requestDoubleAnimationFrame.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { OverlayPortal, useLayer } from '#src/design-system/overlay/layers.tsx';
import { closeTopLayer } from '#src/design-system/overlay/layerStack.ts';
import './drawer.css';
import { type DrawerLayout, useDrawer } from './DrawerLayoutContext.tsx';
import { DrawerNameContext, useDrawerName } from './DrawerNameContext.ts';
import { DrawerOutlineContext } from './DrawerOutlineContext.ts';

/** For the drawer's root element. Escape closes it and doesn't reach the page behind. */
const getDrawerDialogProps = (onClose?: () => unknown) => ({
  role: 'dialog',
  tabIndex: -1,
  // Other keys pass through untouched. The result of `onClose` may be a promise, and nobody waits
  // for it.
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    event.preventDefault();
    void onClose?.();
  },
});

// Renders the content after the first animation frame, so that a heavy view doesn't delay the animation.
function useContentAfterFirstFrame(isStill: boolean): boolean {
  // Read on the first render only; from then on the value can change to true but never back. The
  // transition lets React interrupt the rendering of a heavy view.
  const [isReady, setIsReady] = useState(isStill);
  useEffect(() => {
    requestDoubleAnimationFrame(() => startTransition(() => setIsReady(true)));
  }, []);
  return isReady;
}

/**
 * A layout that isn't listed gets no class. "pair" builds on the rules of "stack" and so carries
 * both classes.
 */
const LAYOUT_CLASSES: { [layout in DrawerLayout]?: string } = {
  stack: '--layout-stack',
  pair: '--layout-stack --layout-pair',
  menu: '--layout-menu',
  wide: '--layout-wide',
};

interface SheetOptions {
  isShown: boolean;
  isModal: boolean;
  isStill: boolean;
  /** When the drawer that this one replaces began to slide in. */
  goesOnFrom?: number;
  ref?: Ref<HTMLDivElement>;
}

/** The sheet itself, from the start of its entry until it has left. */
export function DrawerSheet({
  isShown,
  isModal: hasVeil,
  isStill,
  goesOnFrom,
  ref,
  children,
  ...rest
}: HtmlProps<'div', SheetOptions>) {
  const { layout, onClose } = useDrawer();
  // Titles inside the sheet register through `setTitleIds`; what remains in `name` is the
  // `aria-labelledby` that results from them.
  const { setTitleIds, ...name } = useDrawerName();
  const outline = use(DrawerOutlineContext).views;
  // A sheet that continues a running entry shows its content at once, otherwise the outline would
  // flash up in the middle of the slide.
  const isReady = useContentAfterFirstFrame(isStill || goesOnFrom !== undefined);
  const panelRef = useRef<HTMLDivElement>(null);
  const veilRef = useRef<HTMLDivElement>(null);
  useImperativeHandle(ref, () => panelRef.current!);
  // Below the tablet breakpoint the sheet is modal even without a veil. The hook stands on the
  // left so that it runs on every render; behind `hasVeil ||` it would sometimes be skipped.
  const isModal = !useIsAboveBreakpoint('tablet') || hasVeil;
  const { style, ...attributes } = getHtmlProps(
    rest,
    'root-container fixed-right',
    LAYOUT_CLASSES[layout],
    isShown ? 'is-visible' : 'root-offscreen',
    isStill && 'is-still',
  );
  const layer = useLayer({
    isOpen: isShown,
    onClose,
    panelRef,
    zIndex: Number(style?.zIndex ?? 0),
    isModal,
    isDismissable: isModal,
  });

  // `goesOnFrom` is on the clock of `performance.now()`. If the earlier sheet started at 1000 and
  // it is now 1120, the panel and the veil both jump to 120 ms, which keeps them in step.
  useClientLayoutEffect(() => {
    if (goesOnFrom === undefined) return;
    for (const part of [panelRef.current, veilRef.current])
      for (const slide of part?.getAnimations() ?? []) slide.currentTime = performance.now() - goesOnFrom;
  }, [goesOnFrom]);

  // While the sheet slides out it is still mounted, but `inert` already keeps focus and clicks
  // away from it.
  return (
    <OverlayPortal {...layer}>
      {hasVeil && (
        <div ref={veilRef} className={cx('drawer-veil', isShown && 'is-visible', isStill && 'is-still')} />
      )}
      <DrawerNameContext value={setTitleIds}>
        <div
          {...name}
          {...attributes}
          // Keys pressed in a dialog or menu opened from here arrive, too: they close that layer instead.
          {...getDrawerDialogProps(closeTopLayer)}
          ref={panelRef}
          style={style}
          inert={!isShown}
        >
          {isReady ? children : outline}
        </div>
      </DrawerNameContext>
    </OverlayPortal>
  );
}
DrawerSheet.displayName = 'Quorvel.DesignSystem.DrawerSheet';
