import {
  type ComponentType,
  createContext,
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { css } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { addLayer, highestLayer, type LayerBehaviour, waysBackFrom } from './layerStack.ts';

const LOWEST_LAYER = 1000;

/** The z-index of the surrounding layer. An `OverlayPortal` sets it for its children. */
export const LayerContext = createContext(LOWEST_LAYER - 1);
LayerContext.displayName = 'Quorvel.DesignSystem.LayerContext';

interface LayerPlace {
  zIndex: number;
  holdsPage?: boolean;
}

interface LayerOptions extends Partial<LayerBehaviour> {
  isOpen: boolean;
  /** The element that counts as inside. Render it while the layer is open, with a `tabIndex` for the focus. */
  panelRef: RefObject<HTMLElement | null>;
  /** Used only if it is higher than that of the layers below. */
  zIndex?: number;
}

/**
 * A layer that floats over the page: drawer, dialog, menu. Only the top layer reacts to Escape and presses outside and
 * locks the scrolling, and closing it returns the focus. Render it in an `OverlayPortal` with the returned values.
 */
export function useLayer({ isOpen, panelRef, zIndex = 0, ...options }: LayerOptions): LayerPlace {
  const { isModal = true, disableFocusManagement = false } = options;
  const zIndexAround = use(LayerContext);

  // The focus is read while rendering, because afterwards a field in the layer may have taken it already.
  const place = () => {
    const below = Math.max(zIndexAround, highestLayer()?.zIndex ?? 0);
    return { isOpen, zIndex: Math.max(zIndex, below + 1), waysBack: waysBackFrom(document.activeElement) };
  };
  const [opening, setOpening] = useState(place);
  if (opening.isOpen !== isOpen) setOpening(isOpen ? place() : { ...opening, isOpen });

  const behaviour = useRef<LayerBehaviour>(null);
  useClientLayoutEffect(() => {
    behaviour.current = { ...options, isModal, disableFocusManagement };
  });
  useClientLayoutEffect(() => {
    const panel = panelRef.current;
    if (!opening.isOpen || !panel) return undefined;
    return addLayer({ ...opening, panel, behaviour: () => behaviour.current! });
  }, [opening, panelRef, isModal, disableFocusManagement]);

  return { zIndex: opening.zIndex, holdsPage: isOpen && isModal };
}

/** Stops the page from scrolling. Its code loads with the first layer, which doesn't wait for it. */
function PageHold() {
  const [Lock, setLock] = useState<ComponentType>();
  useEffect(() => {
    import('./ScrollLock.tsx').then(
      ({ ScrollLock }) => setLock(() => ScrollLock),
      () => {},
    );
  }, []);
  return Lock && <Lock />;
}

// Fixed, so that a popover is positioned in the window, however far the page is scrolled.
const stack = css({ position: 'fixed', top: '0', left: '0', width: 'fullWidth' });
const stopHere = (event: { stopPropagation: () => void }) => event.stopPropagation();

interface OverlayPortalProps extends LayerPlace {
  /** False renders the layer in place instead of at the end of the page. */
  inPortal?: boolean;
  children: ReactNode;
}

/**
 * Renders a layer at the end of the page. Presses and submits inside it don't reach the card or form from which it was
 * opened.
 */
export function OverlayPortal({ zIndex, holdsPage, inPortal = true, children }: OverlayPortalProps) {
  const stops = { onClick: stopHere, onPointerDown: stopHere, onSubmit: stopHere };
  const layer = (
    <LayerContext value={zIndex}>
      <div role="presentation" className={stack} style={{ zIndex }} {...stops}>
        {children}
        {holdsPage && <PageHold />}
      </div>
    </LayerContext>
  );
  return inPortal ? createPortal(layer, document.body) : layer;
}
OverlayPortal.displayName = 'Quorvel.DesignSystem.OverlayPortal';
