/*
 * Sets up whatever can lower or raise a price in the main salon: deals, dearer hours at one
 * location, a loyalty program with rewards, and a deposit, along with agreements for self-employed
 * staff. The steps look up services, locations and clients that the salon already has, so those
 * must be filled in first. What a test or a reader may want to find again is noted in cases.
 */
import { giveReward } from '#sandbox/engines/rewards/giveReward.ts';
import { newCampaign, newProgram, type RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { DEAL_TYPE, PEAK_PRICE_KIND, PEAK_PRICING_APPLIES_TO } from '#src/marketing/wire.ts';

/** What makes a price differ from the menu's: deals, rewards and points, a deposit. */
export default {
  tables: [
    'deals',
    'peakPricings',
    'loyaltySettings',
    'pointsCampaigns',
    'rewardTemplates',
    'pointsOffers',
    'rewards',
    'deposits',
    'merchantAgreements',
  ],
  salons: ['main'],
  fill(site) {
    const { tables, business, cases } = site;
    addDeals(site);
    addDeposit(site);
    addMerchants(site);
    const [client] = tables.clientsOf(business.id);
    // Only loyalty needs a client, so it comes last and a business without clients still gets the
    // rest.
    if (!client) return;
    addLoyalty(site, client.id);
    cases['a membership, rewards and points'] = { clientId: client.id };
  },
} satisfies Filling;

/**
 * Names must match exactly. One that isn't on the menu adds nothing and raises no error, so
 * renaming a service quietly empties the rewards and peak prices that rely on it. All levels of a
 * service are returned, not just the first.
 */
export const levelsNamed = ({ tables, business }: Site, ...names: string[]) =>
  tables
    .servicesOf(business.id)
    .filter(({ name }) => names.includes(name))
    .flatMap(({ id }) => tables.pricingLevelsOf(id).map((level) => level.id));

const ALL = { all: true, ids: [] };

const NONE = { all: false, ids: [] };

function addDeals(site: Site) {
  const { tables, business, day } = site;
  const locationIds = tables.locationsOf(business.id).flatMap(({ id, deletedAt }) => (deletedAt ? [] : id));
  // A function rather than an object, so that each deal draws an id of its own. The deals spread
  // it first and can then replace a field, as the second does with the code.
  const common = () => ({
    id: tables.deals.newId(business.id),
    businessId: business.id,
    dealType: DEAL_TYPE.MANUAL,
    active: true,
    code: '',
    startDate: day(-365),
    endDate: null,
    servicesByLocation: Object.fromEntries(locationIds.map((id) => [id, { services: ALL, packages: ALL }])),
    memberships: NONE,
    vouchers: NONE,
    employees: ALL,
    appointmentDates: null,
    oncePerClient: false,
    hours: null,
    hoursAhead: null,
  });
  tables.deals.add({
    ...common(),
    name: 'Student',
    discountType: 'percentage',
    discountValue: '10',
    products: { allSelected: true, ids: [] },
  });
  tables.deals.add({
    ...common(),
    name: 'First visit',
    // Clients enter the code from a mail when they book.
    code: 'WELCOME',
    discountType: 'fixed',
    discountValue: '5.00',
    products: { allSelected: false, ids: [] },
  });

  // Times are seconds since midnight, written as text: nine o'clock is '32400' and one o'clock
  // '46800'.
  const saturdayMorning = {
    startTimeInSeconds: String(9 * 3600),
    endTimeInSeconds: String(13 * 3600),
    kind: PEAK_PRICE_KIND.INCREASE,
    value: { number: '10', type: 'percentage' },
  } as const;
  // The first location's prices stay the same all week.
  const busy = locationIds[1];
  // With a single open location there is nowhere to raise prices, and the deals above are all that
  // is added.
  if (!busy) return;
  // The row has the id of its location, so a location has one at most. Of the seven weekdays,
  // counted from Sunday as 0, only the last is enabled.
  tables.peakPricings.add({
    id: busy,
    businessId: business.id,
    active: true,
    employeeIds: [],
    services: { all: false, ids: levelsNamed(site, 'Silk press') },
    packages: NONE,
    applyFor: PEAK_PRICING_APPLIES_TO.ALL,
    timeRanges: Array.from({ length: 7 }, (_, weekday) =>
      weekday === 6 ? { enabled: true, ranges: [saturdayMorning] } : { enabled: false, ranges: [] },
    ),
  });
}

function addLoyalty(site: Site, clientId: string) {
  const { tables, day } = site;
  const businessId = site.business.id;
  // The template is spread last, so it can replace the defaults, which set no limit on services,
  // products or order amount. The stored row is returned, because offers and rewards need its id.
  const addTemplate = (
    template: Pick<RewardTemplate, 'type' | 'origin' | 'name' | 'value'> & Partial<RewardTemplate>,
  ) =>
    tables.rewardTemplates.add({
      id: tables.rewardTemplates.newId(businessId),
      businessId,
      pricingLevelIds: null,
      productIds: null,
      minOrderAmount: null,
      allowStacking: true,
      ...template,
    });
  const free = (service: string) =>
    ({ type: 'FREE_SERVICE', value: '100', pricingLevelIds: levelsNamed(site, service) }) as const;
  tables.loyaltySettings.add({
    ...newProgram(businessId, `${day(-400)}T09:00:00Z`),
    theme: 'PURPLE_RICH',
    pointsStatus: 'ACTIVE',
    tiersStatus: 'ACTIVE',
    referralsStatus: 'ACTIVE',
    tiersSince: day(-17),
  });
  tables.pointsCampaigns.add({
    ...newCampaign(businessId, 'MAKE_PURCHASE'),
    id: tables.pointsCampaigns.newId(businessId),
  });

  const offers = [
    [
      addTemplate({ type: 'AMOUNT_DISCOUNT', origin: 'POINTS_STORE', name: 'Money off', value: '5.00' }),
      'INCREMENTAL',
      100,
    ],
    [addTemplate({ ...free('Brow wax'), origin: 'POINTS_STORE', name: 'Free brow wax' }), 'FIXED', 200],
  ] as const;
  // The base points are also the least that can be redeemed: 100 for money off and 200 for the
  // brow wax. Neither has an upper limit.
  for (const [{ id: rewardTemplateId }, redemptionMethod, basePoints] of offers) {
    const id = tables.pointsOffers.newId(businessId);
    const limits = { minimumPointsAmount: basePoints, maximumPointsAmount: null };
    tables.pointsOffers.add({ id, businessId, rewardTemplateId, redemptionMethod, basePoints, ...limits });
  }

  // These two aren't sold for points. The client simply receives them, dated 20 days back. The
  // second needs an order of 50.00 and doesn't stack with others, which gives a case where a
  // reward can't be used.
  const earned = [
    addTemplate({ ...free('Fringe trim'), origin: 'MANUAL', name: 'Free fringe trim' }),
    addTemplate({
      type: 'PERCENTAGE_DISCOUNT',
      origin: 'REFERRALS',
      name: 'Brought a friend',
      value: '15',
      minOrderAmount: '50.00',
      allowStacking: false,
    }),
  ];
  for (const template of earned) giveReward(tables, template, clientId, `${day(-20)}T11:00:00Z`);
}

function addDeposit({ tables, business: { id: businessId }, day, cases }: Site) {
  const [location] = tables.locationsOf(businessId);
  // Takes the first booking eight days ahead at the first location that is confirmed, has a client
  // and costs at least 50, so the deposit of 20.00 stays below the price. If there is none,
  // neither the deposit nor its case is added.
  const booking = tables.bookingsAt(dayKey(location!.id, day(8))).find(({ appointmentId, price }) => {
    const { status, clientId } = tables.appointments.need(appointmentId);
    return status === 'CONFIRMED' && clientId && Number(price) >= 50;
  });
  if (!booking) return;
  const { appointmentId, date, locationId } = booking;
  tables.deposits.add({
    id: tables.deposits.newId(businessId),
    businessId,
    appointmentId,
    amount: '20.00',
    description: 'Deposit',
    isPrepayment: false,
    paymentMethodType: 'CASH',
    createdAt: `${day(-3)}T10:15:00Z`,
    refundedAt: null,
    used: null,
  });
  cases['a deposit'] = { date, locationId, appointmentId, bookingIds: [booking.id] };
}

function addMerchants({ tables, business: { id: businessId } }: Site) {
  for (const { id: employeeId, firstName, lastName, employmentType } of tables.employeesOf(businessId)) {
    // Only the self-employed get an agreement, and each is their own merchant: the provider's id
    // is that of the employee.
    if (employmentType !== 'self_employed') continue;
    const id = tables.merchantAgreements.newId(businessId);
    const alias = fullNameOf({ firstName, lastName });
    tables.merchantAgreements.add({
      id,
      businessId,
      employeeId,
      merchantProviderId: employeeId,
      alias,
      state: 'full_setup',
      terms: {
        merchantIssuesInvoices: true,
        merchantPaysPaymentFees: true,
        merchantPaysNewClientFees: true,
        newClientFeePercentage: 50,
      },
    });
  }
}
