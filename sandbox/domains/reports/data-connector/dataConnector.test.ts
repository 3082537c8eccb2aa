/*
 * Checks who can read the database through a data connection, and what ends that access. The tests
 * create a connection over GraphQL, give it a password or a public key, and then try
 * `/database/query`, where 200 means that it opened and 401 that it didn't. In between they change
 * the password, the session, the staff or a role, and try the same credentials again. `connect`
 * prepares this for some tests, while those in which a manager sets the connection up do it
 * themselves.
 */
import { expect, test } from 'vitest';
import { makeKeyPair } from './keyPairs.ts';
import { openWorld } from '#sandbox/openWorld.ts';

/**
 * GraphQL wants the type of the variable by name, and the names follow no single pattern. A
 * mutation sent through `send` needs its entry here.
 */
const INPUTS: Record<string, string> = {
  createConnection: 'DataConnectorCreateConnectionInput',
  disableConnection: 'DataConnectorDisableConnectionInput',
  resetConnectionPassword: 'ResetConnectionPasswordInput',
  updateConnectionPublicKey: 'UpdateConnectionPublicKeyInput',
};

async function connect() {
  const { ask, control, query } = await openWorld();
  // Gives back the message of an error instead of throwing it, so that a test can compare either
  // outcome with `toBe` or `toEqual`.
  const send = async (name: string, input: object, answer: string) => {
    const text = `mutation ($input: ${INPUTS[name]}!) { ${name}(input: $input) { ${answer} } }`;
    const { data, errors } = await query(text, '/services/reporting', { input });
    return errors ? errors[0].message : data[name];
  };
  const { connectionId: id } = await send(
    'createConnection',
    { tool: 'tableau', displayName: 'Tableau' },
    'connectionId',
  );
  // The user name is asked for here, whereas the tests without `connect` put it together from
  // `tool_` and the id.
  const { data } = await query(`{ dataConnectorConnection(id: "${id}") { userName } }`);
  // Only the status matters to the tests. The credentials come in `details`, a password or a
  // private key.
  const read = async (details: object) => {
    const body = { userName: data.dataConnectorConnection.userName, table: 'sales', ...details };
    return (await ask('/database/query', { method: 'POST', body })).status;
  };
  return { id, ask, control, query, send, read };
}

test('only the newest password opens the database, each use is seen, and a disabled connection opens nothing', async () => {
  const { id, query, send, read } = await connect();
  const reset = () => send('resetConnectionPassword', { id }, 'password');
  // No password has been made yet, so there is none that could match.
  expect(await read({ password: '' })).toBe(401);
  const { password: first } = await reset();
  expect(await read({ password: first })).toBe(200);
  const { password } = await reset();
  // The reads run one after the other: the reset has already ended the first password, and the
  // second one works.
  expect([await read({ password: first }), await read({ password })]).toEqual([401, 200]);

  const { data } = await query(`{ databaseUsage(connectionId: "${id}") {
    userActivity { startDate startTime connectionName } queryActivity { duration } } }`);
  // Of the four reads so far two were answered with 200, and only those two are listed as uses.
  // Both fall in the same minute of the world's clock, so the entries are alike.
  const use = { startDate: '2026-03-19', startTime: '11:38', connectionName: 'Tableau' };
  expect(data.databaseUsage.userActivity).toEqual([use, use]);
  expect(data.databaseUsage.queryActivity).toHaveLength(2);

  await send('disableConnection', { id }, 'connection { status }');
  // The password is still the newest one, so it is the disabled connection that refuses it.
  expect(await read({ password })).toBe(401);
});

test('archiving whoever set it up removes its password, until the salon sets a new one', async () => {
  const { ask, control, query } = await openWorld();
  // Returns the data alone and drops the errors, so a refused mutation shows only in what is
  // absent.
  const run = async (text: string) => (await query(`mutation { ${text} }`, '/services/reporting')).data;
  await control('session', { person: 'manager' });
  const { createConnection } = await run(
    'createConnection(input: { tool: "tableau", displayName: "Tableau" }) { connectionId }',
  );
  const id = createConnection.connectionId;
  // Gives the object with the password, not the bare text, which is the form that `read` below
  // takes.
  const reset = async () =>
    (await run(`resetConnectionPassword(input: { id: "${id}" }) { password }`)).resetConnectionPassword;
  const read = async ({ password }: { password: string }) =>
    (await ask('/database/query', { method: 'POST', body: { userName: `tool_${id}`, password } })).status;
  const known = await reset();
  expect(await read(known)).toBe(200);

  // Has to be asked while the manager is still signed in, since the session tells whose employee
  // id this is. The owner then needs that id to archive them.
  const { data } = await (await ask('/api/session')).json();
  const employeeId = data.relationships.employee.data.id;
  await control('session', { person: 'owner' });
  const { employee } = (
    await query(`{ employee: Partners_employee(id: "${employeeId}") { dataConnections } }`)
  ).data;
  // Before the archiving, the owner can see which connections hang on this employee, by their
  // display names.
  expect(employee.dataConnections).toEqual(['Tableau']);
  const body = { data: { attributes: { employeeIds: [employeeId], isConfirmed: true } } };
  expect((await ask('/api/employee-archive-requests', { method: 'POST', body })).ok).toBe(true);
  // The connection itself outlives its maker: the old password fails, but a reset by the owner on
  // the same id opens it again.
  expect(await read(known)).toBe(401);
  expect(await read(await reset())).toBe(200);
});

