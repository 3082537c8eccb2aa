import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { dayKey } from '#sandbox/world/keys.ts';

/** What makes a price differ from the menu's: deals, rewards and points, a deposit. */
export default {
  tables: [
    'deals',
    'loyaltySettings',
    'rewardTemplates',
    'pointsOffers',
    'rewards',
    'pointsEntries',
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
    if (!client) return;
    addLoyalty(site, client.id);
    cases['a membership, rewards and points'] = { clientId: client.id };
  },
} satisfies Filling;

export const levelsNamed = ({ tables, business }: Site, ...names: string[]) =>
  tables
    .servicesOf(business.id)
    .filter(({ name }) => names.includes(name))
    .flatMap(({ id }) => tables.pricingLevelsOf(id).map((level) => level.id));

function addDeals(site: Site) {
  const { tables, business } = site;
  const common = () => ({ id: tables.deals.newId(business.id), businessId: business.id, active: true });
  const discount = { kind: 'DISCOUNT', pricingLevelIds: null } as const;
  tables.deals.add({
    ...common(),
    ...discount,
    name: 'Student',
    valueType: 'PERCENTAGE',
    value: '10',
    productIds: null,
  });
  tables.deals.add({
    ...common(),
    ...discount,
    name: 'First visit',
    valueType: 'FIXED',
    value: '5.00',
    productIds: [],
  });
  tables.deals.add({
    ...common(),
    kind: 'SMART_INCREASE',
    name: 'Saturday mornings',
    valueType: 'PERCENTAGE',
    value: '10',
    pricingLevelIds: levelsNamed(site, 'Silk press'),
    productIds: [],
    hours: { weekdays: [6], fromSeconds: 9 * 3600, toSeconds: 13 * 3600 },
  });
}

function addLoyalty(site: Site, clientId: string) {
  const { tables, day } = site;
  const businessId = site.business.id;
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
    id: businessId,
    theme: 'PURPLE',
    status: 'ACTIVE',
    pointsStatus: 'ACTIVE',
    tiersStatus: 'ACTIVE',
    referralsStatus: 'ACTIVE',
  });

  const offers = [
    [
      addTemplate({ type: 'AMOUNT_DISCOUNT', origin: 'POINTS_STORE', name: 'Money off', value: '5.00' }),
      'INCREMENTAL',
      100,
    ],
    [addTemplate({ ...free('Brow wax'), origin: 'POINTS_STORE', name: 'Free brow wax' }), 'FIXED', 200],
  ] as const;
  for (const [{ id: rewardTemplateId }, redemptionMethod, basePoints] of offers) {
    const id = tables.pointsOffers.newId(businessId);
    const limits = { minimumPointsAmount: basePoints, maximumPointsAmount: null };
    tables.pointsOffers.add({ id, businessId, rewardTemplateId, redemptionMethod, basePoints, ...limits });
  }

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
  for (const { id: templateId, value } of earned)
    tables.rewards.add({
      id: tables.rewards.newId(businessId),
      businessId,
      clientId,
      templateId,
      value,
      saleId: null,
      grantedAt: `${day(-20)}T11:00:00Z`,
    });

  for (const [points, days] of [
    [160, -45],
    [90, -11],
  ] as const) {
    const id = tables.pointsEntries.newId(businessId);
    tables.pointsEntries.add({
      id,
      businessId,
      clientId,
      points,
      reason: 'sale',
      sourceId: null,
      at: `${day(days)}T11:00:00Z`,
    });
  }
}

function addDeposit({ tables, business: { id: businessId }, day, cases }: Site) {
  const [location] = tables.locationsOf(businessId);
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
    if (employmentType !== 'self_employed') continue;
    const id = tables.merchantAgreements.newId(businessId);
    const alias = `${firstName} ${lastName}`;
    tables.merchantAgreements.add({
      id,
      businessId,
      employeeId,
      merchantProviderId: employeeId,
      alias,
      state: 'ACTIVE',
      terms: {
        merchantIssuesInvoices: true,
        merchantPaysPaymentFees: true,
        merchantPaysNewClientFees: true,
        newClientFeePercentage: 50,
      },
    });
  }
}
