/*
 * Plays pay runs through from request to answer, each test in a world of its own. GraphQL requests
 * read and change pay, REST requests change the team, and control calls move the clock, switch the
 * session and read the mail. openPay wraps the pay requests, and openWages builds on it for people
 * with an hourly wage. Most steps read a sum, pay exactly that sum and read again, so the order of
 * payments, clock moves and added hours decides what each period offers.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { sendersProof } from './sendersProof.ts';

const [HERE, AMARA, LEILA] = ['5000001', '5000003', '5000005'];
/**
 * Both are Mondays. A weekly period goes by the date of its first day, so these serve as period
 * ids and as working days alike.
 */
const [THIS_WEEK, NEXT_WEEK] = ['2026-03-16', '2026-03-23'];
const ITEM = `{ employeeId locationId amounts { compensationType total isPaid isCarriedOver
  lines { id amount kind name seconds overtimeSeconds } adjustments { id amount note carriedFrom } } }`;

/**
 * Holds just the fields that the tests read. Sums arrive as decimal strings, so they have to go
 * through Number before they are added.
 */
interface Pay {
  employeeId: string;
  locationId: string;
  amounts: {
    compensationType: string;
    total: string;
    isPaid: boolean;
    isCarriedOver: boolean;
    lines: { kind: string; amount: string }[];
    adjustments: { id: string; amount: string; carriedFrom: string | null }[];
  }[];
}

async function openPay() {
  const world = await openWorld();
  // Returns the message of the first error instead of throwing, so a refusal such as
  // pay_run_changed can be compared like any other value. Otherwise it unwraps the first root
  // field, so a text should ask for only one.
  const answer = async (text: string) => {
    const { data, errors } = await world.query(text);
    return errors ? errors[0].message : Object.values(data)[0];
  };
  return {
    ...world,
    answer,
    payOf: (periodId = THIS_WEEK, employeeId = AMARA): Promise<Pay> =>
      answer(
        `{ payRunItem(input: { periodId: "${periodId}", employeeId: "${employeeId}", locationId: "${HERE}" }) ${ITEM} }`,
      ),
    // Both lists are pasted in as GraphQL text: whole input objects for the adjustments, and ids
    // that already have their quotes for the deleted ones.
    adjust: (adjustments: string, deleted = '', employeeId = AMARA, periodId = THIS_WEEK) =>
      answer(`mutation { updatePayRunAdjustments(input: {
        periodId: "${periodId}", employeeId: "${employeeId}", locationId: "${HERE}",
        adjustments: [${adjustments}], deletedAdjustmentIds: [${deleted}] }) ${ITEM} }`),
    // The amount must be the full sum over the three compensation types named here, as totalOf
    // gives it. Another sum is refused with pay_run_changed.
    pay: (amount: string, employeeId = AMARA, periodId = THIS_WEEK) =>
      answer(`mutation { finalizePayRun(input: { periodId: "${periodId}", locationId: "${HERE}",
        compensationTypes: ["WAGES", "COMMISSIONS", "TIPS"],
        payments: [{ employeeId: "${employeeId}", amount: "${amount}", paymentMethod: "offline" }] }) { payRunId } }`),
  };
}

/**
 * Adds up the compensation types and brings the sum into the form that pay sends: 80.00 in wages
 * and 50.00 in tips give "130.00".
 */
const totalOf = ({ amounts }: Pay) => amounts.reduce((sum, { total }) => sum + Number(total), 0).toFixed(2);
const kindOf = ({ amounts }: Pay, type: string) => amounts.find((one) => one.compensationType === type)!;

