/*
 * Renders a further level of a drawer into the host element of the view it belongs to, and keeps
 * it mounted until its exit is over. While it is open it covers that view and is registered as a
 * layer of its own. Its content gets a `DrawerViewFrame`, so subdrawers can be nested.
 */
import { type ReactNode, use, useRef } from 'react';
import { createPortal } from 'react-dom';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { LayerContext, useLayer } from '#src/design-system/overlay/layers.tsx';
import { DrawerAnimationContext } from './DrawerAnimationContext.tsx';
import { useDrawer } from './DrawerLayoutContext.tsx';
import { DrawerNameContext, useDrawerName } from './DrawerNameContext.ts';
import type { DrawerViewLook } from './DrawerViewContext.ts';
import { DrawerViewFrame, SubdrawerHostContext } from './DrawerView.tsx';

interface SubdrawerProps extends CommonProps, DrawerViewLook {
  isOpen: boolean;
  /** Called on Escape; by default, Escape closes the whole drawer. */
  onClose?: () => unknown;
  children?: ReactNode;
}

/** One level deeper: slides over the view that it belongs to. */
export function Subdrawer({ isOpen, onClose, ...rest }: SubdrawerProps) {
  const { host, cover } = use(SubdrawerHostContext);
  // `use` may stand behind `||`, which other hooks may not.
  const isStill = useDSAnimation().disableAnimation() || use(DrawerAnimationContext).animationType === 'none';
  const status = useTransitionStatus({ isOpen, exitTimeout: isStill ? 0 : 500 });
  const drawer = useDrawer();
  const panelRef = useRef<HTMLDivElement>(null);
  const { zIndex } = useLayer({
    isOpen: isOpen && host !== null,
    onClose: onClose ?? drawer.onClose,
    panelRef,
    isModal: false,
    isDismissable: false,
  });

  // A name context of its own: titles in here name this section and leave the drawer's name alone.
  const { setTitleIds, ...name } = useDrawerName();

  // The effect returns the function that uncovers the view, so closing and unmounting both release
  // it. On closing this happens at once, while the subdrawer still slides out.
  useClientLayoutEffect(() => (isOpen ? cover() : undefined), [isOpen, cover]);

  if (!host || (!isOpen && status === 'exited')) return null;
  return createPortal(
    <LayerContext value={zIndex}>
      <DrawerNameContext value={setTitleIds}>
        <section
          ref={panelRef}
          {...name}
          tabIndex={-1}
          inert={!isOpen}
          className={cx('drawer-subdrawer', !isOpen && 'root-offscreen', isStill && 'is-still')}
        >
          <DrawerViewFrame view="subdrawer" {...rest} />
        </section>
      </DrawerNameContext>
    </LayerContext>,
    host,
  );
}
Subdrawer.displayName = 'Quorvel.DesignSystem.Drawer.Subdrawer';
