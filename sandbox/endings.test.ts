// Whoever ends something is shown what depends on it, and nothing of that is left behind.
import { beforeEach, expect, test } from 'vitest';
import { SHIFT_AFTER_LAST_DAY, SHIFT_BEFORE_FIRST_DAY } from '#src/calendar/wire.ts';
import { RESOURCE_IS_BOOKED } from '#src/catalog/wire.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { openWorld } from './openWorld.ts';
import { importAll } from './world/findFiles.ts';

/**
 * Ids are unique only within one kind of record: 5000002 is a location here and an employee on the
 * next line, so an id must go with the right route or field.
 */
const [MARYLEBONE, SHOREDITCH, RICHMOND] = ['5000001', '5000002', '5000003'];
const [TOMASZ, AMARA, JUN, CALLUM, NELL] = ['5000002', '5000003', '5000004', '5000007', '5000013'];

/**
 * Replaced before each test, since the tests delete and archive records that other tests count on.
 */
let world: Awaited<ReturnType<typeof openWorld>>;
/**
 * Seeded appointments by the name of the case they show, so that a test can find one without
 * knowing its id.
 */
let cases: Record<string, { appointmentId: string }>;
beforeEach(async () => {
  world = await openWorld();
  // The ids and names used below are those of the seeded records, so seeding has to be finished
  // before a test begins.
  ({ cases } = await world.control('seed'));
});

/**
 * Sends a request written as "METHOD /path". The extra parameter is joined with & if the path
 * already has a query, so "/a?ids=1" becomes "/a?ids=1&__pid=5", and with ? otherwise. An
 * undefined body is left out, and a 204 isn't parsed, because it has no content and parsing it
 * would throw.
 */
async function send(request: string, body?: unknown) {
  const [method, path = ''] = request.split(' ');
  const address = `${path}${path.includes('?') ? '&' : '?'}__pid=5`;
  const response = await world.ask(address, { method, ...(body !== undefined && { body }) });
  return { status: response.status, body: response.status === 204 ? undefined : await response.json() };
}

/**
 * The ids in this answer are types of dependents, so the result reads like { MOVING_APPOINTMENTS:
 * 120 }. A type that isn't in the answer has no key, and a record on which nothing depends gives
 * {}.
 */
const dependentsOf = async (kind: string, id: string) =>
  Object.fromEntries(
    (await send(`GET /api/dependents/${kind}?ids=${id}`)).body.data.map(
      (one: { id: string; attributes: { count: number } }) => [one.id, one.attributes.count],
    ),
  );

/**
 * Makes a refused mutation look like a refused REST request, so that one test can check both: the
 * extensions of the first error become the body, and the status is filled in as 422. It is only
 * for calls that are refused; without errors, reading the first one throws.
 */
const mutation = (call: string) => async () => {
  const { errors } = await world.query(`mutation { ${call} { __typename } }`, '/graphql?__pid=5');
  return { status: 422, body: errors[0].extensions };
};
/**
 * Returns a function instead of sending at once, because the table below is built when the module
 * loads, before a world is open. Without attributes the request has no body.
 */
const asOwner = (request: string, attributes?: object) => () =>
  send(request, attributes && { data: { attributes } });

/**
 * Serves for whichever kind of record a request is about: a service, a tax rate, a product, a
 * client or an agent.
 */
const FIRST = '5000001';

/** Creates a segment of the clients without this tag or source. */
const leaveOut = (metricId: string, id: string) =>
  world.query(`mutation { Customers_createCustomSegmentDefinition(input: { name: "Others", ruleGroups: [
    { rules: [{ metricId: "${metricId}", conditionId: "IS_NONE_OF", values: ["${id}"] }] }] }) { __typename } }`);