test('a period is paid once, for the sum that was seen, and keeps what it was', async () => {
  const { payOf, pay, adjust, query } = await openPay();
  const before = await payOf();
  const total = totalOf(before);
  expect(Number(total)).toBeGreaterThan(100);
  expect(await pay('1.00')).toBe('pay_run_changed');
  expect(await pay(total)).toEqual({ payRunId: expect.any(String) });
  // The sum is the same as a moment ago, but it has been paid by now, so a repeated request
  // doesn't pay twice.
  expect(await pay(total)).toBe('pay_run_changed');

  const after = await payOf();
  // A paid period goes on showing what was paid. Its total doesn't drop to zero, so isPaid is what
  // tells the two states apart.
  expect(totalOf(after)).toBe(total);
  expect(after.amounts.every(({ isPaid }) => isPaid)).toBe(true);
  expect(await adjust('{ compensationType: "TIPS", amount: "5" }')).toBe('pay_run_changed');
  const { data } = await query(
    `{ timesheets(input: { from: "${THIS_WEEK}", to: "2026-03-18", employeeId: "${AMARA}" }) { paymentStatus } }`,
  );
  // The check with every below would also pass for an empty list, so this one makes sure that
  // there are timesheets at all.
  expect(data.timesheets.map((one: { paymentStatus: string }) => one.paymentStatus)).toContain('PAID');
  expect(data.timesheets.every((one: { paymentStatus: string }) => one.paymentStatus === 'PAID')).toBe(true);
});

test('an hour that comes in after its period was paid belongs to the next one', async () => {
  const { payOf, pay, query, control } = await openPay();
  await pay(totalOf(await payOf()));
  await query(`mutation { createTimesheet(input: { employeeId: "${AMARA}", locationId: "${HERE}",
    clockIn: { date: "${THIS_WEEK}", time: "06:00:00" }, clockOut: { date: "${THIS_WEEK}", time: "08:00:00" } })
    { timesheet { timesheetId } } }`);
  await control('clock', { at: '2026-03-24T11:38:00Z' });
  const next = await payOf('2026-03-23');
  // The hours lie in the week that was paid, yet they turn up as a line of the week after. From
  // 06:00 to 08:00 is 7200 seconds, and 25.00 for them means 12.50 an hour.
  expect(kindOf(next, 'WAGES').lines).toContainEqual(
    expect.objectContaining({ seconds: 7200, amount: '25.00', overtimeSeconds: 0 }),
  );
});

async function openWages() {
  const { ask, answer, payOf, ...world } = await openPay();
  const send = async (method: string, path: string, attributes: object) =>
    (await ask(`/api/v2/employees${path}`, { method, body: { data: { attributes } } })).json();
  const tracked = { enabled: true, timesheets: {}, wages: null };
  // From 09:00 to 17:00 is eight hours, so each such day is worth 80.00 at a rate of 10.00. The
  // totals expected below build on this.
  const workDay = (employeeId: string, date: string) =>
    answer(`mutation { createTimesheet(input: { employeeId: "${employeeId}", locationId: "${HERE}",
      clockIn: { date: "${date}", time: "09:00:00" }, clockOut: { date: "${date}", time: "17:00:00" } })
      { timesheet { timesheetId } } }`);
  return {
    ...world,
    ask,
    answer,
    payOf,
    workDay,
    wagesOf: async (id: string, periodId = THIS_WEEK) => kindOf(await payOf(periodId, id), 'WAGES'),
    // With isFromToday, a first wage leaves the hours before today unpaid. Without it, a first
    // wage reaches back to them.
    setWage: (id: string, hourlyRate: string, isFromToday = false) =>
      send('PATCH', `/${id}`, {
        wagesAndTimesheets: {
          ...tracked,
          wages: {
            calculationType: 'HOURLY',
            hourlyRate,
            overtimeEnabled: false,
            overtimeHourlyRate: '0.00',
            isFromToday,
          },
        },
      }),
    /** Her hours are kept, but nobody has said what they are worth. */
    async hireAnn(...days: string[]): Promise<string> {
      const { data } = await send('POST', '', { firstName: 'Ann', locationIds: [HERE] });
      await send('PATCH', `/${data.id}`, { wagesAndTimesheets: tracked });
      for (const day of days) await workDay(data.id, day);
      return data.id;
    },
    wageHoldsFrom: async (id: string) =>
      (await (await ask(`/api/v2/employees/${id}`)).json()).data.attributes['wage-holds-from'],
  };
}

