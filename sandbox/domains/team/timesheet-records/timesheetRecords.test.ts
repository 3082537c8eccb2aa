/*
 * Tests timesheets through GraphQL: correcting them, refusing impossible hours, and who may read
 * whose. Each test opens its own world and signs in as one person, so nothing that one test adds
 * is seen by another. Refusals come back as plain message strings, which lets the tests compare
 * answers and errors in the same way.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

/**
 * HERE is a location and PRIYA an employee. That both have the same number is no mistake to tidy
 * up: they are ids of different kinds.
 */
const [HERE, PRIYA, AMARA] = ['5000001', '5000001', '5000003'];
const FIELDS = `{ timesheetId status clockInTime clockOutDate clockOutTime isEditable
  breaks { ... on DurationBreak { breakId duration } ... on TimeRangeBreak { breakId startTime endTime }
    ... on ScheduledBreak { breakId scheduledStartTime } }
  activity { kind employeeName } }`;

async function openRecords(person = 'owner') {
  const world = await openWorld();
  await world.control('session', { person });
  // Gives the timesheet if the answer wraps one, otherwise the answer itself, and the first
  // error's message if there is no answer. Names that begin with create or update are sent as
  // mutations, the others as queries.
  const ask = async (name: string, input: string, fields = `{ timesheet ${FIELDS} }`) => {
    const kind = /^(create|update)/.test(name) ? 'mutation' : 'query';
    const { data, errors } = await world.query(`${kind} { ${name}(input: { ${input} }) ${fields} }`);
    const answer = data?.[name];
    return answer?.timesheet ?? answer ?? errors?.[0].message;
  };
  return {
    ...world,
    list: (from: string, to = from, more = '') =>
      ask('timesheets', `from: "${from}", to: "${to}" ${more}`, FIELDS),
    add: (employeeId: string, times: string) =>
      ask('createTimesheet', `employeeId: "${employeeId}", locationId: "${HERE}", ${times}`),
    change: (id: string, changes: string) => ask('updateTimesheet', `timesheetId: "${id}", ${changes}`),
  };
}

const at = (time: string, date = '2026-03-19') => `{ date: "${date}", time: "${time}" }`;

test('who corrects the clock-out leaves every break as it was, to the second', async () => {
  const { list, change } = await openRecords();
  const timesheets = await list('2026-03-18', '2026-03-18', `employeeId: "${AMARA}"`);
  const [before] = timesheets;
  // Without a break that has only a duration, the comparison below wouldn't show that this kind
  // survives a correction too.
  expect(before.breaks.some(({ duration }: { duration?: number }) => duration === 1800)).toBe(true);
  const after = await change(before.timesheetId, `clockOut: ${at('16:30:00', '2026-03-18')}`);
  expect(after).toMatchObject({
    clockOutTime: '16:30:00',
    clockInTime: before.clockInTime,
    breaks: before.breaks,
  });
  expect(after.activity.at(-1)).toEqual({ kind: 'TIMESHEET_UPDATED', employeeName: 'Priya Nair' });
});

test('nobody works twice at a time, in the future or backwards', async () => {
  const { add, change } = await openRecords();
  const added = await add(AMARA, `clockIn: ${at('07:00:00')}, clockOut: ${at('08:00:00')}`);
  expect(added).toMatchObject({ status: 'CLOCKED_OUT', clockInTime: '07:00:00' });
  expect(await add(AMARA, `clockIn: ${at('07:30:00')}, clockOut: ${at('08:30:00')}`)).toBe(
    'timesheet_overlaps',
  );
  // The hours touch no other timesheet of this test, so that the end in the future is the reason
  // for the refusal.
  expect(await add(AMARA, `clockIn: ${at('08:30:00')}, clockOut: ${at('12:30:00')}`)).toMatch(
    /in the future/,
  );
  expect(await change(added.timesheetId, `clockOut: ${at('06:00:00')}`)).toMatch(/after the clock-in time/);
  expect(await add(AMARA, `clockIn: ${at('10:00:00')}`)).toMatchObject({ status: 'CLOCKED_IN' });
  // The shift from 10:00 is still open, so this one would overlap it as well. The open timesheet
  // is reported first.
  expect(await add(AMARA, `clockIn: ${at('11:00:00')}`)).toBe('active_timesheet_already_exists');
});

test('a stylist reads their own timesheets, and reaches nobody else’s', async () => {
  const { list, query } = await openRecords('stylist');
  const own = await list('2026-03-02', '2026-03-19');
  expect(own.length).toBeGreaterThan(3);
  // A timesheet's id begins with its employee's id, as in the one that is asked for below.
  expect(own.every(({ timesheetId }: { timesheetId: string }) => timesheetId.startsWith(AMARA))).toBe(true);
  const { errors } = await query(`{ timesheet(timesheetId: "${PRIYA}-${HERE}-20260318") { timesheetId } }`);
  expect(errors[0].extensions.code).toBe('FORBIDDEN');
});
