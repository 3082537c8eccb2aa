/*
 * Runs the working-hours writes against freshly opened worlds and reads the outcome back through
 * the same queries that the calendar uses. The cases cover who may write, how a series is split
 * when it moves, how repeating weeks stay in step, and how shifts at several locations keep clear
 * of each other. Since each test opens its own world, the changes of one don't reach the next. The
 * expected days depend on real weekdays, so changing a date means working out its weekday again.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

/**
 * The location and the first employee have the same id, which is no clash because they are looked
 * up in different tables.
 */
const [HERE, PRIYA, AMARA] = ['5000001', '5000001', '5000003'];
const PLACE = `employeeId: "${AMARA}", locationId: "${HERE}"`;

/**
 * 2026-05-04 is a Monday, which the weekly repeat below relies on. The last argument is spliced
 * into the input as further fields.
 */
const create = (employeeIds: string[], more = '') => `mutation { createBlockedTime(input: {
  locationId: "${HERE}", employeeIds: ${JSON.stringify(employeeIds)}, title: "Test",
  startDate: "2026-05-04", startTime: "07:00:00", endTime: "08:00:00", ${more}
}) { success } }`;

test('the right to her own blocked times reaches nobody else, nor her shifts', async () => {
  const { query, control } = await openWorld();
  await control('session', { person: 'stylist' });
  const setDay = `mutation { setScheduleDayV2(input: { ${PLACE}, date: "2026-05-04", shifts: [] }) { success } }`;
  // The mixed list is refused as a whole although it includes her own id, so one foreign person is
  // enough.
  for (const text of [create([PRIYA]), create([AMARA, PRIYA]), setDay])
    expect((await query(text)).errors?.[0].extensions.code, text).toBe('FORBIDDEN');
  // The same input passes for her alone, which shows that the refusals above come from the rights
  // and not from the fields.
  expect((await query(create([AMARA]))).errors).toBeUndefined();
});

// The series starts out on the 4th, 11th and 18th, and the 11th moves to the 12th. "on_date" moves
// that day alone, "future" also shifts the 18th to the 19th, and "all" shifts the 4th to the 5th
// as well.
test.each([
  ['on_date', ['04', '12', '18']],
  ['future', ['04', '12', '19']],
  ['all', ['05', '12', '19']],
])('the second of three Mondays moves to Tuesday for "%s"', async (scope, days) => {
  const { query } = await openWorld();
  await query(create([AMARA], 'repeat: { frequency: WEEKLY, interval: 1, weekDays: ["MONDAY"], count: 3 }'));
  // The window runs to the end of June, far past the third date, so a split that lost track of the
  // count would show up as extra days. The title filter leaves out blocked times that the world
  // already had.
  async function read() {
    const { data } = await query(`{ blockedTimeOccurrences(fromDate: "2026-05-01", toDate: "2026-06-30",
      locationId: "${HERE}", employeeIds: ["${AMARA}"]) { id date title } }`);
    const all: Record<string, string>[] = data.blockedTimeOccurrences;
    return all.filter(({ title }) => title === 'Test');
  }
  const [first] = await read();
  // date names the occurrence to move and startDate the day it moves to; the id is that of the
  // series.
  await query(`mutation { updateBlockedTime(id: "${first!.id}",
    input: { date: "2026-05-11", startDate: "2026-05-12", scope: "${scope}" }) { success } }`);
  expect((await read()).map(({ date }) => date!.slice(8))).toEqual(days);
});

test('a pattern of two weeks goes on in step after another one has ended', async () => {
  const { query } = await openWorld();
  // The inner lists are weekdays from Sunday on, so the second one is Monday.
  const week = (hour: string) => `[[], [{ startTime: "${hour}:00:00", endTime: "12:00:00" }]]`;
  const plan = (days: string, weeks: string[]) =>
    query(
      `mutation { setRecurringScheduleV2(input: { ${PLACE}, ${days}, weeks: [${weeks.map(week)}] }) { success } }`,
    );
  // The pattern starts on a Wednesday. Its first week, with 07, has no Monday left, so Monday the
  // 11th already belongs to the second week, with 08.
  await plan('startDate: "2026-05-06"', ['07', '08']);
  await plan('startDate: "2026-05-18", endDate: "2026-05-24"', ['10']);
  const { data } = await query(`{ employeeScheduleDays(fromDate: "2026-05-06", toDate: "2026-06-01",
    locationId: "${HERE}", employeeIds: ["${AMARA}"]) { shifts { startTime } } }`);
  // The Mondays are the 11th, 18th, 25th and 1 June. The 18th shows the one-week plan, yet it
  // still counts as a 07 week of the older pattern, so the 25th goes on with 08 and 1 June with
  // 07. The expression picks the hour out of each start time.
  expect(JSON.stringify(data).match(/\d\d(?=:00:00)/g)).toEqual(['08', '10', '08', '07']);
});

