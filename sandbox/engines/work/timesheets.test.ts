/*
 * Runs the timesheet operations against a simulated salon, from the query or mutation down to the
 * stored times. Each test opens its own world, moves its clock by hand and reads back what has
 * become of the timesheets. The order matters: shifts and settings are put in place before the
 * clock moves past the hours they concern. The session decides who is asking, so tests that need
 * both a manager's rights and a stylist's view switch between them.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

/**
 * Locations and employees are numbered separately, so the same id can stand for one of each.
 */
const [HERE, THERE, PRIYA, AMARA] = ['5000001', '5000002', '5000001', '5000003'];

/**
 * Signs somebody in and wraps the operations, so that a test passes only what matters to it.
 */
async function openTimesheets(person = 'stylist') {
  const world = await openWorld();
  await world.control('session', { person });
  // Gives the field's own result or, if there is none, the message of the first error. A test can
  // therefore compare a refusal with a plain string.
  const ask = async (kind: string, name: string, input: string, fields: string) => {
    const { data, errors } = await world.query(`${kind} { ${name}(input: { ${input} }) ${fields} }`);
    return data?.[name] ?? errors?.[0].message;
  };
  // A break is one of two types: one that is over has an end time, one that is still going on has
  // the id needed to end it.
  const BREAK = '{ __typename ... on TimeRangeBreak { startTime endTime } ... on OngoingBreak { breakId } }';
  const TIMES = `{ timesheetId status clockInTime clockOutTime roundedClockInTime breaks ${BREAK} }`;
  // The `ask` that tests take from here is the world's own, for HTTP routes. The local one above
  // is reached only through the helpers below.
  return {
    ...world,
    read: (employeeId = AMARA, locationId = HERE) =>
      ask('query', 'currentTimesheet', `employeeId: "${employeeId}", locationId: "${locationId}"`, TIMES),
    // The position is put into the query as text. When it is empty a comma is left over, which
    // GraphQL ignores.
    clockIn: (position = '', locationId = HERE) =>
      ask(
        'mutation',
        'clockIn',
        `employeeId: "${AMARA}", locationId: "${locationId}", ${position}`,
        `{ timesheet ${TIMES} }`,
      ),
    // Further fields follow without a comma, since GraphQL doesn't need one.
    clockOut: (id: string, more = '') =>
      ask('mutation', 'clockOut', `timesheetId: "${id}" ${more}`, `{ timesheet ${TIMES} }`),
    startBreak: (id: string, type: string) =>
      ask('mutation', 'startBreak', `timesheetId: "${id}", breakTypeId: "${type}"`, `{ break ${BREAK} }`),
    endBreak: (id: string, breakId: string, more = '') =>
      ask(
        'mutation',
        'endBreak',
        `timesheetId: "${id}", breakId: "${breakId}" ${more}`,
        `{ break ${BREAK} }`,
      ),
  };
}

test('a day from clock-in to clock-out, in which a second press changes nothing', async () => {
  const { read, clockIn, clockOut, startBreak, control, query } = await openTimesheets();
  // Before the first clock-in there is already an answer to read, with a status but no time.
  expect(await read()).toMatchObject({ status: 'PENDING_CLOCK_IN', clockInTime: null });
  const { timesheet } = await clockIn();
  expect(timesheet.status).toBe('CLOCKED_IN');
  await control('clock', { advance: 'PT10M' });
  // The ten minutes matter: had the second press written a new time, it would differ from the
  // first.
  expect((await clockIn()).timesheet.clockInTime).toBe(timesheet.clockInTime);

  const { data } = await query('{ blockedTimeTypes { id } }');
  // The kind of break makes no difference here, so the first one will do.
  const started = await startBreak(timesheet.timesheetId, data.blockedTimeTypes[0].id);
  expect(started.break.__typename).toBe('OngoingBreak');
  // The break is still going on at this point; clocking out has to end it.
  const out = (await clockOut(timesheet.timesheetId)).timesheet;
  expect(out.status).toBe('CLOCKED_OUT');
  // Nobody stays on a break after work.
  expect(JSON.stringify(out.breaks)).toContain('TimeRangeBreak');
  // The two checks belong together: the break is kept as a finished one, not just dropped.
  expect(JSON.stringify(out.breaks)).not.toContain('OngoingBreak');
  await control('clock', { advance: 'PT10M' });
  expect((await clockOut(timesheet.timesheetId)).timesheet.clockOutTime).toBe(out.clockOutTime);
});

