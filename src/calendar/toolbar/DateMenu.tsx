import { formatDate } from '#src/core/dates/formatDate.ts';
import { DropdownItem } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { addDays } from '#src/calendar/rules/calendarDays.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { CalendarMenu, type MenuPlace } from './CalendarMenu.tsx';

type Choice = [title: string, date: string];

const WEEKS_AHEAD = [1, 2, 3, 4, 5, 6, 8];

const weekCountLabel = (count: number) =>
  n__('In %{weekCount} week', 'In %{weekCount} weeks', count, { weekCount: count });

/** The days that a front desk asks for most: "come back in four weeks". */
export default function DateMenu(place: MenuPlace) {
  const { redirect } = useCalendarState();
  const today = calendarClock((clock) => clock.today);
  const shown = useCalendar('params', ({ calendarDate }) => calendarDate ?? today);
  const isPhone = useIsMobile();
  // Wider screens have buttons for these.
  const neighbours: Choice[] = [
    [__('Previous day'), addDays(shown, -1)],
    [__('Next day'), addDays(shown, 1)],
  ];
  const days: Choice[] = [
    [__('Today'), today],
    ...(isPhone ? neighbours : []),
    ...WEEKS_AHEAD.map((weeks): Choice => [weekCountLabel(weeks), addDays(today, weeks * 7)]),
  ];
  return (
    <CalendarMenu
      {...place}
      aria-label={__('Date')}
      onAction={(index) => redirect({ calendarDate: days[Number(index)]![1] })}
    >
      {days.map(([title, date], index) => (
        <DropdownItem key={index} textValue={title}>
          <DropdownItems.Inline
            title={title}
            suffix={formatDate(date, { format: { weekday: 'short', day: 'numeric', month: 'short' } })}
          />
        </DropdownItem>
      ))}
    </CalendarMenu>
  );
}
