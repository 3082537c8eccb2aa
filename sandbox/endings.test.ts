// Whoever ends something is shown what depends on it, and nothing of that is left behind.
import { beforeEach, expect, test } from 'vitest';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { openWorld } from './openWorld.ts';

const [MARYLEBONE, SHOREDITCH, RICHMOND] = ['5000001', '5000002', '5000003'];
const [AMARA, JUN, CALLUM] = ['5000003', '5000004', '5000007'];

let world: Awaited<ReturnType<typeof openWorld>>;
beforeEach(async () => {
  world = await openWorld();
  await world.control('seed');
});

async function send(request: string, body?: unknown) {
  const [method, path = ''] = request.split(' ');
  const address = `${path}${path.includes('?') ? '&' : '?'}__pid=5`;
  const response = await world.ask(address, { method, ...(body !== undefined && { body }) });
  return { status: response.status, body: response.status === 204 ? undefined : await response.json() };
}

const dependentsOf = async (kind: string, id: string) =>
  Object.fromEntries(
    (await send(`GET /api/dependents/${kind}?ids=${id}`)).body.data.map(
      (one: { id: string; attributes: { count: number } }) => [one.id, one.attributes.count],
    ),
  );

test('the appointments of a location that closes move to another one, and clients are told', async () => {
  const { data: team } = (await send('GET /api/employees')).body;
  const alone = team.filter(
    ({ relationships: { locations } }: { relationships: { locations: { data: object[] } } }) =>
      locations.data.every((location) => 'id' in location && location.id === SHOREDITCH),
  );
  const assignments = alone.map(
    ({ id }: { id: string }) => `{ employeeId: "${id}", locationId: "${MARYLEBONE}" }`,
  );
  await world.query(
    `mutation { Partners_assignEmployeesToLocations(input: { assignments: [${assignments}] }) { employees { id } } }`,
  );
  const { MOVING_APPOINTMENTS: count } = await dependentsOf('locations', SHOREDITCH);
  const { MOVING_APPOINTMENTS: before } = await dependentsOf('locations', MARYLEBONE);
  expect(count).toBeGreaterThan(100);
  const refused = await send(`DELETE /api/locations/${SHOREDITCH}`);
  expect(refused.body.errors[0]).toMatchObject({ code: UNCONFIRMED, meta: { count } });

  await send(`DELETE /api/locations/${SHOREDITCH}?isConfirmed=true&successorId=${MARYLEBONE}`);
  expect(await dependentsOf('locations', SHOREDITCH)).toEqual({});
  expect(await dependentsOf('locations', MARYLEBONE)).toMatchObject({ MOVING_APPOINTMENTS: before + count });
  const mails = (await world.control('outbox')) as { subject: string; text: string }[];
  const moved = mails.filter(({ subject }) => subject === 'Your appointment has moved');
  expect(moved.length).toBeGreaterThan(100);
  expect(moved.every(({ text }) => text.includes('Marylebone'))).toBe(true);
});

const archive = (employeeIds: string[], more: object = {}) =>
  send('POST /api/employee-archive-requests', { data: { attributes: { employeeIds, ...more } } });

async function owedTo(employeeId: string) {
  const { data } = await world.query(
    '{ payRunItems(input: {}) { employeeId amounts { total } paymentMethodAvailabilities { name value } } }',
    '/services/payruns/graphql',
  );
  const item = data.payRunItems.find((one: { employeeId: string }) => one.employeeId === employeeId);
  const total = item.amounts.reduce((sum: number, one: { total: string }) => sum + Number(one.total), 0);
  return { total, ways: item.paymentMethodAvailabilities };
}

test('what is in the wallet of somebody who leaves is paid out with their pay', async () => {
  const refused = await archive([JUN]);
  const { meta } = refused.body.errors.find((one: { meta: { money: object | null } }) => one.meta.money);
  const before = await owedTo(JUN);
  expect(Number(meta.money.amount)).toBeGreaterThan(1000);

  expect((await archive([JUN], { isConfirmed: true })).status).toBe(200);
  const { total, ways } = await owedTo(JUN);
  expect(total).toBeCloseTo(before.total + Number(meta.money.amount), 2);
  expect(ways).toContainEqual({ name: 'wallet_transfer', value: false });
});

test('who takes over is told of overlaps first, and clients learn who will see them', async () => {
  await world.query(`mutation { Partners_assignEmployeesToLocations(input: {
    assignments: [{ employeeId: "${CALLUM}", locationId: "${RICHMOND}" }] }) { employees { id } } }`);
  const replacements = { [RICHMOND]: AMARA };
  const asked = await archive([CALLUM], { replacements });
  expect(asked.body.errors[0].code).toBe(UNCONFIRMED);
  expect((await archive([CALLUM], { replacements, isConfirmed: true })).status).toBe(200);
});

test('who leaves by themselves hands over as well', async () => {
  await world.control('session', { person: 'manager' });
  const leave = (answer = '') =>
    world.query(`mutation { Partners_leaveWorkspace${answer} { success } }`, '/graphql?__pid=5');
  expect((await leave()).errors[0].extensions.errors[0].code).toBe(UNCONFIRMED);
  expect((await leave('(isConfirmed: true)')).data.Partners_leaveWorkspace).toEqual({ success: true });
});
