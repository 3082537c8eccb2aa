/*
 * Renders the calendar's view picker: a single-choice menu built from the values of CALENDAR_VIEW,
 * with the slot length and quick actions in its footer. Picking a view changes nothing here
 * directly; it calls `redirect` with the new `calendarView`, and the marked entry is read back
 * from the calendar's `params`. The footer's controls write straight to their own stores instead,
 * so they don't pass through `redirect`.
 */
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { CalendarView3DaysIcon } from '#src/design-icons/CalendarView3DaysIcon.tsx';
import { CalendarViewDayIcon } from '#src/design-icons/CalendarViewDayIcon.tsx';
import { NineDotsIcon } from '#src/design-icons/NineDotsIcon.tsx';
import { DropdownItem } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { quickActionsChoice } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { calendarViewSizesStore } from '#src/calendar/state/calendarViewSizesStore.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';
import { CalendarMenu, type MenuPlace } from './CalendarMenu.tsx';
import { VIEW_LABELS } from './viewLabels.ts';

/**
 * Keyed by the values of CALENDAR_VIEW, because the menu looks up `ICONS[key]` for each of them. A
 * new view needs an entry here as well as in VIEW_LABELS.
 */
const ICONS = {
  day: CalendarViewDayIcon,
  day_3: CalendarView3DaysIcon,
  week: CalendarIcon,
  month: NineDotsIcon,
};
/**
 * GridOptions adds the current length to these and sorts by number, so that the Select has an
 * option for its value. A current length of 45 gives 5, 10, 15, 20, 30, 45, 60; a length of 15 is
 * already listed, and the Set drops the second one.
 */
const SLOT_MINUTES = [5, 10, 15, 20, 30, 60];

const options = css({ display: 'grid', gap: '150', width: 'fullWidth' });

/** Chooses how many days are shown, and how the grid looks on this device. */
export default function ViewMenu(place: MenuPlace) {
  const { redirect } = useCalendarState();
  // While this is empty, the menu gets an empty selection rather than a list that holds undefined.
  const view = useCalendar('params', ({ calendarView }) => calendarView);
  return (
    <CalendarMenu
      {...place}
      aria-label={__('View')}
      selectionMode="single"
      selectedKeys={view ? [view] : []}
      onAction={(key) => redirect({ calendarView: key as CalendarView })}
      footer={<GridOptions />}
    >
      {Object.values(CALENDAR_VIEW).map((key) => (
        <DropdownItem key={key} textValue={VIEW_LABELS[key]()}>
          <DropdownItems.Inline title={VIEW_LABELS[key]()} prefixIcon={ICONS[key]} />
        </DropdownItem>
      ))}
    </CalendarMenu>
  );
}

function GridOptions() {
  // The store's interval is 60 times the number shown, so 900 becomes 15. The setter below takes
  // minutes, without converting back.
  const minutes = useCalendar('sizes', ({ timelineInterval }) => timelineInterval / 60);
  const { isOn } = quickActionsChoice();
  const isPhone = useIsMobile();
  return (
    <div className={options}>
      <Select
        size="small"
        label={__('Slot length')}
        value={String(minutes)}
        onChange={({ target }) => calendarViewSizesStore.setTimeSlotMinutes(Number(target.value))}
      >
        {[...new Set([...SLOT_MINUTES, minutes])]
          .toSorted((a, b) => a - b)
          .map((count) => (
            <Select.Option key={count} value={String(count)}>
              {n__('%{count} minute', '%{count} minutes', count)}
            </Select.Option>
          ))}
      </Select>
      {!isPhone && (
        <Switch
          label={__('Quick actions')}
          isSelected={isOn}
          onChange={({ target }) => quickActionsChoice.set(target.checked)}
        />
      )}
    </div>
  );
}