test('nobody gets shifts in two places at once', async () => {
  const { query, control } = await openWorld();
  const { cases } = await control('seed');
  const { employeeId, date } = cases['a shift at another location'];
  const place = `employeeId: "${employeeId}", locationId: "${HERE}"`;
  const shifts = (end: string) => `[{ startTime: "09:00:00", endTime: "${end}:00" }]`;
  const setDay = (end: string) =>
    query(
      `mutation { setScheduleDayV2(input: { ${place}, date: "${date}", shifts: ${shifts(end)} }) { success } }`,
    );
  // The sixth list is Friday, so a repeating plan has to meet the same shift elsewhere as the plan
  // for the single day.
  const repeat = (end: string) =>
    query(`mutation { setRecurringScheduleV2(input: { ${place}, startDate: "2026-03-19",
      weeks: [[[], [], [], [], [], ${shifts(end)}, []]] }) { success } }`);
  // The times tell where the border is: 09:00 to 12:30 overlaps the other shift and 09:00 to 12:00
  // does not. The refusal also has to name the date of the clash, for the repeating plan too.
  for (const plan of [setDay, repeat]) {
    expect((await plan('12:30')).errors[0].extensions).toMatchObject({
      code: 'SHIFT_ELSEWHERE',
      locationName: 'Shoreditch',
      date,
    });
    expect((await plan('12:00')).errors).toBeUndefined();
  }
});

test('whoever leaves a location can work elsewhere at these hours, and begins at the next one that they open', async () => {
  const { ask, query } = await openWorld();
  const openLocation = async (name: string): Promise<string> =>
    (await (await ask('/api/locations', { method: 'POST', body: { data: { attributes: { name } } } })).json())
      .data.id;
  // The list replaces the former locations, so leaving one out means leaving it. The confirmation
  // is sent along so that existing bookings don't stop the change.
  const belongTo = (...locationIds: string[]) =>
    ask(`/api/v2/employees/${PRIYA}`, {
      method: 'PATCH',
      body: { data: { attributes: { locationIds, isConfirmed: true } } },
    });
  // 2026-05-07 is a Thursday. A day without shifts comes back as no row, which is why a missing
  // first entry counts as 0.
  async function at(locationId: string) {
    const { data } = await query(`{ employeeScheduleDays(fromDate: "2026-05-07", toDate: "2026-05-07",
      locationId: "${locationId}", employeeIds: ["${PRIYA}"]) { shifts { startTime } } }`);
    return data.employeeScheduleDays[0]?.shifts.length ?? 0;
  }
  // The fifth list is Thursday, and the plan covers a single week, so it touches just the day that
  // the helper above reads. The result is the refusal code, or undefined when the plan was saved.
  const work = async (locationId: string) =>
    (
      await query(`mutation { setRecurringScheduleV2(input: { employeeId: "${PRIYA}", locationId: "${locationId}",
        startDate: "2026-05-04", endDate: "2026-05-10",
        weeks: [[[], [], [], [], [{ startTime: "09:00:00", endTime: "17:00:00" }], [], []]] }) { success } }`)
    ).errors?.[0].extensions.code;

  const second = await openLocation('Second');
  // While she still belongs to the first location, the new one gives her no shifts, and planning
  // her there collides with her hours.
  expect([await at(second), await work(second)]).toEqual([0, 'SHIFT_ELSEWHERE']);
  expect((await belongTo(second)).status).toBe(200);
  const third = await openLocation('Third');
  // Having left the first location, she gets a shift at the third as it opens, and that shift now
  // blocks the second.
  expect([await at(third), await work(second)]).toEqual([1, 'SHIFT_ELSEWHERE']);
  await belongTo(second);
  // The order inside the array matters: the plan is saved before the shifts are counted.
  expect([await work(second), await at(second)]).toEqual([undefined, 1]);
});

