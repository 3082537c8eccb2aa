// Whatever changes between two pay runs, everybody gets what they have earned, and gets it once.
import { beforeAll, expect, test } from 'vitest';
import { firstOnlineVisit } from '#sandbox/engines/platform/marketplaceFees.ts';
import { World } from '#sandbox/world/World.ts';
import { refundItems } from '#src/checkout/refund/refund.graphql.ts';
import { openSalon as openTill } from '#sandbox/domains/checkout/openSalon.ts';
import { sendersProof } from './sendersProof.ts';

/**
 * Locations and people are numbered separately, so '5000002' is a location in one place and Tomasz
 * in another. Pass each constant only where its kind of id is wanted.
 */
const [HERE, THERE] = ['5000001', '5000002'];
const [TOMASZ, AMARA, JUN] = ['5000002', '5000003', '5000004'];
const FIRST_DAY = '2026-03-19T11:38:00Z';
/**
 * Both are Mondays. A pay period is named by its first day, and any other date is refused as a
 * period that doesn’t exist.
 */
const [FIRST_WEEK, SECOND_WEEK] = ['2026-03-16', '2026-03-23'];

async function openSalon() {
  const till = await openTill(FIRST_DAY);
  // Takes the first field of the answer, so a query sent through it should ask for one field only.
  // The cast to never lets each caller declare the type it expects, without a check at run time.
  const answer = async (text: string, variables?: object) =>
    Object.values(await till.send(text, variables))[0] as never;
  // Adds up the offline payments of this one salon over its pay runs. Wallet payments aren’t in
  // it, so they have to be read from the wallets.
  const paid = new Map<string, number>();
  return {
    ...till,
    answer,
    // Sums of floats such as 0.1 + 0.2 leave a tail. Rounding to pence removes it, so that toBe
    // can compare exactly.
    paidTo: (employeeId: string) => Number((paid.get(employeeId) ?? 0).toFixed(2)),
    /** Pays everybody who is owed something, into a wallet where one is wanted. */
    async payTeam(periodId: string, locationId = HERE, toWallets: string[] = []) {
      const items: { employeeId: string; amounts: { total: string; isPaid: boolean }[] }[] = await answer(
        `{ payRunItems(input: { periodId: "${periodId}", locationId: "${locationId}" }) {
          employeeId amounts { total isPaid } } }`,
      );
      // Types that are already paid count as 0, so a second run for the same period pays only the
      // rest. With wages of 100.00 paid and tips of 16.00 open, the payment is 16.00. Whoever is
      // at zero or below gets no payment, since finalizePayRun refuses one that isn’t above zero.
      const payments = items
        .map(({ employeeId, amounts }) => ({
          employeeId,
          paymentMethod: toWallets.includes(employeeId) ? 'wallet_transfer' : 'offline',
          amount: amounts.reduce((sum, { total, isPaid }) => sum + (isPaid ? 0 : Number(total)), 0),
        }))
        .filter(({ amount }) => amount > 0.001);
      for (const { employeeId, amount, paymentMethod } of payments)
        if (paymentMethod === 'offline') paid.set(employeeId, (paid.get(employeeId) ?? 0) + amount);
      await answer(`mutation($input: FinalizePayRunInput!) { finalizePayRun(input: $input) { payRunId } }`, {
        input: {
          periodId,
          locationId,
          compensationTypes: ['WAGES', 'COMMISSIONS', 'TIPS'],
          payments: payments.map((one) => ({ ...one, amount: one.amount.toFixed(2) })),
          ...(toWallets.length && (await sendersProof(till))),
        },
      });
    },
  };
}

/** Ann gets £10 an hour, and £20 for what is beyond 40 hours in a week. */
async function hireAnn({ ask, answer }: Awaited<ReturnType<typeof openSalon>>, overtime = 'WEEKLY') {
  const send = async (method: string, path: string, attributes: object) =>
    (await ask(`/api/v2/employees${path}`, { method, body: { data: { attributes } } })).json();
  const { data } = await send('POST', '', { firstName: 'Ann', locationIds: [HERE, THERE] });
  const ann: string = data.id;
  // Sends the whole wage settings and varies only how overtime is counted, so that a test can
  // switch it later. A standard day has ten hours, which the shifts below never exceed, but five
  // of them exceed the standard week by ten hours.
  const countOvertime = (overtimeCalculationType: string) =>
    send('PATCH', `/${ann}`, {
      wagesAndTimesheets: {
        enabled: true,
        timesheets: {},
        wages: {
          calculationType: 'HOURLY',
          hourlyRate: '10.00',
          overtimeEnabled: true,
          overtimeCalculationType,
          overtimeRateType: 'HOURLY_RATE',
          overtimeHourlyRate: '20.00',
          standardDayInSeconds: 10 * 3600,
          standardWeekInSeconds: 40 * 3600,
        },
      },
    });
  await countOvertime(overtime);
  // One shift from 08:00 to 18:00, worth £100 at the plain rate.
  const workTenHours = (date: string, locationId = HERE) =>
    answer(`mutation { createTimesheet(input: { employeeId: "${ann}", locationId: "${locationId}",
      clockIn: { date: "${date}", time: "08:00:00" }, clockOut: { date: "${date}", time: "18:00:00" } })
      { timesheet { timesheetId } } }`);
  return { ann, workTenHours, countOvertime };
}

