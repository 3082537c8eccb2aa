/*
 * Decides whether a drawer is shown, and hands its content to the sheet together with the layout,
 * the close function and the title's animation. Two things must agree: the caller's `isOpen` and
 * the visibility in the surrounding animation context. An open drawer reports itself to that
 * context, which is how the next one knows that it's replacing another.
 */
import { type Ref, use, useState } from 'react';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import type { HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import type { CloseLayer } from '#src/design-system/overlay/layerStack.ts';
import { DesktopAction } from './DrawerActions.tsx';
import { DrawerAnimationContext } from './DrawerAnimationContext.tsx';
import { DrawerHeaderFlow } from './DrawerHeaderFlow.tsx';
import { type DrawerLayout, DrawerLayoutProvider, useDrawer } from './DrawerLayoutContext.tsx';
import { CompactMenu, DrawerMenu } from './DrawerMenu.tsx';
import { DrawerBody, DrawerFooter, DrawerHeader, DrawerSection, StickySection } from './DrawerParts.tsx';
import { DrawerSheet } from './DrawerSheet.tsx';
import { DrawerTitle } from './DrawerTitle.tsx';
import { DrawerLookContext, PrimaryView, SecondaryView } from './DrawerView.tsx';
import type { DrawerViewLook } from './DrawerViewContext.ts';
import { DRAWER_SECONDARY_WIDTHS } from './drawerWidths.ts';
import { Subdrawer } from './Subdrawer.tsx';

interface DrawerOptions {
  isOpen?: boolean;
  onClose?: CloseLayer;
  layout?: DrawerLayout;
  /** Dims the page behind the drawer. By default, "menu" and "wide" do so, and on a phone every layout. */
  isModal?: boolean;
  titleAnimation?: DrawerViewLook['titleAnimation'];
  ref?: Ref<HTMLDivElement>;
}

/** A record over its page, at the end of the screen; its content goes into a `Drawer.View`. */
export function Drawer({
  isOpen = false,
  onClose,
  layout = 'stack',
  isModal = layout === 'menu' || layout === 'wide',
  titleAnimation,
  ...rest
}: HtmlProps<'div', DrawerOptions>) {
  const { isDrawerVisible, setDrawerVisible, slidesSince } = use(DrawerAnimationContext);
  // Fixed at the first render. A replacement renders before the old drawer's cleanup reports
  // false, so it still sees true and takes over the start time; a first drawer sees false and gets
  // undefined.
  const [goesOnFrom] = useState(isDrawerVisible ? slidesSince : undefined);
  const isStill = useDSAnimation().disableAnimation();
  // Undefined means that there is no provider, and counts as visible.
  const isShown = isOpen && isDrawerVisible !== false;
  const status = useTransitionStatus({ isOpen: isShown, exitTimeout: isStill ? 0 : 300 });

  // Depends on `isOpen`, not on `isShown`: when the host sets the visibility to false to slide the
  // drawer out, this must not run again and set it back to true.
  useClientLayoutEffect(() => {
    if (!isOpen) return undefined;
    setDrawerVisible(true);
    return () => setDrawerVisible(false);
  }, [isOpen, setDrawerVisible]);

  // While closing, the content stays until the exit is over: 300 ms, or 0 with animations
  // disabled.
  if (!isShown && status === 'exited') return null;
  return (
    <DrawerLayoutProvider value={{ layout, onClose }}>
      <DrawerLookContext value={{ titleAnimation }}>
        <DrawerSheet
          {...rest}
          isShown={isShown}
          isModal={isModal}
          isStill={isStill}
          goesOnFrom={goesOnFrom}
        />
      </DrawerLookContext>
    </DrawerLayoutProvider>
  );
}
Drawer.displayName = 'Quorvel.DesignSystem.Drawer';
Drawer.View = { Primary: PrimaryView, Secondary: SecondaryView };
Drawer.Subdrawer = Subdrawer;
Drawer.HeaderFlow = DrawerHeaderFlow;
Drawer.Header = DrawerHeader;
Drawer.Title = DrawerTitle;
Drawer.Body = DrawerBody;
Drawer.Section = DrawerSection;
Drawer.StickySection = StickySection;
Drawer.Footer = DrawerFooter;
Drawer.Menu = DrawerMenu;
Drawer.CompactMenu = CompactMenu;
Drawer.DesktopAction = DesktopAction;
Drawer.useDrawer = useDrawer;
Drawer.DRAWER_SECONDARY_WIDTHS = DRAWER_SECONDARY_WIDTHS;
