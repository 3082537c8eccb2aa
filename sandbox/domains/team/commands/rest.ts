/*
 * Carries out commands on team members: archive, restore, delete for good, invite and reorder.
 * Most commands take a list of ids, check the entire team before the first write, change the rows
 * together and answer with the people as they are afterwards. Archiving sets deletedAt, which
 * restoring clears; deleting sets isRemoved on someone already archived and keeps the row. The
 * order of steps matters, because several of them need data that a later step clears.
 */
import { leavePrivateChannels } from '#sandbox/engines/conversations/teamChannels.ts';
import { dependentsOfLeaving } from '#sandbox/engines/team/settleWallets.ts';
import { isEmailTaken } from '#sandbox/domains/team/members/readTeamMember.ts';
import { colleagueResource } from '#sandbox/domains/team/resources.ts';
import { clockOutLeaving } from '#sandbox/engines/work/changeTimesheet.ts';
import { moveInOrder } from '#sandbox/http/moveInOrder.ts';
import { demandConfirmed } from '#sandbox/http/dependents.ts';
import { rememberPlaces } from '#sandbox/engines/work/employment.ts';
import { handOver } from '#sandbox/engines/team/departures.ts';
import { endAccess } from '#sandbox/engines/access/endAccess.ts';
import { invite } from '#sandbox/engines/access/invitations.ts';
import { notingWhoSells } from '#sandbox/engines/wallets/merchants.ts';
import { rememberTeam } from '#sandbox/engines/platform/platformBilling.ts';
import { demandToLetIn } from '#sandbox/engines/access/roles.ts';
import { reachesAllPlacesOf } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { INVITATION_STATUSES, TEAM_MEMBER_ERRORS, type TeamCommand } from '#src/team/wire.ts';

/**
 * Checks the right to manage employees for the commands that start here. An id sent twice gives
 * one person, and no ids give an empty team.
 */
function named(request: RestRequest): Employee[] {
  const { demand, own, tables, body } = request;
  demand('EMPLOYEES');
  const ids = new Set(attributesOf<TeamCommand>(body).employeeIds ?? []);
  return [...ids].map((id) => own(tables.employees, id));
}

function demandAllLocations(visit: RestRequest, team: readonly Employee[]) {
  if (!team.every((employee) => reachesAllPlacesOf(visit, employee)))
    throw refusedForm([{ code: TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS }], 403);
}

/** Everybody whom the command has changed, as they are now. */
function answerWith(request: RestRequest, ids: readonly string[]) {
  // Takes ids and reads the rows again, since those the caller holds may date from before the
  // change.
  const { world, tables, workspace } = request;
  world.publish({ table: 'employees', businessId: workspace.id, ids });
  return jsonApi(ids.map((id) => colleagueResource(request, tables.employees.need(id))));
}

function changeAll(request: RestRequest, team: readonly Employee[], changes: Partial<Employee>) {
  // One moment for the whole team, so people changed together have the same updatedAt.
  const updatedAt = request.world.clock.now().toString();
  // Looks for the key, not its value: archiving sets a date and restoring sets null, and both
  // count. Permanent deletion doesn't send the key. This has to run before the rows change.
  if ('deletedAt' in changes) rememberTeam(request.world, request.workspace.id);
  // The writes happen inside the callback, so that notingWhoSells surrounds them.
  notingWhoSells(request.world, request.workspace.id, () => {
    for (const { id } of team) request.tables.employees.change(id, { ...changes, updatedAt });
  });
  return team.map(({ id }) => id);
}

