/*
 * Shows a menu of actions beside a slot or box and outlines that place. The place comes from
 * focusedSlotStore, the title and actions from the props. Two fixed elements are laid over the
 * page: an invisible one that the popover is placed against, and the visible mark. They differ
 * because the mark covers the whole place, while the menu may have to open at the pointer.
 */
import { useEffect, useRef, useState } from 'react';
import { ClickOutside } from '#src/core/components/ClickOutside.tsx';
import { DropdownItem, DropdownList } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { DropdownMenu } from '#src/design-system/dropdown/DropdownMenu.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { __ } from '#src/calendar/texts.ts';
import {
  closeQuickActions,
  type FocusedSlot,
  focusedSlotStore,
  type QuickAction,
} from './quickActionsStore.ts';

const QUICK_ACTIONS_POPOVER_ID = 'quick-actions-popover';

/**
 * Gives the wrapper no box of its own, so it doesn't affect the layout around it.
 */
const frame = css({ display: 'contents' });
const opening = css({ position: 'fixed', pointerEvents: 'none' });
/**
 * The accent background appears only when the mark holds a start time; without one it is just an
 * outline. It lets the pointer through to the grid.
 */
const mark = css({
  position: 'fixed',
  zIndex: 100,
  display: 'grid',
  alignContent: 'center',
  paddingInline: '150',
  borderRadius: 'sm',
  boxShadow: '[inset 0 0 0 2px {colors.border.accent}]',
  color: 'foreground.accent',
  textStyle: 'body.2xs.semibold',
  pointerEvents: 'none',
  '&:not(:empty)': { background: 'background.accentFaded' },
});

const MENU_WIDTH = 240;

/** A column can be as wide as the window, so the menu opens at the pointer. */
function findOpening({ position, size, pressedX }: FocusedSlot, isRtl: boolean) {
  if (!position || !size) return undefined;
  // How far the menu can shift and still fit in the column. With none, or without a pointer
  // position, the whole place is the anchor.
  const room = size.width - MENU_WIDTH;
  const { x: left, y: top } = position;
  if (pressedX === undefined || room <= 0) return { left, top, ...size };
  // The anchor is where the menu starts, which is its right edge in right-to-left text. For a
  // column at 100 that is 900 wide, the range is 100 to 760, or 340 to 1000 from right to left. A
  // press at 950 then opens at 760 or at 950, and the menu stays within the column both ways.
  const [from, to] = isRtl ? [left + MENU_WIDTH, left + size.width] : [left, left + room];
  return { left: Math.min(Math.max(pressedX, from), to), top, width: 0, height: size.height };
}

/** A menu beside the pressed place, which stays marked while the menu is open. */
export default function QuickActionsPopover({
  title,
  actions,
}: {
  title: string;
  actions: readonly QuickAction[];
}) {
  const slot = focusedSlotStore();
  const { startTime, position, size } = slot;
  const openingRef = useRef<HTMLDivElement>(null);
  const isRtl = useDirection().direction === 'rtl';
  // Taken in the first render, before the menu moves the focus to its first item.
  const [opener] = useState(() => document.activeElement);
  // The mark wouldn't follow if the grid scrolled.
  useEffect(() => {
    // Passive, because the handler never stops the scrolling.
    window.addEventListener('wheel', closeQuickActions, { passive: true });
    return () => window.removeEventListener('wheel', closeQuickActions);
  }, []);

  // Used when the menu or popover closes itself, and gives the focus back without scrolling the
  // grid. A click outside or the wheel skips this, so the focus isn't pulled away from what the
  // person turned to.
  function close() {
    closeQuickActions();
    if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  }

  return (
    <ClickOutside
      className={frame}
      onClickOutside={closeQuickActions}
      options={{ excludedSelectors: [`#${QUICK_ACTIONS_POPOVER_ID}`] }}
    >
      <div ref={openingRef} className={opening} style={findOpening(slot, isRtl)} />
      <div className={mark} style={{ left: position?.x, top: position?.y, ...size }}>
        {startTime}
      </div>
      <Popover
        isNonModal
        id={QUICK_ACTIONS_POPOVER_ID}
        state={{ isOpen: true, close }}
        triggerRef={openingRef}
        placement="bottom start"
        minWidth={MENU_WIDTH}
      >
        <DropdownMenu
          autoFocus="first"
          aria-label={__('Quick actions')}
          onClose={close}
          onAction={(key) => actions.find(({ id }) => id === key)?.run()}
        >
          <DropdownList title={title}>
            {actions.map(({ id, label, icon }) => (
              <DropdownItem key={id} textValue={label}>
                <DropdownItems.Inline title={label} prefixIcon={icon} />
              </DropdownItem>
            ))}
          </DropdownList>
        </DropdownMenu>
      </Popover>
    </ClickOutside>
  );
}
