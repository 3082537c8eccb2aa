import { DropdownItem } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';
import { CalendarMenu, type MenuPlace } from './CalendarMenu.tsx';
import { VIEW_LABELS } from './viewLabels.ts';

const VIEWS = [CALENDAR_VIEW.DAY, CALENDAR_VIEW.DAY_3, CALENDAR_VIEW.WEEK];

/** How many days one column shows. */
export default function ViewMenu(place: MenuPlace) {
  const { redirect } = useCalendarState();
  const view = useCalendar('params', ({ calendarView }) => calendarView);
  return (
    <CalendarMenu
      {...place}
      aria-label={__('View')}
      selectionMode="single"
      selectedKeys={view ? [view] : []}
      onAction={(key) => redirect({ calendarView: key as CalendarView })}
    >
      {VIEWS.map((key) => (
        <DropdownItem key={key} textValue={VIEW_LABELS[key]()}>
          <DropdownItems.Inline title={VIEW_LABELS[key]()} />
        </DropdownItem>
      ))}
    </CalendarMenu>
  );
}