test.each([
  ['the first', [HERE, THERE]],
  ['the second', [THERE, HERE]],
])('overtime at two locations is paid once when %s is paid first', async (_, order) => {
  const salon = await openSalon();
  const { ann, workTenHours } = await hireAnn(salon);
  await salon.control('clock', { at: '2026-03-23T09:00:00Z' });
  // Thirty hours here and twenty there make 50 in one week: 40 × £10 + 10 × £20 = £600. Neither
  // location reaches 40 hours alone, so the overtime shows only when both are counted together.
  for (const day of ['16', '17', '18']) await workTenHours(`2026-03-${day}`);
  for (const day of ['19', '20']) await workTenHours(`2026-03-${day}`, THERE);
  for (const location of order) await salon.payTeam(FIRST_WEEK, location);
  expect(salon.paidTo(ann)).toBe(600);
});

test('who works alone at a location on Sundays is paid for it in a later week, too', async () => {
  const salon = await openSalon();
  const { ann, workTenHours } = await hireAnn(salon);
  await salon.control('clock', { at: '2026-03-23T09:00:00Z' });
  await workTenHours('2026-03-16');
  // This Sunday shift stays unpaid in the first run, which covers the other location only. The run
  // for the second week has to pick up its £100, which makes £200 with Monday’s.
  await workTenHours('2026-03-22', THERE);
  await salon.payTeam(FIRST_WEEK, HERE);
  await salon.control('clock', { at: '2026-03-30T09:00:00Z' });
  await salon.payTeam(SECOND_WEEK, THERE);
  expect(salon.paidTo(ann)).toBe(200);
});

test('if overtime is counted by the week from Thursday on, the hours since Monday count', async () => {
  const salon = await openSalon();
  const { ann, workTenHours, countOvertime } = await hireAnn(salon, 'DAILY');
  await salon.control('clock', { at: '2026-03-26T07:00:00Z' });
  // The switch comes on Thursday, before that day’s shift begins. The five shifts make 50 hours
  // and £600. Counted from Thursday on, there would be only 20 hours, no overtime and £500.
  await countOvertime('WEEKLY');
  await salon.control('clock', { at: '2026-03-30T09:00:00Z' });
  for (const day of ['23', '24', '25', '26', '27']) await workTenHours(`2026-03-${day}`);
  await salon.payTeam(SECOND_WEEK);
  expect(salon.paidTo(ann)).toBe(600);
});

test('a new first day of the week applies from the end of the week that has begun', async () => {
  const salon = await openSalon();
  const { ann, workTenHours } = await hireAnn(salon);
  const beginWeeksOn = async (weekStart: number) =>
    salon.ask('/api/provider-time-and-calendar-settings-update-requests', {
      method: 'PATCH',
      body: { data: { attributes: { timeFormat: '24h', weekStart, appointmentColorSource: 'employee' } } },
    });
  await salon.control('clock', { at: '2026-03-26T09:00:00Z' });
  // From Wednesday to Sunday, and from Monday to Friday.
  for (const day of ['18', '19', '20', '21', '22', '23', '24', '25']) await workTenHours(`2026-03-${day}`);
  // Both changes come in the middle of a week. The weeks from 16 and 23 March hold 50 hours each,
  // and each still has to bring £600.
  expect((await beginWeeksOn(0)).status).toBe(200);
  expect((await beginWeeksOn(5)).status).toBe(200);
  await salon.control('clock', { at: '2026-03-30T09:00:00Z' });
  for (const day of ['26', '27']) await workTenHours(`2026-03-${day}`);
  await salon.payTeam(FIRST_WEEK);
  expect(salon.paidTo(ann)).toBe(600);
  await salon.payTeam(SECOND_WEEK);
  expect(salon.paidTo(ann)).toBe(1200);
});

/**
 * The two sale ids are empty until payTwoWeeks has made the sales, so a change can use them only
 * from then on.
 */
