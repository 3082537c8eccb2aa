// Where a client's holdings are shown: at the till, and in the client's drawer.
import { cents } from '#sandbox/laws/numbers.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import { keyOf } from './holdings.ts';
import { offeredAtTill } from './offeredAtTill.ts';

/** Some are covered by memberships and packages, the others aren't. */
const SERVICES = ['5000001', '5000004', '5000034', '5000035', '5000017'];

/** By its key: what it is worth, or that it is there. */
type Shown = Map<string, number | true>;

/** What the till offers a client for several services. */
export async function heldAtTill({ cart, write }: Salon, client: string) {
  let order = await cart({ client, place: PLACES[0] });
  // Each call gives back the order as it then stands, so the services go in one after another and
  // the last answer has the offers for all five.
  for (const itemId of SERVICES)
    order = await write('addItemToOrder', { orderId: order.id, itemType: 'SERVICE_PRICING_LEVEL', itemId });
  // The order was opened only to see what is offered. From here on, the last answer is read, and
  // no open order stays behind.
  await write('cancelOrder', { orderId: order.id });
  const held: Shown = new Map();
  const { giftCards, vouchers } = offeredAtTill(order);
  for (const one of giftCards) held.set(`gift card ${one.id}`, cents(one.remainingValue));
  for (const one of vouchers) held.set(`voucher ${one.id}`, cents(one.remainingValue));
  for (const one of order.items.flatMap(({ discounts }) => discounts)) {
    const why = one.unselectableReason;
    // What can't be chosen still counts as held if the till gives a reason, unless that reason is
    // that the sessions are used up. Without a reason it is left out. The same discount on several
    // services has one key, so it is held once.
    if (one.selectable || (why && why.explanation !== 'No sessions left.')) held.set(keyOf(one), true);
  }
  for (const { id } of order.availableRewards) held.set(`reward ${id}`, true);
  return held;
}

/**
 * Gift cards, vouchers and rewards get the same keys here as at the till, so that both results can
 * be compared key by key.
 */
export async function heldInDrawer({ rest, graphql }: Salon, client: string) {
  const held: Shown = new Map();
  const lists = {
    'gift card': `/services/gift-cards/customers/${client}/gift-cards`,
    voucher: `/api/customers/${client}/vouchers`,
    membership: `/api/customers/${client}/paid-plans`,
  };
  // Lists hold up to 100 entries for each kind, and a missing list counts as empty. A membership
  // is only there, while the others are held with their remaining value in cents.
  for (const [kind, path] of Object.entries(lists))
    for (const { id, attributes: one } of (await rest('GET', `${path}?status=active&limit=100`)).data ?? [])
      if (one.status === 'active')
        held.set(`${kind} ${id}`, kind === 'membership' || cents(one['remaining-value']));
  const { packages, rewards } = await graphql(`{
    packages: Packages_packageInstances(first: 100, states: [ACTIVE], customerId: "${client}") {
      edges { node { state rewards { type rewardInstanceId quantity usedQuantity } } } }
    rewards: Rewards_rewards(first: 100, customerId: "${client}", status: ACTIVE) { edges { node { id } } } }`);
  for (const { node } of packages.edges)
    for (const { type, rewardInstanceId: id, quantity, usedQuantity } of node.state === 'ACTIVE'
      ? node.rewards
      : [])
      if (type === 'SERVICES' && quantity > usedQuantity) held.set(`package ${id}`, true);
  // A package is keyed by the reward inside it and not by its own id. With 5 sessions and 4 used
  // it is held, with 5 used it isn't.
  for (const { node } of rewards.edges) held.set(`reward ${node.id}`, true);
  return held;
}
