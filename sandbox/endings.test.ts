// Whoever ends something is shown what depends on it, and nothing of that is left behind.
import { beforeEach, expect, test } from 'vitest';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { openWorld } from './openWorld.ts';
import { importAll } from './world/findFiles.ts';

const [MARYLEBONE, SHOREDITCH, RICHMOND] = ['5000001', '5000002', '5000003'];
const [AMARA, JUN, CALLUM] = ['5000003', '5000004', '5000007'];

let world: Awaited<ReturnType<typeof openWorld>>;
let cases: Record<string, { appointmentId: string }>;
beforeEach(async () => {
  world = await openWorld();
  ({ cases } = await world.control('seed'));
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

const mutation = (call: string) => async () => {
  const { errors } = await world.query(`mutation { ${call} { __typename } }`, '/graphql?__pid=5');
  return { status: 422, body: errors[0].extensions };
};
const asOwner = (request: string, attributes?: object) => () =>
  send(request, attributes && { data: { attributes } });

const FIRST = '5000001';

/** Creates a segment of the clients without this tag or source. */
const leaveOut = (metricId: string, id: string) =>
  world.query(`mutation { Customers_createCustomSegmentDefinition(input: { name: "Others", ruleGroups: [
    { rules: [{ metricId: "${metricId}", conditionId: "IS_NONE_OF", values: ["${id}"] }] }] }) { __typename } }`);

/** Requests about records of the demo salon that others depend on, and the first thing that each refusal names. */
const ASKS: Record<string, [ask: () => Promise<{ status: number; body: unknown }>, type: string]> = {
  'DELETE /api/services/:id': [asOwner(`DELETE /api/services/${FIRST}`), 'PREPAID_SESSIONS'],
  'POST /api/services/:id/archive': [asOwner(`POST /api/services/${FIRST}/archive`, {}), 'PREPAID_SESSIONS'],
  'DELETE /api/service-groups/:id': [asOwner(`DELETE /api/service-groups/${FIRST}`), 'PREPAID_SESSIONS'],
  'POST /api/service-groups/:id/archive': [
    asOwner(`POST /api/service-groups/${FIRST}/archive`, {}),
    'PREPAID_SESSIONS',
  ],
  'DELETE /api/tax-rates/:id': [asOwner(`DELETE /api/tax-rates/${FIRST}`), 'DEFAULT_TAXES'],
  'DELETE /api/voucher-templates/:id': [
    asOwner(`DELETE /api/voucher-templates/${FIRST}`),
    'CAMPAIGNS_TO_COME',
  ],
  'PATCH /api/locations/:id': [
    asOwner(`PATCH /api/locations/${MARYLEBONE}`, { workingHours: [] }),
    'APPOINTMENTS_ON_CLOSED_DAYS',
  ],
  'POST /api/employee-archive-requests': [
    asOwner('POST /api/employee-archive-requests', { employeeIds: [AMARA] }),
    'STAYING_APPOINTMENTS',
  ],
  'POST /services/customers/bulk-delete-customers': [
    asOwner('POST /services/customers/bulk-delete-customers', { ids: [FIRST] }),
    'CANCELED_APPOINTMENTS',
  ],
  Customers_deleteTagDefinition: [
    async () => {
      await leaveOut('TAG', FIRST);
      return mutation(`Customers_deleteTagDefinition(input: { id: "${FIRST}" })`)();
    },
    'CLIENT_SEGMENTS',
  ],
  'DELETE /services/customers/referral-sources/:id': [
    async () => {
      const attributes = { name: 'Flyer' };
      const { body } = await send('POST /services/customers/referral-sources', { data: { attributes } });
      await leaveOut('SOURCE', body.data.id);
      return send(`DELETE /services/customers/referral-sources/${body.data.id}`);
    },
    'CLIENT_SEGMENTS',
  ],
};

test.each(Object.entries(ASKS))('%s names first what depends on it', async (_, [ask, type]) => {
  const { status, body } = await ask();
  expect(status).toBe(422);
  expect((body as { errors: object[] }).errors[0]).toMatchObject({ code: UNCONFIRMED, meta: { type } });
});

const tomorrow = async (fields: string, filters = '{}') => {
  const { data } = await world.query(`{ calendarBookings(locationId: "${MARYLEBONE}", dates: ["2026-03-20"],
    visibilityFilters: ${filters}) { count matchingCount ${fields} } }`);
  return data.calendarBookings[0];
};
const change = (call: string) => world.query(`mutation { ${call} { __typename } }`);

/** Requests that ask nothing, since what depends on the record stays as it was. */
const STAYS: Record<string, { end: () => Promise<{ errors?: unknown }>; look: () => Promise<unknown> }> = {
  Partners_deleteServiceAddOnGroup: {
    end: () => change(`Partners_deleteServiceAddOnGroup(input: { id: "${FIRST}" })`),
    async look() {
      const { appointmentId } = cases['add-ons, a note and forms']!;
      const { data } = await world.query(`{ Appointments_appointment(id: "${appointmentId}") {
        bookings { serviceAddOns { name totalPrice } } } }`);
      return data.Appointments_appointment.bookings[0].serviceAddOns;
    },
  },
  Resources_disableResources: {
    end: () =>
      change(`Resources_disableResources(input: { resourceIds: ["${FIRST}", "5000002", "5000003"] })`),
    look: () => tomorrow('columns { events { details { ... on CalendarBookingEvent { resourceIds } } } }'),
  },
  deleteBlockedTimeType: {
    end: () => change(`deleteBlockedTimeType(id: "${FIRST}")`),
    async look() {
      const { data } = await world.query(
        `{ blockedTimeOccurrences(fromDate: "2026-03-20", toDate: "2026-03-26", locationId: "${MARYLEBONE}",
          employeeIds: ["${FIRST}"]) { title startTime endTime } }`,
      );
      return data.blockedTimeOccurrences;
    },
  },
  deleteRecurringScheduleFromDateV2: {
    end: () =>
      change(
        `deleteRecurringScheduleFromDateV2(input: {
          employeeId: "${AMARA}", locationId: "${MARYLEBONE}", date: "2026-03-20" })`,
      ),
    look: () => tomorrow('columns { events { id start } }'),
  },
};

test.each(Object.entries(STAYS))('%s leaves as it was what depends on it', async (_, { end, look }) => {
  const before = await look();
  expect(JSON.stringify(before).length).toBeGreaterThan(50);
  expect((await end()).errors).toBeUndefined();
  expect(await look()).toEqual(before);
});

/** These have tests of their own: below, and beside their code. */
const TESTED = [
  'Appointments_deleteAppointmentStatusLabel',
  'DELETE /api/inventory/products/:id',
  'DELETE /api/inventory/suppliers/:id',
  'DELETE /services/memberships/paid-plans/:id',
  'DELETE /api/sales/:id',
  'Packages_deleteCategory',
  'Checkout_cancelOrder',
  'Checkout_cancelPayment',
  'DELETE /api/locations/:id',
  'LegalEntities_assignLocation',
  'POST /api/user-account-delete-requests',
  'Partners_deleteCurrentWorkspace',
  'Partners_deleteProviderRole',
  'Partners_leaveWorkspace',
  'Resources_deleteResource',
  'Resources_deleteResourceType',
  // The same code as for services and tax rates.
  'DELETE /api/packages/:id',
  'DELETE /api/tax-groups/:id',
  'POST /api/packages/:id/archive',
];

/**
 * Nothing depends on them: notes, files, drafts, or a switch that can be turned on again. What was sold or given from a
 * template has its own copy of the terms.
 */
const ALONE = [
  'AdyenPlatform_deleteBankAccount',
  'AppointmentProtection_cancelAppointmentWithNoCharge',
  'AppointmentProtection_removeAppointmentProtection',
  'Auth_twoFactorRevokeAllTrustedDevices',
  'Auth_twoFactorRevokeTrustedDevice',
  'Checkout_removeItemFromOrder',
  'Checkout_removeOrderIntendedTransaction',
  'Checkout_removeServiceCharge',
  'Customers_assignReferrerCustomer',
  'Customers_bulkAssignTagsToCustomers',
  'Customers_bulkRemoveTagsFromCustomers',
  'Customers_deleteAllergy',
  'Customers_deletePatchTest',
  'DELETE /api/appointment-review-reply/:id',
  'DELETE /api/blast-marketing-campaigns/:id',
  'DELETE /api/booking-notes/:id',
  'DELETE /api/calendar-sync-auths/:id',
  'DELETE /api/calendar-sync-settings/:id',
  'DELETE /api/cancellation-reasons/:id',
  'DELETE /api/client-notifications-notification-types-v3/:type',
  'DELETE /api/closed-dates/:id',
  'DELETE /api/external-identities/:id',
  'DELETE /api/inventory/stock-orders/:id',
  'DELETE /api/inventory/stock-orders/:id/items/:itemId',
  'DELETE /api/marketing/gallery-images/:id',
  'DELETE /api/payment-methods/:id',
  'DELETE /api/service-charge-templates/:id',
  'DELETE /api/session',
  'DELETE /api/staff-notifications-fcm-tokens/:id',
  'DELETE /services/consultation-forms/requests/:id',
  'DELETE /services/customers/customer-files/:id',
  'DELETE /services/customers/customer-folders/:id',
  'DELETE /services/customers/customer-notes/:id',
  'DELETE /services/sale-activity/sale-activity-notes/:id',
  'DELETE /services/team-chat/channels/:cid',
  'DataIntegrations_disconnectAccountingIntegration',
  'LegalEntities_removePerson',
  'Loyalty_deactivateLoyaltyPointsSetting',
  'Loyalty_deactivateLoyaltyReferralsSetting',
  'Loyalty_deactivateLoyaltyTiersSetting',
  'Loyalty_deleteLoyaltyPointsStoreRewardTemplate',
  'Loyalty_deleteLoyaltyTierDefinition',
  'Merchants_terminateMerchantAgreement',
  'MessageAccounting_disableAutomaticTopUp',
  'POST /api/blast-marketing-cancel-campaign-requests',
  'POST /support-desk/leave',
  'Packages_archivePackageTemplates',
  'Packages_deletePackageTemplates',
  'PartnerPortfolios_deletePortfolioImage',
  'Partners_assignEmployeesToLocations',
  'Partners_cancelOwnRequestToJoin',
  'Partners_cancelWorkspaceDeletion',
  'Partners_disconnectMetaBookings',
  'Partners_reassignEmployeesToRole',
  'ProfessionalProfiles_professionalProfileDisconnectFromInstagram',
  'ProfessionalProfiles_professionalProfilePortfolioImageDelete',
  'Receptionist_deleteFile',
  'Receptionist_deleteQuestion',
  'Receptionist_disableReceptionistAutoTopUp',
  'Resources_deleteResourceAvailabilityOverride',
  'Resources_deleteResourceBlockedTime',
  'Rewards_deactivateReward',
  'Waitlists_deleteWaitlistEntry',
  'deactivateCommissionCampaign',
  'deleteBlockedTime',
  'deleteCalendarFilterPreset',
  'deleteCommissionCampaign',
  'deleteConnection',
  'deleteFromFavourites',
  'deleteGroup',
  'deleteTimeOff',
  'deleteTimeOffType',
  'disableConnection',
  'gtoDisableIntegration',
  'gtoDisconnectConnection',
  'removeAppointmentFromGroup',
];

// Whatever is called like this ends something.
const ENDS =
  /^DELETE|delete|remove|leave|cancel(?!l)|terminate|disconnect|deactivat|disable|revoke|_(re)?assign|_archive|(?<!un)archive(-requests)?$/i;

test('everything that ends something is in one of these lists', async () => {
  const areas = await importAll<{ default: Record<string, string[]> }>('**/rights.ts');
  const names = areas
    .flatMap(({ default: rights }) => Object.values(rights).flat())
    .filter((name) => ENDS.test(name) && !/^(GET|PATCH|PUT) /.test(name));
  const known = [...Object.keys(ASKS), ...Object.keys(STAYS), ...TESTED, ...ALONE];
  expect(names.filter((name) => !known.includes(name)).toSorted()).toEqual([]);
});

test('a deleted status leaves its appointments, and saved filters that name it', async () => {
  const { data } = await world.query(`mutation { saved: Appointments_saveAppointmentStatusLabel(
    input: { name: "Parking", color: BLUE, icon: "star" }) { id } }`);
  const filters = `{ statusLabelIds: ["${data.saved.id}"] }`;
  expect(await tomorrow('', filters)).toMatchObject({ matchingCount: 0 });
  await change(`Appointments_deleteAppointmentStatusLabel(id: "${data.saved.id}")`);
  const { count, matchingCount } = await tomorrow('', filters);
  expect(matchingCount).toBe(count);
});

test('a product that clients have paid for in a package is only deleted once that is confirmed', async () => {
  await world.query(
    `mutation($template: Packages_PackageTemplateInput!) {
      Packages_createPackageTemplate(input: { isCustom: false, template: $template }) { templateId } }`,
    '/graphql',
    {
      template: {
        name: 'Two shampoos',
        description: '',
        theme: 'blue_rich',
        price: '20',
        expirationUnit: 'months',
        expirationValue: 6,
        termsAndConditions: '',
        allowOnlinePurchase: false,
        allowGiftPurchase: false,
        commissionEnabled: false,
        locationIds: [],
        rewards: [{ type: 'PRODUCTS', quantity: 2, allSelected: false, ids: [FIRST] }],
      },
    },
  );
  const bulk = { action: 'delete', operationFilters: { productIds: [FIRST] }, count: 1 };
  const deletions = [
    () => send(`DELETE /api/inventory/products/${FIRST}`),
    () => send('POST /api/inventory/bulk-operations', { data: { attributes: bulk } }),
  ];
  for (const ask of deletions)
    expect((await ask()).body.errors[0]).toMatchObject({
      code: UNCONFIRMED,
      meta: { type: 'PACKAGES_ON_SALE', names: ['Two shampoos'] },
    });
  expect((await send(`DELETE /api/inventory/products/${FIRST}?isConfirmed=true`)).status).toBe(204);
});

test('what a location has earned under its former company is paid out to that one, also if it arrives later', async () => {
  const money = async () => {
    const { data } = await world.query('{ Payments_wallets { locationId settledBalance pendingBalance } }');
    return data.Payments_wallets.find((one: { locationId: string }) => one.locationId === MARYLEBONE);
  };
  const before = await money();
  expect([Number(before.settledBalance), Number(before.pendingBalance)].every((one) => one > 0)).toBe(true);
  const { data } = await world.query('{ LegalEntities_legalEntities { id } }');
  await world.query(`mutation { LegalEntities_assignLocation(input: { locationId: "${MARYLEBONE}",
    legalEntityId: "${data.LegalEntities_legalEntities.at(-1).id}" }) { success } }`);
  expect(Number((await money()).settledBalance)).toBe(0);
  // A Saturday: what was on its way has arrived, and nobody else has been paid out since.
  await world.control('clock', { at: '2026-03-21T11:38:00Z' });
  expect(await money()).toMatchObject({ settledBalance: '0.00' });
});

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
