/*
 * Saves services, bundles and related items through the public queries and checks what follows for
 * booking, the calendar and other records. The open helper gives a test its own world along with
 * two shortcuts, one that saves a variation of the sauna service and one that reads its free
 * times. The ids come from a separate world built once at the top, so the tests rely on both
 * worlds starting with the same data. That second world doesn't see what a test changes.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { NOBODY } from '#src/calendar/wire.ts';

/**
 * Used for looking up starting data only; requests go to the world that a test opens for itself.
 */
const { tables } = new World('editing');
const room = tables.resources.find(({ businessId }) => businessId === '5')!;
const elsewhere = tables.locations.find(({ name }) => name === 'Shoreditch')!.id;
/**
 * For a new variant the id is just a placeholder, and the saved one gets its real id in the
 * answer. Passing a stored id keeps that variant. One segment of 3,600 seconds makes it an hour
 * long.
 */
const variant = (id: string) => ({
  id,
  name: id,
  price: '30',
  priceType: 'FIXED',
  overrides: [],
  timeSegments: [{ durationType: 'SERVICING_TIME', durationInSeconds: 3600, isMainServicingTime: true }],
});
/**
 * No employee is required, so the free times hinge on the resource. The requirement covers the
 * first location only, and its empty resourceIds accepts any resource of that type.
 */
const SAUNA = {
  name: 'Sauna hour',
  serviceGroupId: tables.serviceGroupsOf('5')[0]!.id,
  description: '',
  aftercare: '',
  gender: 'EVERYONE',
  sku: '',
  pricingLevels: [variant('short'), variant('long')],
  locationIds: [room.locationId, elsewhere],
  employeeIds: [],
  employeeRequired: false,
  resourceRequirements: [{ locationId: room.locationId, resourceTypeId: room.typeId, resourceIds: [] }],
  addOnGroupIds: [],
  onlineBookingEnabled: true,
  upsellMembershipIds: [],
  itemLocationTaxRates: [],
  voucherEnabled: true,
  patchTestRequired: false,
  commissionEnabled: true,
  commissions: [],
  formAttachments: [],
};

async function open() {
  const { query, ask, control } = await openWorld();
  // The given fields replace those of the sauna service. A refused save has no service to spread,
  // so the result then holds just the refusal code.
  async function save(input: object) {
    const { data, errors } = await query(
      'mutation($input: Catalog_SaveServiceInput!) { saved: Partners_saveService(input: $input) { service { id name servicePricingLevels { id } } } }',
      '/graphql',
      { input: { ...SAUNA, ...input } },
    );
    return { ...data?.saved.service, refusal: errors?.[0].extensions.code };
  }
  // 2026-04-20 is a Monday, and the step of 3,600 seconds offers starts an hour apart.
  async function freeTimes(locationId: string, servicePricingLevelId: string): Promise<string[]> {
    const offerItems = [
      {
        offerItemId: '1',
        position: 0,
        itemType: 'SERVICE_PRICING_LEVEL',
        servicePricingLevel: { servicePricingLevelId },
      },
    ];
    const input = {
      locationId,
      dateRange: { startDate: '2026-04-20', endDate: '2026-04-20' },
      attendees: [{ attendeeId: '1', offerItems }],
      stepInSeconds: 3600,
    };
    const { data } = await query(
      'query($input: Scheduling_AvailableTimeSlotsInput!) { times: Scheduling_availableTimeSlots(input: $input) { dailyAvailableTimeSlots { possibleOffers { startTime } } } }',
      '/graphql',
      { input },
    );
    return data.times.dailyAvailableTimeSlots[0].possibleOffers.map(
      ({ startTime }: { startTime: string }) => startTime,
    );
  }
  return { query, ask, control, save, freeTimes };
}

