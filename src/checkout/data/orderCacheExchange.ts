import { cacheExchange, type KeyingConfig, type OptimisticMutationConfig } from '@urql/exchange-graphcache';
import { possibleTypes, typesWithoutId } from '#src/core/graphql/schemaShape.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { addOrderIntendedTransaction, removeOrderIntendedTransaction } from './intendedTransactions.ts';

/** Types without an id are stored inside their parent. */
const embedded = () => null;

const keys: KeyingConfig = {
  ...Object.fromEntries(typesWithoutId.map((type) => [type, embedded])),
  // Cash and a terminal may have one id.
  Checkout_PaymentMethod: ({ type, id }) => `${type}_${id}`,
  // The same discount can be selected on one item and not on another, so each occurrence gets its own record.
  Checkout_OrderItemDiscount: generateId,
  Checkout_OrderReward: generateId,
  // Their ids refer to a deal or an item, but their values apply to one order, preview or sale only.
  Checkout_OrderDiscount: embedded,
  Checkout_RedeemableReward: embedded,
  Checkout_OrderItemDetails: embedded,
  Partners_SaleItem: embedded,
  Partners_SaleServiceCharge: embedded,
  Partners_SaleTax: embedded,
  Partners_SaleTip: embedded,
};

export const orderCacheExchange = cacheExchange({
  possibleTypes,
  keys,
  // An order that a write has just returned can be shown without another request.
  resolvers: { Query: { Checkout_order: (_, { id }) => ({ __typename: 'Checkout_Order', id }) } },
  // The cache goes by a field's own name, not by its alias.
  optimistic: {
    Checkout_addOrderIntendedTransaction: addOrderIntendedTransaction,
    Checkout_removeOrderIntendedTransaction: removeOrderIntendedTransaction,
  } as unknown as OptimisticMutationConfig,
});