type Salon = Awaited<ReturnType<typeof openSalon>> & { saleId: string; visitSaleId: string };

/** The salon as it is on the first day, to look up what the answers don't tell. */
const menu = new World('menu');
// Ids found in this world are sent to the salon of the running test, so both have to start from
// the same instant and hold the same records.
menu.clock.set(Temporal.Instant.from(FIRST_DAY));
menu.open('main');

/** Amara does what a new client has booked on the marketplace for Friday. */
async function checkOutVisit({ write, pay }: Salon) {
  const { tables } = menu;
  // Looks for a confirmed visit without a sale that is also its client’s first one online. The
  // lookup world doesn’t learn of the checkout, so a second call finds the same visit again, as
  // the cases with a voided or refunded sale need.
  const visit = tables.appointments.find(
    ({ id, clientId, saleId, status }) =>
      status === 'CONFIRMED' && !saleId && firstOnlineVisit(tables, clientId ?? '')?.id === id,
  )!;
  const { id: orderId, items } = await write('initializeOrder', { appointmentIds: [visit.id] });
  const overrides = { basePrice: '100', employeeId: AMARA };
  return pay(await write('updateOrderItems', { orderId, items: items.map(({ id }) => ({ id, overrides })) }));
}

/** Amara gets 10 %, and 20 % of what she sells above £100 in a month. */
async function saveCommission({ answer }: Salon) {
  // The terms are saved under the id of the campaign she already has, so this can run again in the
  // middle of a week.
  const [held]: { id: string }[] = await answer(
    `{ employeeCommissionCampaigns(employeeId: "${AMARA}") { id } }`,
  );
  // With sales of £300 in a month she gets 10 % of £100 and 20 % of £200, which is £50.
  await answer(`mutation { saveCommissionCampaign(input: { employeeIds: ["${AMARA}"], campaignId: "${held!.id}",
    commissionType: TIERED, salesPeriod: MONTHLY, items: [], tieredCommission: { tierType: PROGRESSIVE,
    rateType: percentage, tieredCommissionRates: [
      { salesFrom: "0", value: "10" }, { salesFrom: "100", value: "20" }] } }) { success } }`);
}

async function giveSale({ ask, answer, saleId }: Salon, employeeId = TOMASZ) {
  type Part = Record<'id' | 'amount', string>;
  const { items, tips }: Record<'items' | 'tips', Part[]> = await answer(
    `{ Partners_sale(id: "${saleId}") { items { id } tips { id amount } } }`,
  );
  // Items are sent with their id alone and tips with id and amount, as queried above. Each part
  // gets the new employee, so the whole sale changes hands, tip included.
  const given = (parts: Part[]) => ({
    data: parts.map((part) => ({ attributes: { ...part, employeeId } })),
  });
  const body = { data: { relationships: { saleItems: given(items), tips: given(tips) } } };
  expect((await ask(`/api/sales-update-requests/${saleId}`, { method: 'PATCH', body })).status).toBe(204);
}

async function returnTip({ send, left, saleId }: Salon) {
  const { amount: seenAmount, paymentMethods } = await left(saleId);
  const { paymentMethodId } = paymentMethods[0]!;
  // Only the tip goes back, since no items or service charges are listed. The amount just read is
  // sent along as the one seen, and the first payment method takes the money back.
  const details = { saleId, seenAmount, paymentMethodId, employeeId: AMARA, reason: 'other' };
  await send(refundItems, { input: { details, items: [], serviceChargeIds: [], withTips: true } });
}

