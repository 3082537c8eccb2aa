import { grantsOf } from './permissions.ts';
import { reachesAllPlacesOf } from './sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type PermissionId, RESERVED_ROLE_NAMES } from '#src/accounts/wire.ts';
import { TEAM_MEMBER_ERRORS } from '#src/team/wire.ts';

export const rolesOf = (tables: Tables, businessId: string) =>
  tables.roles.where((role) => role.businessId === businessId).toSorted((a, b) => a.sortOrder - b.sortOrder);

const toKey = (name: string) => name.trim().toLowerCase();

/** The trimmed name. Refuses one that another role of the business has. */
export function freeRoleName({ tables, workspace }: Visit, sent: string, ownId?: string): string {
  const others = rolesOf(tables, workspace.id).filter(({ id }) => id !== ownId);
  const taken = [...RESERVED_ROLE_NAMES, ...others.map(({ name }) => toKey(name))];
  if (!toKey(sent)) throw new Refusal(422, 'Enter a name for the role.');
  if (taken.includes(toKey(sent))) throw new Refusal(422, 'A role with this name already exists.');
  return sent.trim().slice(0, 50);
}

/** Nobody gives what they lack themselves, in whichever way: to a role, with a role, or with the way into a place. */
export function demandToGive({ may }: Visit, permissions: readonly PermissionId[]) {
  if (!permissions.every((one) => may(one)))
    throw new Refusal(403, 'You can’t give permissions that you don’t have yourself.');
}

/** A role that the person may give: one of the business's, or "none". */
export function givenRoleId(visit: Visit, roleId: string): string {
  if (roleId === 'none') return roleId;
  const { id, permissions } = visit.own(visit.tables.roles, roleId);
  demandToGive(visit, permissions);
  return id;
}

/**
 * Whoever chooses the address of somebody who hasn't joined yet, or takes back somebody who has left, lets them in with
 * the role that they have. Everybody who looks after the team may do that with the default role, but only at places that
 * they can open: the invitation, the PIN and the question where to send the pay all go to that address.
 */
export function demandToLetIn(visit: Visit, employee: Employee) {
  const { tables } = visit;
  if (!reachesAllPlacesOf(visit, employee))
    throw refusedForm([{ field: 'email', code: TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS }], 403);
  if (!tables.roles.get(employee.roleId)?.isEmployeeDefaultRole)
    demandToGive(visit, grantsOf(tables, employee).permissions);
}

/**
 * The role that a person has after a request about them. People without `PERMISSIONS` may only send the current one;
 * for a new person that is the default. Nobody becomes the owner here, or stops being it.
 */
export function permittedRoleId(visit: Visit, sent: string | null | undefined, employee?: Employee): string {
  const { tables, workspace, demand } = visit;
  const standard = rolesOf(tables, workspace.id).find((role) => role.isEmployeeDefaultRole)?.id ?? 'none';
  const present = employee?.roleId ?? standard;
  // The application knows the owner and those without access by an empty id.
  const wanted = sent ?? (sent === undefined || present === 'owner' ? present : 'none');
  if (wanted === present) return present;
  demand('PERMISSIONS');
  if (present === 'owner') throw new Refusal(403, 'The owner needs to transfer the business first.');
  return givenRoleId(visit, wanted);
}