/** Requests about records of the demo salon that others depend on, and the first thing that each refusal names. */
const ASKS: Record<string, [ask: () => Promise<{ status: number; body: unknown }>, first: string | object]> =
  {
    'DELETE /api/services/:id': [asOwner(`DELETE /api/services/${FIRST}`), 'PREPAID_SESSIONS'],
    'POST /api/services/:id/archive': [
      asOwner(`POST /api/services/${FIRST}/archive`, {}),
      'PREPAID_SESSIONS',
    ],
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
    'PATCH /api/locations/:id/employee_assignments': [
      () => send(`PATCH /api/locations/${MARYLEBONE}/employee_assignments`, { employeeIds: [] }),
      'STAYING_APPOINTMENTS',
    ],
    'DELETE /api/locations/:id': [
      async () => {
        // Puts five of a product in this location first, so that closing it has stock to move.
        const goods = { productId: FIRST, quantity: 5, seenQuantity: 0, reason: 'new_stock' };
        const attributes = { ...goods, locationId: RICHMOND };
        await send('POST /api/inventory/stock-corrections', { data: { attributes } });
        return send(`DELETE /api/locations/${RICHMOND}`);
      },
      'MOVING_PRODUCTS',
    ],
    Resources_updateResource: [
      mutation(`Resources_updateResource(input: { id: "${FIRST}", locationId: "${SHOREDITCH}", name: "Room 1",
      description: "", resourceTypeId: "${FIRST}", color: "BLUE", capacityAmount: 1, linkedResourceIds: [],
      serviceIds: [] })`),
      { code: RESOURCE_IS_BOOKED, meta: { count: expect.any(Number) } },
    ],
    'POST /api/employee-archive-requests': [
      asOwner('POST /api/employee-archive-requests', { employeeIds: [AMARA] }),
      'STAYING_APPOINTMENTS',
    ],
    'PATCH /api/v2/employees/:id': [
      asOwner(`PATCH /api/v2/employees/${TOMASZ}`, { employmentEndDate: '2026-03-31' }),
      { code: UNCONFIRMED, meta: { change: 'lastDay' } },
    ],
    'POST /api/employee-archive-requests, for somebody whose phone callers are transferred to': [
      async () => {
        // The transfer names a phone number and no employee. The refusal expected below therefore
        // depends on this being the number of the person who is archived.
        const transfer = `{ clientNumberType: "AGENT_NUMBER", escalationSchedule: "ALWAYS",
        escalationPhoneNumber: "07700 900113" }`;
        // This helper is declared further down, which works because the function runs only after
        // the whole module has been evaluated.
        await change(
          `Receptionist_updateCallTransfers(input: { transfers: [{ agentId: "${FIRST}", transfer: ${transfer} }] })`,
        );
        // asOwner only prepares the request; the second pair of brackets sends it, now that the
        // transfer is set up.
        return asOwner('POST /api/employee-archive-requests', { employeeIds: [NELL] })();
      },
      'TRANSFERRED_CALLS',
    ],
    'POST /services/customers/bulk-delete-customers': [
      asOwner('POST /services/customers/bulk-delete-customers', { ids: [FIRST] }),
      'CANCELED_APPOINTMENTS',
    ],
    Customers_deleteTagDefinition: [
      async () => {
        // The segment has to exist before the deletion is asked for, since it is what the refusal
        // is expected to name first.
        await leaveOut('TAG', FIRST);
        return mutation(`Customers_deleteTagDefinition(input: { id: "${FIRST}" })`)();
      },
      'CLIENT_SEGMENTS',
    ],
    'DELETE /services/customers/referral-sources/:id': [
      async () => {
        // A source made here has no clients yet, so the segment created next is what stands in the
        // way of its deletion.
        const attributes = { name: 'Flyer' };
        const { body } = await send('POST /services/customers/referral-sources', { data: { attributes } });
        // The id comes from the answer above, as that of a new record isn't known beforehand.
        await leaveOut('SOURCE', body.data.id);
        return send(`DELETE /services/customers/referral-sources/${body.data.id}`);
      },
      'CLIENT_SEGMENTS',
    ],
  };

// A string in the table is short for the usual refusal, UNCONFIRMED with that type of dependent;
// an object is compared as it is.
test.each(Object.entries(ASKS))('%s names first what depends on it', async (_, [ask, first]) => {
  const { status, body } = await ask();
  expect(status).toBe(422);
  // Only the first error is pinned, and only the fields given. Further errors may follow, but a
  // change in their order that puts another one first fails here.
  expect((body as { errors: object[] }).errors[0]).toMatchObject(
    typeof first === 'string' ? { code: UNCONFIRMED, meta: { type: first } } : first,
  );
});

/**
 * Reads one day of one location's calendar. Both arguments are pieces of GraphQL text: further
 * fields to select, and the filters, of which there are none by default. One date is asked for, so
 * the first element is the whole answer.
 */
const tomorrow = async (fields: string, filters = '{}') => {
  const { data } = await world.query(`{ calendarBookings(locationId: "${MARYLEBONE}", dates: ["2026-03-20"],
    visibilityFilters: ${filters}) { count matchingCount ${fields} } }`);
  return data.calendarBookings[0];
};
/**
 * Returns the whole answer, errors included, and doesn't throw on a refusal. A caller that ignores
 * the answer won't notice that nothing was changed.
 */
const change = (call: string) => world.query(`mutation { ${call} { __typename } }`);

