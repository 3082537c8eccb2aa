import { isRecent, sendLink } from '#sandbox/domains/communication/conversations/sendLink.ts';
import { stillReaches } from '#sandbox/engines/addresses.ts';
import { askAgain } from '#sandbox/engines/protection/protect.ts';
import type { World } from '#sandbox/world/World.ts';

/** Sends anew what had gone to an address that the client no longer has. Call it after each change of one. */
export function followAddress(world: World, clientId: string) {
  const client = world.tables.clients.need(clientId);
  if (client.deletedAt || client.blocked) return;
  for (const conversation of world.tables.conversationsOfClient(clientId)) {
    const isLost = conversation.sentTo && !stillReaches(client, conversation.sentTo);
    if (isLost && isRecent(world, conversation)) sendLink(world, conversation);
  }
  askAgain({ world, addressOf: world.addressOf }, clientId);
}