test('a first wage pays the hours worked so far, a changed one those from today on', async () => {
  const { wagesOf, setWage, hireAnn, control } = await openWages();
  const before = await wagesOf(AMARA);
  expect(Number(before.total)).toBeGreaterThan(0);
  // She already had a wage, so the higher rate must not touch the lines for hours she has worked
  // before.
  await setWage(AMARA, '99.00');
  expect((await wagesOf(AMARA)).lines).toEqual(before.lines);

  const ann = await hireAnn(THIS_WEEK);
  const totalAt = async (hourlyRate: string) => {
    await setWage(ann, hourlyRate);
    return (await wagesOf(ann)).total;
  };
  // Without a wage the eight hours are there but worth nothing. The rates that follow then give 8
  // × 2.00 = 16.00 and 8 × 20.00 = 160.00.
  expect((await wagesOf(ann)).total).toBe('0.00');
  expect(await totalAt('2.00')).toBe('16.00');
  // Corrected on the same day.
  expect(await totalAt('20.00')).toBe('160.00');
  await control('clock', { at: '2026-03-20T11:38:00Z' });
  // On a later day a new rate is a change and no longer a correction, so the hours of 16 March
  // keep 20.00 and the total stays at 160.00.
  expect(await totalAt('30.00')).toBe('160.00');
});

test('a first wage pays only from today for who was paid by commission until then, if the business wants that', async () => {
  const { wagesOf, setWage, hireAnn, workDay, wageHoldsFrom, control } = await openWages();
  const ann = await hireAnn('2026-03-10', THIS_WEEK);
  await setWage(ann, '10.00');
  expect((await wagesOf(ann)).total).toBe('80.00');
  // Corrected on the same day.
  await setWage(ann, '10.00', true);
  // This is the day from which a wage set now could hold. While the first wage can still be
  // corrected, that is the day of her first hours, even though the wage itself was just set to
  // start today.
  expect(await wageHoldsFrom(ann)).toBe('2026-03-10');
  await control('clock', { at: '2026-03-20T18:00:00Z' });
  for (const day of ['2026-03-19', '2026-03-20']) await workDay(ann, day);
  const weeks = ['2026-03-09', THIS_WEEK].map(async (week) => (await wagesOf(ann, week)).total);
  // The hours of 10 and 16 March came before the wage and stay unpaid. Only 19 and 20 March count:
  // 2 × 8 × 10.00 = 160.00.
  expect(await Promise.all(weeks)).toEqual(['0.00', '160.00']);
  // The day of the first wage is over, so another wage would hold from the current day.
  expect(await wageHoldsFrom(ann)).toBe('2026-03-20');
});

test('a first wage also pays earlier weeks, and hours that a pay run has settled at nothing', async () => {
  const { wagesOf, setWage, hireAnn, workDay, wageHoldsFrom, adjust, pay, control } = await openWages();
  const LAST_WEEK = '2026-03-09';
  const ann = await hireAnn('2026-03-10', THIS_WEEK);
  // Her hours are worth 0.00 as yet, so it takes the tip to give her a sum that can be paid.
  // Paying it settles the hours of 16 March at nothing.
  await adjust('{ compensationType: "TIPS", amount: "5" }', '', ann);
  expect(await pay('5.00', ann)).toEqual({ payRunId: expect.any(String) });
  await control('clock', { at: '2026-03-23T11:38:00Z' });
  expect(await wagesOf(ann, NEXT_WEEK)).toMatchObject({ lines: [], total: '0.00' });

  expect(await wageHoldsFrom(ann)).toBe('2026-03-10');
  await setWage(ann, '10.00');
  await workDay(ann, '2026-03-11');
  const weeks = [LAST_WEEK, THIS_WEEK, NEXT_WEEK].map(async (week) => (await wagesOf(ann, week)).total);
  // The earlier week was never paid, so it offers 10 and 11 March, 2 × 80.00. The paid week has no
  // wages to show, and its eight hours, now worth 80.00, move on to the week after.
  expect(await Promise.all(weeks)).toEqual(['160.00', '0.00', '80.00']);
  await pay('80.00', ann, NEXT_WEEK);
  // Hours that were first settled at nothing and then paid must not be offered again, neither here
  // nor in the week that follows.
  expect(await pay('80.00', ann, NEXT_WEEK)).toBe('pay_run_changed');
  await control('clock', { at: '2026-03-30T11:38:00Z' });
  expect((await wagesOf(ann, '2026-03-30')).total).toBe('0.00');
});

