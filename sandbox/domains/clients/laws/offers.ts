// The regulars, and an offer of each kind that they can buy or earn.
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import { namePricesInMails, raiseAfternoons } from '#sandbox/laws/prices.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { DEAL_RESOURCE } from '#src/marketing/wire.ts';

const NAMES = ['Ada', 'Bea', 'Cora', 'Dora', 'Edda', 'Fay', 'Gus', 'Hal', 'Ida', 'Jon', 'Kay', 'Lou'];
const everything = { all: true, ids: [] };
/**
 * No ids and not all: the offer applies to nothing of that sort.
 */
const nothing = { all: false, ids: [] };

/** Adds a client whose addresses nobody else has. */
export async function join({ tables, send }: Salon, firstName: string, more?: object): Promise<string> {
  // The count goes into surname, email and mobile number, so the eighth client becomes M7 with a
  // number ending in 000007. Calls have to be awaited one after another, since two at once would
  // read the same count.
  const count = tables.clients.size;
  const lastName = `M${count}`;
  const { data } = await send('POST', '/services/customers/v2/customers', {
    firstName,
    lastName,
    email: `${firstName}.${lastName}@mail.example`.toLowerCase(),
    mobileNumber: `+447700${String(count).padStart(6, '0')}`,
    ...more,
  });
  return data.id;
}

/**
 * Saves the three templates and links two of them to referrals. Only the id of the third is
 * returned, because offerPoints needs it for the tier.
 */
async function offerRewards({ mutate }: Salon) {
  // What is in `more` comes last and replaces the defaults, which is how a reward is narrowed to
  // one service.
  const save = async (name: string, type: string, value: string | null, more: object): Promise<string> => {
    const input = {
      name,
      type,
      value,
      allowStacking: true,
      services: everything,
      packages: everything,
      products: everything,
      memberships: nothing,
      ...more,
    };
    return (await mutate('Rewards_saveRewardTemplate', input, 'rewardTemplate { id }')).rewardTemplate.id;
  };
  const welcome = await save('Welcome', 'AMOUNT_DISCOUNT', '10.00', {
    origin: 'REFERRALS',
    expiryPeriod: { unit: 'DAYS', value: 20 },
  });
  // Free for one service only, so packages and products, which are open by default, are closed
  // here.
  const thanks = await save('Thank you', 'FREE_SERVICE', null, {
    origin: 'REFERRALS',
    services: { all: false, ids: ['5000004'] },
    packages: nothing,
    products: nothing,
  });
  // Can be used twice, so it can cover two visits before nothing is left.
  const silver = await save('Silver', 'PERCENTAGE_DISCOUNT', '20', {
    origin: 'TIERS',
    usageLimit: 'QUANTITY_LIMIT',
    usageQuantity: 2,
  });
  // The setting refers to templates by id, so they have to be saved before.
  await mutate('Loyalty_updateLoyaltyReferralsSetting', {
    refereeRewardTemplateId: welcome,
    referrerRewardTemplateIds: [thanks],
  });
  return silver;
}

async function offerPoints({ tables, mutate }: Salon, silverReward: string) {
  for (const [kind, rateValue] of Object.entries({ BOOK_ONLINE: 15, APPOINTMENT_MILESTONE: 7 }))
    await mutate('Loyalty_savePointsCampaign', {
      kind,
      isActive: true,
      rateValue,
      earnLimit: 2,
      earnLimitPeriod: 'SEVEN_DAYS',
      minimumAppointmentValue: 10,
    });
  await mutate('Loyalty_updateLoyaltyPointsSetting', { expiryPointsPeriod: 'SIX_MONTHS' });
  // A tier with a goal of 100 must already exist, otherwise this throws. Its id, name and colour
  // are sent back as they were, together with the reward.
  const { id, name, colour } = tables.tierDefinitionsOf(SALON).find(({ goal }) => goal === 100)!;
  await mutate('Loyalty_updateLoyaltyTierDefinition', {
    id,
    name,
    goal: 100,
    colour,
    perks: [],
    rewardTemplatesIds: [silverReward],
    isDefault: false,
    calculationType: 'POINTS',
    isConfirmed: true,
  });
}

/**
 * Adds a package, two memberships and a deal, which the regulars can then put into a cart or
 * choose as a discount.
 */
async function offerAhead({ send, mutate, today }: Salon) {
  // Two benefits of 2 and 3 uses give one package with two keys in the holdings, each bought as
  // part of 5.
  await mutate('Packages_createPackageTemplate', {
    isCustom: false,
    template: {
      name: 'Hair care',
      description: '',
      theme: 'blue_rich',
      price: '100.00',
      expirationUnit: 'months',
      expirationValue: 1,
      termsAndConditions: '',
      allowOnlinePurchase: false,
      allowGiftPurchase: false,
      commissionEnabled: false,
      locationIds: [PLACES[0]],
      rewards: [
        { type: 'SERVICES', quantity: 2, allSelected: false, ids: ['spl5000004'] },
        { type: 'PRODUCTS', quantity: 3, allSelected: true, ids: [] },
      ],
    },
  });
  await send('POST', '/services/memberships/paid-plans', {
    name: 'A week of cuts',
    price: '90.00',
    type: 'one-time',
    expirationPeriod: 'days_7',
    sessions: 3,
    pricingLevelIds: ['5000001'],
  });
  // paying.ts looks this membership up by its name, so a new name has to be changed there too.
  await send('POST', '/services/memberships/paid-plans', {
    name: 'Blow-dry every week',
    price: '30.00',
    type: 'recurring',
    expirationPeriod: 'days_7',
    sessions: 1,
    pricingLevelIds: ['5000004'],
  });
  // oncePerClient is the flag by which the laws pick the deals to check for a second use.
  await send('POST', `/api/${DEAL_RESOURCE.DEAL}`, {
    dealType: 'manual',
    name: 'Once only',
    code: 'ONCE',
    discountType: 'percentage',
    discountValue: '25',
    startDate: today(),
    endDate: null,
    servicesByLocation: Object.fromEntries(
      PLACES.map((place) => [place, { services: everything, packages: everything }]),
    ),
    products: { allSelected: true, ids: [] },
    memberships: nothing,
    vouchers: nothing,
    employees: everything,
    oncePerClient: true,
  });
}

/**
 * Needs a salon that already has a platform credit, since the holder of the first one joins the
 * regulars. Each part is awaited before the next begins.
 */
export async function prepare(salon: Salon) {
  const { tables, known, seed } = salon;
  known.regulars = [];
  for (const name of NAMES) known.regulars.push(await join(salon, name));
  // One who has credit with the platform.
  known.regulars.push(tables.platformCreditsOf(SALON)[0]!.clientId);
  // The inner call finishes first, as the tier can only be given a reward that exists.
  await offerPoints(salon, await offerRewards(salon));
  await offerAhead(salon);
  await raiseAfternoons(salon);
  await namePricesInMails(salon);
  // In every third seed, such as 3 and 6, prices are set without tax, so the laws also run under
  // that setting.
  if (seed % 3 === 0) tables.sellingSettings.change(SALON, { pricesIncludeTax: false });
}
