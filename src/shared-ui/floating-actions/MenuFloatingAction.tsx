/*
 * Shows the main column of floating buttons and, in its place, the sub-menu of the action that was
 * pressed. `openIndex` is the central state: `ActionButton` sets it through `openMenuHandler`, and
 * an action, the overlay or Escape clears it through `close`. Each change of it swaps the visible
 * column and then moves the focus there. Scrolling affects only the labels of the main column.
 */
import { Fragment, useEffect, useRef, useState } from 'react';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { BodyPortal } from '#src/shared-ui/body-portal/BodyPortal.tsx';
import { Overlay } from '#src/shared-ui/legacy-modal/Overlay.tsx';
import { type ScrollListener, useScrollListener } from '#src/shared-ui/scrolling/ScrollableContentContext.ts';
import { throttleScrollBy } from '#src/shared-ui/scrolling/throttleScrollBy.ts';
import {
  ActionButton,
  ActionButtonMenu,
  type FloatingPosition,
  MenuFloatingActionAnimation,
} from './ActionButton.tsx';
import type { FloatingAction } from './floatingAction.ts';

const ENTRY_DELAY = 800;
const SCROLL_DISTANCE = 150;

interface MenuFloatingActionProps {
  actions: readonly FloatingAction[];
  position?: FloatingPosition;
  isDelayed?: boolean;
  skipPortal?: boolean;
  qaType?: string;
}

/** The round buttons in a phone's corner. Their labels disappear while the person scrolls down. */
export function MenuFloatingAction({
  actions,
  position,
  isDelayed = true,
  skipPortal = false,
  qaType = 'floating-menu-button',
}: MenuFloatingActionProps) {
  const root = useRef<HTMLDivElement>(null);
  // The hook stands on the left so that it runs on every render; after `||`, it would be skipped
  // whenever `isDelayed` is false.
  const hasEntered = useDelayedFlag(ENTRY_DELAY) || !isDelayed;
  const [areLabelsVisible, setAreLabelsVisible] = useState(true);
  // Undefined until a menu has been opened, null once it is closed again.
  const [openIndex, setOpenIndex] = useState<number | null>();
  // A check for truthiness would miss the first action, whose index is 0.
  const isOpen = typeof openIndex === 'number';

  // Created once and kept in state, because a new throttled listener on each render would lose the
  // distance scrolled so far. Scrolling down gives a positive delta and hides the labels;
  // scrolling up shows them.
  const [onScroll] = useState<ScrollListener>(() =>
    throttleScrollBy<Parameters<ScrollListener>[0]>(
      ({ scrollTopDelta }) => setAreLabelsVisible(scrollTopDelta <= 0),
      SCROLL_DISTANCE,
    ),
  );
  useScrollListener(onScroll);

  // The focused button has disappeared with its menu.
  useEffect(() => {
    // Nothing is focused on the first render, when the index is still undefined. Later, the
    // selector takes the one menu without `inert` and its first round button; the label pills have
    // no `aria-label`.
    if (openIndex !== undefined)
      root.current?.querySelector<HTMLElement>(':scope > :not([inert]) button[aria-label]')?.focus();
  }, [openIndex]);

  function close() {
    // Buttons of the main column call this after their action, too. Without the check, the index
    // would go from undefined to null, and the effect above would move the focus to the first
    // button.
    if (!isOpen) return;
    setOpenIndex(null);
    setAreLabelsVisible(true);
  }

  const draw = (
    action: FloatingAction,
    key: number,
    own: { index?: number; isLabelVisible: boolean; variant?: string },
  ) => {
    // Held back until the buttons enter, because the animation's timers start when it is mounted
    // and would run out while the column is still hidden.
    const animation = hasEntered && action.animation;
    return (
      <Fragment key={key}>
        {animation && <MenuFloatingActionAnimation animation={animation} />}
        <ActionButton
          action={action}
          isAnimationVisible={Boolean(animation)}
          openMenuHandler={setOpenIndex}
          closeMenuHandler={close}
          {...own}
        />
      </Fragment>
    );
  };

  // The sub-menus are all rendered from the start and merely toggled. Their labels show whenever
  // they are open, regardless of scrolling.
  const menus = (
    <Overlay show={isOpen} onAction={close}>
      <div
        ref={root}
        role="presentation"
        {...getQaProps(qaType)}
        onKeyDown={({ key }) => key === 'Escape' && close()}
      >
        <ActionButtonMenu position={position} isToggled={hasEntered && !isOpen}>
          {actions.map((action, index) =>
            draw(action, index, {
              index,
              variant: action.variant,
              isLabelVisible: areLabelsVisible && !isOpen,
            }),
          )}
        </ActionButtonMenu>
        {actions.map(
          ({ menuActions }, index) =>
            menuActions && (
              <ActionButtonMenu key={index} position={position} isToggled={openIndex === index}>
                {menuActions.map((action, key) =>
                  draw(action, key, {
                    variant: action.variant ?? 'black',
                    isLabelVisible: openIndex === index,
                  }),
                )}
              </ActionButtonMenu>
            ),
        )}
      </div>
    </Overlay>
  );
  return skipPortal ? menus : <BodyPortal stopActionEvents={false}>{menus}</BodyPortal>;
}
MenuFloatingAction.displayName = 'Quorvel.MenuFloatingAction';
