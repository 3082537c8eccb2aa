/*
 * Tests roles through the GraphQL API: which names are refused, when a role can be deleted, and
 * what a change of permissions leaves alone. Each test finds its roles by name, sends a mutation
 * with `change` and reads the roles again to see the effect.
 */
import { beforeEach, expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

interface Role {
  id: string;
  name: string;
  permissions: string[];
  employees: { id: string; fullName: string }[];
}

let world: Awaited<ReturnType<typeof openWorld>>;
// Tests rename, delete and reassign, so each starts with a world of its own.
beforeEach(async () => {
  world = await openWorld();
});

const roles = async (): Promise<Role[]> =>
  (await world.query('{ Partners_providerRoles { id name permissions employees { id fullName } } }')).data
    .Partners_providerRoles;
const roleNamed = async (name: string) => (await roles()).find((role) => role.name === name)!;

/**
 * Builds the input type from the mutation's name: renameProviderRole becomes
 * Partners_RenameProviderRoleInput. Returns the whole answer, because the tests want to look at
 * its errors.
 */
function change(mutation: string, input: object) {
  const type = `Partners_${mutation[0]!.toUpperCase()}${mutation.slice(1)}Input`;
  const text = `mutation ($input: ${type}!) { Partners_${mutation}(input: $input) { __typename } }`;
  return world.query(text, '/graphql', { input });
}

// Case and surrounding spaces don't make a name different, and a blank one is refused as well.
test.each([' OWNER ', 'none', 'front DESK', '  '])('no second role goes by the name "%s"', async (name) => {
  const { id } = await roleNamed('Stylist');
  const { errors } = await change('renameProviderRole', { roleId: id, name });
  expect(errors).toHaveLength(1);
  expect(await roleNamed('Stylist')).toBeDefined();
});

test('a role goes only once each of its members has another', async () => {
  // The role to be deleted is Trainee, whatever its variable is called.
  const [frontDesk, stylist] = [await roleNamed('Trainee'), await roleNamed('Stylist')];
  const input = { providerRoleId: frontDesk.id, employeeReassignments: [] as object[] };
  // Refused because the role has members and the list of reassignments is still empty.
  expect((await change('deleteProviderRole', input)).errors).toHaveLength(1);

  input.employeeReassignments = frontDesk.employees.map(({ id }) => ({ employeeId: id, roleId: stylist.id }));
  expect((await change('deleteProviderRole', input)).errors).toBeUndefined();
  expect(await roleNamed('Trainee')).toBeUndefined();
  expect((await roleNamed('Stylist')).employees).toEqual(
    expect.arrayContaining([expect.objectContaining({ fullName: 'Robin Ashe' })]),
  );
  // There has to be a default role for new team members.
  const standard = { providerRoleId: stylist.id, employeeReassignments: [] };
  // Stylist is the default, and that is checked before its members are.
  expect((await change('deleteProviderRole', standard)).errors).toHaveLength(1);
});

test('permissions that a change doesn’t name stay, and nobody becomes the owner', async () => {
  const { id, employees } = await roleNamed('Trainee');
  await change('updateProviderRolePermissions', {
    roleId: id,
    permissions: [
      { permission: 'EMPLOYEES', granted: true },
      { permission: 'SERVICES', granted: false },
    ],
  });
  // The two old permissions keep their place and the granted one follows; refusing one that the
  // role never had changes nothing.
  expect((await roleNamed('Trainee')).permissions).toEqual([
    'CUSTOMERS',
    'CAN_ACCESS_PARTNER_CONNECT',
    'EMPLOYEES',
  ]);

  const employeeIds = employees.map((member) => member.id);
  const { errors } = await change('reassignEmployeesToRole', { roleId: 'owner', employeeIds });
  expect(errors).toHaveLength(1);
});
