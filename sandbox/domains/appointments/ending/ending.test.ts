/*
 * Runs two scenarios against a freshly opened salon, driving it through GraphQL mutations and one
 * HTTP route while moving its clock by hand. The first tries three ways of recording a no-show
 * before the visit, expects the same refusal from each, then moves the clock on and retries two of
 * them. The second has a client confirm with a card, makes that card expired, and checks which
 * card the fee is then asked of. In both, the clock has to move before a no-show is expected to go
 * through.
 */
import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';
import { setAppointmentProtectionSetting } from '#src/payment-processing/payment-policy/policySettings.graphql.ts';

test('nobody is a no-show, nor pays a fee for it, before the visit begins', async () => {
  const { ask, query, control, cases } = await openSalon();
  const { appointmentId, date, bookingIds } = cases['a deposit'] as (typeof cases)[string] & {
    bookingIds: string[];
  };
  // Gives back the code of the first GraphQL error, or undefined when the response carries no
  // errors, so undefined stands for success in the checks below.
  const change = async (name: string, input: string) =>
    (
      await query(`mutation { AppointmentProtection_${name}(
        input: { appointmentId: ${appointmentId}, ${input} }) { __typename } }`)
    ).errors?.[0].extensions.code;
  const chargeFee = () => change('initializeAppointmentProtectionEnforcement', 'feeType: NO_SHOW');
  const endWithoutCharge = () => change('noShowAppointmentWithNoCharge', 'sendNotification: false');
  // This route answers with plain JSON, so the code is read from the top of the body instead of
  // from a GraphQL error.
  async function setStatus() {
    const booking = { data: { type: 'bookings', id: bookingIds[0] } };
    const body = { data: { attributes: { status: 'NO_SHOW' }, relationships: { booking } } };
    return (await (await ask('/api/booking-status-create-requests', { method: 'POST', body })).json()).code;
  }

  // The function name is passed as the message, so a failure tells which of the three ways was let
  // through.
  for (const end of [chargeFee, endWithoutCharge, setStatus])
    expect(await end(), end.name).toBe('APPOINTMENT_NOT_BEGUN');
  await control('clock', { at: `${date}T22:00:00Z` });
  for (const end of [chargeFee, endWithoutCharge]) expect(await end(), end.name).toBeUndefined();
});

test('the fee for a no-show is asked of another card if the one that was agreed to has expired', async () => {
  const { ask, control, send, book, cases } = await openSalon();
  const policy = { strategy: 'CARD_CONFIRMATION', noShowFeePercentage: '100' };
  await send(setAppointmentProtectionSetting, {
    input: { ...policy, lateCancellationAndRescheduleWindowInMinutes: 1440 },
  });
  const { id } = await book(['Cut and finish']);
  // The confirmation link exists only inside the sent message, so the whole outbox is turned into
  // text and the first matching path is taken from it.
  const [link] = /\/confirm\/[\w-]+/.exec(JSON.stringify(await control('outbox')))!;
  await ask(link, { method: 'POST', body: { answer: 'confirm', card: '4242' } });
  const protections: { id: string; card: { id: string } }[] = await control('rows/appliedProtections');
  const { card: agreed } = protections.find((one) => one.id === id)!;
  // The expiry is changed only after the client has confirmed, so the agreement still names this
  // card; 2025 is past by the April 2026 clock set next.
  await control(`rows/cardsOnFile/${agreed.id}`, { expYear: 2025 });

  await control('clock', { at: '2026-04-16T22:00:00Z' });
  const { begun } = await send(`mutation {
    begun: AppointmentProtection_initializeAppointmentProtectionEnforcement(
      input: { appointmentId: ${id}, feeType: NO_SHOW }) { intendedTransaction { instrumentId } } }`);
  const cards: { id: string; clientId: string }[] = await control('rows/cardsOnFile');
  // Picks the first card of the same client that isn't the agreed one.
  const other = cards.find((one) => one.clientId === cases['test cards']!.clientId && one.id !== agreed.id);
  expect(begun.intendedTransaction).toEqual({ instrumentId: other!.id });
});
