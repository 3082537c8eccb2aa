// Seeing and changing what the team earns needs a separate right, wherever it can be sent along. Requests that are
// only about pay are in the rights.ts files, and rights.test.ts sends them.
import {
  buildClientSchema,
  getIntrospectionQuery,
  getNamedType,
  isInputObjectType,
  type GraphQLInputType,
} from 'graphql';
import { beforeEach, expect, test } from 'vitest';
import catalog from './domains/catalog/rights.ts';
import payRuns from './domains/team/pay-runs/rights.ts';
import team from './domains/team/rights.ts';
import { openWorld } from './openWorld.ts';
import { World } from './world/World.ts';

/**
 * A second world, inside the test's own process, read only to find ids. The requests go to the
 * sandbox's process, so these ids work there only as long as both worlds are filled with the same
 * ones.
 */
const { tables } = new World('pay');
const [campaign] = tables.commissionCampaigns.all();
const [service] = tables.servicesOf('5');
const AMARA = tables.employeesOf('5').find(({ firstName }) => firstName === 'Amara')!.id;

/**
 * The override in `commissions` further down names this level by its id "new", so it can point at
 * a level that is sent in the same request.
 */
const LEVEL = {
  id: 'new',
  name: '',
  price: '30',
  priceType: 'FIXED',
  overrides: [],
  timeSegments: [{ durationType: 'SERVICING_TIME', durationInSeconds: 3600, isMainServicingTime: true }],
};
/**
 * Leaves out `commissionEnabled`, which each save adds. Its `commissions` are empty, so that a
 * manager's save isn't refused on their account.
 */
const SERVICE = {
  name: 'Sauna hour',
  serviceGroupId: service!.groupId,
  description: '',
  aftercare: '',
  gender: 'EVERYONE',
  sku: '',
  pricingLevels: [LEVEL],
  locationIds: tables.locationsOf('5').map(({ id }) => id),
  employeeIds: [],
  employeeRequired: false,
  resourceRequirements: [],
  addOnGroupIds: [],
  onlineBookingEnabled: true,
  upsellMembershipIds: [],
  itemLocationTaxRates: [],
  voucherEnabled: true,
  patchTestRequired: false,
  commissions: [],
  formAttachments: [],
};
const GROUP = {
  name: 'Towels',
  promptToClient: '',
  onlineBookingEnabled: true,
  internalUseOnly: false,
  discountEnabled: true,
  membershipEnabled: true,
  minimumRequiredSelections: 0,
  maximumAllowedSelections: 0,
  allowsQuantityGreaterThanOne: false,
  serviceIds: [],
  serviceAddOns: [
    {
      name: 'Towel',
      description: '',
      cost: '0',
      price: '2',
      sku: '',
      durationInSeconds: 0,
      sortingId: 0,
      itemLocationTaxRates: [],
    },
  ],
};
const TEMPLATE = {
  name: 'Five saunas',
  description: '',
  theme: 'blue_rich',
  price: '100',
  expirationUnit: 'months',
  expirationValue: 6,
  termsAndConditions: '',
  allowOnlinePurchase: false,
  allowGiftPurchase: false,
  locationIds: [],
  rewards: [{ type: 'SERVICES', allSelected: true, ids: [] }],
};

let world: Awaited<ReturnType<typeof openWorld>>;
// Each test gets a world with a random name, so a service or template saved by one can't change
// what another finds.
beforeEach(async () => {
  world = await openWorld();
});
/**
 * Has to be awaited before the next request: `ask` takes over the session cookie from the answer,
 * and whatever is sent later goes out with it.
 */
const become = (person: string) => world.control('session', { person });

/** Sends it, and returns the record that comes back, or the code of the refusal. */
async function send(mutation: string, type: string, input: object, answer: string) {
  // The alias `saved` puts the result under one key, whichever mutation is sent.
  const { data, errors } = await world.query(
    `mutation($input: ${type}!) { saved: ${mutation}(input: $input) { ${answer} } }`,
    '/graphql',
    { input },
  );
  return errors ? errors[0].extensions.code : data.saved;
}

interface Saved {
  id: string;
  commissionEnabled: boolean;
}

/** Everything that can earn commission, with its default. */
const EARNERS: Record<
  string,
  { usual: boolean; save: (commissionEnabled: boolean, id?: string) => Promise<Saved> }
> = {
  Partners_saveService: {
    usual: true,
    // The mutation's answer is asked only for the id, so the flag is read back with a second
    // query, which shows what was stored. Without an id, `JSON.stringify` drops the undefined
    // field and the input names no existing service.
    async save(commissionEnabled, id) {
      const input = { ...SERVICE, commissionEnabled, id };
      const saved = await send('Partners_saveService', 'Catalog_SaveServiceInput', input, 'service { id }');
      const { data } = await world.query(
        `{ stored: Partners_serviceDetails(id: "${saved.service.id}") { commissionEnabled } }`,
      );
      return { ...data.stored, id: saved.service.id };
    },
  },
  Partners_saveServiceAddOnGroup: {
    usual: false,
    save: (commissionEnabled, id) =>
      send(
        'Partners_saveServiceAddOnGroup',
        'Catalog_SaveAddOnGroupInput',
        { ...GROUP, commissionEnabled, id },
        'id commissionEnabled',
      ),
  },
  Packages_createPackageTemplate: {
    usual: false,
    // A package made for a single client follows its original template.
    save: (commissionEnabled, originalTemplateId) =>
      send(
        'Packages_createPackageTemplate',
        'Packages_CreatePackageTemplateInput',
        { isCustom: false, originalTemplateId, template: { ...TEMPLATE, commissionEnabled } },
        'id: templateId commissionEnabled',
      ),
  },
  Packages_updatePackageTemplate: {
    usual: false,
    // An update needs a template that exists, so the first call takes the first one in the table.
    // Here `usual` is therefore the value which that template already has.
    save: (commissionEnabled, templateId = tables.packageTemplates.all()[0]!.id) =>
      send(
        'Packages_updatePackageTemplate',
        'Packages_UpdatePackageTemplateInput',
        { templateId, template: { ...TEMPLATE, commissionEnabled } },
        'id: templateId commissionEnabled',
      ),
  },
};