test('who comes back on the same day begins another timesheet, once', async () => {
  const { clockIn, clockOut, read, control } = await openTimesheets();
  const { timesheetId: morning } = (await clockIn()).timesheet;
  await clockOut(morning);
  await control('clock', { advance: 'PT2H' });
  // A plain clock-in after work hands back the finished timesheet and opens nothing.
  expect((await clockIn()).timesheet.status).toBe('CLOCKED_OUT');
  // Naming the timesheet that came before is what asks for another one.
  const again = () => clockIn(`afterTimesheetId: "${morning}"`);
  const { timesheetId: afternoon, clockInTime } = (await again()).timesheet;
  expect(afternoon).not.toBe(morning);
  await control('clock', { advance: 'PT10M' });
  // The same request once more finds the afternoon's timesheet, with its first clock-in time,
  // instead of adding a third.
  expect((await again()).timesheet).toMatchObject({ timesheetId: afternoon, clockInTime });
  await clockOut(afternoon);
  // With two timesheets on one day, the later one is the current one.
  expect(await read()).toMatchObject({ timesheetId: afternoon, status: 'CLOCKED_OUT' });
});

test('a clock-out that was forgotten takes the time at which the shift ended', async () => {
  const { clockIn, clockOut, control } = await openTimesheets();
  const { timesheetId } = (await clockIn()).timesheet;
  // The world starts at about 11:38, so this leads to about 11:22 on the next day, with the
  // timesheet still open.
  await control('clock', { advance: 'PT23H44M' });
  const endAt = (date: string, time: string) =>
    clockOut(timesheetId, `endedAt: { date: "${date}", time: "${time}" }`);
  // So long after the clock-in, the present time isn't taken as the end; the request is refused
  // until it names one.
  expect(await clockOut(timesheetId)).toBe('end_of_shift_needed');
  // It is still morning on the 20th, so 18:00 that day hasn't come yet.
  expect(await endAt('2026-03-20', '18:00:00')).toMatch(/in the future/);
  // A refused attempt leaves the timesheet open, so the right time can still be given.
  expect((await endAt('2026-03-19', '17:00:00')).timesheet).toMatchObject({
    status: 'CLOCKED_OUT',
    clockOutTime: '17:00:00',
  });
});

test('a break that was forgotten takes the time at which it ended', async () => {
  const { clockIn, startBreak, endBreak, control, query } = await openTimesheets();
  const { timesheetId } = (await clockIn()).timesheet;
  const { data } = await query('{ blockedTimeTypes { id } }');
  const { breakId } = (await startBreak(timesheetId, data.blockedTimeTypes[0].id)).break;
  // From about 11:38 to about 9:38 the next morning, with both the break and the timesheet open.
  await control('clock', { advance: 'PT22H' });
  expect(await endBreak(timesheetId, breakId)).toBe('end_of_break_needed');
  const endedAt = (date: string, time: string) =>
    endBreak(timesheetId, breakId, `endedAt: { date: "${date}", time: "${time}" }`);
  // The refusal differs from that for a clock-out: the end of a break has to lie within working
  // hours.
  expect(await endedAt('2026-03-20', '18:00:00')).toMatch(/within working hours/);
  // 12:15 on the first day comes after the start of the break at about 11:38, and is stored as
  // given.
  expect((await endedAt('2026-03-19', '12:15:00')).break).toMatchObject({
    __typename: 'TimeRangeBreak',
    endTime: '12:15:00',
  });
});