test('a first wage pays in the next pay run for a week in which only the others were paid', async () => {
  const { wagesOf, setWage, hireAnn, payOf, pay, control } = await openWages();
  const ann = await hireAnn(THIS_WEEK);
  // The week has ended before the others are paid, and Ann gets her wage ten minutes after that.
  // She was therefore no part of that pay run.
  await control('clock', { at: '2026-03-23T09:00:00Z' });
  expect(await pay(totalOf(await payOf()))).toEqual({ payRunId: expect.any(String) });
  await control('clock', { at: '2026-03-23T09:10:00Z' });
  await setWage(ann, '10.00');
  const weeks = [THIS_WEEK, NEXT_WEEK].map(async (week) => (await wagesOf(ann, week)).total);
  // She has worked only one day, so these are the same 80.00 seen from two periods, not two sums.
  expect(await Promise.all(weeks)).toEqual(['80.00', '80.00']);
});

test('who works on Saturdays is paid in a later week, once, and who was left out stays in theirs', async () => {
  const { wagesOf, setWage, hireAnn, workDay, payOf, pay, control } = await openWages();
  // One has no hours when the others are paid, the other already has a Monday that the pay run
  // passes over. That difference decides which weeks offer their pay.
  const [junior, leftOut] = [await hireAnn(), await hireAnn(THIS_WEEK)];
  for (const id of [junior, leftOut]) await setWage(id, '10.00');
  await control('clock', { at: '2026-03-20T18:00:00Z' });
  expect(await pay(totalOf(await payOf()))).toEqual({ payRunId: expect.any(String) });
  await control('clock', { at: '2026-04-03T18:00:00Z' });
  // This is the Saturday of a week that was paid on its Friday, so the hours come in after the pay
  // run.
  await workDay(junior, '2026-03-21');
  const offeredTo = (id: string) =>
    Promise.all([THIS_WEEK, NEXT_WEEK, '2026-03-30'].map(async (week) => (await wagesOf(id, week)).total));
  // The late hours can be paid in their own week or in a later one. The Monday that was there
  // before the pay run stays in its own week only.
  expect(await offeredTo(junior)).toEqual(['80.00', '80.00', '80.00']);
  expect(await offeredTo(leftOut)).toEqual(['80.00', '0.00', '0.00']);
  expect(await pay('80.00', junior, '2026-03-30')).toEqual({ payRunId: expect.any(String) });
  // Paying in the last week takes the sum out of the two before it. The last one still shows
  // 80.00, because a paid period keeps what it paid.
  expect(await offeredTo(junior)).toEqual(['0.00', '0.00', '80.00']);
});

test('who has left can be given last hours and holiday pay for three months', async () => {
  const { ask, answer, adjust, control, workDay, hireAnn, setWage, payOf } = await openWages();
  // One of them gets hours and pay later on. The other never does, so whether that one is offered
  // depends only on the time since leaving.
  const [ann, idle] = [await hireAnn(), await hireAnn()];
  await setWage(ann, '10.00');
  const body = { data: { attributes: { employeeIds: [ann, idle], isConfirmed: true } } };
  await ask('/api/employee-archive-requests', { method: 'POST', body });
  const offered = async () => {
    const items: Pay[] = await answer(`{ payRunItems(input: { locationId: "${HERE}" }) { employeeId } }`);
    return items.map(({ employeeId }) => employeeId);
  };
  expect(await offered()).toEqual(expect.arrayContaining([ann, idle]));
  await workDay(ann, '2026-03-18');
  await adjust('{ compensationType: "WAGES", amount: "50.00", note: "Holiday" }', '', ann);
  // Eight hours at 10.00 make 80.00, and the holiday pay adds 50.00.
  expect(totalOf(await payOf(THIS_WEEK, ann))).toBe('130.00');

  await control('clock', { at: '2026-06-18T11:00:00Z' });
  // On 18 June the three months aren't over yet. Two days later they are, and a person without any
  // pay is no longer offered.
  expect(await offered()).toContain(idle);
  await control('clock', { at: '2026-06-20T11:00:00Z' });
  expect(await offered()).not.toContain(idle);
});

