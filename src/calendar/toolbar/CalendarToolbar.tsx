/*
 * Lays out the calendar's header: moving through time, the date, the location, the columns, the
 * view, the filters and adding. The header itself decides by screen width which parts appear and
 * whether they keep their labels. The small components below it each subscribe to just the
 * calendar params they need, and most of them render nothing while those are absent. Presses
 * either navigate the calendar directly or open a menu through MenuButton, which loads the menu's
 * code on demand.
 */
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
import { CutText } from '#src/design-system/text/CutText.tsx';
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

/**
 * The dynamic imports keep this code out of the toolbar's own bundle. The menus are handed to
 * MenuButton as components and not rendered here, so that it can preload them.
 */
const AddMenu = loadableWithRetry(() => import('#src/calendar/add/AddMenu.tsx'));
/**
 * Not a menu: this one is rendered directly, inside a boundary of its own, and its code is
 * requested only when the header's conditions for it hold.
 */
const ChristmasButton = loadableWithRetry(() => import('#src/calendar/winter/ChristmasButton.tsx'));
const DateMenu = loadableWithRetry(() => import('./DateMenu.tsx'));
const LocationMenu = loadableWithRetry(() => import('./LocationMenu.tsx'));
const ColumnsMenu = loadableWithRetry(() => import('./ColumnsMenu.tsx'));
const ViewMenu = loadableWithRetry(() => import('./ViewMenu.tsx'));

const bar = css({
  flex: 'none',
  paddingBlock: '150',
  paddingInline: '100',
  tablet: { paddingInline: '200' },
});
/**
 * There is no gap on the narrowest screens, where the buttons need all the width.
 */
const line = css({
  display: 'flex',
  alignItems: 'center',
  tablet: { gap: '50' },
  desktop: { gap: '100' },
});
/**
 * Joins two buttons into one shape: the corners where they meet are squared, and the second moves
 * over the first by 1px so that their borders don't add up to a double line. Start and end are
 * used in place of left and right, so this also holds in right-to-left text.
 */
const pair = css({
  display: 'flex',
  '& > :first-child': { borderStartEndRadius: 'none', borderEndEndRadius: 'none' },
  '& > :last-child': {
    borderStartStartRadius: 'none',
    borderEndStartRadius: 'none',
    marginInlineStart: '[-1px]',
  },
});
/**
 * For the closed tag when it stands below the line of buttons.
 */
const ownLine = css({ marginBlockStart: '50', paddingInline: '100', tablet: { paddingInline: '0' } });
// Where there is little room, the team's name is cut off first: the date and the location matter more.
const title = css({ flex: '1 1 auto', minWidth: '0' });
const heading = css({ display: 'flex' });
/**
 * Passed to a button's css prop, not turned into a class here, as are the two styles below.
 */
const locationName = { flexShrink: 1, maxWidth: '[220px]' } as const;
/**
 * Shrinking is shared out by factor times width. If this button and the location's were both 200px
 * wide and 100px were missing, this one would give up nearly all of it, as 5000 stands against 1.
 * It stops at 76px, and only then do the others shrink noticeably.
 */
const teamName = { flexShrink: 5000, minWidth: '[76px]' } as const;
const date = {
  minWidth: '0',
  flexShrink: 1,
  paddingInline: '100',
  textStyle: 'header.xs.semibold',
  whiteSpace: 'nowrap',
  laptop: { textStyle: 'header.s.semibold' },
} as const;
// On a narrow screen, the location's name stands under the date, on the same button.
const dateOverName = { ...date, paddingBlock: '[0 16px]' } as const;
/**
 * The negative margin pulls the name up into the 16px of padding that dateOverName adds below the
 * date, so change the two together. The name then covers part of the date button, and without
 * "pointerEvents: none" it would swallow presses meant for that button.
 */
const nameUnderDate = css({
  marginBlockStart: '[-18px]',
  paddingInline: '100',
  color: 'foreground.neutralFaded',
  textStyle: 'body.xs.regular',
  pointerEvents: 'none',
});

/**
 * On a phone the buttons for today, previous and next are left out, and PhoneButtons takes the
 * place of the add button.
 */
export function CalendarToolbar() {
  const state = useCalendarState();
  const isPhone = useIsMobile();
  // Decides between icons and full labels for the location, columns and view, and whether the
  // location's name stands under the date.
  const isWide = useIsAboveBreakpoint('laptop');
  // Decides where the closed tag goes: within the line if there is room, otherwise below it. The
  // two places test opposite conditions, so it is never rendered twice.
  const hasRoomForReason = useIsAboveBreakpoint('desktop');
  // “quinta-feira, 19 de fevereiro” takes twice the room of “Thu, Feb 19”.
  const hasRoomForWholeDate = useMediaQuery('(min-width: 1280px)');
  // Characters 5 and 6 of the date are its month: "2031-12-05" gives "12". Selecting the boolean,
  // not the date, means that a new day alone doesn't render the whole toolbar again.
  const isDecember = calendarClock(({ today }) => today.slice(5, 7) === '12');
  const hasSnowButton = calendarSnow(({ isCalendarSnowButtonEnabled }) => isCalendarSnowButtonEnabled);
  return (
    <header className={bar}>
      <div className={line}>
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
        <div className={title}>
          <h1 className={heading} data-title={__('Calendar')}>
            <DateButton isShort={!hasRoomForWholeDate} />
          </h1>
          {!isWide && <LocationName />}
        </div>
        {hasRoomForReason && <ClosedTag />}
        {isDecember && hasSnowButton && isWide && (
          <AsideBoundary>
            <ChristmasButton />
          </AsideBoundary>
        )}
        <LocationButton isLabelHidden={!isWide} />
        <ColumnsButton isLabelHidden={!isWide} />
        <ViewButton isLabelHidden={!isWide} />
        <VisibilityFiltersButton />
        <WaitlistOfLocation />
        {isPhone ? <PhoneButtons /> : <AddButton isLabelHidden={!hasRoomForWholeDate} />}
      </div>
      {!hasRoomForReason && <ClosedTag className={ownLine} />}
    </header>
  );
}

