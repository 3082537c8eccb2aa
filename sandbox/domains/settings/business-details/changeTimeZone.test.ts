import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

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

  async function plansIn(timeZone: string) {
    const { data } = await query(
      `{ Appointments_appointment(bookingId: "${booking!.id}") { startDatetime } }`,
    );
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
  expect(planned.campaigns.length).toBeGreaterThan(1);
  expect(await move('America/Los_Angeles')).toBe(200);
  expect(await plansIn('America/Los_Angeles')).toEqual(planned);
  expect(await move('Mars/Olympus')).toBe(422);
  expect(await plansIn('America/Los_Angeles')).toEqual(planned);
});
