import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';

test('nobody is a no-show, nor pays a fee for it, before the visit begins', async () => {
  const { ask, query, control, cases } = await openSalon();
  const { appointmentId, date, bookingIds } = cases['a deposit'] as (typeof cases)[string] & {
    bookingIds: string[];
  };
  const change = async (name: string, input: string) =>
    (
      await query(`mutation { AppointmentProtection_${name}(
        input: { appointmentId: ${appointmentId}, ${input} }) { __typename } }`)
    ).errors?.[0].extensions.code;
  const chargeFee = () => change('initializeAppointmentProtectionEnforcement', 'feeType: NO_SHOW');
  const endWithoutCharge = () => change('noShowAppointmentWithNoCharge', 'sendNotification: false');
  async function setStatus() {
    const booking = { data: { type: 'bookings', id: bookingIds[0] } };
    const body = { data: { attributes: { status: 'NO_SHOW' }, relationships: { booking } } };
    return (await (await ask('/api/booking-status-create-requests', { method: 'POST', body })).json()).code;
  }

  for (const end of [chargeFee, endWithoutCharge, setStatus])
    expect(await end(), end.name).toBe('APPOINTMENT_NOT_BEGUN');
  await control('clock', { at: `${date}T22:00:00Z` });
  for (const end of [chargeFee, endWithoutCharge]) expect(await end(), end.name).toBeUndefined();
});