/** Requests that ask nothing, since what depends on the record stays as it was. */
const STAYS: Record<string, { end: () => Promise<{ errors?: unknown }>; look: () => Promise<unknown> }> = {
  Partners_deleteServiceAddOnGroup: {
    end: () => change(`Partners_deleteServiceAddOnGroup(input: { id: "${FIRST}" })`),
    async look() {
      // Relies on the seed having a case of exactly this name; without it the destructuring
      // throws.
      const { appointmentId } = cases['add-ons, a note and forms']!;
      const { data } = await world.query(`{ Appointments_appointment(id: "${appointmentId}") {
        bookings { serviceAddOns { name totalPrice } } } }`);
      // The name and price are read from the booking, which has to keep both once the group they
      // came from is gone.
      return data.Appointments_appointment.bookings[0].serviceAddOns;
    },
  },
  Resources_disableResources: {
    end: () =>
      change(`Resources_disableResources(input: { resourceIds: ["${FIRST}", "5000002", "5000003"] })`),
    // The events must go on naming their resources although these are disabled.
    look: () => tomorrow('columns { events { details { ... on CalendarBookingEvent { resourceIds } } } }'),
  },
  deleteBlockedTimeType: {
    end: () => change(`deleteBlockedTimeType(id: "${FIRST}")`),
    // Looks at a week of blocked times for one employee. Their titles are compared too, so they
    // mustn't vanish with the type.
    async look() {
      const { data } = await world.query(
        `{ blockedTimeOccurrences(fromDate: "2026-03-20", toDate: "2026-03-26", locationId: "${MARYLEBONE}",
          employeeIds: ["${FIRST}"]) { title startTime endTime } }`,
      );
      return data.blockedTimeOccurrences;
    },
  },
  'POST /api/closed-dates': {
    // Hands back the body, where a REST refusal has its errors, so that the shared test can read
    // them as it does for a mutation. This needs an answer with content: for a 204 the body is
    // undefined and reading errors from it would throw.
    end: async () => {
      const attributes = { start: '2026-03-20', end: '2026-03-20', allLocations: true };
      return (await send('POST /api/closed-dates', { data: { attributes } })).body;
    },
    // Closing the day must neither remove nor move the appointments already on it, hence both id
    // and start.
    look: () => tomorrow('columns { events { id start } }'),
  },
  // They have been archived before, which is asked about.
  'POST /api/employee-deletion-requests': {
    async end() {
      // Archiving needs the confirmation, because this employee has appointments, as the refusal
      // in the table above shows. The deletion after it is sent without one and must still go
      // through.
      await archive([AMARA], { isConfirmed: true });
      const attributes = { employeeIds: [AMARA] };
      return (await send('POST /api/employee-deletion-requests', { data: { attributes } })).body;
    },
    // Runs before the archiving as well, so the comparison covers both steps: neither may touch
    // the day's appointments or what the employee is owed.
    look: async () => [await tomorrow('columns { events { id start } }'), (await owedTo(AMARA)).total],
  },
  deleteRecurringScheduleFromDateV2: {
    end: () =>
      change(
        `deleteRecurringScheduleFromDateV2(input: {
          employeeId: "${AMARA}", locationId: "${MARYLEBONE}", date: "2026-03-20" })`,
      ),
    // The shifts go from that day on, while the appointments of the same day are expected to stay.
    look: () => tomorrow('columns { events { id start } }'),
  },
};

test.each(Object.entries(STAYS))('%s leaves as it was what depends on it', async (_, { end, look }) => {
  const before = await look();
  // Guards against comparing nothing with nothing: an empty list is two characters long as JSON,
  // and would be equal before and after.
  expect(JSON.stringify(before).length).toBeGreaterThan(50);
  // Checked before looking again, since a refused request would also leave everything as it was
  // and let the test pass.
  expect((await end()).errors).toBeUndefined();
  expect(await look()).toEqual(before);
});

