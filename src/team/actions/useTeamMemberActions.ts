/*
 * Works out which menu actions to offer for a team member and what they do. The hook reads the
 * rights, the employee and the signed-in person's own id, builds a table with a condition and an
 * action per key, and then picks from it in the order of `allowed`. Actions that need more input
 * or a decision lead to another page, modal or drawer, while invitations, restoring and the PIN
 * reset call the server straight from the menu and tell the person how it went.
 */
import { use } from 'react';
import { useSelector } from 'react-redux';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { PinSwitchingEmployeeBulkRegeneratePin } from '#src/accounts/pin-code/pinCode.graphql.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { openNewTimeOff } from '#src/calendar/shared/workingTimeDrawers.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { inviteTeamMembers, restoreTeamMembers } from '#src/team/data/teamCommands.ts';
import { editTeamMemberPath, TEAM_PATHS } from '#src/team/paths.ts';
import { __, n__ } from '#src/team/texts.ts';
import { INVITATION_STATUSES, TEAM_MEMBER_ERRORS } from '#src/team/wire.ts';
import { TEAM_MEMBER_ACTIONS as IS, type TeamMemberAction } from './teamMemberActions.ts';
import {
  buildArchiveTeamMembersUrl,
  buildDeleteTeamMembersUrl,
  buildEditPermissionRoleUrl,
} from './teamModalUrls.ts';

/**
 * Serves both sending and resending. The count for the plural form is fixed at 1, because a single
 * id is sent.
 */
const invite = ({ id }: Employee) =>
  withOutcome(inviteTeamMembers([id]), {
    done: n__('Invitation sent!', 'Invitations sent!', 1),
    failed: __('The invitation couldn’t be sent. Please try again.'),
  });

/**
 * The failure text depends on the error. A taken email address gets a text of its own, since
 * trying again wouldn't help until the address is changed.
 */
const restore = ({ id }: Employee) =>
  restoreTeamMembers([id]).then(
    () => toastService.addSuccessToast(__('Team member restored')),
    (error: unknown) =>
      reportAndToastError(
        error,
        hasApiErrorCode(error, TEAM_MEMBER_ERRORS.EMAIL_TAKEN)
          ? __('A colleague now uses this email address. Change it in their profile first.')
          : __('The team member couldn’t be restored. Please try again.'),
      ),
  );

/**
 * The mutation works in bulk, so the selector has to say that not all employees are meant and then
 * name the one id.
 */
const resetPin = ({ id }: Employee) =>
  withOutcome(
    orFail(
      mainGraphqlClient.mutation(PinSwitchingEmployeeBulkRegeneratePin, {
        input: { selector: { allEmployeesSelected: false, employeeIds: [id] } },
      }),
    ),
    {
      done: __('We’ve emailed them a link to their new PIN code'),
      failed: __('The PIN code couldn’t be reset. Please try again.'),
    },
  );

function viewCalendar({ id, locations }: Employee, date: string) {
  // Spreading a missing location adds nothing, so somebody without locations gets no `location_id`
  // at all; otherwise the first one is used. For the id 5 the selected resource is `e-5`.
  const query = new URLSearchParams({
    view: CALENDAR_VIEW.WEEK,
    date,
    ...(locations[0] && { location_id: locations[0] }),
    calendar_selected_resources: `e-${id}`,
  });
  navigateTo(`${CALENDAR_PATHS.ROOT}?${query}`);
}

const viewWorkingHours = ({ id }: Employee) =>
  navigateTo(
    `${TEAM_PATHS.SCHEDULED_SHIFTS}?${new URLSearchParams({ variant: 'team-member', teamMemberId: id })}`,
  );