test('who owes the business takes it on to the next period', async () => {
  const { payOf, pay, adjust, control } = await openPay();
  const total = totalOf(await payOf());
  // The advance is built from the total so that the rest is the same for any earnings: with 400.00
  // earned it is -430, which leaves -30.00. Without Number, the 30 would be joined to the text
  // instead of added.
  const { amounts } = await adjust(
    `{ compensationType: "WAGES", amount: "-${Number(total) + 30}", note: "Advance" }`,
  );
  expect(totalOf({ amounts } as Pay)).toBe('-30.00');
  // This is exactly the sum that was seen, but a sum below zero can't be paid out.
  expect(await pay('-30.00')).toBe('pay_run_changed');
  await control('clock', { at: '2026-03-23T09:00:00Z' });
  // Paying a colleague closes the week for this location. Only then is the debt marked as carried
  // over.
  await pay(totalOf(await payOf(THIS_WEEK, LEILA)), LEILA);
  expect((await payOf()).amounts.every(({ isCarriedOver }) => isCarriedOver)).toBe(true);
  await control('clock', { at: '2026-03-24T11:38:00Z' });
  const left = (await payOf('2026-03-23')).amounts.flatMap(({ adjustments }) => adjustments);
  expect(left.every(({ carriedFrom }) => carriedFrom === THIS_WEEK)).toBe(true);
  // The debt may be split over several adjustments, so their sum is what counts. It also rules out
  // an empty list, for which the check with every would pass.
  expect(left.reduce((sum, { amount }) => sum + Number(amount), 0)).toBeCloseTo(-30);
});

/** On Thursday, Leila leaves and gets her pay, while Amara has an advance of £30 more than she has earned. */
async function payLeaver() {
  const salon = await openPay();
  const earned = totalOf(await salon.payOf());
  await salon.adjust(`{ compensationType: "WAGES", amount: "-${Number(earned) + 30}", note: "Advance" }`);
  const answer = await salon.pay(totalOf(await salon.payOf(THIS_WEEK, LEILA)), LEILA);
  expect(answer).toEqual({ payRunId: expect.any(String) });
  // The sum from before the advance goes along, because it has to come back once the advances are
  // deleted.
  return { ...salon, earned };
}

test.each([
  ['at its end', THIS_WEEK],
  ['with the next one, if nobody returns to it', NEXT_WEEK],
])('what somebody earns after a colleague was paid early is paid %s, and once', async (_, periodId) => {
  const { payOf, pay, adjust, control } = await payLeaver();
  await adjust('{ compensationType: "TIPS", amount: "50" }');
  await control('clock', { at: '2026-03-23T07:00:00Z' });
  // She stood at -30.00 after the advance, so a tip of 50 leaves 20.00. Either week may pay it.
  expect(totalOf(await payOf(periodId))).toBe('20.00');
  expect(await pay('20.00', AMARA, periodId)).toEqual({ payRunId: expect.any(String) });
  // Whichever week has paid the sum, neither may pay it again. The week is passed to expect so
  // that a failure names it.
  for (const week of [THIS_WEEK, NEXT_WEEK])
    expect(await pay('20.00', AMARA, week), week).toBe('pay_run_changed');
  await control('clock', { at: '2026-03-30T07:00:00Z' });
  expect(totalOf(await payOf('2026-03-30'))).toBe('0.00');
});