/** These have tests of their own: below, and beside their code. */
const TESTED = [
  'Appointments_deleteAppointmentStatusLabel',
  'DELETE /api/inventory/products/:id',
  'DELETE /api/inventory/suppliers/:id',
  'DELETE /services/memberships/paid-plans/:id',
  'POST /services/memberships/paid-plan-instances/:id/cancel',
  'DELETE /api/sales/:id',
  'Packages_deleteCategory',
  'Checkout_cancelOrder',
  'Checkout_cancelPayment',
  'LegalEntities_assignLocation',
  'POST /api/user-account-delete-requests',
  'POST /services/customers/customer-merge/auto',
  'POST /services/customers/customer-merge/manual',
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
  'POST /api/external-identity-merge-requests',
  'POST /support-desk/closing',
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
  /^DELETE|delet(?!ionRequest)|remove|leave|clos(ed|ing)|merge|cancel(?!l)|terminate|disconnect|deactivat|disable|revoke|_(re)?assign|_archive|(?<!un)archive(-requests)?$/i;

// Gathers the request names from the default exports of the rights files, whoever they are granted
// to. A new route or mutation whose name sounds like an ending fails here until it is put into one
// of the four lists.
test('everything that ends something is in one of these lists', async () => {
  const areas = await importAll<{ default: Record<string, string[]> }>('**/rights.ts');
  // "DELETE /api/session" matches by its first word and "POST /api/employee-restore-requests"
  // doesn't match. Names that start with GET, PATCH or PUT are dropped even if their path contains
  // such a word, so the PATCH entries in the first table are not demanded by this test.
  const names = areas
    .flatMap(({ default: rights }) => Object.values(rights).flat())
    .filter((name) => ENDS.test(name) && !/^(GET|PATCH|PUT) /.test(name));
  // The keys of both tables count as names, so they have to be spelled as in the rights files. A
  // key with something added to it does no harm, because only names that are missing from the
  // lists are looked for.
  const known = [...Object.keys(ASKS), ...Object.keys(STAYS), ...TESTED, ...ALONE];
  // Comparing a list with an empty one, rather than its length with 0, makes a failure print the
  // names to be sorted in.
  expect(names.filter((name) => !known.includes(name)).toSorted()).toEqual([]);
});

// A row has a word for the title, the mutation that makes the record, the calendar filter that
// takes its id, and the call that deletes it.
test.each([
  [
    'status',
    'saved: Appointments_saveAppointmentStatusLabel(input: { name: "Parking", color: BLUE, icon: "star" }) { id }',
    'statusLabelIds',
    (id: string) => `Appointments_deleteAppointmentStatusLabel(id: "${id}")`,
  ],
  [
    'client tag',
    'made: Customers_createTagDefinition(input: { name: "Parking" }) { saved: tagDefinition { id } }',
    'customerTagIds',
    (id: string) => `Customers_deleteTagDefinition(input: { id: "${id}" })`,
  ],
])('a deleted %s leaves its appointments, and saved filters that name it', async (_, make, filter, end) => {
  const { data } = await world.query(`mutation { ${make} }`);
  // The two mutations return the record at different depths: the label is aliased to saved
  // directly, the tag sits inside made.
  const { id } = data.saved ?? data.made.saved;
  const filters = `{ ${filter}: ["${id}"] }`;
  // No appointment has the new record yet, so a filter by it matches none. This also shows that
  // the filter works while the record exists.
  expect(await tomorrow('', filters)).toMatchObject({ matchingCount: 0 });
  // The answer isn't looked at, but a refused deletion would show below, where the filter would
  // still match nothing.
  await change(end(id));
  const { count, matchingCount } = await tomorrow('', filters);
  // The filter is the same as before, now with an id that no longer exists. It has to be ignored,
  // so that all appointments of the day match; otherwise a saved filter would leave the calendar
  // empty.
  expect(matchingCount).toBe(count);
});

// The package made first contains two of the product, which is the reason for the refusals that
// follow.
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
  // Deleting one product and deleting in bulk are separate requests, and both have to ask. They
  // are functions so that each is sent in its turn within the loop.
  const deletions = [
    () => send(`DELETE /api/inventory/products/${FIRST}`),
    () => send('POST /api/inventory/bulk-operations', { data: { attributes: bulk } }),
  ];
  for (const ask of deletions)
    expect((await ask()).body.errors[0]).toMatchObject({
      code: UNCONFIRMED,
      meta: { type: 'PACKAGES_ON_SALE', names: ['Two shampoos'] },
    });
  // Also shows that the refused requests deleted nothing, as the product was still there to
  // delete.
  expect((await send(`DELETE /api/inventory/products/${FIRST}?isConfirmed=true`)).status).toBe(204);
});

