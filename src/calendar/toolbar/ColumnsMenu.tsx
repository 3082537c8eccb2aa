/*
 * Lists the team and the resources of the current location as columns that can be switched on and
 * off. Each entry's key is the token of its column, and a press parses that token back into an
 * asset, toggles it in the current choice and redirects to the result. The menu keeps no selection
 * of its own: the checked entries come from the calendar's params.
 */
import { calendarColumnToken, parseCalendarColumnIds } from '#src/calendar/rules/columnTokens.ts';
import { toggleColumn } from '#src/calendar/rules/toggleColumn.ts';
import { useCalendarEmployees } from '#src/calendar/state/calendarEmployeesStore.ts';
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { useCalendarResources } from '#src/catalog/shared/resourcesStore.ts';
import { DropdownItem, DropdownList } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { useTeamEntries } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { usePickerSearch } from '#src/shared-ui/pickers/usePickerSearch.ts';
import { CalendarMenu, type MenuPlace } from './CalendarMenu.tsx';
import { groupLabel } from './columnsLabel.ts';

const { EMPLOYEE, RESOURCE } = BOOKABLE_ASSET_TYPE;

/**
 * The key must be the column's token, because the selected keys are compared with it and the press
 * handler parses it.
 */
const item = (asset: BookableAsset, title: string) => (
  <DropdownItem key={calendarColumnToken(asset)} textValue={title}>
    <DropdownItems.Inline title={title} />
  </DropdownItem>
);
/**
 * For the entries that stand for a group, not for one person or resource. The assertion relies on
 * groupLabel knowing the group, so a new one needs a label there first.
 */
const group = (asset: BookableAsset) => item(asset, groupLabel(asset)!);

/** Chooses whose columns are shown. The menu stays open, so that several can be chosen. */
export default function ColumnsMenu(place: MenuPlace) {
  const { redirect } = useCalendarState();
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  // Without a choice in the params nothing is checked, and a press starts from an empty list.
  const chosen = useCalendar('params', ({ calendarBookableAssets }) => calendarBookableAssets) ?? [];
  const team = useCalendarEmployees().filter(({ locations }) => locations.includes(locationId ?? ''));
  const resources = useCalendarResources().filter((resource) => resource.locationId === locationId);

  // The search covers the team only. The group entries and the resources stay in the menu whatever
  // is typed.
  const search = usePickerSearch(useTeamEntries(team));

  return (
    <CalendarMenu
      {...place}
      search={search}
      aria-label={__('Columns')}
      selectionMode="multiple"
      selectedKeys={chosen.map(calendarColumnToken)}
      onAction={(key) => {
        // A key holds one token, so the first parsed asset is the pressed one.
        const [pressed] = parseCalendarColumnIds(String(key));
        redirect({ calendarBookableAssets: toggleColumn(chosen, pressed!) });
      }}
    >
      <DropdownList title={__('Team')}>
        {[
          group({ type: EMPLOYEE, id: 'working' }),
          group({ type: EMPLOYEE, id: 'all' }),
          ...search.found.map(({ id, name }) => item({ type: EMPLOYEE, id }, name)),
        ]}
      </DropdownList>
      {resources.length > 0 && (
        <DropdownList title={__('Resources')}>
          {[
            group({ type: RESOURCE, id: 'all' }),
            ...resources.map(({ id, name }) => item({ type: RESOURCE, id }, name)),
          ]}
        </DropdownList>
      )}
    </CalendarMenu>
  );
}
