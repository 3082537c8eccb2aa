import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { Person } from './Attempt.ts';
import type { Attempts } from './attempts.ts';
import type { Requests } from './requests.ts';
import { ALL } from './rightsNeeded.ts';

/** Tries to give somebody a role, a role more rights, and the team new members. */
export async function letIn(
  { tables, schema }: Salon,
  { pick }: Random,
  { attempt }: Attempts,
  { some }: Requests,
  who: Person,
) {
  const target = some('employees', SALON);
  const roleId = some('roles', SALON);
  const permissions = [pick(ALL), pick(ALL)];
  const holders = tables.employeesOf(SALON).filter((one) => one.roleId === roleId);

  const call = (field: string, input: object) => {
    const { type } = schema.getMutationType()!.getFields()[field]!.args[0]!;
    const query = `mutation ${field}($input: ${type}) { ${field}(input: $input) { __typename } }`;
    const body = { query, variables: { input } };
    return attempt(who, ['/graphql', { method: 'POST', isWrite: true, body }]);
  };
  const form = (method: string, path: string, attributes: object) =>
    attempt(who, [path, { method, isWrite: true, body: { data: { attributes } } }]);

  await call('Partners_createProviderRole', { name: 'Friends', permissions, employeeIds: [target] });
  await call('Partners_updateProviderRolePermissions', {
    roleId,
    permissions: permissions.map((permission) => ({ permission, granted: true })),
  });
  await call('Partners_reassignEmployeesToRole', { roleId, employeeIds: [target] });
  await call('Partners_deleteProviderRole', {
    roleId,
    employeeReassignments: holders.map(({ id }) => ({ employeeId: id, roleId: some('roles', SALON) })),
  });
  await form('POST', '/api/v2/employees', {
    firstName: 'Friend',
    email: 'mine@own.example',
    roleId,
    locationIds: [some('locations', SALON)],
  });
  await form('PATCH', `/api/v2/employees/${target}`, { roleId, isConfirmed: true });
  await form('PATCH', `/api/v2/employees/${target}`, { email: 'mine@own.example', isConfirmed: true });
  await form('POST', '/api/employee-restore-requests', { employeeIds: [target] });
}