test('nobody reaches a colleague’s timesheet without the right to it', async () => {
  const { read } = await openTimesheets();
  // The session is the stylist's, who may read the default employee's timesheet but not this one.
  expect(await read(PRIYA)).toMatch(/need the permission/);
});

test('with proximity control, clocking in takes a position near the location', async () => {
  // The owner changes the settings; the clocking in below is done in the stylist's session.
  const { read, clockIn, control, query } = await openTimesheets('owner');
  const settings = `autoClockIn: false, autoClockOut: false, autoManageBreaks: false, proximityControl: true`;
  await query(`mutation { updateProviderSettings(input: { ${settings}, proximityDistanceMeters: 50 })
    { providerSettings { proximityControl } } }`);
  await control('session', { person: 'stylist' });
  // Without a position the distance can't be checked, and the request is refused.
  expect(await clockIn()).toBe('location_required');
  // This position and the accepted one below are 0.0044 degrees of latitude apart, about 490
  // metres, while only 50 metres are allowed.
  expect(await clockIn('latitude: 51.5256, longitude: -0.1554')).toBe('too_far');
  // Neither refusal has left a clock-in behind.
  expect((await read()).status).toBe('PENDING_CLOCK_IN');
  expect((await clockIn('latitude: 51.5212, longitude: -0.1554')).timesheet.status).toBe('CLOCKED_IN');
});

test('where the business wants that, a shift begins and ends by the clock; a forgotten lunch keeps its usual length', async () => {
  const { read, startBreak, control, query } = await openTimesheets('owner');
  const date = '2026-03-20';
  // The day gets hours of its own, so the expected times don't depend on the weekly shifts of the
  // demo.
  await query(`mutation { setScheduleDayV2(input: { employeeId: "${AMARA}", locationId: "${HERE}", date: "${date}",
    shifts: [{ startTime: "09:00:00", endTime: "17:00:00" }] }) { success } }`);
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: true,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  await control('clock', { at: `${date}T08:30:00Z` });
  // Half an hour before the shift, the clock hasn't done anything yet.
  expect((await read()).status).toBe('PENDING_CLOCK_IN');
  await control('clock', { at: `${date}T12:00:00Z` });
  const atWork = await read();
  // The clock jumped from 8:30 to 12:00, yet the clock-in has the start of the shift, not the time
  // at which it was noticed.
  expect(atWork).toMatchObject({ status: 'CLOCKED_IN', clockInTime: '09:00:00' });
  const { data } = await query('{ blockedTimeTypes { id name duration } }');
  // Durations are in seconds: 1800 are the thirty minutes from 12:00 to 12:30 expected below.
  const lunch = data.blockedTimeTypes.find(({ duration }: { duration: number }) => duration === 1800);
  await startBreak(atWork.timesheetId, lunch.id);
  // Nobody ends the break or clocks out. Two hours after the shift, both have to be closed at
  // their planned times, not at 19:00.
  await control('clock', { at: `${date}T19:00:00Z` });
  expect(await read()).toMatchObject({
    status: 'CLOCKED_OUT',
    clockOutTime: '17:00:00',
    breaks: expect.arrayContaining([expect.objectContaining({ startTime: '12:00:00', endTime: '12:30:00' })]),
  });
});