/** Pays for a text message that offers a discount on a service, and goes out next week. */
async function scheduleOffer(title: string, serviceId: string) {
  const command = (request: string, attributes: object) => send(request, { data: { attributes } });
  const path = '/api/blast-marketing-campaigns';
  const { body } = await command('POST /api/blast-marketing-initialize-campaign-requests', {
    channel: 'sms',
    campaignType: 'special-offer',
  });
  // The offer is limited by pricing levels and not by the service itself, so those of the service
  // are looked up first.
  const { data } = await world.query(
    `{ Partners_service(id: "${serviceId}") { servicePricingLevels { id } } }`,
  );
  const campaign = `${path}/${body.data.id}`;
  await command(`PUT ${campaign}/offer-configuration`, {
    discountType: 'percentage',
    discountValue: '20',
    allServices: false,
    includedServicePricingLevelIds: data.Partners_service.servicePricingLevels.map(
      ({ id }: { id: string }) => id,
    ),
  });
  // The title may be empty, which one of the tests uses to see what such a campaign is called.
  await command(`PATCH ${campaign}`, { title, smsBody: '20% off', scheduledAt: '2026-03-28T09:00:00Z' });
  await command(`PUT ${campaign}/audience`, { allSelected: true });
  // Read once the offer, the text and the audience are set, and sent back with the finalization,
  // which takes the total as part of the request.
  const { total } = (await send(`GET ${campaign}/costs`)).body.data.attributes;
  // The answers to the earlier steps aren't checked, so a mistake in one of them is likely to
  // surface here.
  expect((await command(`POST ${campaign}/finalization`, { total, paymentType: 'balance' })).status).toBe(
    200,
  );
}

test('a service names all that clients have paid for, even if the rest of it went before', async () => {
  const [blowDry, expressFacial, signatureFacial] = ['5000004', '5000034', '5000035'];
  // Confirms at once, whatever depends on the service.
  const end = (id: string) => send(`DELETE /api/services/${id}?isConfirmed=true`);
  // Asks without confirming, so the service stays, and turns the refusal into a lookup by type, in
  // which the order of the errors no longer matters. It needs a refusal: with nothing depending on
  // the service there would be no errors to read.
  async function dependentsOn(id: string) {
    const { body } = await send(`DELETE /api/services/${id}`);
    return Object.fromEntries(body.errors.map(({ meta }: { meta: { type: string } }) => [meta.type, meta]));
  }
  // Puts a tile for the package on the quick sale page, to see later whether it goes together with
  // the service.
  const { data } = await world.query(`mutation { tiles: Checkout_setQuickSaleItems(input: {
    locationId: "${MARYLEBONE}", items: [{ itemType: MEMBERSHIP, itemId: "5000003" }] }) { name } }`);
  expect(data.tiles).toEqual([{ name: 'Six facials' }]);
  // Two campaigns offer the same service. The one without a title is expected under the name
  // "Special offer".
  for (const title of ['Glow', '']) await scheduleOffer(title, expressFacial);

  // One refusal has to list all three types together: sessions already paid for, packages still
  // sold, and campaigns yet to go out.
  expect(await dependentsOn(expressFacial)).toMatchObject({
    PREPAID_SESSIONS: { count: 5, names: ['Six facials'] },
    PACKAGES_ON_SALE: { names: ['Six facials'] },
    CAMPAIGNS_TO_COME: { names: ['Glow', 'Special offer'] },
  });
  await end(expressFacial);
  const sold = await world.query(`{ Checkout_quickSaleItems(locationId: "${MARYLEBONE}") { name } }`);
  // Nobody has removed the tile; it has to be gone because the service was deleted.
  expect(sold.data.Checkout_quickSaleItems).toEqual([]);

  // Now both facials are gone. The voucher and the package that also include the blow-dry must
  // still be named for it, and not be skipped because other parts of them no longer exist.
  await end(signatureFacial);
  expect(await dependentsOn(blowDry)).toMatchObject({
    UNUSABLE_VOUCHERS: { names: ['A morning of skin care'], money: { amount: '75.00' } },
    PACKAGES_ON_SALE: { names: expect.arrayContaining(['A morning of skin care']) },
  });
});

test('what a location has earned under its former company is paid out to that one, also if it arrives later', async () => {
  // Reads the location's wallet anew with each call, since its balances change with the company
  // and with the clock.
  const money = async () => {
    const { data } = await world.query('{ Payments_wallets { locationId settledBalance pendingBalance } }');
    return data.Payments_wallets.find((one: { locationId: string }) => one.locationId === MARYLEBONE);
  };
  const before = await money();
  // Both balances must be above zero to begin with, or the zeros below would prove nothing. They
  // arrive as text and are turned into numbers first.
  expect([Number(before.settledBalance), Number(before.pendingBalance)].every((one) => one > 0)).toBe(true);
  // The last legal entity becomes the new company, so the test relies on the location not
  // belonging to that one already.
  const { data } = await world.query('{ LegalEntities_legalEntities { id } }');
  await world.query(`mutation { LegalEntities_assignLocation(input: { locationId: "${MARYLEBONE}",
    legalEntityId: "${data.LegalEntities_legalEntities.at(-1).id}" }) { success } }`);
  // What had settled leaves the wallet as soon as the company changes, without the clock moving
  // on.
  expect(Number((await money()).settledBalance)).toBe(0);
  // A Saturday: what was on its way has arrived, and nobody else has been paid out since.
  await world.control('clock', { at: '2026-03-21T11:38:00Z' });
  // What was pending has arrived by now but must not show up as settled money of the new company.
  expect(await money()).toMatchObject({ settledBalance: '0.00' });
});

