/*
 * Builds the menu of one column from two groups: views of the calendar and actions for the column.
 * The rules decide which view ids are offered, and `OPTIONS` supplies the label and the page
 * parameters for each id. Choosing an entry looks its id up in both groups and runs its
 * `onAction`, which for a view redirects the calendar. A group without entries gets no list.
 */
import { DropdownItem, DropdownList } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import {
  BOOKABLE_ASSET_ACTION_IDS,
  getColumnViewOptions,
  STAFF_ACTION_IDS,
} from '#src/calendar/rules/columnMenu.ts';
import type { CalendarColumn, CalendarPageParams } from '#src/calendar/state/CalendarState.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { CalendarMenu, type MenuPlace } from '#src/calendar/toolbar/CalendarMenu.tsx';
import { VIEW_LABELS } from '#src/calendar/toolbar/viewLabels.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';
import { useColumnActions } from './useColumnActions.ts';

interface ColumnMenuProps extends MenuPlace {
  column: CalendarColumn;
}

interface Option {
  /**
   * A function, so that the text is looked up when the menu renders and not when the module loads.
   */
  label: () => string;
  /**
   * Gives just the parameters that change; they are handed to `redirect`.
   */
  shows: (column: CalendarColumn) => Partial<CalendarPageParams>;
}

/**
 * Makes an option that shows one column by itself: for the week view and an employee with id 7,
 * the parameters are the week view and a list holding that employee alone.
 */
const alone = (calendarView: CalendarView): Option => ({
  label: VIEW_LABELS[calendarView],
  shows: ({ type, id }) => ({ calendarView, calendarBookableAssets: [{ type, id }] }),
});

/**
 * Each id that `getColumnViewOptions` returns needs an entry here, as the lookups below assume
 * that there is one.
 */
const OPTIONS: Record<string, Option> = {
  [BOOKABLE_ASSET_ACTION_IDS.DAY_VIEW]: alone(CALENDAR_VIEW.DAY),
  [BOOKABLE_ASSET_ACTION_IDS.THREE_DAY_VIEW]: alone(CALENDAR_VIEW.DAY_3),
  [BOOKABLE_ASSET_ACTION_IDS.WEEK_VIEW]: alone(CALENDAR_VIEW.WEEK),
  [BOOKABLE_ASSET_ACTION_IDS.MONTH_VIEW]: alone(CALENDAR_VIEW.MONTH),
  [STAFF_ACTION_IDS.SWITCH_TO_ALL_RESOURCES]: {
    label: () => __('All resources'),
    // Names no view, unlike the options above: the switch concerns which columns are shown.
    shows: () => ({ calendarBookableAssets: [{ type: BOOKABLE_ASSET_TYPE.RESOURCE, id: 'all' }] }),
  },
};

/** What the head of a column offers: the days of this person alone, and what can be done for them. */
export default function ColumnMenu({ column, ...place }: ColumnMenuProps) {
  const { redirect } = useCalendarState();
  const view = useCalendar('params', ({ calendarView }) => calendarView ?? CALENDAR_VIEW.DAY);
  // The fallback stands outside the selector, so the selector returns the stored list itself and
  // not a new array each time.
  const chosen = useCalendar('params', ({ calendarBookableAssets }) => calendarBookableAssets) ?? [];
  const views = getColumnViewOptions(column, view, chosen).map((id) => ({
    id,
    label: OPTIONS[id]!.label(),
    onAction: () => redirect(OPTIONS[id]!.shows(column)),
  }));
  // These ids share one lookup with the views. The first match wins and views come first, so an
  // action must not reuse the id of a view.
  const actions = useColumnActions(column);
  return (
    <CalendarMenu
      {...place}
      aria-label={column.name}
      onAction={(key) => [...views, ...actions].find(({ id }) => id === key)?.onAction()}
    >
      {Object.entries({ views, actions })
        .filter(([, items]) => items.length > 0)
        .map(([key, items]) => (
          <DropdownList key={key}>
            {items.map(({ id, label }) => (
              <DropdownItem key={id} qaType={id} textValue={label}>
                <DropdownItems.Inline title={label} />
              </DropdownItem>
            ))}
          </DropdownList>
        ))}
    </CalendarMenu>
  );
}