// For a service, whose default is true: the manager sends false and true stays, the owner sends
// false and it is stored, then the manager sends true and false stays. A refusal would fail the
// test too, since the manager's save must go through with the flag left as it was.
test.each(Object.entries(EARNERS))(
  '%s: whether it earns commission is for those who change pay',
  async (_, { usual, save }) => {
    await become('manager');
    const first = await save(!usual);
    expect(first.commissionEnabled).toBe(usual);
    await become('owner');
    const changed = await save(!usual, first.id);
    expect(changed.commissionEnabled).toBe(!usual);
    await become('manager');
    // Sends the default on purpose. A server that fell back to the default, instead of keeping
    // what the owner chose, would pass the first check but not this one.
    expect(await save(usual, changed.id)).toMatchObject({ commissionEnabled: !usual });
  },
);

test('who edits the menu neither sees nor changes what somebody earns on a service', async () => {
  const rates = `{ getServiceCommissionSettingsV2(input: { serviceId: "${service!.id}" }) {
    employeeCommissionSettings { campaigns { campaignId overrides { rate { value } } } } } }`;
  const commissions = [
    {
      campaignId: campaign!.id,
      overrides: [
        {
          servicePricingLevelId: LEVEL.id,
          commissionType: 'FIXED',
          rate: { type: 'PERCENTAGE', value: '90' },
        },
      ],
    },
  ];
  // The flag has its usual value here, so the commissions are all that sets this save apart from
  // one that a manager may make. They get the whole save refused, whereas a changed flag is passed
  // over silently.
  const save = () =>
    send(
      'Partners_saveService',
      'Catalog_SaveServiceInput',
      { ...SERVICE, commissionEnabled: true, commissions },
      'service { name }',
    );
  await become('manager');
  expect((await world.query(rates)).errors[0].extensions.code).toBe('FORBIDDEN');
  expect(await save()).toBe('FORBIDDEN');
  // The same query and the same input succeed for the owner, which shows that the refusals above
  // came from the missing right and not from a malformed request.
  await become('owner');
  expect((await world.query(rates)).errors).toBeUndefined();
  expect(await save()).toEqual({ service: { name: SERVICE.name } });
});

test('wages neither come with a person nor are taken with one', async () => {
  await become('manager');
  const pay = { data: { attributes: { firstName: 'Ann', wagesAndTimesheets: { enabled: true } } } };
  const read = async () => (await world.ask(`/api/v2/employees/${AMARA}`)).text();
  // Searches the raw text, so the word may not turn up at any depth, not even as a key with an
  // empty value.
  expect(await read()).not.toContain('wages');
  // The name alone would be an ordinary edit. With wages beside it, both changing a person and
  // adding one must be refused.
  for (const [method, address] of [
    ['PATCH', `/api/v2/employees/${AMARA}`],
    ['POST', '/api/v2/employees'],
  ] as const)
    expect((await world.ask(address, { method, body: pay })).status).toBe(403);
  await become('owner');
  // Proves that the word searched for above does occur in this answer once the reader has the
  // right.
  expect(await read()).toContain('wages');
});

test('no other write takes pay along', async () => {
  const { data } = await world.query(getIntrospectionQuery());
  // Looks through an input type and those nested in it for a field whose name speaks of pay:
  // `commissionEnabled` matches at once, `template` only through its own fields. `seen` ends the
  // recursion where input types refer to each other. Skipping a type met before loses nothing,
  // because a match anywhere ends the whole search.
  function holdsPay(type: GraphQLInputType, seen = new Set<string>()): boolean {
    // Strips the list and non-null wrappers, so that `[Input!]!` is searched like `Input`. Scalars
    // and enums have no fields and end the search.
    const named = getNamedType(type);
    if (!isInputObjectType(named) || seen.has(named.name)) return false;
    seen.add(named.name);
    return Object.values(named.getFields()).some(
      (field) => /commission|wage|hourlyRate/i.test(field.name) || holdsPay(field.type, seen),
    );
  }
  // Mutations that may take pay: those tried out in `EARNERS`, and those that the rights files
  // list under a right about pay.
  const known = [
    ...Object.keys(EARNERS),
    ...catalog.VIEW_COMPENSATION_SETTINGS,
    ...team.VIEW_COMPENSATION_SETTINGS,
    ...payRuns.MANAGE_PAY_RUNS,
  ];
  const writes = Object.values(buildClientSchema(data).getMutationType()!.getFields());
  // A mutation that gains a pay field fails here until it is added to `EARNERS` or to one of those
  // rights. Each argument starts with an empty `seen` of its own.
  const unknown = writes.filter(
    ({ name, args }) => args.some(({ type }) => holdsPay(type)) && !known.includes(name),
  );
  // Comparing names instead of a count makes a failure say which mutations are meant.
  expect(unknown.map(({ name }) => name)).toEqual([]);
});
