// Somebody who manages one location leaves the others alone.
import { beforeAll, expect, test } from 'vitest';
import { openWorld } from './openWorld.ts';

/**
 * The manager ends up working at HERE alone; THERE is the location that every refusal below is
 * about.
 */
const [HERE, THERE] = ['5000001', '5000002'];
const MANAGER = '5000002';

let world: Awaited<ReturnType<typeof openWorld>>;
/** Who works where. They have no account yet. */
const colleagues: Record<string, string> = {};
let typeId: string;

/**
 * Splits a request such as "PATCH /api/x" at its space and appends __pid=5 with "&" if the path
 * has a query already, as the DELETE further down does. Callers get the bare status, so a refusal
 * is a value to compare and not an exception.
 */
async function send(request: string, attributes?: object, relationships?: object) {
  const [method, path] = request.split(' ');
  const body = attributes && { data: { attributes, relationships } };
  return (await world.ask(`${path}${path!.includes('?') ? '&' : '?'}__pid=5`, { method, body })).status;
}
/**
 * Puts a mutation on the same scale as send: 200 without errors, 403 for FORBIDDEN. Another error
 * comes back as its message, which matches neither expectation and so shows up in the failed test.
 */
async function run(mutation: string) {
  const { errors } = await world.query(`mutation { ${mutation} { __typename } }`, '/graphql?__pid=5');
  return errors?.[0].extensions.code === 'FORBIDDEN' ? 403 : errors ? errors[0].message : 200;
}

beforeAll(async () => {
  world = await openWorld();
  const { data } = await world.query('{ Partners_providerRoles { id permissions employees { id } } }');
  // The role is found by who holds it, so its name doesn't matter.
  const role = data.Partners_providerRoles.find(({ employees }: { employees: { id: string }[] }) =>
    employees.some(({ id }) => id === MANAGER),
  );
  // ALL_LOCATIONS goes, while the rights that the changes below need are granted. Otherwise a 403
  // could come from a missing right and not from the location.
  await run(`Partners_updateProviderRolePermissions(input: { roleId: "${role.id}", permissions: [
    { permission: "ALL_LOCATIONS", granted: false }, { permission: "BUSINESS_SETTINGS", granted: true },
    { permission: "POINT_OF_SALE_SETTINGS", granted: true },
    { permission: "VIEW_COMPENSATION_SETTINGS", granted: true }, { permission: "MANAGE_PAY_RUNS", granted: true }] })`);
  await send(`PATCH /api/v2/employees/${MANAGER}`, { locationIds: [HERE], isConfirmed: true });
  for (const place of [HERE!, THERE!]) {
    const body = {
      data: { attributes: { firstName: 'Ann', email: `ann${place}@mail.example`, locationIds: [place] } },
    };
    const { data } = await (await world.ask('/api/v2/employees?__pid=5', { method: 'POST', body })).json();
    // Kept by location, so that a change aimed at a place reaches the person who works there and
    // nowhere else.
    colleagues[place] = data.id;
  }
  const types = await world.query('{ Resources_resourceTypes { id } }');
  typeId = types.data.Resources_resourceTypes[0].id;
  // This has to be last: what comes before changes the manager's own role and locations, and
  // shouldn't depend on the manager's rights.
  await world.control('session', { person: 'manager' });
});

const closed = { start: '2026-04-20', description: 'Inventory' };
/**
 * The table is built when the module loads, because test.each needs its names by then. The ids
 * from beforeAll don't exist yet, so each entry is a function that reads colleagues and typeId
 * when it is called.
 */
const CHANGES: Record<string, (place: string) => Promise<unknown>> = {
  'its details': (place) => send(`PATCH /api/locations/${place}`, { internalName: 'Ours' }),
  'its receipts': (place) => send(`PATCH /api/locations/${place}/invoice-note`, { invoiceNote: 'Thank you' }),
  'its tips': (place) => send(`PUT /api/locations/${place}/tip-settings`, { isWorkspaceDefaults: true }),
  'its public page': (place) => send(`PATCH /api/marketplace-profiles/${place}`, { about: 'Hair' }),
  'its closed days': (place) =>
    send('POST /api/closed-dates', closed, { locations: { data: [{ type: 'locations', id: place }] } }),
  'its rooms': (place) =>
    run(`Resources_createResource(input: { name: "Garden", description: "", locationId: "${place}", color: "BLUE",
      resourceTypeId: "${typeId}", capacityAmount: 1, linkedResourceIds: [], serviceIds: [] })`),
  'the last day of its people': (place) =>
    send(`PATCH /api/v2/employees/${colleagues[place]}`, {
      employmentEndDate: '2027-03-31',
      isConfirmed: true,
    }),
  'where its people’s invitations and questions about their pay go': (place) =>
    send(`PATCH /api/v2/employees/${colleagues[place]}`, { email: `new${place}@mail.example` }),
  'how its people are paid': (place) =>
    run(`updatePayMethod(input: { employeeId: "${colleagues[place]}", paymentMethod: "offline" })`),
  'their time off': (place) =>
    run(`saveTimeOff(input: { employeeId: "${colleagues[place]}", typeName: "Sick leave", startDate: "2026-05-04",
      endDate: "2026-05-04", startTime: "09:00:00", endTime: "17:00:00", note: "" })`),
};

// The same request goes to both places. Success at HERE proves that it is well formed, so the 403
// at THERE is about the place. All cases share one world, and what one of them changes at HERE is
// still changed in the next.
test.each(Object.entries(CHANGES))(
  'a manager of one location changes %s, and of no other',
  async (_, change) => {
    expect(await change(THERE!)).toBe(403);
    expect([200, 201]).toContain(await change(HERE!));
  },
);

test('nobody closes or deletes a location that they can’t open', async () => {
  // Closing all locations includes THERE, so it is refused although the manager could close HERE
  // alone.
  expect(await send('POST /api/closed-dates', { ...closed, allLocations: true })).toBe(403);
  expect(await send(`DELETE /api/locations/${THERE}?isConfirmed=true&successorId=${HERE}`)).toBe(403);
});
