/*
 * Shows the registered "Add" offers as a dropdown where the caller places it. The pressed key is
 * looked up in the same list, and the action gets `findSlotToAdd` itself, not its result: an offer
 * that needs no slot doesn't cause one to be searched for.
 */
import { DropdownItem } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { addItems } from '#src/calendar/shared/calendarOffers.ts';
import { __ } from '#src/calendar/texts.ts';
import { CalendarMenu, type MenuPlace } from '#src/calendar/toolbar/CalendarMenu.tsx';
import { findSlotToAdd } from './slotToAdd.ts';

export default function AddMenu(place: MenuPlace) {
  const items = addItems.for(findSlotToAdd);
  return (
    <CalendarMenu
      {...place}
      placement="bottom end"
      aria-label={__('Add')}
      onAction={(key) => items.find(({ id }) => id === key)?.onAction(findSlotToAdd)}
    >
      {items.map(({ id, label, icon }) => (
        <DropdownItem key={id} textValue={label()}>
          <DropdownItems.Inline title={label()} prefixIcon={icon} />
        </DropdownItem>
      ))}
    </CalendarMenu>
  );
}
