/*
 * Sells one item for £1,500 in a fresh world, then reads from the pay run what the employee who
 * sold it has earned. The commission campaign is saved first, the sale goes through the checkout's
 * own mutations, and the pay run is queried last. Each step needs ids or an order from the one
 * before, so they can't be swapped.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import {
  checkout_addItemToOrder,
  checkout_addOrderIntendedTransaction,
  checkout_initializeOrder,
  checkout_initializePayment,
  checkout_updateOrderItems,
} from '#src/checkout/data/checkoutMutations.graphql.ts';
import { quickSaleItems } from '#src/checkout/data/orderItems.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';

const [HERE, AMARA] = ['5000001', '5000003'];

// Both cases use 10% from £0 and 20% from £1,000. Progressive tiers split the sale: £1,000 at 10%
// and £500 at 20% make £200. Retroactive tiers put the whole £1,500 at 20%, which makes £300.
test.each([
  ['PROGRESSIVE', 200],
  ['RETROACTIVE', 300],
])(
  '£1,500 in one day, in tiers that are %s, bring £%d beside hours and tips',
  async (tierType, commission) => {
    const { query } = await openWorld();
    // Checks for errors at every request, so that a failure shows at its own step and not as a
    // missing field later.
    const ask = async (document: unknown, variables: object) => {
      const { data, errors } = await query(document as string, '/graphql', variables);
      expect(errors).toBeUndefined();
      return data;
    };
    const write = async (document: unknown, input: object): Promise<Order> =>
      (await ask(document, { input })).result.order;

    const { employeeCommissionCampaigns: held } = await ask(
      `{ employeeCommissionCampaigns(employeeId: "${AMARA}") { id } }`,
      {},
    );
    await ask(
      `mutation { saveCommissionCampaign(input: { employeeIds: ["${AMARA}"], campaignId: "${held[0].id}",
      commissionType: TIERED, salesPeriod: DAILY, items: [], tieredCommission: { tierType: ${tierType},
      rateType: percentage, tieredCommissionRates: [{ salesFrom: "0", value: "10" }, { salesFrom: "1000", value: "20" }] } })
      { success } }`,
      {},
    );

    const tiles: { name: string; itemId: string; itemType: string }[] = (
      await ask(quickSaleItems, { locationId: HERE })
    ).quickSaleItems;
    const { itemId, itemType } = tiles.find(({ name }) => name.startsWith('Cut and finish'))!;
    const { id: orderId } = await write(checkout_initializeOrder, { locationId: HERE });
    const { items } = await write(checkout_addItemToOrder, { orderId, itemId, itemType });
    // The override fixes the price at £1,500 whatever the tile costs, and makes the sale count for
    // the employee whose campaign was saved.
    await write(checkout_updateOrderItems, {
      orderId,
      items: [{ id: items[0]!.id, overrides: { basePrice: '1500', employeeId: AMARA } }],
    });
    const order = await write(checkout_addOrderIntendedTransaction, {
      orderId,
      intendedTransaction: { amount: '1500', paymentMethodType: 'CASH' },
    });
    // Takes the order as the last mutation returned it, with the cash already on it.
    await write(checkout_initializePayment, { orderId, seen: getSeenOrder(order) });

    const { payRunItem } = await ask(
      `{ payRunItem(input: { employeeId: "${AMARA}", locationId: "${HERE}" }) {
      amounts { compensationType total lines { date amount name } } } }`,
      {},
    );
    const [wages, commissions, tips] = payRunItem.amounts;
    // Commission from other days in the period is left out, so only this sale is compared.
    const today = commissions.lines.filter(({ date }: { date: string }) => date === '2026-03-19');
    expect(today).toEqual([expect.objectContaining({ amount: `${commission}.00` })]);
    expect(Number(wages.total)).toBeGreaterThan(0);
    expect(tips.total).toBeTruthy();
  },
);
