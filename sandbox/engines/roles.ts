import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { RESERVED_ROLE_NAMES } from '#src/accounts/wire.ts';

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

/** A role that somebody can be given: one of the business's, or "none". */
export function givenRoleId({ own, tables }: Visit, roleId: string): string {
  return roleId === 'none' ? roleId : own(tables.roles, roleId).id;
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