test('what a location that closes has to come and in stock moves to another one, and clients are told', async () => {
  // Their order is also the order of the quantities compared below: the successor first, then the
  // location that closes.
  const places = [MARYLEBONE, SHOREDITCH, RICHMOND];
  // Gives one number for each of the places: 7 in the second and no entry for the others becomes
  // [0, 7, 0]. A location that no longer appears in the answer counts as 0.
  const goodsIn = (quantities: { location: string; quantity: number }[]) =>
    places.map((id) => quantities.find(({ location }) => location === id)?.quantity ?? 0);
  const shampoo = async () =>
    goodsIn((await send(`GET /api/inventory/products/${FIRST}`)).body.data.attributes.quantities);
  // A purchase on its way to the location that closes, which has to end up with the successor.
  const route = { type: 'purchase', supplierId: FIRST, locationId: SHOREDITCH };
  const order = await send('POST /api/inventory/stock-orders', { data: { attributes: route } });
  const [here = 0, there = 0] = await shampoo();
  // Without stock there, the sum checked below would hold even if nothing had been moved.
  expect(there).toBeGreaterThan(0);

  const { data: team } = (await send('GET /api/employees')).body;
  // Picks those who work nowhere else, to give them a place at the successor before the closing.
  // As every is true for an empty list, people without a location are picked too.
  const alone = team.filter(
    ({ relationships: { locations } }: { relationships: { locations: { data: object[] } } }) =>
      locations.data.every((location) => 'id' in location && location.id === SHOREDITCH),
  );
  // Put into the text of the mutation, the array is joined with commas, which is just what a
  // GraphQL list accepts.
  const assignments = alone.map(
    ({ id }: { id: string }) => `{ employeeId: "${id}", locationId: "${MARYLEBONE}" }`,
  );
  await world.query(
    `mutation { Partners_assignEmployeesToLocations(input: { assignments: [${assignments}] }) { employees { id } } }`,
  );
  // Both counts are taken after the new assignments and before the closing, so that their sum can
  // be compared with the successor's count at the end.
  const { MOVING_APPOINTMENTS: count } = await dependentsOf('locations', SHOREDITCH);
  const { MOVING_APPOINTMENTS: before } = await dependentsOf('locations', MARYLEBONE);
  expect(count).toBeGreaterThan(100);
  const refused = await send(`DELETE /api/locations/${SHOREDITCH}`);
  // The refusal has to give the same number as the separate request for dependents.
  expect(refused.body.errors[0]).toMatchObject({ code: UNCONFIRMED, meta: { count } });

  // The confirmed request also names the location that takes everything over.
  await send(`DELETE /api/locations/${SHOREDITCH}?isConfirmed=true&successorId=${MARYLEBONE}`);
  expect(await dependentsOf('locations', SHOREDITCH)).toEqual({});
  // With 12 here and 8 there, the successor ends up with 20 and the others with none.
  expect(await shampoo()).toEqual([here + there, 0, 0]);
  const { body: moving } = await send(`GET /api/inventory/stock-orders/${order.body.data.id}`);
  expect(moving.data.attributes.location.id).toBe(MARYLEBONE);
  // The exact sum shows that no appointment was lost on the way or counted twice.
  expect(await dependentsOf('locations', MARYLEBONE)).toMatchObject({ MOVING_APPOINTMENTS: before + count });
  const moved = (await mailsSent()).filter(({ subject }) => subject === 'Your appointment has changed');
  // Checked first because every on an empty list is true, so the next line would pass if no mail
  // had been sent at all.
  expect(moved.length).toBeGreaterThan(100);
  expect(moved.every(({ text }) => text.includes('is now at Marylebone'))).toBe(true);
});

/**
 * The further attributes are what differs between the tests: the confirmation, and replacements,
 * which maps a location to the employee who takes over there. The answer is returned unchecked,
 * since some callers want the refusal.
 */
const archive = (employeeIds: string[], more: object = {}) =>
  send('POST /api/employee-archive-requests', { data: { attributes: { employeeIds, ...more } } });

/**
 * Adds up what the pay run lists for an employee. The amounts come as text, so without Number the
 * plus would join them instead of adding.
 */
