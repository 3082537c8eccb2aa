/*
 * Reads and changes the roles of a workspace and who holds them. Each mutation demands its right
 * first, then checks the input, and only then writes to the tables and publishes the changed ids.
 * Employees get another role through giveRoles, whether a role is created, deleted or handed out,
 * so the rule about the owner holds in all three. Permissions are checked with demandToGive before
 * a role gains them or becomes the default.
 */
import { demandToGive, freeRoleName, givenRoleId, rolesOf } from '#sandbox/engines/access/roles.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee, Role } from '#sandbox/model/people.ts';
import { PERMISSION_IDS, type PermissionId } from '#src/accounts/wire.ts';

/**
 * The ids come in groups; flattened, they are every permission that a role can be given here.
 */
const KNOWN: readonly string[] = Object.values(PERMISSION_IDS).flat();

/**
 * The cast holds only because unknown ids have been refused by then.
 */
const knownPermission = (id: string) => {
  if (!KNOWN.includes(id)) throw new Refusal(422, `Permission ${id} doesn’t exist.`);
  return id as PermissionId;
};

/**
 * Tells the world which rows of this workspace changed; the writers to the tables here don't do it
 * themselves.
 */
const publish = ({ world, workspace }: Visit, table: 'roles' | 'employees', ids: string[]) =>
  world.publish({ table, businessId: workspace.id, ids });

function changeRole(visit: Visit, id: string, changes: Partial<Role>) {
  const role = visit.tables.roles.change(id, changes);
  publish(visit, 'roles', [id]);
  return role;
}

/** Looks at everybody before it changes anybody. */
function giveRoles(visit: Visit, wishes: readonly { employeeId: string; roleId: string }[]): Employee[] {
  const { own, tables } = visit;
  const checked = wishes.map(({ employeeId, roleId }) => {
    const employee = own(tables.employees, employeeId);
    // Looks at the role that the employee has now, so the owner can't lose it by way of a
    // reassignment.
    if (employee.roleId === 'owner')
      throw new Refusal(403, 'The owner needs to transfer the business first.');
    // Somebody who keeps their role skips givenRoleId, so sending an unchanged role along isn't
    // checked as a new gift.
    return { id: employee.id, roleId: roleId === employee.roleId ? roleId : givenRoleId(visit, roleId) };
  });
  // Read once, so that everybody in the same request gets the same time.
  const updatedAt = visit.world.clock.now().toString();
  const changed = checked.map(({ id, roleId }) => tables.employees.change(id, { roleId, updatedAt }));
  // Creating a role without members ends here with an empty list, and then there is nothing to
  // announce.
  if (changed.length)
    publish(
      visit,
      'employees',
      changed.map(({ id }) => id),
    );
  return changed;
}

interface CreateInput {
  name: string;
  permissions: string[];
  employeeIds?: string[] | null;
}

