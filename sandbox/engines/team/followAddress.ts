import { hasLostPinLink, sendPinLink } from '#sandbox/engines/access/pinLinks.ts';
import { payProfileOf, requestBankDetails } from '#sandbox/engines/wages/payMethods.ts';
import { ownEmailOf, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { invite, openInvitationOf } from '#sandbox/engines/access/invitations.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { TEAM_MEMBER_PAY_METHODS } from '#src/team/wire.ts';

/** Sends anew what had gone to an address that the team member no longer has. Call it after each change of one. */
export function followAddress(visit: Visit, employee: Employee) {
  const { world, tables } = visit;
  const { id, email } = employee;
  const isLost = (sentTo: string | undefined) => sentTo !== undefined && !stillReaches(employee, sentTo);

  const invitation = openInvitationOf(world, id);
  const isOpen = invitation && invitation.expiresAt > world.clock.milliseconds;
  if (email && isOpen && isLost(invitation.sentTo)) invite(visit, employee);

  const ownEmail = ownEmailOf(tables, employee);
  const { bankRequestSentTo, paymentMethod } = payProfileOf(tables, id);
  if (bankRequestSentTo && !stillReaches({ email: ownEmail }, bankRequestSentTo)) {
    // Whoever has read the question may have named their own account.
    const { OFFLINE, BANK_TRANSFER } = TEAM_MEMBER_PAY_METHODS;
    tables.payProfiles.add({ id, paymentMethod: paymentMethod === BANK_TRANSFER ? OFFLINE : paymentMethod });
    if (ownEmail) requestBankDetails(visit, id);
    world.publish({ table: 'payProfiles', businessId: employee.businessId, ids: [id] });
  }

  if (ownEmail && hasLostPinLink(world, employee)) sendPinLink(visit, employee);
}
