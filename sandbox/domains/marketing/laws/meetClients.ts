// Clients who come for what is on offer.
import { clientsWhoPayInFull, deskOf } from '#sandbox/laws/desk.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';

export type Marketing = ReturnType<typeof meetClients>;

/**
 * Gathers what the marketing actions share, so that they draw on one random source, one desk and
 * the same clients.
 */
export function meetClients(salon: Salon, random: Random) {
  const { tables } = salon;
  // Thirty clients at most, from index 10 to 39.
  const clients = clientsWhoPayInFull(tables).slice(10, 40);
  /** One at least. */
  const someOf = (ids: readonly string[]) => {
    const chosen = ids.filter(() => random.chance(0.4));
    return chosen.length ? chosen : [random.pick(ids)];
  };
  return { salon, random, desk: deskOf(salon, random), clients, someOf };
}
