/*
 * Checks who may leave, delete or hand over a workspace, and where a session goes on once its
 * workspace is closed to it. Each test opens a world and steers it through three handles: query
 * sends GraphQL, ask sends plain requests, and control picks the person, moves the clock or reads
 * the outbox. Where a session has ended up is read back from /api/session.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const LEAVE = 'mutation { Partners_leaveWorkspace(isConfirmed: true) { success } }';
const DELETE = 'mutation { Partners_deleteCurrentWorkspace(input: { reason: "other" }) { success } }';

test.each([
  ['manager', DELETE],
  ['manager', 'mutation { Partners_cancelWorkspaceDeletion { success } }'],
  ['manager', '{ Partners_ownershipTransferOptions { candidates { email } } }'],
  ['owner', LEAVE],
])('the %s is refused %s', async (person, operation) => {
  const { control, query } = await openWorld();
  await control('session', { person });
  expect((await query(operation)).errors).toMatchObject([{ extensions: { code: 'FORBIDDEN' } }]);
});

test('nobody but the owner hands a business over', async () => {
  const { control, ask } = await openWorld();
  await control('session', { person: 'manager' });
  // No second-factor token is sent. The owner check comes first in the handler, so the manager has
  // to be stopped there.
  const body = { data: { attributes: { newOwnerId: '5000003', roleId: 'none' } } };
  expect((await ask('/api/ownership-transfer-requests', { method: 'POST', body })).status).toBe(403);
});

test('a workspace that was left shows nothing and cannot be entered', async () => {
  const { query, ask } = await openWorld();
  // The parameter picks workspace 7 for this one call. The requests below name the same id, once
  // in the address and once as the provider to switch to.
  await query(LEAVE, '/graphql?__pid=7');
  const body = { data: { attributes: { providerId: '7' } } };
  expect((await ask('/api/employees?__pid=7')).status).toBe(403);
  expect((await ask('/api/session', { method: 'PUT', body })).status).toBe(403);
});

test('a deletion that is asked for twice is one request', async () => {
  const { query, control } = await openWorld();
  await query(DELETE);
  await query(DELETE);
  expect(await control('outbox')).toMatchObject([{ subject: 'Deleting your workspace' }]);
});

test.each([
  ['a session in a business that is closed goes on in the next one', false],
  ['a business that has had a client since isn’t closed after all', true],
])('%s', async (_, hasClient) => {
  const { ask, query, control } = await openWorld();
  const businessNow = async () =>
    (await (await ask('/api/session')).json()).data.relationships.provider.data.id;
  await control('session', { person: 'owner' });
  await ask('/api/provider-registration-requests', { method: 'POST' });
  const opened = await businessNow();
  // Registering has to move the session to the new business. Otherwise a later '5' would prove
  // nothing.
  expect(opened).not.toBe('5');

  await query(DELETE);
  const body = { data: { attributes: { firstName: 'Rosa' } } };
  if (hasClient) await ask('/services/customers/v2/customers', { method: 'POST', body });
  // The deletion takes effect only with time, so the clock goes fifteen days on. With no client
  // the session falls back to business 5, and with Rosa added it stays in the one that was opened.
  await control('clock', { advance: 'P15D' });
  expect(await businessNow()).toBe(hasClient ? opened : '5');
});

test('the owner of the demo goes on in the next business that she opens', async () => {
  const { ask } = await openWorld();
  const opened = await (await ask('/api/provider-registration-requests', { method: 'POST' })).json();
  const { data } = await (await ask('/api/session')).json();
  expect(data.relationships.provider.data.id).toBe(opened.data.id);
});

test('somebody who is archived in one business goes on in their own', async () => {
  const manager = await openWorld();
  await manager.control('session', { person: 'manager' });
  await manager.ask('/api/provider-registration-requests', { method: 'POST' });
  await manager.ask('/api/session', { method: 'PUT', body: { data: { attributes: { providerId: '5' } } } });
  const current = async () => {
    const { data } = await (await manager.ask('/api/session')).json();
    return [data.relationships.provider.data.id, data.relationships.employee.data.id];
  };
  const [businessId, employeeId] = await current();
  expect(businessId).toBe('5');

  // Taking the first world's name puts the owner into the same data as the manager, with a session
  // of her own. The archiving below therefore reaches the manager's next request.
  const owner = await openWorld(undefined, manager.name);
  const body = { data: { attributes: { employeeIds: [employeeId], isConfirmed: true } } };
  expect((await owner.ask('/api/employee-archive-requests', { method: 'POST', body })).ok).toBe(true);
  expect((await current())[0]).not.toBe('5');
  expect((await manager.ask('/api/employees')).status).toBe(200);
});