export default {
  Query: {
    // Either of the two rights is enough.
    Partners_providerRoles: (_, _args, { tables, workspace, demand }) => {
      demand('EMPLOYEES', 'PERMISSIONS');
      return rolesOf(tables, workspace.id);
    },
  },

  Partners_ProviderRole: {
    // Archived holders are left out, though they still keep the role in the table; deleting a role
    // has to deal with them separately.
    employees: (role: Role, _args, { tables }) =>
      tables
        .employeesOf(role.businessId)
        .filter((employee) => employee.roleId === role.id && !employee.deletedAt),
  },

  Mutation: {
    Partners_createProviderRole: (_, { input }: { input: CreateInput }, visit) => {
      visit.demand('PERMISSIONS');
      const { tables, workspace, own } = visit;
      const name = freeRoleName(visit, input.name);
      const permissions = input.permissions.map(knownPermission);
      demandToGive(visit, permissions);
      const employeeIds = input.employeeIds ?? [];
      // Runs before the role is added, so an id that fails here leaves no new role behind.
      for (const employeeId of employeeIds) own(tables.employees, employeeId);
      // Puts the new role at the end: after a last sortOrder of 4 it gets 5, and the first role of
      // all gets 1.
      const last = rolesOf(tables, workspace.id).at(-1)?.sortOrder ?? 0;
      const id = tables.roles.newId(workspace.id);
      const role = tables.roles.add({
        id,
        businessId: workspace.id,
        name,
        permissions,
        isEmployeeDefaultRole: false,
        sortOrder: last + 1,
      });
      // Has to follow the add, because the members are given the id of a role that must exist by
      // then.
      giveRoles(
        visit,
        employeeIds.map((employeeId) => ({ employeeId, roleId: id })),
      );
      publish(visit, 'roles', [id]);
      return role;
    },

    Partners_renameProviderRole: (_, { input }: { input: { roleId: string; name: string } }, visit) => {
      visit.demand('PERMISSIONS');
      const { id } = visit.own(visit.tables.roles, input.roleId);
      return changeRole(visit, id, { name: freeRoleName(visit, input.name, id) });
    },

    Partners_updateProviderRolePermissions: (
      _,
      { input }: { input: { roleId: string; permissions: { permission: string; granted: boolean }[] } },
      visit,
    ) => {
      visit.demand('PERMISSIONS');
      const role = visit.own(visit.tables.roles, input.roleId);
      const named = input.permissions.map((grant) => ({
        id: knownPermission(grant.permission),
        granted: grant.granted,
      }));
      // Permissions that the input doesn't name stay. A role with A and B, sent A as not granted
      // and C as granted, keeps B here, gains C below and ends up with B and C.
      const others = role.permissions.filter((id) => !named.some((grant) => grant.id === id));
      const granted = named.flatMap((grant) => (grant.granted ? grant.id : []));
      // The editor sends every permission, also those that the role has already.
      demandToGive(
        visit,
        granted.filter((id) => !role.permissions.includes(id)),
      );
      return changeRole(visit, role.id, { permissions: [...others, ...granted] });
    },

    Partners_updateProviderRolesOrder: (
      _,
      { input }: { input: { roles: { roleId: string; sortOrder: number }[] } },
      visit,
    ) => {
      visit.demand('PERMISSIONS');
      const { tables, workspace, own } = visit;
      // A loop of its own, so that one wrong id stops the request before any role has moved.
      for (const { roleId } of input.roles) own(tables.roles, roleId);
      for (const { roleId, sortOrder } of input.roles) tables.roles.change(roleId, { sortOrder });
      publish(
        visit,
        'roles',
        input.roles.map(({ roleId }) => roleId),
      );
      return rolesOf(tables, workspace.id);
    },

    Partners_setDefaultProviderRole: (_, { input }: { input: { roleId: string } }, visit) => {
      visit.demand('PERMISSIONS');
      const { tables, workspace, own } = visit;
      const { id, permissions, isEmployeeDefaultRole } = own(tables.roles, input.roleId);
      // Making a role the default hands its permissions to future team members, so it counts as
      // giving them. A role that is the default already gives nothing new.
      if (!isEmployeeDefaultRole) demandToGive(visit, permissions);
      // Clears the old default before the new one is set, so that only one role carries the flag
      // at the end.
      for (const role of rolesOf(tables, workspace.id))
        if (role.isEmployeeDefaultRole) tables.roles.change(role.id, { isEmployeeDefaultRole: false });
      return changeRole(visit, id, { isEmployeeDefaultRole: true });
    },

    Partners_deleteProviderRole: (
      _,
      {
        input,
      }: {
        input: {
          providerRoleId: string;
          employeeReassignments: { employeeId: string; roleId: string }[];
        };
      },
      visit,
    ) => {
      visit.demand('PERMISSIONS');
      const { tables, workspace, own } = visit;
      const role = own(tables.roles, input.providerRoleId);
      if (role.isEmployeeDefaultRole) throw new Refusal(422, 'Choose another default role first.');
      // Includes archived people, who need no new role from the sender but must not keep the id of
      // a deleted one.
      const holders = tables.employeesOf(workspace.id).filter(({ roleId }) => roleId === role.id);
      const isWithout = ({ id, deletedAt }: Employee) =>
        !deletedAt && !input.employeeReassignments.some(({ employeeId }) => employeeId === id);
      if (holders.some(isWithout)) throw new Refusal(422, 'Choose a new role for everyone who has this one.');
      // Otherwise people would be moved to the role that is removed a few steps later.
      if (input.employeeReassignments.some(({ roleId }) => roleId === role.id))
        throw new Refusal(422, 'You can’t choose the role that you’re deleting.');
      // Moves the members while the role still exists; if giveRoles refuses, the role is still
      // there.
      giveRoles(visit, input.employeeReassignments);
      // Archived people who had the role have no access if they are restored.
      for (const { id, deletedAt } of holders) if (deletedAt) tables.employees.change(id, { roleId: 'none' });
      tables.roles.remove(role.id);
      publish(visit, 'roles', [role.id]);
      return role;
    },

    Partners_reassignEmployeesToRole: (
      _,
      { input }: { input: { roleId: string; employeeIds: string[] } },
      visit,
    ) => {
      visit.demand('PERMISSIONS');
      const { roleId, employeeIds } = input;
      return {
        employees: giveRoles(
          visit,
          employeeIds.map((employeeId) => ({ employeeId, roleId })),
        ),
      };
    },
  },
} satisfies Resolvers;
