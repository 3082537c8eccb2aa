/*
 * Checks what becomes of an unpaid deposit request, and of the visit behind it, when contact
 * details, time zone, membership or start change afterwards. Each test begins with askByMail,
 * which sets the clock, a policy that cancels after 24 hours, and a first request to a wrong
 * address. A test then changes one of these things, moves the world's clock on, and reads the
 * outbox, the open links or the visit's status. The order matters: a change made after the
 * deadline has passed would meet a visit that is already canceled.
 */
import { expect, test } from 'vitest';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { changeTimeZone } from '#sandbox/engines/locations/changeTimeZone.ts';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { moveBooking } from '#sandbox/engines/visits/reschedule.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { openRequestLinks } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { policyOf } from './fees.ts';
import { deadlineToCome, opensRequest, protect } from './protect.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { authorOf } from '#sandbox/world/author.ts';

const HOUR = 3_600_000;

/** Asks a client for a deposit, at a mistyped address and perhaps by text. */
function askByMail(mobileNumber: string | null = null) {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace } = visit;
  // The dates expected below count from this moment: 24 hours later is Friday, 20 March at 11:38,
  // the deadline in the first message.
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const autoCancellation = {
    variant: 'AFTER_APPOINTMENT_CREATED_DATETIME',
    deadlineWindowInHours: 24,
  } as const;
  const depositFee = { type: 'FIXED', value: '20' } as const;
  const policy = policyOf(tables, workspace.id);
  tables.protectionSettings.add({ ...policy, strategy: 'DEPOSIT', depositFee, autoCancellation });

  // With more than 72 hours to the start, a deadline 24 hours before it is still over 48 hours
  // away, and the visit doesn't begin while a test advances the clock by up to 45 hours.
  const isFarOff = (id: string) =>
    startOf(tables, tables.appointments.need(id)).epochMilliseconds > world.clock.milliseconds + 72 * HOUR;
  const { id, clientId } = tables.appointments.find(
    (one) => one.businessId === workspace.id && one.status === 'UNCONFIRMED' && isFarOff(one.id),
  )!;
  const correct = (changes: Partial<Client>) => changeClients(visit, [clientId!], () => changes);
  // The contact details have to be in place before protect runs, because the request goes to
  // whatever is stored then.
  correct({ email: 'mistyped@mail.example', mobileNumber });
  protect(visit.world, id, null, true);
  return { visit, world, tables, id, correct, before: tables.appliedProtections.need(id) };
}

test('a link to a mistyped address opens no other request either, for a deposit that is paid in the salon', () => {
  const { visit, tables, id, correct, before } = askByMail();
  correct({ email: null, mobileNumber: null });
  const ownPolicy = { feeAmount: '30', clientConsent: true };
  protect(visit.world, id, { strategy: 'DEPOSIT', ownPolicy, isCollectedInStore: true }, false);
  // Looks up by the token of the first request, which was sent to the wrong address, after the
  // second protect has replaced the terms.
  const known = tables.protectionsWithToken(before.token);
  expect(known.filter((protection) => opensRequest(tables, protection))).toEqual([]);
});

test('with her address corrected, the client gets a new link to her deposit, and the whole time to pay it', () => {
  const { world, tables, id, correct } = askByMail();
  // It is now 20 March, 7:38. The new request starts another 24 hours, hence 21 March at 7:38 in
  // the message.
  world.clock.advance(Temporal.Duration.from({ hours: 20 }));
  correct({ email: 'hers@mail.example' });

  const { text } = world.outbox.findLast(({ to }) => to === 'hers@mail.example')!;
  expect(text).toContain('if you haven’t done so by Saturday, 21 March 2026 at 7:38');
  const open = openRequestLinks(tables, tables.appliedProtections.need(id));
  expect(open.map((link) => [link.sentTo, text.includes(link.id)])).toEqual([['hers@mail.example', true]]);
  // 40 hours after the first request, its own deadline is long past, but the new one is still four
  // hours off. The five hours added next lead to 8:38, an hour too late.
  world.clock.advance(Temporal.Duration.from({ hours: 20 }));
  expect(tables.appointments.need(id).status).toBe('UNCONFIRMED');
  world.clock.advance(Temporal.Duration.from({ hours: 5 }));
  expect(tables.appointments.need(id).status).toBe('CANCELLED');
});

test('a client who has read the request on her phone doesn’t get it there again when her email address is corrected', () => {
  const mobileNumber = '+44 7700 900555';
  const { world, tables, id, correct } = askByMail(mobileNumber);
  const { text: first } = world.outbox.findLast(({ to }) => to === mobileNumber)!;
  const sent = world.outbox.length;
  world.clock.advance(Temporal.Duration.from({ hours: 20 }));
  correct({ email: 'hers@mail.example' });

  // Only messages sent since the correction count, and of those only the ones with a link to
  // confirm.
  const asked = world.outbox.slice(sent).filter(({ text }) => text.includes('/confirm/'));
  expect(asked.map(({ to }) => to)).toEqual(['hers@mail.example']);
  // The deadline stays at 24 hours after the first request, as that one had reached her phone.
  expect(asked[0]!.text).toContain('by Friday, 20 March 2026 at 11:38');
  const open = openRequestLinks(tables, tables.appliedProtections.need(id));
  // Both links stay open: one is in the text message, the other in the new mail.
  expect(open.map((link) => (first + asked[0]!.text).includes(link.id))).toEqual([true, true]);
});

