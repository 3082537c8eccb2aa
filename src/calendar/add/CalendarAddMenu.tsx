/*
 * Shows the registered "Add" offers as a sheet with a route of its own. The sheet can end in two
 * ways: closing it lets it slide out before the route is left, while picking an item leaves the
 * route at once and then runs the item's action.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { addItems } from '#src/calendar/shared/calendarOffers.ts';
import { __ } from '#src/calendar/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { findSlotToAdd } from './slotToAdd.ts';

/**
 * In milliseconds. The route is left only after this time, as leaving it sooner would remove the
 * sheet in the middle of its movement.
 */
const SLIDES_OUT_FOR = 300;

const badge = css({
  display: 'grid',
  placeItems: 'center',
  width: '500',
  height: '500',
  borderRadius: 'rounded',
  background: 'background.accentFaded',
  color: 'foreground.accent',
});

function AddSheet({ closeModal }: RoutedModalProps) {
  const [isOpen, setIsOpen] = useState(true);
  // An effect event calls the latest `closeModal` without being a dependency, so a new function
  // from the parent doesn't restart the timer.
  const leave = useEffectEvent(() => closeModal());
  useEffect(() => {
    if (isOpen) return undefined;
    const timer = setTimeout(() => leave(), SLIDES_OUT_FOR);
    // If the sheet is removed before the time is up, the timer mustn't close a route that has
    // already been left.
    return () => clearTimeout(timer);
  }, [isOpen]);

  const items = addItems.for(findSlotToAdd);
  return (
    <Modal
      isOpen={isOpen}
      title={__('Add')}
      qaType="add-modal"
      mobileHeight="hug"
      onClose={() => setIsOpen(false)}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {items.length === 0 && <Text>{__('Your role doesn’t let you add anything here.')}</Text>}
          <Menu>
            <Menu.List>
              {items.map(({ id, label, icon, filledIcon: ItsIcon = icon, onAction }) => (
                <Menu.Item
                  key={id}
                  qaType={id}
                  label={label()}
                  prefix={
                    <span className={badge}>
                      <ItsIcon />
                    </span>
                  }
                  onAction={() => {
                    // The route is left before the action runs, because the action may open a
                    // drawer with an address of its own.
                    closeModal({ redirect: true });
                    onAction(findSlotToAdd);
                  }}
                />
              ))}
            </Menu.List>
          </Menu>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

const CalendarAddMenu = createModalRoute(AddSheet, CALENDAR_PATHS.ADD_MENU_MODAL);

/** The phone's "Add", over any page. */
export default function CalendarModals() {
  return <CalendarAddMenu.Route />;
}