// Each row gives the shifts, the hours of leave, whether the business is closed, and the
// timesheets expected. An hour off from 10:00 splits 09:00-17:00 into two timesheets, and a closed
// day leaves none.
test.each([
  ['a closed day', ['09:00-17:00'], '', true, []],
  ['an hour off', ['09:00-17:00'], '10:00-11:00', false, ['09:00-10:00', '11:00-17:00']],
  ['a split shift', ['09:00-12:00', '16:00-20:00'], '', false, ['09:00-12:00', '16:00-20:00']],
])('the clock counts only planned work on %s', async (_, shifts, leave, isClosed, clocked) => {
  const { ask, control, query } = await openTimesheets('owner');
  const date = '2026-03-20';
  // Turns "10:00-11:00" into the two input fields that shifts and leave have in common.
  const timesOf = (text: string) => {
    const [start, end] = text.split('-');
    return `startTime: "${start}:00", endTime: "${end}:00"`;
  };
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: true,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  await query(`mutation { setScheduleDayV2(input: { employeeId: "${AMARA}", locationId: "${HERE}", date: "${date}",
    shifts: [${shifts.map((shift) => `{ ${timesOf(shift)} }`).join()}] }) { success } }`);
  if (leave)
    await query(`mutation { saveTimeOff(input: { employeeId: "${AMARA}", typeName: "Sick leave", note: "",
      startDate: "${date}", endDate: "${date}", ${timesOf(leave)} }) { success } }`);
  if (isClosed) {
    const attributes = { start: date, description: 'Inventory', allLocations: true };
    await ask('/api/closed-dates', { method: 'POST', body: { data: { attributes } } });
  }
  // The clock moves only now, in one step past the last shift, which ends at 20:00. Shifts, leave
  // and closure are all known by then.
  await control('clock', { at: `${date}T21:00:00Z` });
  const { data } =
    await query(`{ timesheets(input: { from: "${date}", to: "${date}", employeeId: "${AMARA}" })
    { clockInTime clockOutTime } }`);
  // Cuts the seconds off, so that the times read like those in the table.
  const texts = data.timesheets.map(({ clockInTime, clockOutTime }: Record<string, string>) =>
    [clockInTime, clockOutTime].map((time) => time!.slice(0, 5)).join('-'),
  );
  expect(texts).toEqual(clocked);
});

// Leave from 12:00 ends the work at 12:00, though it was entered at 12:09. Leave from 08:00 began
// before the shift did, so the work ends at 12:12, the time to which the clock moves next.
test.each([
  ['the rest of the day', '12:00', '17:00', '12:00'],
  ['the whole day', '08:00', '18:00', '12:12'],
])('who goes home ill, with leave for %s, is clocked in again the next day', async (_, start, end, left) => {
  const { read, control, query } = await openTimesheets('owner');
  const [friday, saturday] = ['2026-03-20', '2026-03-21'];
  for (const date of [friday, saturday])
    await query(`mutation { setScheduleDayV2(input: { employeeId: "${AMARA}", locationId: "${HERE}", date: "${date}",
      shifts: [{ startTime: "09:00:00", endTime: "17:00:00" }] }) { success } }`);
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: true,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  // Well into the shift, so that there is an open timesheet for the leave to end.
  await control('clock', { at: `${friday}T12:09:00Z` });
  expect((await read()).status).toBe('CLOCKED_IN');
  await query(`mutation { saveTimeOff(input: { employeeId: "${AMARA}", typeName: "Sick leave", note: "",
    startDate: "${friday}", endDate: "${friday}", startTime: "${start}:00", endTime: "${end}:00" }) { success } }`);
  await control('clock', { at: `${friday}T12:12:00Z` });
  const ended = await read();
  expect([ended.status, ended.clockOutTime.slice(0, 5)]).toEqual(['CLOCKED_OUT', left]);
  // The leave was for Friday only; on Saturday the clock begins the shift at its planned start
  // again.
  await control('clock', { at: `${saturday}T10:00:00Z` });
  expect(await read()).toMatchObject({ status: 'CLOCKED_IN', clockInTime: '09:00:00' });
});