test('free times obey a service’s resources and its week', async () => {
  const { save, freeTimes } = await open();
  const {
    id,
    servicePricingLevels: [{ id: levelId }],
  } = await save({});
  expect(await freeTimes(room.locationId, levelId)).toContain('14:00:00');
  // The second location is on the service but has no resource requirement of its own, and nothing
  // can be booked there.
  expect(await freeTimes(elsewhere, levelId)).toEqual([]);

  // The stored id keeps the variant that is asked about. Its week now has Monday from 09:00 to
  // 12:00 alone, so the last start for an hour's service is 11:00.
  await save({
    id,
    pricingLevels: [variant(levelId)],
    timeRanges: [{ dayOfWeek: 1, startTime: '09:00:00', endTime: '12:00:00' }],
  });
  expect((await freeTimes(room.locationId, levelId)).at(-1)).toBe('11:00:00');
});

test('a resource that is switched off takes no new bookings', async () => {
  const { save, freeTimes, query } = await open();
  // The room is named here, since another resource of the same type could otherwise take its place
  // once it is switched off.
  const resourceRequirements = [
    { locationId: room.locationId, resourceTypeId: room.typeId, resourceIds: [room.id] },
  ];
  const { servicePricingLevels } = await save({ resourceRequirements });
  const free = () => freeTimes(room.locationId, servicePricingLevels[0].id);
  // The room has to be free first, or the empty list afterwards would prove nothing.
  expect(await free()).not.toEqual([]);
  await query(`mutation { Resources_disableResources(input: { resourceIds: ["${room.id}"] }) { success } }`);
  expect(await free()).toEqual([]);
});

test('a visit that needs neither a person nor a resource is in a column of its own', async () => {
  const { save, query } = await open();
  const { servicePricingLevels } = await save({ resourceRequirements: [] });
  // Neither a person nor a resource is given. The start of 36,000 seconds is 10:00.
  const item = {
    key: 'one',
    servicePricingLevelId: servicePricingLevels[0].id,
    employeeRequested: false,
    startInSeconds: 36_000,
    segments: [{ type: 'SERVICING', durationInSeconds: 3600, isMainServicingTime: true }],
    serviceAddOns: [],
    resourceIds: [],
  };
  const appointment = { locationId: room.locationId, date: '2026-04-20', notes: '', items: [item] };
  await query(
    'mutation($input: Appointments_CreateAppointmentInput!) { Appointments_createAppointment(input: $input) { appointment { id } } }',
    '/graphql?__pid=5',
    { input: { idempotencyKey: 'one', appointment } },
  );
  const columns = [
    { type: 'EMPLOYEES', id: NOBODY },
    { type: 'ROOMS', id: room.id },
  ];
  const { data } = await query(
    `query($columns: [CalendarResourceInput!]) {
      calendarBookings(locationId: "${room.locationId}", dates: ["2026-04-20"], resources: $columns, groupByResource: true) {
        columns { events { details { ... on CalendarBookingEvent { service { name } } } } }
      }
    }`,
    '/graphql',
    { columns },
  );
  // The columns come back in the order in which they were asked for: nobody first, then the room.
  const [nobody, other] = data.calendarBookings[0].columns;
  expect(nobody.events).toEqual([{ details: { service: { name: SAUNA.name } } }]);
  expect(other.events).not.toContainEqual(nobody.events[0]);
});

test('a membership that is deleted is no longer offered with a service', async () => {
  const { save, ask, query } = await open();
  // Two memberships are attached so that the one left over shows that only the deleted one goes.
  const [gone, kept] = tables.membershipTemplateList('5').rows.map(({ id }) => id);
  const { id } = await save({ upsellMembershipIds: [gone, kept] });
  await ask(`/services/memberships/paid-plans/${gone}`, { method: 'DELETE' });
  const { data } = await query(`{ Partners_serviceDetails(id: "${id}") { upsellMembershipIds } }`);
  expect(data.Partners_serviceDetails.upsellMembershipIds).toEqual([kept]);
});