async function endCommissionOnCuts({ send, tileOf }: Salon) {
  // The tile carries the id of a pricing level, which leads to its service. Both ids are sent, so
  // the service that was sold is the one saved, now with commissionEnabled off.
  const level = menu.tables.pricingLevels.need(tileOf('Cut and finish').itemId);
  const { id, name, groupId } = menu.tables.services.need(level.serviceId);
  const segment = { durationType: 'SERVICING_TIME', durationInSeconds: 3600, isMainServicingTime: true };
  const input = {
    id,
    name,
    serviceGroupId: groupId,
    commissionEnabled: false,
    description: '',
    aftercare: '',
    gender: 'EVERYONE',
    sku: '',
    pricingLevels: [
      { id: level.id, name: '', price: '30', priceType: 'FIXED', overrides: [], timeSegments: [segment] },
    ],
    locationIds: [HERE],
    employeeIds: [AMARA],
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
  await send(
    `mutation($input: Catalog_SaveServiceInput!) {
      Partners_saveService(input: $input, isConfirmed: true) { __typename } }`,
    { input },
  );
}

const post = ({ ask }: Salon, path: string, attributes: object) =>
  ask(`/api/${path}`, { method: 'POST', body: { data: { attributes } } });

async function archiveJun(salon: Salon) {
  const leaving = { employeeIds: [JUN], isConfirmed: true };
  expect((await post(salon, 'employee-archive-requests', leaving)).status).toBe(200);
}

async function endAgreement({ ask }: Salon) {
  const merchantAgreement = { active: false, newClientFeePercentage: 0 };
  const body = { data: { attributes: { merchantAgreement } } };
  expect((await ask(`/api/v2/employees/${JUN}`, { method: 'PATCH', body })).status).toBe(200);
}

/** From then on, the salon pays the fees when Jun’s clients pay by card. */
async function payFeesForJun({ ask }: Salon) {
  const terms = {
    merchantPaysPaymentFees: false,
    merchantPaysNewClientFees: true,
    newClientFeePercentage: 50,
  };
  const body = { data: { attributes: { merchantAgreement: { active: true, ...terms } } } };
  expect((await ask(`/api/v2/employees/${JUN}`, { method: 'PATCH', body })).status).toBe(200);
}

/** From then on, Tomasz pays the team. */
async function makeTomaszOwner(salon: Salon) {
  const { answer, control } = salon;
  const successor = { newOwnerId: TOMASZ, roleId: 'none' };
  // The first request is expected to fail: its error carries the token of a two-factor run. The
  // same request is accepted with that token once the code has been submitted.
  const { errors } = await (await post(salon, 'ownership-transfer-requests', successor)).json();
  const twoFactorRunToken = errors[0].meta['2fa-required']['two-factor-run-token'];
  const run = `token: "${twoFactorRunToken}"`;
  await answer(`mutation { Auth_sendTwoFactorCode(input: { ${run}, channel: SMS }) { status } }`);
  // The code is the first word of the latest message in the outbox, so no other message may be
  // sent in between.
  const [code] = (await control('outbox')).at(-1).text.split(' ');
  await answer(`mutation { Auth_submitTwoFactorCode(input: { ${run}, code: "${code}" }) { status } }`);
  const { status } = await post(salon, 'ownership-transfer-requests', { ...successor, twoFactorRunToken });
  expect(status).toBe(204);
  // The manager’s session is Tomasz’s, which is why payTwoWeeks reads his wallets under that name.
  await control('session', { person: 'manager' });
}

/** What somebody can open. Whoever has left opens nothing. */
async function inWalletsOf({ control, query }: Salon, person: string, merchantId = '') {
  // The session stays with this person afterwards. Read wallets last, or switch back before the
  // next step.
  await control('session', { person });
  const { data } = await query(
    '{ wallets: Payments_wallets { kind balance } }',
    `/graphql?__pid=${merchantId}`,
  );
  const wallets: { kind: string; balance: string }[] = data?.wallets ?? [];
  // A location’s balance isn’t the pay of the person who can open it, so it counts as 0.
  return wallets.reduce((sum, { kind, balance }) => sum + (kind === 'LOCATION' ? 0 : Number(balance)), 0);
}

/** For £200, with a tip of £16. */
async function sellAs({ cart, write, pay }: Salon, employeeId: string, service = 'Cut and finish', way = {}) {
  const { id: orderId, items } = await cart([service]);
  const overrides = { basePrice: '200', employeeId };
  // Price and seller are set before the tip, and the order that comes back from the tip step is
  // the one paid.
  await write('updateOrderItems', { orderId, items: [{ id: items[0]!.id, overrides }] });
  return pay(await write('setTipAmounts', { orderId, tips: [{ amount: '16', employeeId }] }), way);
}
const sellByCard = (salon: Salon, employeeId: string) =>
  sellAs(salon, employeeId, undefined, { paymentMethodType: 'TERMINAL' });

/**
 * Amara sells a cut for £200 with a tip of £16 in each week and, after the change, a fade. She shares the platform’s
 * fees. Jun is self-employed, and his clients pay by card. Tomasz gets his first pay into his wallet.
 */
async function payTwoWeeks(change?: (salon: Salon) => Promise<unknown>) {
  const salon: Salon = { ...(await openSalon()), saleId: '', visitSaleId: '' };
  const sell = (service?: string) => sellAs(salon, AMARA, service);
  // Jun sells twice, both times before the change, so the cases that archive him or end his
  // agreement don’t stop a sale.
  const sellAsJun = () => sellByCard(salon, JUN);
  await salon.answer(`mutation { updatePayRunFeeSettings(
    input: { feeSettings: ["BOOKING_FEES", "NEW_CLIENT_FEES"] }) { __typename } }`);
  await saveCommission(salon);
  salon.saleId = await sell();
  await sellAsJun();
  // The visit is booked for Friday, so the salon waits for that day before checking it out.
  await salon.waitForDay('2026-03-20');
  salon.visitSaleId = await checkOutVisit(salon);
  await salon.control('clock', { at: '2026-03-23T09:00:00Z' });
  await salon.payTeam(FIRST_WEEK, HERE, [TOMASZ]);
  await sell();
  await sellAsJun();
  // Thursday of the second week: the first week is paid and part of the second is earned, so a
  // change meets both kinds of earnings.
  await salon.control('clock', { at: '2026-03-26T09:00:00Z' });
  await change?.(salon);
  // A different service, so that this sale still earns commission when cuts no longer do.
  await sell('Skin fade');
  await salon.control('clock', { at: '2026-03-30T09:00:00Z' });
  await salon.payTeam(SECOND_WEEK);
  // Offline pay and wallets together, in the order Amara, Tomasz, Jun, which the expected
  // differences follow. Reading wallets changes the session, so it comes after the last pay run.
  return [
    salon.paidTo(AMARA),
    salon.paidTo(TOMASZ) + (await inWalletsOf(salon, 'manager')),
    salon.paidTo(JUN) + (await inWalletsOf(salon, 'self-employed', JUN)),
  ];
}

let unchanged: number[];
beforeAll(async () => {
  unchanged = await payTwoWeeks();
});

// Each row ends with the differences for Amara, Tomasz and Jun in pounds. When a £200 sale moves
// away, her month shrinks from £700 to £500, both above £100, so she loses 20 %, which is £40, and
// the £16 tip: −56. Tomasz gains the tip and £20.
test.each<[string, (salon: Salon) => Promise<unknown>, number[]]>([
  ['her commission is saved again', saveCommission, [0, 0, 0]],
  ['cuts earn no commission any more', endCommissionOnCuts, [0, 0, 0]],
  ['a paid sale was Tomasz’s', (salon) => giveSale(salon), [-56, 36, 0]],
  [
    'the tip of a sale that was Tomasz’s has gone back',
    async (salon) => {
      // The tip goes back while the sale is still hers. She loses £56 as in the case above, but
      // Tomasz gets £20 without the £16.
      await returnTip(salon);
      await giveSale(salon);
    },
    [-56, 20, 0],
  ],
  [
    'a paid sale was Tomasz’s for a moment',
    async (salon) => {
      await giveSale(salon);
      // Back with Amara before the next pay run, so that run has nothing to correct.
      await giveSale(salon, AMARA);
    },
    [0, 0, 0],
  ],
  [
    'a marketplace client’s visit is voided and checked out again',
    async (salon) => {
      expect(await salon.voidSale(salon.visitSaleId)).toBe('voided');
      // The second checkout makes a new sale of the same visit. The totals stay equal only if its
      // commission and fees count once.
      await checkOutVisit(salon);
    },
    [0, 0, 0],
  ],
  [
    'a marketplace client’s visit is refunded and checked out again',
    async (salon) => {
      await salon.refund(salon.visitSaleId);
      await checkOutVisit(salon);
    },
    [0, 0, 0],
  ],
  ['Jun is archived', archiveJun, [0, 0, 0]],
  ['Jun’s agreement ends', endAgreement, [0, 0, 0]],
  ['the salon pays Jun’s card fees', payFeesForJun, [0, 0, 0]],
  ['Tomasz becomes the owner', makeTomaszOwner, [0, 0, 0]],
])('when %s, everybody has got what they earned', async (_, change, differences) => {
  const paid = await payTwoWeeks(change);
  // Subtracting floats leaves a tail that toEqual wouldn’t accept, hence the rounding to pence.
  expect(paid.map((amount, index) => Number((amount - unchanged[index]!).toFixed(2)))).toEqual(differences);
});

test.each([
  ['he', 216 - 2.79],
  ['the salon', 216],
])('when %s pays the fees of Jun’s card payments, he gets %d', async (payer, earned) => {
  const salon: Salon = { ...(await openSalon()), saleId: '', visitSaleId: '' };
  if (payer === 'the salon') await payFeesForJun(salon);
  const before = await inWalletsOf(salon, 'self-employed', JUN);
  // Looking into the wallet has left the session with Jun, so the owner’s is opened again before
  // the sale.
  await salon.control('session', { person: 'owner' });
  await sellByCard(salon, JUN);
  await salon.control('clock', { at: '2026-03-23T13:00:00Z' });
  expect((await inWalletsOf(salon, 'self-employed', JUN)) - before).toBeCloseTo(earned);
});
