/*
 * Tests the group service through its endpoint, against a freshly opened and seeded world each
 * time. They cover which origins may write, that an appointment can't be in two groups, who is
 * kept out, and that a group is found by its own business and not by that of the session.
 */
import { expect, test } from 'vitest';
import { APP, openWorld } from '#sandbox/openWorld.ts';

const SERVICE = '/services/group-appointments/graphql';

async function open() {
  const world = await openWorld();
  const { cases } = await world.control('seed');
  // The seed gives booking ids, while the group mutations take appointment ids, so each case is
  // looked up once.
  async function find(name: string) {
    const { data } = await world.query(
      `{ found: Appointments_appointment(bookingId: "${cases[name].bookingIds[0]}") { id } }`,
    );
    return { ...cases[name], appointmentId: data.found.id };
  }
  return { ...world, group: await find('a group of three'), walkIn: await find('a walk-in') };
}

// Only the service's path together with the app's own origin passes. An undefined origin means
// that the header isn't sent at all.
test.each([
  [SERVICE, APP, 200],
  [SERVICE, 'http://evil.example', 403],
  [SERVICE, undefined, 403],
  ['/graphql', APP, 403],
])(
  'without a header of ours, a write to %s from %s is answered %i',
  async (path, origin, status) => {
    const { ask, group } = await open();
    // The blank value stands for the missing header, so that the origin alone decides.
    const headers = { 'X-Requested-With': '', ...(origin && { Origin: origin }) };
    const body = { query: `mutation { deleteGroup(id: "${group.groupId}") { success } }` };
    expect((await ask(path, { method: 'POST', headers, body })).status).toBe(status);
  },
  30_000,
);

test('a group takes nobody from another, and is closed to who has no part in it', async () => {
  const { query, control, group, walkIn } = await open();
  const create = (...ids: string[]) =>
    query(
      `mutation { createGroup(appointmentIds: ${JSON.stringify(ids)}, locationId: "${walkIn.locationId}") { id } }`,
      SERVICE,
    );
  // The walk-in is free but the other isn't, so the whole request must fail. Creating a group with
  // the walk-in alone then succeeds, which shows that the refused request hadn't grouped it.
  expect((await create(walkIn.appointmentId, group.appointmentId)).errors).toMatchObject([
    { message: 'This appointment belongs to another group.' },
  ]);
  const { id } = (await create(walkIn.appointmentId)).data.createGroup;
  const taken = await query(
    `mutation { addAppointmentToGroup(appointmentId: "${group.appointmentId}", groupId: "${id}") { success } }`,
    SERVICE,
  );
  expect(taken.errors).toMatchObject([{ message: 'This appointment belongs to another group.' }]);

  // From here on, the stylist asks about a group made by somebody else, and both reading and
  // deleting must be forbidden.
  await control('session', { person: 'stylist' });
  for (const text of [
    `{ appointmentGroup(id: "${id}") { id } }`,
    `mutation { deleteGroup(id: "${id}") { success } }`,
  ])
    expect((await query(text, SERVICE)).errors[0].extensions.code).toBe('FORBIDDEN');
});

test('a group is found where it belongs, wherever the session has gone meanwhile', async () => {
  const { query, control, group, walkIn } = await open();
  await control('session', { person: 'owner', business: '7' });
  const membership = `(groupId: "${group.groupId}", appointmentId: "${walkIn.appointmentId}")`;
  await query(`mutation { addAppointmentToGroup${membership} { success } }`, SERVICE);
  const { data } = await query(
    `{ appointmentGroup(id: "${group.groupId}") { size provider { id } } }`,
    SERVICE,
  );
  // The three seeded members and the walk-in make 4. The provider is 5, although the session has
  // moved to business 7.
  expect(data.appointmentGroup).toEqual({ size: 4, provider: { id: '5' } });
});
