/*
 * Lists the locations open to the user, with a search, and redirects the calendar to the one that
 * is pressed. The checked entry is read from the calendar's params, so it changes only once the
 * redirect has changed them.
 */
import { DropdownItem } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { useAccessibleLocations } from '#src/calendar/state/calendarLocationsStore.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { CalendarMenu, type MenuPlace } from './CalendarMenu.tsx';
import { LocationPicture } from '#src/shared-ui/location-avatar/LocationPicture.tsx';
import { useLocationEntries } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { usePickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';

export default function LocationMenu(place: MenuPlace) {
  const { redirect } = useCalendarState();
  // Undefined until the params name a location, and then no entry is checked.
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  // The search gets the accessible locations only, and the menu renders what it found. A location
  // left out here can't be chosen.
  const search = usePickerSearch(useLocationEntries({ locations: useAccessibleLocations() }));
  return (
    <CalendarMenu
      {...place}
      search={search}
      aria-label={__('Location')}
      selectionMode="single"
      selectedKeys={locationId ? [locationId] : []}
      onAction={(key) => redirect({ calendarLocationId: String(key) })}
    >
      {search.found.map(({ id, name }) => (
        <DropdownItem key={id} textValue={name}>
          <DropdownItems.Inline title={name} prefix={<LocationPicture locationId={id} size="s" />} />
        </DropdownItem>
      ))}
    </CalendarMenu>
  );
}