test('after a forgotten clock-out, the next day’s shift begins, and the pay run names the open one', async () => {
  const { read, control, query } = await openTimesheets('owner');
  const [friday, saturday] = ['2026-03-20', '2026-03-21'];
  for (const date of [friday, saturday])
    await query(`mutation { setScheduleDayV2(input: { employeeId: "${AMARA}", locationId: "${HERE}", date: "${date}",
      shifts: [{ startTime: "09:00:00", endTime: "17:00:00" }] }) { success } }`);
  // Shifts begin by the clock but don't end by it, so Friday's timesheet stays open.
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: false,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  // One step passes the whole of Friday and the start of Saturday's shift.
  await control('clock', { at: `${saturday}T10:00:00Z` });
  // The id is made of the employee, the location and the day without dashes. It shows that this is
  // Saturday's timesheet and not Friday's.
  expect(await read()).toMatchObject({
    timesheetId: `${AMARA}-${HERE}-20260321`,
    status: 'CLOCKED_IN',
    clockInTime: '09:00:00',
  });
  const { data } = await query(`{ payRunItem(input: { employeeId: "${AMARA}", locationId: "${HERE}" }) {
    openTimesheets { date } } }`);
  // Saturday's timesheet is open as well, but only the one from the day before is named.
  expect(data.payRunItem.openTimesheets).toEqual([{ date: friday }]);
});

test('who no longer belongs to a location is still clocked out there at the end of the shift', async () => {
  const { control, ask, query } = await openTimesheets('owner');
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: true,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  const friday = '2026-03-20';
  await query(`mutation { setScheduleDayV2(input: { employeeId: "${AMARA}", locationId: "${HERE}", date: "${friday}",
    shifts: [{ startTime: "09:00:00", endTime: "17:00:00" }] }) { success } }`);
  // The move to the other location has to happen during the shift, while the timesheet is open.
  await control('clock', { at: `${friday}T12:09:00Z` });
  const attributes = { locationIds: ['5000002'], isConfirmed: true };
  const body = { data: { attributes } };
  expect((await ask(`/api/v2/employees/${AMARA}`, { method: 'PATCH', body })).status).toBe(200);
  await control('clock', { at: `${friday}T20:00:00Z` });
  // The timesheet is asked for by its id, as the employee no longer belongs to the location it was
  // made for.
  const id = `${AMARA}-${HERE}-${friday.replaceAll('-', '')}`;
  const { data } = await query(`{ timesheet(timesheetId: "${id}") { status clockOutTime } }`);
  // The end is that of the planned shift, neither 12:09, when they were moved, nor 20:00.
  expect(data.timesheet).toEqual({ status: 'CLOCKED_OUT', clockOutTime: '17:00:00' });
});

test('who helps out elsewhere for a day is clocked in there, by the clock or by hand', async () => {
  const { control, query } = await openTimesheets('owner');
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: true,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  await control('clock', { at: '2026-03-20T21:00:00Z' });
  // In the demo, Callum works at the other location for a day.
  const place = `employeeId: "5000007", locationId: "${THERE}"`;
  const { data } = await query(
    `{ current: currentTimesheet(input: { ${place} }) { timesheetId clockInTime clockOutTime } }`,
  );
  // Sets the id aside for the clock-in below and leaves just the two times to compare.
  const { timesheetId, ...times } = data.current;
  expect(times).toEqual({ clockInTime: '12:00:00', clockOutTime: '20:00:00' });
  // At 21:00 the shift is over and its timesheet closed, so a further one has to name it.
  const again = await query(`mutation { clockIn(input: { ${place}, afterTimesheetId: "${timesheetId}" }) {
    timesheet { status } } }`);
  expect(again.data.clockIn.timesheet.status).toBe('CLOCKED_IN');
});

test('who is moved to another location at work clocks out of the first one, then in at the next', async () => {
  const { clockIn, clockOut, read, control, ask } = await openTimesheets();
  const { timesheetId } = (await clockIn()).timesheet;
  await control('session', { person: 'owner' });
  const attributes = { locationIds: [THERE], isConfirmed: true };
  const body = { data: { attributes } };
  expect((await ask(`/api/v2/employees/${AMARA}`, { method: 'PATCH', body })).status).toBe(200);
  await control('session', { person: 'stylist' });
  // Asked about the new location, the answer is still the timesheet opened at the old one, because
  // it hasn't ended.
  expect(await read(AMARA, THERE)).toMatchObject({ timesheetId, status: 'CLOCKED_IN' });
  // One open timesheet at a time: the next location has to wait for the clock-out.
  expect(await clockIn('', THERE)).toBe('active_timesheet_already_exists');
  await control('clock', { at: '2026-03-19T19:00:00Z' });
  expect((await clockOut(timesheetId)).timesheet.status).toBe('CLOCKED_OUT');
  // No earlier timesheet has to be named, unlike for a return to the same location.
  expect((await clockIn('', THERE)).timesheet.status).toBe('CLOCKED_IN');
});

