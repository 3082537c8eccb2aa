import { endMarketingAt } from '#sandbox/engines/messages/marketingConsent.ts';
import type { World } from '#sandbox/world/World.ts';

export const isStop = (text: string) => /^\W*stop\W*$/i.test(text);

/** "Text STOP to opt out": no more marketing there, whichever records have the address. Reminders go on. */
export function takeStop(world: World, businessId: string, address: string) {
  const [client] = endMarketingAt(world, businessId, address);
  if (!client) return;
  const { name } = world.tables.businesses.need(businessId);
  world.send(client, ({ say }) => ({
    kind: address.includes('@') ? 'email' : 'text',
    to: address,
    subject: say('Unsubscribed'),
    text: say(
      '$1: $2',
      name,
      say('You won’t get any more offers here. We’ll still remind you of your visits.'),
    ),
  }));
}
