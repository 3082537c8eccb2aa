/*
 * Adds a time card entry to the actions of a calendar column. It is offered only for employee
 * columns whose time card the current user may open, and choosing it navigates to the modal for
 * that employee and location. No hooks are used, so access is worked out from the store and the
 * workspace permissions each time the question is asked.
 */
import { getCurrentWorkspacePermissionsOrNull } from '#src/accounts/access/workspacePermissions.ts';
import { columnActions } from '#src/calendar/shared/calendarOffers.ts';
import { getTimeCardAccess } from '#src/calendar/shared/timeCardAccess.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';

function accessTo(employeeId: string) {
  const state = store.getState();
  const permissions = getCurrentWorkspacePermissionsOrNull();
  // Undefined, for an unknown employee or setting, is passed on as unresolved, which keeps it
  // apart from timesheets that are switched off.
  const timesheetsEnabled = employeeSelectors.getEmployee(state, employeeId)?.compensationAddons
    ?.timesheetsEnabled;
  return getTimeCardAccess({
    showTimeCard: true,
    timesheetsEnabled: Boolean(timesheetsEnabled),
    timesheetsResolved: timesheetsEnabled !== undefined,
    permissionsResolved: permissions !== null,
    canEditOtherTeamMemberTimesheets: Boolean(permissions?.edit_other_team_member_timesheets),
    currentEmployeeId: employeeSelectors.getCurrentEmployee(state)?.id,
    bookableAssetId: employeeId,
  });
}

columnActions.register({
  id: 'staff-actions-time-card',
  order: 10,
  label: () => __('Time card'),
  icon: CalendarClockIcon,
  // The column type is checked first, because the id is an employee's id only in such a column.
  isOffered: ({ column }) =>
    column.type === BOOKABLE_ASSET_TYPE.EMPLOYEE && accessTo(column.id) === 'allowed',
  onAction: ({ column, locationId }) =>
    navigateTo(
      getModalRouteUrl(`${TIMESHEET_MODAL_PATHS.TIME_CARD}/:employeeId/:locationId`)({
        employeeId: column.id,
        locationId,
      }),
    ),
});
