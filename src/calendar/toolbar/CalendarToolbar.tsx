import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { WaitlistButton } from '#src/appointments/shared/WaitlistButton.tsx';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { CalendarViewDayIcon } from '#src/design-icons/CalendarViewDayIcon.tsx';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { findSlotToAdd } from '#src/calendar/add/slotToAdd.ts';
import { addItems } from '#src/calendar/shared/calendarOffers.ts';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import { useAccessibleLocations } from '#src/calendar/state/calendarLocationsStore.ts';
import { calendarSnow } from '#src/calendar/state/calendarSnow.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { navigateCalendar, navigateToToday } from '#src/calendar/timeline/navigateCalendar.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { BackToOverviewButton } from './BackToOverviewButton.tsx';
import { ClosedTag } from './ClosedTag.tsx';
import { columnsLabel } from './columnsLabel.ts';
import { formatCalendarRange } from './formatCalendarRange.ts';
import { MenuButton } from './MenuButton.tsx';
import { PhoneButtons } from './PhoneButtons.tsx';
import { VIEW_LABELS } from './viewLabels.ts';
import { VisibilityFiltersButton } from './VisibilityFiltersButton.tsx';

const AddMenu = loadableWithRetry(() => import('#src/calendar/add/AddMenu.tsx'));
const ChristmasButton = loadableWithRetry(() => import('#src/calendar/winter/ChristmasButton.tsx'));
const DateMenu = loadableWithRetry(() => import('./DateMenu.tsx'));
const LocationMenu = loadableWithRetry(() => import('./LocationMenu.tsx'));
const ColumnsMenu = loadableWithRetry(() => import('./ColumnsMenu.tsx'));
const ViewMenu = loadableWithRetry(() => import('./ViewMenu.tsx'));

const bar = css({
  flex: 'none',
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  paddingBlock: '150',
  paddingInline: '100',
  tablet: { gap: '50', paddingInline: '200' },
  desktop: { gap: '100' },
});
const pair = css({
  display: 'flex',
  '& > :first-child': { borderStartEndRadius: 'none', borderEndEndRadius: 'none' },
  '& > :last-child': {
    borderStartStartRadius: 'none',
    borderEndStartRadius: 'none',
    marginInlineStart: '[-1px]',
  },
});
// On a narrow screen the reason why the location is closed gets its own line.
const closed = css({ order: 1, flexBasis: 'fullWidth', desktop: { order: 0, flexBasis: 'auto' } });
// The date gets the width that the buttons leave, and is cut off before anything wraps.
const title = css({ flex: '1', display: 'flex', minWidth: '0' });
const date = {
  minWidth: '0',
  flexShrink: 1,
  paddingInline: '100',
  textStyle: 'header.xs.semibold',
  whiteSpace: 'nowrap',
  laptop: { textStyle: 'header.s.semibold' },
} as const;

