/*
 * Checks when a salon without text messages leaves a client unreached before a visit. Each case
 * builds a world, picks an upcoming unconfirmed appointment, and changes its client and perhaps
 * the confirmation settings. It then asks the same question before the visit and one minute into
 * it, when the answer must be no.
 */
import { expect, test } from 'vitest';
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { NotificationSettings } from '#sandbox/model/automatedMessages.ts';
import { needsTextMessages } from './outOfReach.ts';
import { changeMessage } from './settings.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

const ANY = { email: true, sms: true, whatsapp: true };

test.each<[string, boolean, Partial<Client>, Partial<NotificationSettings>?]>([
  ['there is only a phone number', true, {}],
  ['there is an email address, too', false, { email: 'hers@mail.example' }],
  ['the client wants no text messages', false, { notifications: { ...ANY, sms: false, whatsapp: false } }],
  ['the confirmation goes out as a text message', false, {}, { channels: ['EMAIL', 'SMS'] }],
])('text messages are missing if %s: %s', (_, isMissing, contact, confirmation) => {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  // The clock has to be set first, because this search compares each start with it.
  const appointment = tables.appointments.find(
    (one) =>
      one.businessId === workspace.id &&
      one.status === 'UNCONFIRMED' &&
      one.clientId !== null &&
      startOf(tables, one).epochMilliseconds > world.clock.milliseconds,
  )!;
  // The case's own fields come last and win, so the first case keeps a phone number and no email
  // address.
  const change = { email: null, mobileNumber: '+447700900555', notifications: ANY, ...contact };
  changeClients(visit, [appointment.clientId!], () => change);
  // One message with a way through is enough: the answer turns to false even if a reminder still
  // goes by email alone.
  if (confirmation) changeMessage(world, workspace.id, 'CONFIRMATION', confirmation);
  expect(needsTextMessages(world, appointment)).toBe(isMissing);
  // Nobody has to be reminded of a visit that has begun.
  world.clock.set(startOf(tables, appointment).add({ minutes: 1 }).toInstant());
  expect(needsTextMessages(world, appointment)).toBe(false);
});
