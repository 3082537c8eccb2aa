/*
 * Explains an empty day and offers ways out of it. Two questions shape the text and the buttons:
 * whether the user may plan shifts, and whether anybody in the team belongs to the current
 * location. The right to plan brings the description and the link to the shifts; a team at the
 * location brings the button that shows everybody.
 */
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { useCalendarEmployees } from '#src/calendar/state/calendarEmployeesStore.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';

/**
 * The id 'all' stands in the place of an employee's id, so the list needs no names.
 */
const EVERYBODY = [{ type: BOOKABLE_ASSET_TYPE.EMPLOYEE, id: 'all' }];

/** Shown on a day when nobody has a column. */
export function NoStaffPlaceholder() {
  const { redirect } = useCalendarState();
  // Any level other than 'none' is enough.
  const mayPlan = useRosterRights().level !== 'none';
  const locationId = useCalendar('params', ({ calendarLocationId = '' }) => calendarLocationId);
  // Employees who belong to other locations alone don't count, so the header can say that there
  // are no team members although the company has some.
  const hasTeam = useCalendarEmployees().some(({ locations }) => locations.includes(locationId));
  // Location 12 adds `?location-id=12`; without a location the path stays bare.
  const shifts = TEAM_PATHS.SCHEDULED_SHIFTS + (locationId ? `?location-id=${locationId}` : '');
  return (
    <EmptyState
      about="people"
      isWhole
      qaType="calendar-no-staff-placeholder"
      css={{ width: 'fullWidth', maxWidth: '[400px]' }}
      header={hasTeam ? __('No scheduled team members') : __('No team members')}
      description={
        mayPlan &&
        (hasTeam
          ? __('Add availability to your team by managing your scheduled shifts')
          : __('Assign team members that provide services to this location and add their scheduled shifts'))
      }
      action={mayPlan && { text: __('Scheduled shifts'), qaType: 'scheduled-shifts-button', linkTo: shifts }}
      secondAction={
        hasTeam && {
          text: __('View all team members'),
          qaType: 'view-all-team-members-button',
          onAction: () => redirect({ calendarBookableAssets: EVERYBODY }),
        }
      }
    />
  );
}
