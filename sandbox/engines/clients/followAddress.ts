import { leaveAddress, MESSAGE_RIGHTS, sendUnread } from '#sandbox/engines/conversations/sendLink.ts';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { hasLostLink as hasLostVisit } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { hasLostLink } from '#sandbox/engines/forms/clientLink.ts';
import { mailRequest } from '#sandbox/engines/forms/requestForms.ts';
import { may } from '#sandbox/engines/access/permissions.ts';
import { sendLostLinks } from '#sandbox/engines/prepaid/tellMember.ts';
import { askWhileTelling, renewRequest } from '#sandbox/engines/protection/protect.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { doubtSharing } from './doubtSharing.ts';
import type { World } from '#sandbox/world/World.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * Sends anew what had gone to an address that the client no longer has. Call it after each change of one, with the team
 * member who made it: the new one may be their own.
 */
export function followAddress(world: World, clientId: string, by: Employee) {
  const { tables } = world;
  const client = tables.clients.need(clientId);
  doubtSharing(tables, client);
  const mayRead = MESSAGE_RIGHTS.some((right) => may(tables, by, right));
  const left = tables.conversationsOfClient(clientId).filter((one) => leaveAddress(world, one, mayRead));
  if (client.deletedAt || client.blocked) return;
  for (const { id } of mayRead ? left : []) sendUnread(world, tables.conversations.need(id));
  for (const appointment of tables.appointmentsOfClient(clientId))
    askWhileTelling(
      world,
      renewRequest(world, appointment),
      (asked) => {
        if (hasLostVisit(tables, appointment))
          confirmAppointment(world, appointment.id, { isAnew: true, asked });
      },
      { isAnew: true },
    );
  const workspace = tables.businesses.need(client.businessId);
  for (const request of tables.formRequestsOfClient(clientId))
    // A draft may contain answers that this team member must not read.
    if (request.status === 'not_completed' && hasLostLink(tables, request))
      mailRequest({ world, tables, workspace }, request);
  sendLostLinks(authorFor(world, client.businessId, by.id), clientId);
}
