/*
 * Renders the columns of a drawer and decides when they are mounted, in front or inert.
 * `PrimaryView` and `SecondaryView` both go through `DrawerView`, which combines the drawer's
 * layout with its offscreen state, animates the change and hands the content to `DrawerViewFrame`.
 * The frame holds the scroll state that header, title and sticky parts share, and offers an
 * element into which subdrawers are rendered. An open subdrawer covers its frame, which makes the
 * column beneath it inert.
 */
import { createContext, type ReactNode, use, useCallback, useEffect, useRef, useState } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { hasRoomForAll, useDrawer } from './DrawerLayoutContext.tsx';
import { drawerGround, DrawerViewContext, type DrawerViewLook } from './DrawerViewContext.ts';
import { type DrawerViewKind, isDrawerViewShown, isOffscreenView } from './drawerViews.ts';
import { DRAWER_SECONDARY_WIDTHS } from './drawerWidths.ts';

interface SubdrawerHost {
  /** The element into which a view's subdrawers are rendered. */
  host: HTMLElement | null;
  /** Makes the view inert until the returned function is called. */
  cover: () => () => void;
}

/**
 * Outside of a view there is no host, and a subdrawer then renders nothing.
 */
export const SubdrawerHostContext = createContext<SubdrawerHost>({ host: null, cover: () => () => {} });
SubdrawerHostContext.displayName = 'Quorvel.DesignSystem.SubdrawerHostContext';

/** The drawer's defaults for all its views; a view's own properties win. */
export const DrawerLookContext = createContext<DrawerViewLook>({});
DrawerLookContext.displayName = 'Quorvel.DesignSystem.DrawerLookContext';

interface ViewFrameOptions extends DrawerViewLook {
  view: DrawerViewKind;
  subdrawers?: ReactNode;
}

/** A column of header, body and footer that scrolls as a whole. */
export function DrawerViewFrame({
  view,
  subdrawers,
  titleAnimation,
  variant = 'default',
  backgroundColor,
  titleBackgroundColor,
  titleBackgroundImage,
  titleBodyOverlap = false,
  ...rest
}: HtmlProps<'div', ViewFrameOptions>) {
  // `titleAnimation` has no default among the parameters, since that would hide the drawer's
  // value: the view's own comes first, then the drawer's, then "container".
  const ofDrawer = use(DrawerLookContext);
  const [isScrolled, setIsScrolled] = useState(false);
  const [hasSticky, setHasSticky] = useState(false);
  // State rather than a ref, because the element exists only after the first commit and the
  // subdrawers must render again once it does.
  const [host, setHost] = useState<HTMLElement | null>(null);
  // A count, not a flag: with two subdrawers open it is 2, and closing one leaves 1, so the view
  // stays inert.
  const [covers, setCovers] = useState(0);
  // Subdrawers have this function among their effect's dependencies, so it must keep its identity.
  // The updates take the current count because several can fall into one render.
  const cover = useCallback(() => {
    setCovers((count) => count + 1);
    return () => setCovers((count) => count - 1);
  }, []);

  const context = {
    titleAnimation: titleAnimation ?? ofDrawer.titleAnimation ?? 'container',
    variant,
    backgroundColor,
    titleBackgroundColor,
    titleBackgroundImage,
    titleBodyOverlap,
    view,
    isScrolled,
    setIsScrolled,
    hasSticky,
    setHasSticky,
  };
  const ground = css({ background: drawerGround(backgroundColor) });
  // The host is a sibling of the scrolling column, not a child. Inside it, subdrawers would become
  // inert together with the view that they cover.
  return (
    <DrawerViewContext value={context}>
      <SubdrawerHostContext value={{ host, cover }}>
        <div {...getHtmlProps(rest, 'drawer-view', ground)} inert={covers > 0} />
        {subdrawers}
        <div ref={setHost} />
      </SubdrawerHostContext>
    </DrawerViewContext>
  );
}
DrawerViewFrame.displayName = 'Quorvel.DesignSystem.DrawerView';

/**
 * Matches a focusable container around a heading, such as an open subdrawer, unless it lies in an
 * inert part.
 */
const TITLE = '[tabindex="-1"]:has(h2):not([inert] *)';
const CONTROL = 'button:enabled, a[href]';

/** If only one view fits, the focus moves to the one that comes to the front, because the other is inert. */
function useFocusInFront(isInFront: boolean) {
  const place = useRef<HTMLDivElement>(null);
  // Starts with the current value, so mounting a view in front doesn't move the focus; only a
  // later change does.
  const wasInFront = useRef(isInFront);
  useEffect(() => {
    const comes = isInFront && !wasInFront.current && !hasRoomForAll();
    wasInFront.current = isInFront;
    const view = place.current;
    // Focus that is already within the view stays where it is.
    if (!comes || !view || view.contains(document.activeElement)) return;
    const next = view.querySelector<HTMLElement>(TITLE) ?? view.querySelector<HTMLElement>(CONTROL);
    // Scrolling to the focused element would disturb the view while it is still sliding in.
    next?.focus({ preventScroll: true });
  }, [isInFront]);
  return place;
}

interface ViewOptions extends Omit<ViewFrameOptions, 'view'> {
  /** False removes the view. */
  show?: boolean;
}

function DrawerView({
  view,
  show,
  style,
  ...rest
}: HtmlProps<'div', ViewOptions & { view: 'primary' | 'secondary' }>) {
  const { layout, isOffscreenVisible } = useDrawer();
  const isShown = isDrawerViewShown(layout, isOffscreenVisible, view, show);
  const status = useTransitionStatus({ isOpen: isShown, exitTimeout: 300 });
  const canLeave = isOffscreenView(layout, view);
  // The view that can leave is in front when the offscreen view is visible, the other one when it
  // isn't. With `isOffscreenVisible` false, a view that stays gives false === false and is in
  // front; one that can leave gives true === false and is not.
  const place = useFocusInFront(canLeave === isOffscreenVisible);
  // A hidden view stays mounted for its exit of up to 300 ms. `isShown` is checked as well, so
  // that a view shown again renders even if its status still says "exited".
  if (!isShown && status === 'exited') return null;

  const look = cx(
    'transition-container',
    view === 'secondary' && 'transition-container-secondary',
    canLeave && 'drawer-mobile',
    canLeave && !isShown && 'drawer-mobile-off-screen',
  );
  return (
    <div ref={place} className={look} style={style}>
      <DrawerViewFrame view={view} {...rest} />
    </div>
  );
}
DrawerView.displayName = 'Quorvel.DesignSystem.Drawer.View';

/**
 * `view` comes after the props, so a caller can't change it.
 */
export function PrimaryView(props: HtmlProps<'div', ViewOptions>) {
  return <DrawerView {...props} view="primary" />;
}
PrimaryView.displayName = 'Quorvel.DesignSystem.Drawer.View.Primary';

/** Shown beside the primary view, in the order in which they are written. */
export function SecondaryView({
  width = DRAWER_SECONDARY_WIDTHS.sidebar,
  style,
  ...rest
}: HtmlProps<'div', ViewOptions & { width?: number }>) {
  // The width goes to the outer container, which takes part in the transition, and not to the
  // scrolling column.
  const widthStyle: InlineStyle = { '--drawer-view-width': `${width}px`, ...style };
  return <DrawerView {...rest} view="secondary" style={widthStyle} />;
}
SecondaryView.displayName = 'Quorvel.DesignSystem.Drawer.View.Secondary';