test.each([
  ['in their form', false],
  ['in the roster', true],
])(
  'whoever is added to a location again %s gets only their former shifts that are free',
  async (_, isRoster) => {
    const { ask, query } = await openWorld();
    const created = await ask('/api/locations', {
      method: 'POST',
      body: { data: { attributes: { name: 'Second' } } },
    });
    const second: string = (await created.json()).data.id;
    const belongTo = (...locationIds: string[]) =>
      ask(`/api/v2/employees/${AMARA}`, {
        method: 'PATCH',
        body: { data: { attributes: { locationIds, isConfirmed: true } } },
      });
    const shifts = (start: string, end: string) =>
      `[{ startTime: "${start}:00:00", endTime: "${end}:00:00" }]`;
    const place = (locationId: string) => `employeeId: "${AMARA}", locationId: "${locationId}"`;
    // The empty first list is Sunday, so the days passed in begin with Monday.
    const plan = (locationId: string, ...days: string[]) =>
      query(`mutation { setRecurringScheduleV2(input: { ${place(locationId)}, startDate: "2026-03-19",
      weeks: [[[], ${days}]] }) { success } }`);
    // From Monday to Wednesday of two weeks.
    async function startsAt(locationId: string) {
      const { data } = await query(`{ employeeScheduleDays(fromDate: "2026-05-04", toDate: "2026-05-13",
      locationId: "${locationId}", employeeIds: ["${AMARA}"]) { date shifts { startTime } } }`);
      const days: { date: string; shifts: { startTime: string }[] }[] = data.employeeScheduleDays;
      // One text per shift, day of the month and hour: "04 10" is a shift on the 4th from 10:00.
      return days.flatMap(({ date, shifts: all }) =>
        all.map(({ startTime }) => `${date.slice(8)} ${startTime.slice(0, 2)}`),
      );
    }

    const morning = shifts('09', '12');
    await plan(HERE, morning, morning, morning);
    // This takes her out of the first location, whose mornings from Monday to Wednesday are then
    // history that can come back.
    await belongTo(second);
    await plan(second, shifts('10', '14'), shifts('12', '14'));
    await query(`mutation { setScheduleDayV2(input: { ${place(second)}, date: "2026-05-06",
    shifts: ${shifts('08', '10')} }) { success } }`);
    const assigned = { employeeIds: [AMARA], isConfirmed: true };
    // The roster sends the people of one location, while the form sends the complete locations of
    // one person and therefore has to repeat the second one.
    await (isRoster
      ? ask(`/api/locations/${HERE}/employee_assignments`, { method: 'PATCH', body: assigned })
      : belongTo(HERE, second));
    expect(await startsAt(second)).toEqual(['04 10', '05 12', '06 08', '11 10', '12 12']);
    // Mondays stay away because 10 to 14 overlaps 09 to 12. Tuesdays return, as 12 to 14 only
    // touches the morning. Wednesday the 6th is taken by the single day from 08 to 10, but the
    // 13th is free again.
    expect(await startsAt(HERE)).toEqual(['05 09', '12 09', '13 09']);
  },
);

test('whoever works elsewhere on Sundays stays there when a location begins to open on that day', async () => {
  const { ask, query } = await openWorld();
  const [there, sunday] = ['5000002', '2026-03-22'];
  const send = async (method: string, path: string, attributes: object) =>
    (await ask(`/api/${path}`, { method, body: { data: { attributes } } })).json();
  // Times are seconds since midnight: 36,000 is 10:00 and 64,800 is 18:00.
  const openOn = (...days: string[]) =>
    send('PATCH', `locations/${HERE}?isConfirmed=true`, {
      workingHours: days.map((dayOfWeek) => ({ dayOfWeek, startTime: 36_000, endTime: 64_800 })),
    });
  // The location opens on Fridays alone before the employee exists, so the weekend is new to her
  // when it is added later.
  await openOn('friday');
  const { id } = (await send('POST', 'v2/employees', { firstName: 'Ann', locationIds: [HERE] })).data;
  await send('PATCH', `v2/employees/${id}`, { locationIds: [HERE, there] });
  await query(`mutation { setRecurringScheduleV2(input: { employeeId: "${id}", locationId: "${there}",
    startDate: "2026-03-19", weeks: [[[{ startTime: "10:00:00", endTime: "16:00:00" }], [], [], [], [], [], []]] })
    { success } }`);
  const daysAt = async (locationId: string) => {
    const { data } = await query(`{ employeeScheduleDays(fromDate: "2026-03-20", toDate: "${sunday}",
      locationId: "${locationId}", employeeIds: ["${id}"]) { date } }`);
    return data.employeeScheduleDays.map(({ date }: { date: string }) => date);
  };
  await openOn('friday', 'saturday', 'sunday');
  // Friday and Saturday follow the new opening hours, while Sunday stays at the other location,
  // where she already works from 10 to 16.
  expect(await daysAt(there)).toEqual([sunday]);
  expect(await daysAt(HERE)).toEqual(['2026-03-20', '2026-03-21']);
});

test('the same leave is saved once, and can be changed', async () => {
  const { query } = await openWorld();
  // The second argument goes in front of the input and carries the id when an existing leave is
  // changed.
  const save = (days: string, more = '', typeName = 'Annual leave') =>
    query(`mutation { saveTimeOff(${more} input: { employeeId: "${AMARA}", typeName: "${typeName}", ${days},
      startTime: "00:00:00", endTime: "23:59:59", note: "" }) { success } }`);
  const [week, friday] = [
    'startDate: "2026-05-04", endDate: "2026-05-08"',
    'startDate: "2026-05-08", endDate: "2026-05-08"',
  ];
  expect((await save(week)).errors).toBeUndefined();
  // The Friday lies within the saved week, so the same type on it counts as already there. Another
  // type on that day is accepted by the next call.
  expect((await save(friday)).errors[0].extensions.code).toBe('TIME_OFF_EXISTS');
  expect((await save(friday, '', 'Sick leave')).errors).toBeUndefined();
  // The 4th is asked for because the sick leave starts on the 8th, so it can't be the one that is
  // found.
  const { data } = await query(`{ timesOffOccurrences(fromDate: "2026-05-04", toDate: "2026-05-04",
    employeeIds: ["${AMARA}"]) { id } }`);
  // Saved with its own id, the week must not be taken for a duplicate of itself.
  expect((await save(week, `id: "${data.timesOffOccurrences[0].id}",`)).errors).toBeUndefined();
});
