/*
 * Catches up after a change of a client's address, going through their conversations, then their
 * appointments, then `askAgain`. It reads the client by id, so the new address has to be stored
 * before the call.
 */
import { isRecent, sendLink } from '#sandbox/domains/communication/conversations/sendLink.ts';
import { stillReaches } from '#sandbox/engines/addresses.ts';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { opensVisit } from '#sandbox/engines/clientsVisitPage.ts';
import { askAgain } from '#sandbox/engines/protection/protect.ts';
import type { World } from '#sandbox/world/World.ts';

/** Sends anew what had gone to an address that the client no longer has. Call it after each change of one. */
export function followAddress(world: World, clientId: string) {
  const client = world.tables.clients.need(clientId);
  if (client.deletedAt || client.blocked) return;
  for (const conversation of world.tables.conversationsOfClient(clientId)) {
    // A conversation without `sentTo` has lost no address, so it is left alone.
    const isLost = conversation.sentTo && !stillReaches(client, conversation.sentTo);
    if (isLost && isRecent(world, conversation)) sendLink(world, conversation);
  }
  // Only a visit that has a page which no longer opens is confirmed again.
  for (const appointment of world.tables.appointmentsOfClient(clientId))
    if (appointment.clientPage && !opensVisit(world.tables, appointment))
      confirmAppointment(world, appointment.id);
  askAgain({ world, addressOf: world.addressOf }, clientId);
}
