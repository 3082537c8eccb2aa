import {
  CombinedError,
  type OperationContext,
  type OperationResult,
  type TypedDocumentNode,
} from '@urql/core';
import { __ } from '#src/checkout/texts.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import type {
  checkout_redeemCustomerRewardMutation as RedeemedReward,
  WrittenOrderFragment,
} from '#src/core/graphql/types.ts';
import { createWriteKeys } from '#src/core/graphql/writeKeys.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { isLineDown, untilLineDown } from '#src/core/rest/offline.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { checkoutGraphqlClient } from './checkoutGraphqlClient.ts';
import * as documents from './checkoutMutations.graphql.ts';
import { order as orderQuery } from './checkoutOrder.graphql.ts';

type Write<Data, Input> = TypedDocumentNode<Data, { input: Input }>;
type Keyed = { idempotencyKey?: string | null };

/** Writes to the same order run one after the other. A failed write keeps its key until another one succeeds. */
interface Lane {
  last: Promise<unknown> | null;
  keys: ReturnType<typeof createWriteKeys<unknown>>;
}

// Lost writes don't have to be checked: the order is read again after every failure, and shows whether they arrived.
const newKeys = () => createWriteKeys<unknown>(() => false);

const lanes = new Map<string, Lane>();
onDataReset(() => lanes.clear());

function inTurn<Result>(laneId: string, work: (lane: Lane) => Promise<Result>): Promise<Result> {
  const lane = lanes.get(laneId) ?? { last: null, keys: newKeys() };
  lanes.set(laneId, lane);
  const start = () => work(lane);
  const result = lane.last ? lane.last.then(start, start) : start();
  const leave = () => {
    if (lane.last === result) lane.last = null;
  };
  lane.last = result;
  result.then(leave, leave);
  return result;
}

async function send<Data, Input extends Keyed>(
  lane: Lane,
  document: Write<Data, Input>,
  input: Input,
  context?: Partial<OperationContext>,
) {
  const result = await lane.keys.withKey({ document, input }, (idempotencyKey) =>
    checkoutGraphqlClient.mutation(document, { input: { ...input, idempotencyKey } }, context).toPromise(),
  );
  if (!result.error) lane.keys = newKeys();
  return result as OperationResult<Data>;
}

/** Reads the order from the server. Every view of the order is updated. */
export const readOrderAnew = (id: string | number) =>
  checkoutGraphqlClient.query(orderQuery, { id }, { requestPolicy: 'network-only' }).toPromise();

/** Waits for running writes first, so that it can't bring back an older state. */
export const readOrderInTurn = (id: string) => inTurn(id, () => readOrderAnew(id));

type OrderInput = Keyed & { orderId?: string | number | null };
type OrderWrite<Input> = Write<{ result: WrittenOrderFragment }, Input>;

const orderWrite =
  <Input extends OrderInput>(document: OrderWrite<Input>, context?: Partial<OperationContext>) =>
  (input: Omit<Input, 'idempotencyKey'>) => {
    const { orderId } = input as Input;
    return inTurn(String(orderId ?? ''), async (lane) => {
      const { data, error } = await send(lane, document, input as Input, context);
      const order = error && orderId ? (await readOrderAnew(orderId)).data?.order : data?.result.order;
      if (!error && data?.result.droppedIntendedTransactions)
        toastService.addInfoToast(__('The total has changed, so the payments you added were removed.'));
      if (order && order.status !== 'INITIALIZED')
        orderChanges.emit('changed', {
          orderId: order.id,
          saleId: order.saleId,
          appointmentIds: order.appointmentIds,
        });
      return { order: order ?? null, error };
    });
  };

/** A change to the cart. While the network is down it waits, and its key makes sure that it takes effect once. */
const cartWrite = <Input extends OrderInput>(document: OrderWrite<Input>) =>
  orderWrite(document, { waitsForLine: true });

/** For what moves money: while the network is down it fails at once, so that it never happens later, unseen. */
const moneyWrite = <Input extends OrderInput>(document: OrderWrite<Input>) => {
  const write = orderWrite(document);
  return async (input: Parameters<typeof write>[0]): ReturnType<typeof write> => {
    const lastWrite = () => lanes.get(String((input as Input).orderId ?? ''))?.last;
    // An earlier change may be the first to notice. It then waits, and must not keep this one waiting with it.
    while (lastWrite() && !isLineDown()) await Promise.race([lastWrite(), untilLineDown()]);
    if (!isLineDown()) return write(input);
    return { order: null, error: new CombinedError({ networkError: new TypeError('The line is down') }) };
  };
};

/**
 * All writes to an order. They never reject: each resolves with the current `order`, and with `error` if it failed.
 * After a failure the order has been read again, and may already have become a sale.
 */
export const checkoutMutations = {
  initializeOrder: cartWrite(documents.checkout_initializeOrder),
  updateOrder: cartWrite(documents.checkout_updateOrder),
  addItemToOrder: cartWrite(documents.checkout_addItemToOrder),
  removeItemFromOrder: cartWrite(documents.checkout_removeItemFromOrder),
  updateOrderItems: cartWrite(documents.checkout_updateOrderItems),
  setOrderDiscount: cartWrite(documents.checkout_setOrderDiscount),
  addServiceCharge: cartWrite(documents.checkout_addServiceCharge),
  updateServiceCharge: cartWrite(documents.checkout_updateServiceCharge),
  removeServiceCharge: cartWrite(documents.checkout_removeServiceCharge),
  setTipAmount: cartWrite(documents.checkout_setTipAmount),
  setTipAmounts: cartWrite(documents.checkout_setTipAmounts),
  requestTerminalTip: moneyWrite(documents.checkout_requestTerminalTip),
  updateOrderRewards: cartWrite(documents.checkout_updateOrderRewards),
  addOrderIntendedTransaction: cartWrite(documents.checkout_addOrderIntendedTransaction),
  removeOrderIntendedTransaction: cartWrite(documents.checkout_removeOrderIntendedTransaction),
  initializePayment: moneyWrite(documents.checkout_initializePayment),
  keepOrder: cartWrite(documents.checkout_keepOrder),
  authorizePayment: moneyWrite(documents.checkout_authorizePayment),
  repeatSale: moneyWrite(documents.checkout_repeatSale),
  cancelPayment: moneyWrite(documents.checkout_cancelPayment),
  cancelOrder: moneyWrite(documents.checkout_cancelOrder),
  redeemCustomerReward: (input: {
    customerId: string;
    pointsStoreRewardTemplateId: string;
    pointsAmount: number;
  }) =>
    inTurn<OperationResult<RedeemedReward>>(`client ${input.customerId}`, (lane) =>
      send(lane, documents.checkout_redeemCustomerReward, input),
    ),
};
