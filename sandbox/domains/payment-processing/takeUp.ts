import type { Visit } from '#sandbox/http/Visit.ts';
import { deliver } from './terminal-purchase/rest.ts';

/** Ordered terminals still arrive on their day, or at once if that has passed. */
export default function takeUp({ world, tables }: Visit) {
  for (const purchase of tables.providerPurchases.where(({ hasArrived }) => !hasArrived)) {
    const { timeZone } = tables.businesses.need(purchase.businessId);
    const arrival = Temporal.PlainDate.from(purchase.arrivesOn).toZonedDateTime(timeZone);
    deliver(world, purchase, arrival.epochMilliseconds - world.clock.milliseconds);
  }
}
