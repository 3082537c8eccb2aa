// Whatever changes between two pay runs, everybody gets what they have earned, and gets it once.
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const [HERE, THERE] = ['5000001', '5000002'];
const [FIRST_WEEK, SECOND_WEEK] = ['2026-03-16', '2026-03-23'];

async function openSalon() {
  const world = await openWorld();
  const answer = async (text: string, variables?: object) => {
    const { data, errors } = await world.query(text, '/graphql', variables);
    expect(errors).toBeUndefined();
    return Object.values(data)[0] as never;
  };
  const paid = new Map<string, number>();
  return {
    ...world,
    answer,
    paidTo: (employeeId: string) => Number((paid.get(employeeId) ?? 0).toFixed(2)),
    /** Pays everybody who is owed something. */
    async pay(periodId: string, locationId = HERE) {
      const items: { employeeId: string; amounts: { total: string; isPaid: boolean }[] }[] = await answer(
        `{ payRunItems(input: { periodId: "${periodId}", locationId: "${locationId}" }) {
          employeeId amounts { total isPaid } } }`,
      );
      const payments = items
        .map(({ employeeId, amounts }) => ({
          employeeId,
          paymentMethod: 'offline',
          amount: amounts.reduce((sum, { total, isPaid }) => sum + (isPaid ? 0 : Number(total)), 0),
        }))
        .filter(({ amount }) => amount > 0.001);
      for (const { employeeId, amount } of payments)
        paid.set(employeeId, (paid.get(employeeId) ?? 0) + amount);
      await answer(`mutation($input: FinalizePayRunInput!) { finalizePayRun(input: $input) { payRunId } }`, {
        input: {
          periodId,
          locationId,
          compensationTypes: ['WAGES', 'COMMISSIONS', 'TIPS'],
          payments: payments.map((one) => ({ ...one, amount: one.amount.toFixed(2) })),
        },
      });
    },
  };
}

/** Ann gets £10 an hour, and £20 for what is beyond 40 hours in a week. */
async function hireAnn({ ask, answer }: Awaited<ReturnType<typeof openSalon>>) {
  const send = async (method: string, path: string, attributes: object) =>
    (await ask(`/api/v2/employees${path}`, { method, body: { data: { attributes } } })).json();
  const { data } = await send('POST', '', { firstName: 'Ann', locationIds: [HERE, THERE] });
  const ann: string = data.id;
  await send('PATCH', `/${ann}`, {
    wagesAndTimesheets: {
      enabled: true,
      timesheets: {},
      wages: {
        calculationType: 'HOURLY',
        hourlyRate: '10.00',
        overtimeEnabled: true,
        overtimeCalculationType: 'WEEKLY',
        overtimeRateType: 'HOURLY_RATE',
        overtimeHourlyRate: '20.00',
        standardWeekInSeconds: 40 * 3600,
      },
    },
  });
  const workTenHours = (date: string, locationId = HERE) =>
    answer(`mutation { createTimesheet(input: { employeeId: "${ann}", locationId: "${locationId}",
      clockIn: { date: "${date}", time: "08:00:00" }, clockOut: { date: "${date}", time: "18:00:00" } })
      { timesheet { timesheetId } } }`);
  return { ann, workTenHours };
}

test.each([
  ['the first', [HERE, THERE]],
  ['the second', [THERE, HERE]],
])('overtime at two locations is paid once when %s is paid first', async (_, order) => {
  const salon = await openSalon();
  const { ann, workTenHours } = await hireAnn(salon);
  await salon.control('clock', { at: '2026-03-23T09:00:00Z' });
  for (const day of ['16', '17', '18']) await workTenHours(`2026-03-${day}`);
  for (const day of ['19', '20']) await workTenHours(`2026-03-${day}`, THERE);
  for (const location of order) await salon.pay(FIRST_WEEK, location);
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
  expect((await beginWeeksOn(0)).status).toBe(200);
  expect((await beginWeeksOn(5)).status).toBe(200);
  await salon.control('clock', { at: '2026-03-30T09:00:00Z' });
  for (const day of ['26', '27']) await workTenHours(`2026-03-${day}`);
  await salon.pay(FIRST_WEEK);
  expect(salon.paidTo(ann)).toBe(600);
  await salon.pay(SECOND_WEEK);
  expect(salon.paidTo(ann)).toBe(1200);
});