test('variants keep their ids, and a refused save stores nothing', async () => {
  const { save, query } = await open();
  const {
    id,
    servicePricingLevels: [first, second],
  } = await save({});
  // The sent names are the ids, so just the ids tell which variant is which. Their order follows
  // the form, and the ids stay with their variants instead of with the positions.
  const swapped = [variant(second.id), variant(first.id)];
  expect((await save({ id, pricingLevels: swapped })).servicePricingLevels).toEqual([second, first]);

  // 09:00 to 12:00 and 11:00 to 12:00 on the same Monday overlap, which is what gets the save
  // refused.
  const overlapping = ['09', '11'].map((hour) => ({
    dayOfWeek: 1,
    startTime: `${hour}:00:00`,
    endTime: '12:00:00',
  }));
  expect(
    (await save({ id, name: 'Renamed', pricingLevels: [variant('third')], timeRanges: overlapping })).refusal,
  ).toBeDefined();
  const { data } = await query(
    `{ stored: Partners_serviceDetails(id: "${id}") { name pricingLevels { id } } }`,
  );
  // The refused save also carried a new name and a new variant. Neither is stored, and the swapped
  // order from the save before remains.
  expect(data.stored).toEqual({ name: 'Sauna hour', pricingLevels: [second, first] });
});

test('what was deleted meanwhile is no longer saved', async () => {
  const { save, ask } = await open();
  const { id } = await save({});
  await ask(`/api/services/${id}`, { method: 'DELETE' });
  expect((await save({ id, name: 'Too late' })).refusal).toBeDefined();
});

test('a bundle that is the last thing to book online asks before it goes offline, and holds on to its variant', async () => {
  const { save, query, ask } = await open();
  // The service is not bookable online itself, so it can't keep a location online once the bundle
  // goes offline.
  const {
    id,
    servicePricingLevels: [first, second],
  } = await save({ onlineBookingEnabled: false });
  const saveBundle = (input: object) =>
    query(
      'mutation($input: Catalog_SavePackageInput!) { saved: Partners_savePackage(input: $input) { package { id } } }',
      '/graphql',
      {
        input: {
          name: 'Duo',
          categoryId: SAUNA.serviceGroupId,
          description: '',
          gender: 'EVERYONE',
          onlineBookingEnabled: true,
          type: 'SEQUENTIAL',
          resourceAllocation: 'USE_SAME_RESOURCES',
          items: [{ id: 'new', pricingLevelId: first.id }],
          confirmOfflineLocationProfiles: false,
          ...input,
        },
      },
    );
  // The bundle is created here, before the service is saved without its first variant; without it
  // that save would have no reason to be refused.
  const offline = { id: (await saveBundle({})).data.saved.package.id, onlineBookingEnabled: false };
  expect((await save({ id, pricingLevels: [variant(second.id)] })).refusal).toBe('variant-in-bundle');

  // Archiving the services from the starting data leaves the bundle as the last thing to book
  // online. The list comes from the outer world and so doesn't include the sauna service.
  for (const service of tables.servicesOf('5'))
    await ask(`/api/services/${service.id}/archive?isConfirmed=true`, { method: 'POST' });
  // Matching on length checks the number of affected profiles, two, without fixing what they
  // contain.
  expect((await saveBundle(offline)).errors[0].extensions).toMatchObject({
    code: 'CONFIRMATION_REQUIRED',
    affectedLocationProfiles: { length: 2 },
  });
  expect((await saveBundle({ ...offline, confirmOfflineLocationProfiles: true })).errors).toBeUndefined();
});

test('a variant that a package consists of is only deleted once that is confirmed', async () => {
  const { query } = await openWorld();
  const sold = tables.packageTemplates.find(({ name }) => name === 'Ten blow-dries')!;
  // The benefit stores the variant with the prefix "spl", which has to go before the variant, and
  // through it the service, can be looked up.
  const id = tables.pricingLevels.need(sold.benefits[0]!.ids[0]!.replace('spl', '')).serviceId;
  const saveWithout = (isConfirmed: boolean) =>
    query(
      'mutation($input: Catalog_SaveServiceInput!, $isConfirmed: Boolean) { saved: Partners_saveService(input: $input, isConfirmed: $isConfirmed) { service { servicePricingLevels { name } } } }',
      '/graphql',
      { input: { ...SAUNA, id, pricingLevels: [variant('new')] }, isConfirmed },
    );
  // The input holds a single new variant, so the stored ones count as deleted, including the one
  // that the package consists of.
  const refused = await saveWithout(false);
  expect(refused.errors[0].extensions.errors).toContainEqual({
    code: 'unconfirmed',
    meta: expect.objectContaining({ type: 'PACKAGES_ON_SALE', names: [sold.name, 'Blow-dry club'] }),
  });
  const { data } = await saveWithout(true);
  expect(data.saved.service.servicePricingLevels).toEqual([{ name: 'new' }]);
});