test('whose hours aren’t kept track of isn’t clocked in automatically', async () => {
  const { ask, control, query } = await openTimesheets('owner');
  await query(`mutation { updateProviderSettings(input: { autoClockIn: true, autoClockOut: true,
    autoManageBreaks: false, proximityControl: false, proximityDistanceMeters: 50 }) { providerSettings { providerId } } }`);
  // Nothing is said about keeping track of hours, so the new employee has whatever holds by
  // default.
  const attributes = { firstName: 'Ann', locationIds: [HERE] };
  const answer = await ask('/api/v2/employees', { method: 'POST', body: { data: { attributes } } });
  const { id } = (await answer.json()).data;
  await control('clock', { at: '2026-03-21T21:00:00Z' });
  const { data } = await query(
    `{ timesheets(input: { from: "2026-03-19", to: "2026-03-21" }) { employeeId clockInDate } }`,
  );
  // The 20th is a full day after the settings and the new employee were in place.
  const clocked = data.timesheets.filter((one: Record<string, string>) => one.clockInDate === '2026-03-20');
  // Without this, an empty list would let the next check pass although nobody had been clocked in.
  expect(clocked.length).toBeGreaterThan(3);
  expect(clocked.map((one: Record<string, string>) => one.employeeId)).not.toContain(id);
});

test('who is archived at work has worked until then', async () => {
  const { clockIn, control, ask, query } = await openTimesheets();
  const { timesheetId } = (await clockIn()).timesheet;
  await control('clock', { advance: 'PT10M' });
  // Archiving takes the owner's session; the clock-in above was the stylist's.
  await control('session', { person: 'owner' });
  const attributes = { employeeIds: [AMARA], isConfirmed: true };
  const body = { data: { attributes } };
  expect((await ask('/api/employee-archive-requests', { method: 'POST', body })).status).toBe(200);
  const { data } = await query(`{ timesheet(timesheetId: "${timesheetId}") { status clockOutTime } }`);
  // Ten minutes after the start at about 11:38. The seconds are left open.
  expect(data.timesheet).toMatchObject({
    status: 'CLOCKED_OUT',
    clockOutTime: expect.stringMatching(/^11:48/),
  });
});

test('in the demo, people are in different states', async () => {
  const { query } = await openTimesheets('owner');
  const { data } = await query('{ Partners_employees(first: 20) { edges { node { id } } } }');
  const states = new Set<string>();
  for (const { node } of data.Partners_employees.edges) {
    // Everybody is asked about the same location; where that gives no timesheet, the empty object
    // below stands in and no state is counted.
    const answer = await query(
      `{ currentTimesheet(input: { employeeId: "${node.id}", locationId: "${HERE}" }) { status breaks { __typename } } }`,
    );
    const { status, breaks = [] } = answer.data.currentTimesheet ?? {};
    // Resting is a label of this test: such a timesheet has a status of its own, which would hide
    // the open break.
    const isResting = breaks.some(({ __typename }: { __typename: string }) => __typename === 'OngoingBreak');
    if (status) states.add(isResting ? 'resting' : status);
  }
  // Capitals sort before small letters, so the test's own label comes last. The list has to match
  // exactly: no state may be absent or added.
  expect([...states].toSorted()).toEqual(['CLOCKED_IN', 'CLOCKED_OUT', 'PENDING_CLOCK_IN', 'resting']);
});
