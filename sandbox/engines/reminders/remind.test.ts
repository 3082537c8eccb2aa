/*
 * Runs reminders from end to end: each test opens a sandbox world of its own, moves its clock
 * towards a visit and reads what the outbox has gained for one client. The reads depend on their
 * order, because each moves the clock on from where the last one left it. Covered are deposits
 * with and without a deadline, and visits booked for a friend.
 */
import { expect, test } from 'vitest';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { protect } from '#sandbox/engines/protection/protect.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { keepReminding } from './everyMinute.ts';
import { changeMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

/** A client who comes in a week or later, and is reminded three days and one day before. */
function openSalon() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables, workspace } = visit;
  tables.clientMessages.all();
  changeMessage(world, workspace.id, 'REMINDER_2', { status: 'ENABLED' });
  // More than seven days ahead, so that the moments 72 and 24 hours before the visit both still
  // lie in the future of the clock set above.
  const appointment = tables.appointments.find(
    (one) =>
      one.businessId === workspace.id &&
      one.status === 'UNCONFIRMED' &&
      one.clientId !== null &&
      startOf(tables, one).epochMilliseconds > world.clock.milliseconds + 7 * 86_400_000,
  )!;
  // An address that the tests can pick out of the outbox, which may hold messages to others.
  changeClients(visit, [appointment.clientId!], () => ({ email: 'hers@mail.example' }));
  keepReminding(world);
  /** What she reads at a time before her visit. */
  function readBefore(hours: number, start = startOf(tables, appointment)) {
    // Counted before the clock moves, so that a read returns only what this move has sent. The
    // extra minute puts the clock just past the moment when a reminder falls due.
    const count = world.outbox.length;
    world.clock.set(start.subtract({ hours }).add({ minutes: 1 }).toInstant());
    return world.outbox
      .slice(count)
      .filter(({ to }) => to === 'hers@mail.example')
      .map(({ text }) => text);
  }
  return { visit, tables, appointment, readBefore };
}

test('a reminder names the deadline of a deposit, with the link that she has got; once that is over, only the cancellation comes', () => {
  const { visit, tables, appointment, readBefore } = openSalon();
  const autoCancellation = {
    variant: 'BEFORE_APPOINTMENT_START_DATETIME',
    deadlineWindowInHours: 24,
  } as const;
  const depositFee = { type: 'FIXED', value: '20' } as const;
  const policy = policyOf(tables, appointment.businessId);
  tables.protectionSettings.add({ ...policy, strategy: 'DEPOSIT', depositFee, autoCancellation });
  protect(visit.world, appointment.id, null, true);

  expect(readBefore(72)).toEqual([
    expect.stringMatching(
      /we look forward to seeing you .* Please pay the £12\.00 deposit by .* will be cancelled\. http\S+\/confirm\//,
    ),
  ]);
  // The deadline and the second reminder both fall 24 hours before the visit. The list has to
  // match as a whole, so a reminder beside the cancellation would fail the test.
  expect(readBefore(24)).toEqual([
    expect.stringMatching(/has been cancelled\. The deposit wasn’t paid in time\. /),
  ]);
});

test('a reminder asks for a deposit that has no deadline, too', () => {
  const { visit, tables, appointment, readBefore } = openSalon();
  const depositFee = { type: 'FIXED', value: '20' } as const;
  const policy = policyOf(tables, appointment.businessId);
  // Without automatic cancellation there is no date to name, so the wording differs from that of
  // the test above.
  tables.protectionSettings.add({ ...policy, strategy: 'DEPOSIT', depositFee, autoCancellation: null });
  protect(visit.world, appointment.id, null, true);
  expect(readBefore(72)).toEqual([
    expect.stringMatching(
      / Please pay a deposit of £12\.00 to confirm your appointment\. http\S+\/confirm\//,
    ),
  ]);
});

test('whoever has booked for a friend is reminded of the friend’s visit, unless both come on one day', () => {
  const { tables, appointment, readBefore } = openSalon();
  const { id: groupId } = tables.appointmentGroups.add({
    ...tables.appointmentGroups.all()[0]!,
    id: 'friends',
    businessId: appointment.businessId,
    organiserId: appointment.clientId,
  });
  const own = tables.appointments.change(appointment.id, { groupId, channel: 'book_now_link' });
  const [booking] = tables.bookingsOf(own.id);
  const { timeZoneId } = startOf(tables, own);
  const later = Temporal.PlainDate.from(booking!.date).add({ days: 10 }).toString();
  // Two visits without a client of their own join the group: one on the day of the organiser's
  // visit, one ten days later. Both start at noon, 12 * 3600 seconds into the day.
  for (const [id, date] of [
    ['beside', booking!.date],
    ['later', later],
  ] as const) {
    tables.appointments.add({ ...own, id, clientId: null, seriesId: null, purchaseOrderId: undefined });
    tables.bookings.add({ ...booking!, id, appointmentId: id, date, startInSeconds: 12 * 3600 });
  }

  // A single message each time shows that the friend's visit on the same day adds none.
  expect(readBefore(72)).toHaveLength(1);
  expect(readBefore(24)).toHaveLength(1);
  // Noon again, in the time zone of the organiser's visit. 72 hours before it is about a week
  // after that visit, so the clock still moves forward.
  const start = Temporal.PlainDateTime.from(`${later}T12:00`).toZonedDateTime(timeZoneId);
  const ofFriend = [expect.stringContaining('we look forward to seeing your friend on')];
  expect(readBefore(72, start)).toEqual(ofFriend);
  expect(readBefore(24, start)).toEqual(ofFriend);
});
