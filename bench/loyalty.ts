/*
 * Pays the same service for a client with 5,000 points entries and for one with 5, and compares
 * the times. Clients, entries and rewards go straight into the tables of the world that the server
 * uses, while orders and payments go through GraphQL as in the app. A last client with 25 rewards
 * shows how many of them one request brings.
 */
import { giveReward } from '#sandbox/engines/rewards/giveReward.ts';
import { newClient } from '#sandbox/model/clients.ts';
import { startSandbox } from '#sandbox/server.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import {
  checkout_addItemToOrder,
  checkout_initializeOrder,
  checkout_initializePayment,
} from '#src/checkout/data/checkoutMutations.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { CustomerRewards } from '#src/clients/rewards/rewards.graphql.ts';
import type { CustomerRewardsQuery } from '#src/core/graphql/types.ts';
import type { Measurement } from '../scripts/bench.ts';
import { sideBySide } from '../scripts/stage.ts';

// How long checkout takes for a client of many years, compared with a new one.

const APP = 'http://127.0.0.1:4300';
const WORLD = 'bench-loyalty';
const REWARDS = 25;

export default async function loyalty(): Promise<Measurement[]> {
  const sandbox = await startSandbox({ appOrigins: [APP] });
  // The cookie in ask names the same world, so rows added to these tables are there for the
  // server's answers.
  const { tables, clock } = worldNamed(WORLD);

  async function ask(query: unknown, variables: object) {
    const response = await fetch(`${sandbox.origin}/graphql?__pid=5`, {
      method: 'POST',
      headers: {
        Cookie: `sandbox-world=${WORLD}`,
        'Content-Type': 'application/json',
        'X-Requested-With': 'bench',
      },
      body: JSON.stringify({ query, variables }),
    });
    const { data, errors } = await response.json();
    if (errors) throw new Error(JSON.stringify(errors));
    return data;
  }
  // Works for mutations that return their order under 'result', as the three used here do.
  const write = async (mutation: unknown, input: object) => (await ask(mutation, { input })).result.order;

  // The same business as in the __pid of the requests.
  const { id: businessId } = tables.businesses.need('5');
  const locationId = tables.locationsOf(businessId)[0]!.id;
  const [service] = tables.servicesOf(businessId);
  const [level] = tables.pricingLevelsOf(service!.id);
  const now = clock.now().toString();

  // Entries are written without a request, which keeps the preparation of thousands of them out of
  // the server's way.
  function addClient(entries: number) {
    const { id: clientId } = tables.clients.add(
      newClient({ id: tables.clients.newId(businessId), businessId, firstName: 'Ida', createdAt: now }),
    );
    for (let index = 0; index < entries; index++)
      tables.pointsEntries.add({
        businessId,
        clientId,
        points: 1,
        reason: 'sale',
        sourceId: null,
        at: now,
        id: tables.pointsEntries.newId(businessId),
      });
    return clientId;
  }
  // Every round makes an order of its own, since a paid one can't serve again. Creating it and
  // adding the service happen before the clock starts, so only the payment is timed.
  const payFor = (customerId: string) => async () => {
    const { id: orderId } = await write(checkout_initializeOrder, { locationId, customerId });
    const wanted = { itemType: 'SERVICE_PRICING_LEVEL', itemId: level!.id };
    const order = await write(checkout_addItemToOrder, { orderId, ...wanted });
    const start = performance.now();
    // The payment needs the order as the last mutation returned it, both for what was seen and for
    // the amount that is left to pay.
    const paid = await write(checkout_initializePayment, {
      orderId,
      seen: getSeenOrder(order),
      intendedTransaction: { amount: order.leftToPay, paymentMethodType: 'CASH' },
    });
    if (!paid.saleId) throw new Error('Nothing was sold.');
    return performance.now() - start;
  };

  // Reads page after page, following the end cursor until there is no next page, and returns the
  // size of the largest. Pages of 10, 10 and 5 would give 10.
  async function mostRewardsAtOnce() {
    const customerId = addClient(0);
    const template = tables.rewardTemplates.find((one) => one.businessId === businessId)!;
    for (let index = 0; index < REWARDS; index++) giveReward(tables, template, customerId, now);
    const pages: number[] = [];
    let after: string | null = null;
    do {
      const { edges, pageInfo }: CustomerRewardsQuery['rewards'] = (
        await ask(CustomerRewards, { customerId, after })
      ).rewards;
      pages.push(edges.length);
      after = pageInfo.hasNextPage ? pageInfo.endCursor : null;
    } while (after);
    // Pages that lose rewards would look small and pass the limit, so their sum has to be 25.
    if (pages.reduce((sum, count) => sum + count, 0) !== REWARDS) throw new Error('Rewards are missing.');
    return Math.max(...pages);
  }

  // Both clients are made once and used in all rounds, so their histories are in place before the
  // first payment.
  const [regular, newcomer] = [payFor(addClient(5000)), payFor(addClient(5))];
  const times = await sideBySide(regular, newcomer, 61);
  const rewards = await mostRewardsAtOnce();
  await sandbox.close();
  return [
    { what: 'Paying with 5,000 points entries beside 5', unit: 'ms', limit: 1.2, ...times },
    { what: `Rewards read at once, of ${REWARDS}`, unit: 'rewards', value: rewards, limit: 10 },
  ];
}