async function owedTo(employeeId: string) {
  const { data } = await world.query(
    '{ payRunItems(input: {}) { employeeId amounts { total } paymentMethodAvailabilities { name value } } }',
    '/services/payruns/graphql',
  );
  // The employee has to be in the pay run after leaving too; if they were dropped from it, reading
  // the amounts would throw and fail the test.
  const item = data.payRunItems.find((one: { employeeId: string }) => one.employeeId === employeeId);
  const total = item.amounts.reduce((sum: number, one: { total: string }) => sum + Number(one.total), 0);
  return { total, ways: item.paymentMethodAvailabilities };
}

test('what is in the wallet of somebody who leaves stays theirs, and isn’t owed to them', async () => {
  // Picks out the one wallet by its kind, as the same query also returns those of locations.
  const walletOf = async () => {
    const { data } = await world.query('{ Payments_wallets { kind balance } }');
    return data.Payments_wallets.find(({ kind }: { kind: string }) => kind === 'MERCHANT');
  };
  // Both are read before the archiving, to have something to compare with.
  const [wallet, before] = [await walletOf(), await owedTo(JUN)];
  expect((await archive([JUN], { isConfirmed: true })).status).toBe(200);
  expect(await walletOf()).toEqual(wallet);
  // If the wallet were added to what is owed, the total would rise. Two decimals allow for the
  // rounding of floating-point sums, with a difference below 0.005.
  expect((await owedTo(JUN)).total).toBeCloseTo(before.total, 2);
});

test('who starts later has shifts from their first day', async () => {
  // The confirmation is sent each time, so that questions about existing appointments don't stop
  // the change.
  const start = (employmentStartDate: string | null) =>
    asOwner(`PATCH /api/v2/employees/${TOMASZ}`, { employmentStartDate, isConfirmed: true })();
  const daysInApril = async () => {
    const { data } = await world.query(`{ employeeScheduleDays(fromDate: "2026-04-01", toDate: "2026-04-14",
      locationId: "${MARYLEBONE}", employeeIds: ["${TOMASZ}"]) { date } }`);
    return data.employeeScheduleDays.map(({ date }: { date: string }) => date);
  };
  // Null takes away the first day, which gives the full schedule to compare with.
  await start(null);
  const always = await daysInApril();
  await start('2026-04-09');
  // Dates written as year, month and day sort the same as text and as dates, so >= works here. The
  // first day itself has to keep its shifts.
  expect(await daysInApril()).toEqual(always.filter((date: string) => date >= '2026-04-09'));
  // The day just before the first one, to test the limit where it is closest.
  const shift = `{ employeeId: "${TOMASZ}", locationId: "${MARYLEBONE}", date: "2026-04-08",
    shifts: [{ startTime: "10:00:00", endTime: "12:00:00" }] }`;
  const { errors } = await world.query(`mutation { setScheduleDayV2(input: ${shift}) { success } }`);
  // The error also carries the first day itself, not just the code.
  expect(errors[0].extensions).toMatchObject({ code: SHIFT_BEFORE_FIRST_DAY, firstDay: '2026-04-09' });
});

test('who has a last day has no shifts after it, until they are restored', async () => {
  const daysInApril = async () => {
    const { data } = await world.query(`{ employeeScheduleDays(fromDate: "2026-04-01", toDate: "2026-04-14",
      locationId: "${MARYLEBONE}", employeeIds: ["${TOMASZ}"]) { date } }`);
    // A day without shifts has no entry in the answer, so the length is the number of working
    // days.
    return data.employeeScheduleDays.length;
  };
  const before = await daysInApril();
  // Makes sure that there are shifts to lose, or the zero below would mean nothing.
  expect(before).toBeGreaterThan(5);
  await asOwner(`PATCH /api/v2/employees/${TOMASZ}`, {
    employmentEndDate: '2026-03-31',
    isConfirmed: true,
  })();
  expect(await daysInApril()).toBe(0);
  const shift = `{ employeeId: "${TOMASZ}", locationId: "${MARYLEBONE}", date: "2026-04-10",
    shifts: [{ startTime: "10:00:00", endTime: "12:00:00" }] }`;
  // Hiding the shifts isn't enough: adding one by hand after the last day has to be refused too.
  const { errors } = await world.query(`mutation { setScheduleDayV2(input: ${shift}) { success } }`);
  expect(errors[0].extensions).toMatchObject({ code: SHIFT_AFTER_LAST_DAY, lastDay: '2026-03-31' });

  // Only somebody archived is restored, so this comes first. The last day set above has to go with
  // the restoring, which then brings back as many days as before.
  await archive([TOMASZ], { isConfirmed: true });
  await asOwner('POST /api/employee-restore-requests', { employeeIds: [TOMASZ] })();
  expect(await daysInApril()).toBe(before);
});