/** The allowed actions that make sense for the team member and that the signed-in person has the right to, in order. */
export function useTeamMemberActions(
  employeeId: string,
  allowed: readonly TeamMemberAction[],
): readonly MenuAction[] {
  // The hooks have to stay above the early return for an unknown employee, because React needs the
  // same hooks in the same order on every render.
  const rights = use(PermissionsContext);
  const employee = useSelector(employeeSelectors.getEmployeeDict)[employeeId];
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const moment = useSelector(providerSelectors.providerMoment);
  if (!employee) return [];

  const isOwn = employeeId === ownId;
  const isOwner = employee.role === 'owner';
  // Splits the menu in two: with a `deletedAt`, only restoring and permanent deletion can be
  // offered, and without it only the other actions.
  const isThere = !employee.deletedAt;
  const isInvited = employee.invitationStatus !== INVITATION_STATUSES.NOT_INVITED;
  // Still in the team, has an email address and hasn't accepted yet. Such a person gets either
  // sending or resending, never both, depending on `isInvited`.
  const isExpected =
    isThere && Boolean(employee.email) && employee.invitationStatus !== INVITATION_STATUSES.ACCEPTED;
  // A function, so the date is worked out when an action is chosen and not when the menu is
  // rendered.
  const today = () => moment().toPlainDate().toString();

  // The `Record` type makes the compiler ask for an entry for each action. The whole table is
  // built on every render, even for keys that aren't allowed, so the conditions have to stay free
  // of side effects; the work belongs in `onAction`.
  const offers: Record<TeamMemberAction, [isOffered: boolean, action: Omit<MenuAction, 'key'>]> = {
    [IS.Edit]: [
      isThere && rights.employees,
      { label: __('Edit'), onAction: () => navigateTo(editTeamMemberPath(employeeId)) },
    ],
    [IS.EditPermissionRole]: [
      isThere && !isOwner && rights.permissions,
      {
        label: __('Edit permission role'),
        // The builder takes a list, which holds just this person here: the id 5 gives
        // `employeeIds=5`.
        onAction: () => navigateTo(buildEditPermissionRoleUrl([employeeId])),
      },
    ],
    [IS.ViewCalendar]: [
      isThere && employee.providesServices && (rights.all_calendars || (isOwn && rights.own_calendar)),
      { label: __('View calendar'), onAction: () => viewCalendar(employee, today()) },
    ],
    [IS.ViewWorkingHours]: [
      isThere && (rights.roster || (isOwn && (rights.roster_see_own || rights.roster_manage_own))),
      { label: __('View scheduled shifts'), onAction: () => viewWorkingHours(employee) },
    ],
    [IS.AddTimeOff]: [
      isThere && (rights.roster || (isOwn && rights.roster_manage_own)),
      { label: __('Add time off'), onAction: () => openNewTimeOff(today(), employeeId) },
    ],
    [IS.CreateBookingLink]: [
      isThere && employee.providesServices && rights.employees,
      {
        label: __('Create booking link'),
        onAction: () => linkGeneratorNavigation.services(TEAM_PATHS.ROOT, { staff: employeeId }),
      },
    ],
    [IS.Archive]: [
      isThere && !isOwner && !isOwn && rights.employees,
      {
        label: __('Archive'),
        isDestructive: true,
        // Leads to the modal and archives nothing by itself. The condition above keeps this from
        // the owner's entry and from the signed-in person's own.
        onAction: () => navigateTo(buildArchiveTeamMembersUrl([employeeId])),
      },
    ],
    [IS.ResendInvite]: [
      isExpected && isInvited && rights.employees,
      { label: __('Resend invitation'), isAwaited: true, onAction: () => invite(employee) },
    ],
    [IS.SendInvite]: [
      isExpected && !isInvited && rights.employees,
      { label: __('Send invitation'), isAwaited: true, onAction: () => invite(employee) },
    ],
    [IS.ResetPinCode]: [
      isThere && rights.administrate_pin_switching,
      { label: __('Reset PIN code'), isAwaited: true, onAction: () => resetPin(employee) },
    ],
    [IS.Unarchive]: [
      !isThere && rights.employees,
      { label: __('Restore'), isAwaited: true, onAction: () => restore(employee) },
    ],
    [IS.PermanentDelete]: [
      !isThere && rights.employees,
      {
        label: __('Delete permanently'),
        isDestructive: true,
        // As with archiving, the menu only navigates here. The employee must have been archived
        // already for this to be offered.
        onAction: () => navigateTo(buildDeleteTeamMembersUrl([employeeId])),
      },
    ],
  };
  // An empty array vanishes in `flatMap`, so an action that isn't offered leaves no gap. Take
  // `allowed` as Edit, Archive and Unarchive, for an archived employee and somebody with the
  // `employees` right: the first two fail on `isThere`, and one item remains, with the key
  // `unarchive` and the qaType `actions-dropdown-unarchive`.
  return allowed.flatMap((key) => {
    const [isOffered, action] = offers[key];
    return isOffered ? { key, qaType: `actions-dropdown-${key}`, ...action } : [];
  });
}
