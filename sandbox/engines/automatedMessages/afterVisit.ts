// What clients are sent once their visit is paid: thanks, and a message to regulars.
import { describeStart } from './tellClient.ts';
import { asReached } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { tipSettingsAt } from '#sandbox/engines/tips/tipSettings.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  type ClientNotificationType,
  isMilestone,
  MILESTONE_TYPES,
  NOTIFICATION_TYPE,
} from '#src/communication/wire.ts';
import { hasHeard, timeOfVisit } from './heard.ts';
import { sendAutomated } from './send.ts';
import { isSwitchedOn, triggerOf } from './settings.ts';
import { telling } from './wording.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

const DAY = 86_400_000;

/** A client with enough visits within this time is loyal. */
const LOYAL_WITHIN = 182 * DAY;

/** Neither paying again after a correction nor a second visit at the same time thanks the client twice. */
function isThanked(tables: Tables, appointment: Appointment) {
  // Messages keep only the id of the visit, so its time is looked up afresh. A thanked visit that
  // has no bookings left never counts as the same one.
  const isSame = (id: string | null) => {
    const thanked = tables.appointments.get(id);
    return thanked && tables.bookingsOf(thanked.id).length > 0
      ? timeOfVisit(tables, thanked) === timeOfVisit(tables, appointment)
      : false;
  };
  // The caller skips visits without a client, so the id is set here. Matching the start of the
  // type covers THANK_YOU_TIPPING too, so a client thanked in one way isn't thanked again in the
  // other.
  return tables
    .clientMessagesOf(appointment.clientId!)
    .some(
      ({ appointmentId, type }) =>
        type.startsWith(NOTIFICATION_TYPE.THANK_YOU) &&
        (appointmentId === appointment.id || isSame(appointmentId)),
    );
}

/**
 * Each call adds an invitation, whose random id ends the link. It has to come after the checks
 * that may drop the message, or invitations would pile up for messages that are not sent.
 */
function tipLink(world: World, { id: saleId }: Sale, { id: appointmentId }: Appointment) {
  const { id } = world.tables.tipInvitations.add({ id: crypto.randomUUID(), saleId, appointmentId });
  return world.addressOf(`/tip/${id}`);
}

function thank(world: World, sale: Sale, appointment: Appointment) {
  const { tables } = world;
  // If there is no tip to ask for, or the tipping message is switched off, the client can still
  // get the plain thanks, which has a switch of its own.
  const asksForTip =
    !sale.tips.length &&
    tipSettingsAt(tables, sale).enabledAfterCheckout &&
    isSwitchedOn(tables, sale.businessId, 'THANK_YOU_TIPPING');
  const type = asksForTip ? 'THANK_YOU_TIPPING' : 'THANK_YOU';
  if (!isSwitchedOn(tables, sale.businessId, type) || isThanked(tables, appointment)) return;
  const link = asksForTip ? ` ${tipLink(world, sale, appointment)}` : '';
  const client = asReached(tables, tables.clients.need(appointment.clientId), appointment);
  sendAutomated(world, client, type, {
    text: (words) => telling(type, describeStart(tables, appointment, words))(words) + link,
    appointmentId: appointment.id,
  });
}

function praise(world: World, { businessId }: Sale, clientId: string, paidNow: number) {
  const { tables, clock } = world;
  const client = tables.clients.get(clientId);
  // The visits of this sale must already be COMPLETED here, because the loop takes the count
  // before the sale to be this length less paidNow. With 6 visits, 2 of them just paid, a
  // milestone at 5 is reached: 6 >= 5 and 4 < 5.
  const visits = tables.appointmentsOfClient(clientId).filter(({ status }) => status === 'COMPLETED');
  const numberFor = (type: ClientNotificationType) =>
    Number(triggerOf(tables, businessId, type).numberOfAppointments);

  for (const type of Object.values(MILESTONE_TYPES)) {
    const number = numberFor(type);
    // Two visits that are paid at once may skip the exact number.
    const isReached = visits.length >= number && visits.length - paidNow < number;
    // The number is compared, whichever milestone sent the message, so a number that was praised
    // once isn't praised again under another type.
    const occasion = String(number);
    const isPraised = tables
      .clientMessagesOf(clientId)
      .some((message) => isMilestone(message.type) && message.occasions?.includes(occasion));
    if (isReached && isSwitchedOn(tables, businessId, type) && !isPraised)
      sendAutomated(world, client, type, { text: telling(type, number), occasions: [occasion] });
  }

  const type = NOTIFICATION_TYPE.LOYAL_CLIENTS;
  if (!isSwitchedOn(tables, businessId, type)) return;
  // The same moment limits the visits that count and is handed to the search for an earlier
  // message.
  const since = clock.milliseconds - LOYAL_WITHIN;
  const lately = visits.filter((visit) => startOf(tables, visit).epochMilliseconds > since);
  if (lately.length >= numberFor(type) && !hasHeard(tables, clientId, type, since))
    sendAutomated(world, client, type, { text: telling(type) });
}

export function thankForVisit(world: World, sale: Sale) {
  const { tables } = world;
  const visits = sale.appointmentIds.map((id) => tables.appointments.need(id));
  // One sale may pay for the visits of several clients. Each is thanked for the first of their
  // visits in the order of the sale, while praise gets the number of them all.
  for (const [clientId, own] of Map.groupBy(visits, (visit) => visit.clientId)) {
    if (!clientId) continue;
    thank(world, sale, own[0]!);
    praise(world, sale, clientId, own.length);
  }
}