test('who stays below zero while others are paid early owes all of it, until the advances are deleted', async () => {
  const { payOf, pay, adjust, control, earned } = await payLeaver();
  await control('clock', { at: '2026-03-23T07:00:00Z' });
  const inNextWeek = (amount: string, employeeId?: string) =>
    adjust(`{ compensationType: "TIPS", amount: "${amount}" }`, '', employeeId, NEXT_WEEK);
  await inNextWeek('-10');
  // Leila needs something to be paid for, so that the second week too is paid without Amara.
  await inNextWeek('5', LEILA);
  expect(await pay('5.00', LEILA, NEXT_WEEK)).toEqual({ payRunId: expect.any(String) });
  await control('clock', { at: '2026-03-30T07:00:00Z' });
  const after = await payOf('2026-03-30');
  // The 30.00 from the first week and the 10.00 from the second add up, though both weeks were
  // closed without her.
  expect(totalOf(after)).toBe('-40.00');
  const ids = after.amounts.flatMap(({ adjustments }) => adjustments.map(({ id }) => `"${id}"`));
  // With every carried adjustment deleted, nothing is left but what she had earned before the
  // advance, so no earnings were lost on the way.
  expect(totalOf(await adjust('', ids.join(), AMARA, '2026-03-30'))).toBe(earned);
});

test('bank details are asked for by mail, and then pay leaves the wallet, if it holds that much', async () => {
  const { answer, control, ask, payOf } = await openPay();
  const input = `input: { employeeId: "${AMARA}"`;
  const method = '{ paymentMethod paymentMethodAvailabilities { name value } bankAccount }';
  const useBank = () =>
    answer(`mutation { updatePayMethod(${input}, paymentMethod: "bank_transfer" }) ${method} }`);
  // There is no account yet, so transfers can't be chosen.
  expect(await useBank()).toBe('pay_method_unavailable');
  await answer(`mutation { requestBankAccountDetails(${input} }) ${method} }`);
  const mail = (await control('outbox')).at(-1);
  expect(mail.to).toMatch(/^amara@/);
  // The address is cut out of the mail's text, and only its path and query are used, since ask
  // sends requests to the sandbox itself.
  const page = new URL(/https?:\S+/.exec(mail.text)![0]);
  const fill = (accountNumber: string) =>
    ask(page.pathname + page.search, { method: 'POST', body: { holder: 'Amara Osei', accountNumber } });
  expect(await (await fill('12')).text()).toContain('isn’t a valid account number');
  await fill('GB33 BUKB 2020 1555 5555 55');
  // Somebody else may have been passed the link.
  expect((await control('outbox')).at(-1)).toMatchObject({
    to: mail.to,
    text: expect.stringContaining('the account ending in 5555. If you didn’t enter it'),
  });
  // Nobody has chosen the method here. Entering a first account switches it to transfers.
  expect(await answer(`{ payMethods(employeeId: "${AMARA}") ${method} }`)).toMatchObject({
    paymentMethod: 'bank_transfer',
  });
  expect(await useBank()).toMatchObject({ bankAccount: '5555' });

  // The link works once. A new account takes a new one.
  expect((await ask(page.pathname)).status).toBe(404);
  await answer(`mutation { requestBankAccountDetails(${input} }) ${method} }`);
  const next = new URL(/https?:\S+/.exec((await control('outbox')).at(-1).text)![0]);
  expect(await (await ask(next.pathname)).text()).toContain('ending in 5555');
  await ask(next.pathname, { method: 'POST', body: { holder: 'Amara Osei', accountNumber: '12344321' } });
  // She has proven that address, so another one later doesn't put her account in doubt.
  const attributes = { email: 'amara.osei@mail.example' };
  await ask(`/api/v2/employees/${AMARA}`, { method: 'PATCH', body: { data: { attributes } } });
  // The answer shows only the last four digits, here of the second account, which has replaced the
  // first one and outlasted the change of address.
  expect(await useBank()).toMatchObject({ bankAccount: '4321' });

  const finalize = (amount: string, periodId = THIS_WEEK) =>
    answer(`mutation { finalizePayRun(input: { periodId: "${periodId}", locationId: "${HERE}",
      compensationTypes: ["WAGES", "COMMISSIONS", "TIPS"],
      payments: [{ employeeId: "${AMARA}", amount: "${amount}", paymentMethod: "bank_transfer" }] }) { payRunId } }`);
  // The huge tip pushes the sum above what the wallet holds.
  await answer(`mutation { updatePayRunAdjustments(input: { periodId: "${THIS_WEEK}", employeeId: "${AMARA}",
    locationId: "${HERE}", adjustments: [{ compensationType: "TIPS", amount: "90000" }], deletedAdjustmentIds: [] })
    { id } }`);
  expect(await finalize(totalOf(await payOf()))).toBe('insufficient_funds');
  // A refused transfer must leave all of the period unpaid, not just a part of it.
  expect((await payOf()).amounts.some(({ isPaid }) => isPaid)).toBe(false);
});

