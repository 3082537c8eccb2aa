import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Table } from '#sandbox/world/Table.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { ALL } from './rightsNeeded.ts';
import { SECRETS } from './secrets.ts';

/** Marks all secrets, and gives each person a role, an account and a PIN. */
export function prepare({ world, tables, known, member }: Salon) {
  for (const { table: name, put } of Object.values(SECRETS)) {
    const table = tables[name] as unknown as Table<{ id: string }>;
    for (const row of table.all()) table.change(row.id, put(row.id, row as never) ?? {});
  }

  function addRole(name: string, permissions: readonly PermissionId[]) {
    const id = tables.roles.newId(SALON);
    const role = { id, businessId: SALON, name, permissions, isEmployeeDefaultRole: false, sortOrder: 50 };
    return tables.roles.add(role).id;
  }
  function giveAccount(id: string, firstName: string, roleId?: string) {
    const key = firstName.toLowerCase();
    const account = tables.accounts.add({
      ...tables.accounts.need('2'),
      id: `90${id}`,
      key,
      firstName,
      email: `${key}@own.example`,
      mobileNumber: `+44 20 ${id}`,
      password: null,
    });
    tables.employees.change(id, { accountId: account.id, ...(roleId && { roleId }) });
    return id;
  }
  const team = tables.employeesOf(SALON);
  const elsewhere = team.find(({ locationIds }) => locationIds.join() === PLACES[1])!.id;
  known.nearlyAll = addRole('Nearly everything', ALL);
  known.limited = giveAccount(member('Callum'), 'Ines', known.nearlyAll);
  known.elsewhere = giveAccount(
    elsewhere,
    'Wren',
    addRole(
      'Manages a location',
      ALL.filter((right) => right !== 'ALL_LOCATIONS'),
    ),
  );
  known.stranger = giveAccount(tables.employeesOf('7').find(({ roleId }) => roleId === 'owner')!.id, 'Vera');

  tables.pinConfigurations.add({
    id: SALON,
    enabled: true,
    lockScreenTheme: 'LIGHT',
    lockWhenInactive: false,
    lockWhenInactiveTimeout: null,
    lockAfterCheckout: false,
    changedAt: world.clock.milliseconds,
  });
  for (const { id } of team) tables.pins.add({ id, businessId: SALON, pin: id.slice(-5), enabled: true });
}
