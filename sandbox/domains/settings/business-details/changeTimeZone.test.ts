/*
 * Checks what has to survive a time zone correction: the clock times of appointments and
 * campaigns, automatic clocking and reminders. The first test goes through the HTTP route, the
 * other two call `changeTimeZone` directly on a `World` of their own. In those the order matters:
 * the job is started, the clock moved, the zone changed and the clock moved again, so that the job
 * is already at work when the zone changes.
 */
import { expect, test } from 'vitest';
import { keepClocking } from '#sandbox/domains/team/timesheets/everyMinute.ts';
import { keepReminding } from '#sandbox/engines/reminders/everyMinute.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { World } from '#sandbox/world/World.ts';
import { changeTimeZone } from '#sandbox/engines/locations/changeTimeZone.ts';

/**
 * The fields read here from either table: `date` from the bookings, `scheduledAt` from the
 * campaigns.
 */
interface Row {
  id: string;
  businessId: string;
  date: string;
  scheduledAt: string | null;
}

test('appointments and scheduled campaigns keep their clock times in another time zone', async () => {
  const { ask, control, query } = await openWorld();
  const rowsOf = async (table: string): Promise<Row[]> =>
    (await control(`rows/${table}`)).filter(({ businessId }: Row) => businessId === '5');
  const [booking] = (await rowsOf('bookings')).filter(({ date }) => date === '2026-03-20');

  // Gives the plans as clock times without an offset, so that the results from before and after a
  // move can be compared as they are.
  async function plansIn(timeZone: string) {
    const { data } = await query(
      `{ Appointments_appointment(bookingId: "${booking!.id}") { startDatetime } }`,
    );
    // ISO times compare as text in order of time. A campaign without a time drops out too, since a
    // comparison of null with this text is false.
    const campaigns = (await rowsOf('campaigns')).filter(({ scheduledAt }) => scheduledAt! > '2026-03-19T12');
    return {
      visit: data.Appointments_appointment.startDatetime.slice(0, 16),
      campaigns: campaigns.map(({ id, scheduledAt }) => [
        id,
        Temporal.Instant.from(scheduledAt!).toZonedDateTimeISO(timeZone).toPlainDateTime().toString(),
      ]),
    };
  }
  const move = async (timeZone: string) => {
    const body = { data: { attributes: { timeZone } } };
    return (await ask('/api/provider-details', { method: 'PATCH', body })).status;
  };

  const planned = await plansIn('Europe/London');
  // With an empty list the comparisons below would pass without testing a campaign.
  expect(planned.campaigns.length).toBeGreaterThan(1);
  expect(await move('America/Los_Angeles')).toBe(200);
  expect(await plansIn('America/Los_Angeles')).toEqual(planned);
  // A refused zone must leave the plans as the last accepted move made them.
  expect(await move('Mars/Olympus')).toBe(422);
  expect(await plansIn('America/Los_Angeles')).toEqual(planned);
});

test.each(['Europe/Paris', 'Asia/Tokyo', 'America/Los_Angeles'])(
  'once the clock is corrected to %s, shifts still begin and end automatically, and once',
  (timeZone) => {
    const world = new World(timeZone);
    // It is 19 March in all three zones: 08:00 in Paris, 16:00 in Tokyo and 00:00 in Los Angeles.
    world.clock.set(Temporal.Instant.from('2026-03-19T07:00:00Z'));
    const { tables } = world;
    const workspace = tables.businesses.need('5');
    tables.timesheetSettings.add({
      ...tables.timesheetSettings.get('5')!,
      id: '5',
      autoClockIn: true,
      autoClockOut: true,
    });
    keepClocking(world);
    world.clock.set(Temporal.Instant.from('2026-03-19T16:30:00Z'));
    changeTimeZone({ world, tables, workspace }, timeZone);
    world.clock.set(world.clock.now().add({ minutes: 2 }));
    // One minute before midnight in the new zone is 22:59 UTC for Paris and 06:59 UTC on the 20th
    // for Los Angeles. For Tokyo it is 14:59 UTC, earlier than the 16:30 above, so there this step
    // puts the clock back.
    world.clock.set(Temporal.ZonedDateTime.from(`2026-03-19T23:59[${timeZone}]`).toInstant());
    const sheets = tables.timesheets.where(
      ({ businessId, date }) => businessId === '5' && date === '2026-03-19',
    );
    expect(sheets.length).toBeGreaterThan(3);
    for (const { clockIn, clockOut, activity } of sheets) {
      expect(clockOut).toBeGreaterThanOrEqual(clockIn!);
      // A shift that was ended again after the correction would have two of these.
      expect(activity.filter(({ kind }) => kind === 'TIMESHEET_CLOCKED_OUT')).toHaveLength(1);
    }
  },
);

test('once the clock is corrected, clients are reminded of the same visits, and once', () => {
  function remindedIn(timeZone: string) {
    const world = new World(timeZone);
    world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
    const { tables } = world;
    tables.clientMessages.all();
    keepReminding(world);
    world.clock.set(Temporal.Instant.from('2026-03-19T15:00:00Z'));
    changeTimeZone({ world, tables, workspace: tables.businesses.need('5') }, timeZone);
    world.clock.set(Temporal.Instant.from('2026-03-19T15:02:00Z'));
    // Each run ends at noon by its own clock, which is 12:00 UTC for London, 19:00 for Los Angeles
    // and 03:00 for Tokyo.
    world.clock.set(Temporal.ZonedDateTime.from(`2026-03-21T12:00[${timeZone}]`).toInstant());
    return tables.clientMessages
      .where(({ businessId, type }) => businessId === '5' && type === 'REMINDER_1')
      .map(({ appointmentId }) => appointmentId);
  }
  const usual = remindedIn('Europe/London');
  expect(usual.length).toBeGreaterThan(50);
  for (const timeZone of ['America/Los_Angeles', 'Asia/Tokyo']) {
    const reminded = remindedIn(timeZone);
    // No visit is reminded twice, and none of those from the London run is left out. Further
    // reminders, beyond the London ones, wouldn't fail the test.
    expect(new Set(reminded).size).toBe(reminded.length);
    expect(usual.filter((id) => !reminded.includes(id))).toEqual([]);
  }
});