// The promised 11:38 is kept as local time. In Halifax, three hours behind UTC on that day, it is
// 14:38Z; in Helsinki, two hours ahead, 9:38Z. The moments lie a minute before and a minute after.
test.each([
  ['America/Halifax', '2026-03-20T14:37:00Z', '2026-03-20T14:39:00Z'],
  ['Europe/Helsinki', '2026-03-20T09:37:00Z', '2026-03-20T09:39:00Z'],
])(
  'once the clock is corrected to %s, a client has until the time that they read',
  (timeZone, ...moments) => {
    const { visit, world, tables, id } = askByMail();
    expect(world.outbox.at(-1)!.text).toContain('by Friday, 20 March 2026 at 11:38');
    changeTimeZone(visit, timeZone);
    // Moves the clock as it maps, so the moments must be in ascending order.
    const statuses = moments.map((moment) => {
      world.clock.set(Temporal.Instant.from(moment));
      return tables.appointments.need(id).status;
    });
    expect(statuses).toEqual(['UNCONFIRMED', 'CANCELLED']);
  },
);

test('a client who was never asked for the deposit keeps the visit when it is edited later', () => {
  const { visit, tables, id, correct } = askByMail();
  correct({ email: null, mobileNumber: null });
  const autoCancellation = {
    variant: 'BEFORE_APPOINTMENT_START_DATETIME',
    deadlineWindowInHours: 24,
  } as const;
  tables.protectionSettings.add({ ...policyOf(tables, visit.workspace.id), autoCancellation });
  protect(visit.world, id, null, true);
  correct({ email: 'hers@mail.example' });
  protect(visit.world, id, null, false);
  expect(tables.appliedProtections.need(id).autoCancelAt).toBeNull();
});

test('a client who has bought a membership that pays for the visit keeps it without a deposit', () => {
  const { world, tables, id } = askByMail();
  const forEverything = tables.memberships.find(({ pricingLevelIds }) => pricingLevelIds === null)!;
  const { clientId } = tables.appointments.need(id);
  tables.memberships.change(forEverything.id, { clientId: clientId!, status: 'ACTIVE' });
  // An hour past the deadline, which would have canceled the visit without the membership.
  world.clock.advance(Temporal.Duration.from({ hours: 25 }));
  expect(tables.appointments.need(id).status).toBe('UNCONFIRMED');
});

test.each([
  ['AFTER_APPOINTMENT_CREATED_DATETIME', 'an hour from now', 'UNCONFIRMED'],
  ['AFTER_APPOINTMENT_CREATED_DATETIME', 'an hour from now and back', 'CANCELLED'],
  ['AFTER_APPOINTMENT_CREATED_DATETIME', 'two weeks later', 'CANCELLED'],
  ['BEFORE_APPOINTMENT_START_DATETIME', 'an hour from now', 'UNCONFIRMED'],
  ['BEFORE_APPOINTMENT_START_DATETIME', 'an hour from now and back', 'CANCELLED'],
  ['BEFORE_APPOINTMENT_START_DATETIME', 'two weeks later', 'CANCELLED'],
  ['BEFORE_APPOINTMENT_START_DATETIME', 'two weeks later, with words to the client', 'UNCONFIRMED'],
] as const)('a deadline %s of a visit that is moved to %s', (variant, when, status) => {
  const { visit, world, tables, id } = askByMail();
  const autoCancellation = { variant, deadlineWindowInHours: 24 } as const;
  const ownPolicy = { feeAmount: '20', clientConsent: true, autoCancellation };
  protect(visit.world, id, { strategy: 'DEPOSIT', ownPolicy }, false);
  const first = startOf(tables, tables.appointments.need(id));
  // Kept until the end of the test, where it measures how far the clock has to advance to reach
  // the original start.
  const now = world.clock.now().toZonedDateTimeISO(first.timeZoneId);
  const start = when.startsWith('two weeks later') ? first.add({ weeks: 2 }) : now.add({ hours: 1 });
  const [booking] = tables.bookingsOf(id);
  // Seconds since midnight on the wall clock: 12:38 gives 12 * 3600 + 38 * 60 = 45480.
  const startInSeconds = start.hour * 3600 + start.minute * 60;
  const move = { ...booking!, date: start.toPlainDate().toString(), startInSeconds };
  moveBooking(authorOf(visit), booking!, move, 'on_date');
  if (when.endsWith('client')) {
    tellOfMove(world, id, 'on_date');
    // Once the client is told, the deadline follows the new start: two weeks less 24 hours is 13
    // days after the original start, so the visit is still unconfirmed at the end. The space after
    // the day in the pattern keeps 2 from matching 21.
    const { day } = start.subtract({ hours: 24 });
    expect(world.outbox.findLast(({ kind }) => kind === 'email')!.text).toMatch(
      new RegExp(`Please pay the £20.00 deposit by \\w+, ${day} `),
    );
  }
  if (when.endsWith('back')) {
    // With the start an hour away, no deadline is left: 24 hours before it is already past, and 24
    // hours from now comes after it. Moving the visit back has to revive the deadline, or it would
    // never be canceled.
    expect(deadlineToCome(world, tables.appliedProtections.need(id))).toBeNull();
    moveBooking(authorOf(visit), tables.bookings.need(booking!.id), booking!, 'on_date');
  }
  world.clock.advance(now.until(first));
  expect(tables.appointments.need(id).status).toBe(status);
});
