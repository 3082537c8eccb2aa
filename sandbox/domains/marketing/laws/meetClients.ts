// Clients who come for what is on offer.
import { deskOf } from '#sandbox/laws/desk.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';

export type Marketing = ReturnType<typeof meetClients>;

export function meetClients(salon: Salon, random: Random) {
  const { tables } = salon;
  /** They have nothing else that lowers a price. */
  const clients = tables
    .clientsOf(SALON)
    .filter(({ id, email, mobileNumber, blocked, deletedAt }) => {
      const owns = [
        tables.membershipsOfClient(id),
        tables.packagesOfClient(id),
        tables.rewardsOfClient(id),
      ].flat();
      return email && mobileNumber && !blocked && !deletedAt && !owns.length;
    })
    .slice(10, 40);
  /** One at least. */
  const someOf = (ids: readonly string[]) => {
    const chosen = ids.filter(() => random.chance(0.4));
    return chosen.length ? chosen : [random.pick(ids)];
  };
  return { salon, random, desk: deskOf(salon, random), clients, someOf };
}