test('a key that a manager put into a colleague’s connection goes when the manager does', async () => {
  const { id, ask, control, send, read } = await connect();
  const { publicKey, privateKey } = makeKeyPair();
  // The session changes after `connect` has made the connection, so the key comes from somebody
  // other than its maker.
  await control('session', { person: 'manager' });
  await send('updateConnectionPublicKey', { id, publicKey }, 'connection { hasPublicKey }');
  expect(await read({ privateKey })).toBe(200);
  // Read before the session goes back to the owner, who would otherwise be the one archived.
  const { data } = await (await ask('/api/session')).json();
  await control('session', { person: 'owner' });
  const attributes = { employeeIds: [data.relationships.employee.data.id], isConfirmed: true };
  await ask('/api/employee-archive-requests', { method: 'POST', body: { data: { attributes } } });
  // The same key opened the database above, so only the archiving can have ended it.
  expect(await read({ privateKey })).toBe(401);
});

test('a public key opens it to whoever holds the private one, which itself is never taken', async () => {
  const { id, send, read } = await connect();
  const { publicKey, privateKey } = makeKeyPair();
  const save = (key: string) =>
    send('updateConnectionPublicKey', { id, publicKey: key }, 'connection { hasPublicKey }');
  // Being refused isn't enough: the next read shows that the private key wasn't kept and opens
  // nothing.
  expect(await save(privateKey)).toBe('This isn’t a valid public key.');
  expect(await read({ privateKey })).toBe(401);
  // Text in front of the key doesn't make it invalid, so a key can be pasted along with a note.
  expect(await save(`Ours:\n${publicKey}`)).toEqual({ connection: { hasPublicKey: true } });
  // The second private key is well formed but belongs to another pair, which shows that the two
  // halves are really matched.
  expect([await read({ privateKey }), await read({ privateKey: makeKeyPair().privateKey })]).toEqual([
    200, 401,
  ]);
});

test('a password opens the database only as long as its holder has the right, and a PIN makes none', async () => {
  const { ask, control, query } = await openWorld();
  const run = async (text: string) => (await query(`mutation { ${text} }`, '/graphql?__pid=5')).data;
  // Switching by PIN is turned on for the whole team first, because the end of the test unlocks a
  // session that way.
  await run(`Auth_pinSwitchingWorkspaceConfigurationUpdate(
    input: { enabled: true, selector: { allEmployeesSelected: true } }) { __typename }`);
  await control('session', { person: 'manager' });
  const { createConnection } = await run(
    'createConnection(input: { tool: "tableau", displayName: "Tableau" }) { connectionId }',
  );
  const id = createConnection.connectionId;
  // The `?.` is for the last step, where the mutation is refused and there may be no data to read
  // from.
  const reset = async () =>
    (await run(`resetConnectionPassword(input: { id: "${id}" }) { password }`))?.resetConnectionPassword;
  const { password } = await reset();
  // Uses the one password made above each time, so a changed status can't come from a new
  // password.
  const read = async () =>
    (await ask('/database/query', { method: 'POST', body: { userName: `tool_${id}`, password } })).status;
  expect(await read()).toBe(200);

  const pins = (await control('pins')) as { name: string; pin: string }[];
  await control('session', { person: 'owner' });
  const { data } = await query('{ Partners_providerRoles { id name } }');
  const role = data.Partners_providerRoles.find(({ name }: { name: string }) => name === 'Manager');
  // Takes the right from the manager's role and leaves the password alone. The 401 that follows
  // shows that the right is looked up at each use, not just when the password is made.
  await run(`Partners_updateProviderRolePermissions(input: { roleId: "${role.id}",
    permissions: [{ permission: "DATA_CONNECTOR", granted: false }] }) { __typename }`);
  expect(await read()).toBe(401);

  await control('session', { person: 'stylist' });
  // The entry found is sent as it is, with both name and PIN.
  const body = pins.find(({ name }) => name.startsWith('Priya'));
  expect((await ask('/api/pin-switching-session/unlock', { method: 'POST', body })).status).toBe(200);
  // The unlocking itself succeeds with 200, yet the session it opens is given no password.
  expect(await reset()).toBeUndefined();
});