/**
 * The date or range as a button that opens the date menu. Until the params have both a day and a
 * view there is nothing to format, so a hidden word keeps the heading around it from being empty.
 */
function DateButton({ isShort }: { isShort: boolean }) {
  const day = useCalendar('params', ({ calendarDate }) => calendarDate);
  const view = useCalendar('params', ({ calendarView }) => calendarView);
  const weekStart = calendarSettingsStore((settings) => settings.weekStart);
  const today = calendarClock((clock) => clock.today);
  const isWide = useIsAboveBreakpoint('laptop');
  // Has to agree with the header's condition for LocationName, which also needs a name and a
  // narrow screen. Otherwise the button would keep empty room below the date, or the name would
  // lie over it.
  const isOverName = useLocationName() !== undefined && !isWide;
  if (!day || !view) return <VisuallyHidden>{__('Calendar')}</VisuallyHidden>;
  return (
    <MenuButton menu={DateMenu} css={isOverName ? dateOverName : date} hasEllipsis aria-haspopup="dialog">
      {formatCalendarRange({ date: day, view, weekStart, today, isShort })}
    </MenuButton>
  );
}

/** The name of the calendar's location; nothing if there is only one. */
function useLocationName() {
  // With a single accessible location the name tells nothing, so callers get undefined and leave
  // out both the name and the location button.
  const hasChoice = useAccessibleLocations().length > 1;
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  // The params hold only an id. If it matches no existing location, the result is undefined, just
  // as when there is no choice.
  const location = useSelector(locationSelectors.getExistingLocationList).find(({ id }) => id === locationId);
  return location && hasChoice ? teamNameOf(location) : undefined;
}

/**
 * Stands in for the label of LocationButton on narrower screens, where that button shows only its
 * icon.
 */
function LocationName() {
  const name = useLocationName();
  return (
    name && (
      // The button for the location has the same name.
      <div aria-hidden className={nameUnderDate}>
        <CutText>{name}</CutText>
      </div>
    )
  );
}

/**
 * Opens the menu of locations. The shrinking style applies only while the label is visible, since
 * an icon has no text to cut off.
 */
function LocationButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  const name = useLocationName();
  if (!name) return null;
  return (
    <MenuButton
      menu={LocationMenu}
      icon={MapPinIcon}
      iconPosition="left"
      css={isLabelHidden ? undefined : locationName}
      hasEllipsis
      isLabelHidden={isLabelHidden}
    >
      {name}
    </MenuButton>
  );
}

/**
 * Opens the menu of columns, labelled from what was chosen, the columns in the params and how many
 * are shown.
 */
function ColumnsButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  const chosen = useCalendar('params', ({ calendarBookableAssets }) => calendarBookableAssets);
  // The choice can be a group such as "working", while these are the columns of the params. Both
  // are needed for the label, so the button waits for both.
  const columns = useCalendar('params', (params) => params.columns);
  // With "working" chosen, only the people who work that day have a column.
  const shownCount = calendarTimelinesStore(
    ({ calendarExtendedTimelines: [, shown] }) => new Set(shown.map(calendarColumnToken)).size,
  );
  // Comes after all the hooks, since their number must not change between renders.
  if (!chosen || !columns) return null;
  return (
    <MenuButton
      menu={ColumnsMenu}
      icon={UsersIcon}
      iconPosition="left"
      css={isLabelHidden ? undefined : teamName}
      hasEllipsis
      isLabelHidden={isLabelHidden}
    >
      {columnsLabel(chosen, columns, shownCount || columns.length)}
    </MenuButton>
  );
}

/**
 * Opens the menu of views and names the current one. Before the params have a view it is labelled
 * as the day view, so this button is present from the first render.
 */
function ViewButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  // The fallback sits inside the selector, so the lookup of the label below never gets undefined.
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

/**
 * The waitlist belongs to one location, so the button needs a location id as well as the
 * permission to book appointments.
 */
function WaitlistOfLocation() {
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId);
  const { canBookAppointments } = usePermissions();
  return locationId && canBookAppointments ? <WaitlistButton locationId={locationId} /> : null;
}

/**
 * Opens the menu for adding, with a label only on screens wide enough for the whole date.
 */
function AddButton({ isLabelHidden }: { isLabelHidden: boolean }) {
  // The menu's entries may depend on the columns.
  useCalendar('params', ({ columns }) => columns);
  // With no entry on offer there would be an empty menu, so the button is left out. The call above
  // discards its result: it is there to subscribe, so that this check runs again when the columns
  // change.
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