export default restDomain({
  'POST /employee-archive-requests': (request) => {
    const { world, employee, body } = request;
    // People already archived are left out, so repeating a request doesn't give them a new date.
    const team = named(request).filter(({ deletedAt }) => !deletedAt);
    if (team.some(({ roleId }) => roleId === 'owner'))
      throw new Refusal(403, 'The owner needs to transfer the business first.');
    if (team.some(({ id }) => id === employee.id))
      throw new Refusal(422, 'You can’t archive yourself. Ask a colleague to do it.');
    const { replacements, isConfirmed } = attributesOf<TeamCommand>(body);
    // Only prepares the handover. The function it gives back runs at the very end, and the ids
    // from it join the answer because those colleagues have changed too.
    const passOn = handOver(request, team, replacements);
    // Nothing below runs until the consequences are confirmed.
    demandConfirmed(dependentsOfLeaving(request, team, replacements), isConfirmed);
    // Hours are closed while the member is still in the team, before deletedAt is set.
    for (const member of team) clockOutLeaving(world, member);
    const ids = changeAll(request, team, { deletedAt: world.clock.now().toString() });
    for (const member of team) endAccess(world, member);
    return answerWith(request, [...ids, ...passOn()]);
  },

  'POST /employee-restore-requests': (request) => {
    // Permanently deleted people can't come back and are passed over without an error.
    const team = named(request).filter(({ isRemoved }) => !isRemoved);
    demandAllLocations(request, team);
    for (const member of team) demandToLetIn(request, member);
    // Somebody may have been added again with that address in the meantime.
    if (team.some(({ id, email }) => isEmailTaken(request, email, id)))
      throw refusedForm([{ code: TEAM_MEMBER_ERRORS.EMAIL_TAKEN }]);
    const back = { deletedAt: null, employmentEndDate: null, worksUntil: null };
    // Has to happen before changeAll clears deletedAt, and only for those who were really
    // archived.
    for (const member of team.filter(({ deletedAt }) => deletedAt)) {
      leavePrivateChannels(request.world, member);
      rememberPlaces(request.world, member);
    }
    return answerWith(request, changeAll(request, team, back));
  },

  /**
   * Deletes people permanently. Their names stay on past work, and their wages on hours that haven't been paid yet.
   */
  'POST /employee-deletion-requests': (request) => {
    const team = named(request);
    if (team.some(({ deletedAt }) => !deletedAt)) throw new Refusal(422, 'Archive this team member first.');
    demandAllLocations(request, team);
    const { tables, workspace } = request;
    // Copies the account id to the person's agreements first, because the change below sets it to
    // null on the employee and the link would be lost.
    for (const { id, accountId } of team)
      for (const agreement of tables.merchantAgreementsOf(workspace.id))
        if (agreement.employeeId === id && accountId)
          tables.merchantAgreements.change(agreement.id, { accountId });
    // The name is not among the cleared fields, and isRemoved keeps the person from being
    // restored.
    const ids = changeAll(request, team, {
      isRemoved: true,
      accountId: null,
      email: '',
      mobileNumber: '',
      additionalMobileNumber: undefined,
      birthday: undefined,
      photoId: undefined,
      addresses: undefined,
      emergencyContacts: undefined,
      notes: undefined,
      invitationStatus: INVITATION_STATUSES.NOT_INVITED,
    });
    return answerWith(request, ids);
  },

  'POST /employee-invitation-requests': (request) => {
    const team = named(request);
    // Checked for everybody before the first invitation, so one missing address means that nobody
    // is invited.
    if (team.some(({ email }) => !email)) throw refusedForm([{ code: TEAM_MEMBER_ERRORS.NO_EMAIL }]);
    for (const member of team) invite(request, member);
    return answerWith(
      request,
      team.map(({ id }) => id),
    );
  },

  /** A person takes the place of the one with this sorting id. */
  'PATCH /employees/:id/place': (request) => {
    const { tables, workspace, own, demand, params, body } = request;
    demand('EMPLOYEES');
    const team = tables.employeesOf(workspace.id);
    const { sortingId } = attributesOf<{ sortingId: number }>(body);
    moveInOrder(tables.employees, team, own(tables.employees, params.id), sortingId);
    // Answers with the whole team, as moving one person can shift the places of others.
    return answerWith(
      request,
      team.map(({ id }) => id),
    );
  },
});