test('a service names the rewards that are only for it, and points can’t buy them any more', async () => {
  const { ask, query } = await openWorld();
  // The answer is appended to a query string that already has a parameter, which is why it starts
  // with "&".
  const remove = async (name: string, answer = '') => {
    const { id } = tables.servicesOf('5').find((service) => service.name === name)!;
    return ask(`/api/services/${id}?__pid=5${answer}`, { method: 'DELETE' });
  };
  // Without a confirmation the delete is turned down, and the reasons in the refusal name what
  // depends on the service.
  const namedWith = async (name: string) =>
    (await (await remove(name)).json()).errors.map(({ meta }: { meta: object }) => meta);
  expect(await namedWith('Fringe trim')).toContainEqual(
    expect.objectContaining({ type: 'CLIENT_REWARDS', count: 1, names: ['Free fringe trim'] }),
  );
  expect(await namedWith('Brow wax')).toContainEqual(
    expect.objectContaining({ type: 'PACKAGES_ON_SALE', names: ['Free brow wax'] }),
  );
  // The reward can only be tried after this confirmed delete, since the unconfirmed one above left
  // the service in place.
  expect((await remove('Brow wax', '&isConfirmed=true')).status).toBe(204);
  const offer = tables.pointsOffersOf('5').find(({ redemptionMethod }) => redemptionMethod === 'FIXED')!;
  const { errors } = await query(`mutation { Checkout_redeemCustomerReward(input: { customerId: "5000100",
    pointsStoreRewardTemplateId: "${offer.id}", pointsAmount: 200 }) { rewardId } }`);
  expect(JSON.stringify(errors)).toContain('isn’t available any more');
});

/** A service as it is, for the form. */
function present(name: string) {
  const { id } = tables.servicesOf('5').find((service) => service.name === name)!;
  // Variants keep their stored ids but take the name, price and duration of the test variant.
  // People and locations are the current ones, so saving this unchanged takes nobody off the
  // service.
  return {
    id,
    pricingLevels: tables.pricingLevelsOf(id).map((level) => variant(level.id)),
    locationIds: tables.locationsOf('5').map((location) => location.id),
    employeeIds: tables
      .employeesOf('5')
      .filter(({ serviceIds }) => serviceIds.includes(id))
      .map((employee) => employee.id),
  };
}

test.each(['employeeIds', 'locationIds'] as const)(
  'the form of a service asks before it takes off %s that are booked for it',
  async (field) => {
    const { save } = await open();
    const service = present('Blow-dry');
    // The people are taken off completely, while for locations the last one stays on the service.
    const rest = field === 'employeeIds' ? [] : service.locationIds.slice(-1);
    expect((await save({ ...service, [field]: rest })).refusal).toBe('BAD_REQUEST');
    // The same form with nothing removed goes through, so the refusal is due to the missing people
    // or locations.
    expect((await save(service)).refusal).toBeUndefined();
  },
);

test('a form that a service gets is asked of those who have booked it, if somebody wants that', async () => {
  const { ask, save } = await open();
  const service = present('Blow-dry');
  const form = tables.formDefinitionsOf('5').find(({ requestType }) => requestType === 'before_appointment')!;
  // Saves the service with the form attached and then reads from the form's statistics how many it
  // was sent to.
  const countAfter = async (asksBooked: boolean) => {
    const formAttachments = [{ id: form.id, detached: false, asksBooked }];
    expect((await save({ ...service, formAttachments })).refusal).toBeUndefined();
    const answer = await ask(`/services/consultation-forms/definitions/${form.id}`);
    return (await answer.json()).data.attributes.statistics['sent-to'];
  };
  // The save without asking comes first and gives the count to compare with. The second save
  // differs in asksBooked alone, so a higher count comes from those who had already booked.
  const before = await countAfter(false);
  expect(await countAfter(true)).toBeGreaterThan(before);
});