export function CalendarToolbar() {
  const state = useCalendarState();
  const isPhone = useIsMobile();
  const isWide = useIsAboveBreakpoint('laptop');
  const hasRoomForNames = useIsAboveBreakpoint('desktop');
  // “quinta-feira, 19 de fevereiro” takes twice the room of “Thu, Feb 19”.
  const hasRoomForWholeDate = useMediaQuery('(min-width: 1280px)');
  const isDecember = calendarClock(({ today }) => today.slice(5, 7) === '12');
  const hasSnowButton = calendarSnow(({ isCalendarSnowButtonEnabled }) => isCalendarSnowButtonEnabled);
  return (
    <header className={bar}>
      {!isPhone && (
        <>
          <Button variant="secondary" onAction={() => navigateToToday(state)}>
            {__('Today')}
          </Button>
          <div className={pair}>
            <Button
              variant="secondary"
              icon={ChevronLeftIcon}
              isLabelHidden
              disableScaling
              onAction={() => navigateCalendar(state, {})}
            >
              {__('Previous')}
            </Button>
            <Button
              variant="secondary"
              icon={ChevronRightIcon}
              isLabelHidden
              disableScaling
              onAction={() => navigateCalendar(state, { right: true })}
            >
              {__('Next')}
            </Button>
          </div>
        </>
      )}
      <BackToOverviewButton />
      <h1 className={title} data-title={__('Calendar')}>
        <DateButton isShort={!hasRoomForWholeDate} />
      </h1>
      <ClosedTag className={closed} />
      {isDecember && hasSnowButton && isWide && (
        <AsideBoundary>
          <ChristmasButton />
        </AsideBoundary>
      )}
      <LocationButton isLabelHidden={!hasRoomForNames} />
      <ColumnsButton isLabelHidden={!isWide} />
      <ViewButton isLabelHidden={!isWide} />
      <VisibilityFiltersButton />
      <WaitlistOfLocation />
      {isPhone ? <PhoneButtons /> : <AddButton isLabelHidden={!hasRoomForWholeDate} />}
    </header>
  );
}

function DateButton({ isShort }: { isShort: boolean }) {
  const day = useCalendar('params', ({ calendarDate }) => calendarDate);
  const view = useCalendar('params', ({ calendarView }) => calendarView);
  const weekStart = calendarSettingsStore((settings) => settings.weekStart);
  const today = calendarClock((clock) => clock.today);
  if (!day || !view) return <VisuallyHidden>{__('Calendar')}</VisuallyHidden>;
  return (
    <MenuButton menu={DateMenu} css={date} hasEllipsis aria-haspopup="dialog">
      {formatCalendarRange({ date: day, view, weekStart, today, isShort })}
    </MenuButton>
  );
}

function LocationButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  const hasChoice = useAccessibleLocations().length > 1;
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  const location = useSelector(locationSelectors.getExistingLocationList).find(({ id }) => id === locationId);
  if (!location || !hasChoice) return null;
  return (
    <MenuButton menu={LocationMenu} icon={MapPinIcon} iconPosition="left" isLabelHidden={isLabelHidden}>
      {teamNameOf(location)}
    </MenuButton>
  );
}

function ColumnsButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  const chosen = useCalendar('params', ({ calendarBookableAssets }) => calendarBookableAssets);
  const columns = useCalendar('params', (params) => params.columns);
  // With "working" chosen, only the people who work that day have a column.
  const shownCount = calendarTimelinesStore(
    ({ calendarExtendedTimelines: [, shown] }) => new Set(shown.map(calendarColumnToken)).size,
  );
  if (!chosen || !columns) return null;
  return (
    <MenuButton menu={ColumnsMenu} icon={UsersIcon} iconPosition="left" isLabelHidden={isLabelHidden}>
      {columnsLabel(chosen, columns, shownCount || columns.length)}
    </MenuButton>
  );
}

function ViewButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  const view = useCalendar('params', ({ calendarView }) => calendarView ?? CALENDAR_VIEW.DAY);
  return (
    <MenuButton
      menu={ViewMenu}
      qaType="calendar-view-button"
      icon={isLabelHidden ? CalendarViewDayIcon : undefined}
      isLabelHidden={isLabelHidden}
    >
      {VIEW_LABELS[view]()}
    </MenuButton>
  );
}

function WaitlistOfLocation() {
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  const { canBookAppointments } = usePermissions();
  return locationId && canBookAppointments ? <WaitlistButton locationId={locationId} /> : null;
}

function AddButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  // The menu's entries may depend on the columns.
  useCalendar('params', ({ columns }) => columns);
  if (!addItems.for(findSlotToAdd).length) return null;
  return (
    <MenuButton
      menu={AddMenu}
      variant="primary"
      icon={PlusIcon}
      iconPosition="left"
      isLabelHidden={isLabelHidden}
    >
      {__('Add')}
    </MenuButton>
  );
}
