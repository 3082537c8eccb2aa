// Whoever ends something is shown what depends on it, and nothing of that is left behind.
import { beforeEach, expect, test } from 'vitest';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { openWorld } from './openWorld.ts';

const [MARYLEBONE, SHOREDITCH] = ['5000001', '5000002'];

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
  const alone = team.filter(({ relationships: { locations } }: { relationships: { locations: { data: object[] } } }) =>
    locations.data.every((location) => 'id' in location && location.id === SHOREDITCH),
  );
  const assignments = alone.map(({ id }: { id: string }) => `{ employeeId: "${id}", locationId: "${MARYLEBONE}" }`);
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
