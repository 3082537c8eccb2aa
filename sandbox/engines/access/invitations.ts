import { isSameAddress, stillReaches, tokenFor } from '#sandbox/engines/messages/addresses.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Invitation } from '#sandbox/model/joining.ts';
import type { Account, Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { ACCEPT_INVITATION_ERRORS, INVITATION_TOKEN_ERRORS, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';

const linkOf = (appOrigin: string, token: string) =>
  `${appOrigin}${USER_PATHS.ACCEPT_INVITATION}?token=${token}`;

const refused = (code: string) => refusedForm([{ code }], 400);

function stateOfInvitation(
  { clock, tables }: World,
  { acceptedBy, employeeId, sentTo, expiresAt }: Invitation,
) {
  if (acceptedBy) return 'accepted';
  const isCurrent = stillReaches(tables.employees.get(employeeId), sentTo);
  return isCurrent && clock.milliseconds < expiresAt ? 'valid' : 'expired';
}

/** Whether a team member has an account of their own, and not only the place that their PIN opens. */
export const hasJoined = ({ accounts }: Tables, { accountId }: Employee) =>
  Boolean(accounts.get(accountId)?.email);

/** The team member whom a token invites, unless it no longer serves. */
export function invitedEmployee(world: World, token: string | undefined) {
  const invitation = world.tables.invitations.get(token);
  if (!invitation) throw refused(SIGN_UP_ERRORS.INVALID_TOKEN);
  const state = stateOfInvitation(world, invitation);
  if (state === 'accepted') throw refused(INVITATION_TOKEN_ERRORS.ALREADY_ACCEPTED);
  if (state === 'expired') throw refused(INVITATION_TOKEN_ERRORS.EXPIRED);
  const employee = world.tables.employees.get(invitation.employeeId);
  if (!employee || employee.deletedAt) throw refused(ACCEPT_INVITATION_ERRORS.EMPLOYEE_NOT_UPDATED);
  return employee;
}

export const isInvited = (world: World, email: string) =>
  world.tables.invitations.find(
    (row) => stateOfInvitation(world, row) === 'valid' && isSameAddress(row.sentTo, email),
  ) !== undefined;

export const openInvitationOf = ({ tables }: World, employeeId: string) =>
  tables.invitations.find((row) => row.employeeId === employeeId && !row.acceptedBy);

const INVITATION_HOLDS = 7 * 86_400_000;

/**
 * Inviting somebody again at the same address sends the same link, which is then valid for longer. One that has expired
 * stays so: the mail may have been passed on since.
 */
export function invite({ world, appOrigin }: Visit, employee: Employee) {
  const { id, email, businessId } = employee;
  if (hasJoined(world.tables, employee)) return;
  const { invitations, employees, businesses } = world.tables;
  const { name } = businesses.need(businessId);
  const expiresAt = world.clock.milliseconds + INVITATION_HOLDS;
  const known = openInvitationOf(world, id);
  const isValid = known && stateOfInvitation(world, known) === 'valid';
  const token = tokenFor(email, isValid ? { token: known.id, sentTo: known.sentTo } : undefined);
  if (known) invitations.remove(known.id);
  invitations.add({ id: token, employeeId: id, sentTo: email, expiresAt, acceptedBy: null });
  employees.change(id, { invitationStatus: 'pending' });
  world.send(employee, ({ say }) => ({
    kind: 'link',
    to: email,
    subject: say('Join $1', name),
    text: say(
      'You’ve been invited to join the team at $1. Join within 7 days: $2',
      name,
      linkOf(appOrigin, token),
    ),
  }));
}

/** Returns the business. People whose answer got lost may ask again. */
export function acceptInvitation(world: World, token: string, account: Account): string {
  const { invitations, employees, employeesOfAccount } = world.tables;
  const earlier = invitations.get(token);
  if (earlier?.acceptedBy === account.id) return employees.need(earlier.employeeId).businessId;

  const { id, businessId, accountId: formerId } = invitedEmployee(world, token);
  // The account may already have this place.
  const others = employeesOfAccount(account.id).filter((place) => place.id !== id && !place.deletedAt);
  if (others.some((place) => place.businessId === businessId))
    throw refused(ACCEPT_INVITATION_ERRORS.HAS_ACTIVE_WORKSPACE);
  invitations.change(token, { acceptedBy: account.id });
  employees.change(id, { accountId: account.id, invitationStatus: 'accepted' });
  // Until now they may have had only an account for their PIN.
  if (formerId && world.tables.accounts.get(formerId)?.email === '') {
    for (const session of world.sessions.values())
      if (session.accountId === formerId) session.accountId = account.id;
    world.tables.accounts.remove(formerId);
  }
  // The invitation may answer their own request to join.
  const { joinRequests } = world.tables;
  for (const request of joinRequests.where((one) => one.employeeId === id && one.status === 'INVITED')) {
    joinRequests.change(request.id, { status: 'ACCEPTED' });
    world.publish({ table: 'joinRequests', businessId, ids: [request.id] });
  }
  world.publish({ table: 'employees', businessId, ids: [id] });
  return businessId;
}

/** A line for each invitation, as its mail would have it. */
export const invitationLinks = (world: World, appOrigin: string) =>
  world.tables.invitations.all().map((row) => {
    const { email } = world.tables.employees.get(row.employeeId) ?? {};
    return `${email}, ${stateOfInvitation(world, row)}: ${linkOf(appOrigin, row.id)}`;
  });