/** Nobody else can be booked in Richmond, where each of them has an appointment next Thursday at 15:00. */
async function worksInRichmond(...employeeIds: string[]) {
  const places = employeeIds.map((id) => `{ employeeId: "${id}", locationId: "${RICHMOND}" }`);
  await world.query(
    `mutation { Partners_assignEmployeesToLocations(input: { assignments: [${places}] }) { employees { id } } }`,
  );
  // Every one of them gets an appointment at the same time in the same place. That does no harm
  // while they are different people, but the appointments overlap once a single person takes them
  // over.
  for (const id of employeeIds) {
    // Grouped by resource and limited to one employee, so that the events found are theirs.
    const { data } = await world.query(`{ calendarBookings(locationId: "${MARYLEBONE}", groupByResource: true,
      dates: ["2026-03-25", "2026-03-26", "2026-03-27"], resources: [{ id: "${id}", type: EMPLOYEES }]) {
      columns { events { id type } } } }`);
    const events: { id: string; type: string }[] = data.calendarBookings.flatMap(
      ({ columns }: { columns: { events: object[] }[] }) => columns.flatMap((column) => column.events),
    );
    // Other events in the calendar can't be moved by this route, so the first booking is taken; if
    // there is none, this throws. The client isn't notified here, which keeps the outbox free for
    // the mails that the tests count.
    const { status } = await send(
      `PATCH /api/bookings/${events.find(({ type }) => type === 'booking')!.id}`,
      {
        data: {
          attributes: { start: '2026-03-26T15:00', sendRescheduleNotification: false, isConfirmed: true },
          relationships: { location: { data: { type: 'locations', id: RICHMOND } } },
        },
      },
    );
    // Checked here because a move that failed would otherwise show up much later, as a wrong count
    // of appointments.
    expect(status).toBe(200);
  }
}

const mailsSent = async () => (await world.control('outbox')) as { subject: string; text: string }[];
/**
 * Finds one type of dependent wherever it stands in a refusal, and gives undefined if it isn't
 * named, so a comparison with it fails rather than throws.
 */
const metaOf = ({ body }: { body: { errors: { meta: { type: string } }[] } }, type: string) =>
  body.errors.find(({ meta }) => meta.type === type)?.meta;

test('whoever archives several people is told of overlaps first, and clients learn who will see them', async () => {
  const team = [AMARA, JUN, CALLUM];
  await worksInRichmond(...team);
  // One person takes over from all three, which is what makes the appointments collide.
  const replacements = { [RICHMOND]: TOMASZ };
  // All three are counted, not just the two that come on top of the first.
  expect(metaOf(await archive(team, { replacements }), 'OVERLAPPING_APPOINTMENTS')).toMatchObject({
    count: 3,
  });
  // A request that was refused must not have told any client about a change.
  expect(await mailsSent()).toEqual([]);

  expect((await archive(team, { replacements, isConfirmed: true })).status).toBe(200);
  // Nobody on the waitlist is offered the times of those who leave.
  const mails = (await mailsSent()).map(({ subject, text }) => `${subject}: ${text}`);
  // Comparing with a list of three patterns also fixes the number of mails at one for each person
  // who leaves. The dot doesn't match a line break, so time and name have to be on the same line.
  expect(mails).toEqual(
    team.map(() => expect.stringMatching(/^Your appointment has changed: .*3:00 pm.* with Tomasz/)),
  );
});

test('who leaves by themselves hands over as well', async () => {
  await worksInRichmond(TOMASZ);
  // Comes after the appointment was moved, as from here on requests are sent by the person who
  // leaves. The count of 1 below relies on that being the one who was sent to Richmond.
  await world.control('session', { person: 'manager' });
  // The argument is passed with its brackets, because GraphQL doesn't allow an empty pair of them.
  const leave = (answer = '') =>
    world.query(`mutation { Partners_leaveWorkspace${answer} { success } }`, '/graphql?__pid=5');
  // Wrapped like a REST answer so that metaOf can read it.
  const refused = { body: (await leave()).errors[0].extensions };
  expect(metaOf(refused, 'INHERITED_APPOINTMENTS')).toMatchObject({ count: 1, names: [expect.any(String)] });
  expect((await leave('(isConfirmed: true)')).data.Partners_leaveWorkspace).toEqual({ success: true });
  // Other mails may go out as well, so those about a changed appointment are picked out: one, for
  // the one that was handed over.
  expect(
    (await mailsSent()).filter(({ subject }) => subject === 'Your appointment has changed'),
  ).toHaveLength(1);
});