test('a link for bank details that nobody has used ends after two weeks, and the next request brings another one', async () => {
  const { answer, control, ask } = await openPay();
  const request = async () => {
    await answer(`mutation { requestBankAccountDetails(input: { employeeId: "${AMARA}" }) { employeeId } }`);
    return new URL(/https?:\S+/.exec((await control('outbox')).at(-1).text)![0]).pathname;
  };
  const first = await request();
  // While a request is open, asking again sends the same link, so an earlier mail keeps working.
  expect(await request()).toBe(first);
  await control('clock', { at: '2026-04-03T11:38:00Z' });
  expect((await ask(first)).status).toBe(404);
  expect((await ask(await request())).status).toBe(200);
  // The new request must not bring the old link back to life.
  expect((await ask(first)).status).toBe(404);
});

test('money leaves the wallet only with the right to it, the password and a code, and its history names who sent it', async () => {
  const { answer, adjust, control, payOf, ask, query } = await openPay();
  await adjust('{ compensationType: "TIPS", amount: "100" }');
  const sum = totalOf(await payOf());
  // The proof's fields become GraphQL arguments. The array turns into text joined by commas, which
  // GraphQL ignores between arguments.
  const send = (proof: object = {}) =>
    answer(`mutation { finalizePayRun(input: { periodId: "${THIS_WEEK}", locationId: "${HERE}",
      ${Object.entries(proof).map(([name, value]) => `${name}: "${value}"`)}
      compensationTypes: ["WAGES", "COMMISSIONS", "TIPS"],
      payments: [{ employeeId: "${AMARA}", amount: "${sum}", paymentMethod: "wallet_transfer" }] }) { payRunId } }`);
  const offered = () =>
    answer(`{ payRunItem(input: { employeeId: "${AMARA}", locationId: "${HERE}" }) {
      paymentMethodAvailabilities { name value } } }`);
  const toWallet = (value: boolean) => expect.arrayContaining([{ name: 'wallet_transfer', value }]);

  await control('session', { person: 'manager' });
  expect(await offered()).toEqual({ paymentMethodAvailabilities: toWallet(false) });
  expect(await send()).toBe('pay_method_unavailable');

  await control('session', { person: 'owner' });
  expect(await offered()).toEqual({ paymentMethodAvailabilities: toWallet(true) });
  // The checks come in a fixed order: the right to use the wallet, then the password, then the
  // code. Each call gets one step further than the one before.
  expect(await send()).toBe('invalid-credentials');
  expect(await send({ password: 'priya-demo' })).toBe('two-factor-required');
  expect(await send(await sendersProof({ ask, control, query }))).toEqual({ payRunId: expect.any(String) });
  const { data } = await (await ask(`/services/wallets/entries?walletId=location-${HERE}`)).json();
  // The total is signed, so money that leaves the wallet stands there with a minus.
  expect(data[0].attributes).toMatchObject({
    party: 'Amara Osei',
    'sent-by': 'Priya Nair',
    total: `-${sum}`,
  });
});

test('only who may manage pay runs reaches them', async () => {
  const { answer, control } = await openPay();
  await control('session', { person: 'stylist' });
  // The refusal names the missing right, so the pattern looks for that name and not for the whole
  // sentence.
  expect(await answer(`{ payRunItems(input: {}) { id } }`)).toMatch(/MANAGE_PAY_RUNS/);
});
