import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { World } from '#sandbox/world/World.ts';

export function demandOwner({ employee }: Visit) {
  if (employee.roleId !== 'owner') throw new Refusal(403, 'Only the owner may do that.');
}

export const ownerCandidates = ({ tables, employee: owner }: Visit) =>
  tables
    .employeesOf(owner.businessId)
    .filter(({ id, accountId, deletedAt }) => id !== owner.id && accountId && !deletedAt);

export const rolesOf = ({ tables, workspace }: Visit) =>
  tables.roles.where((role) => role.businessId === workspace.id);

/** Takes somebody off the team. Their past bookings and sales stay. */
export function dismiss(world: World, { id, businessId }: Employee) {
  world.tables.employees.change(id, { deletedAt: world.clock.now().toString() });
  world.publish({ table: 'employees', businessId, ids: [id] });
}
