import { cacheExchange, type KeyingConfig, type OptimisticMutationConfig } from '@urql/exchange-graphcache';
import { possibleTypes, typesWithoutId } from '#src/core/graphql/schemaShape.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { addOrderIntendedTransaction, removeOrderIntendedTransaction } from './intendedTransactions.ts';

/** Stored inside whatever holds it. */
const embedded = () => null;

const keys: KeyingConfig = {
  ...Object.fromEntries(typesWithoutId.map((type) => [type, embedded])),
  // Cash and a terminal may have one id.
  Checkout_PaymentMethod: ({ type, id }) => `${type}_${id}`,
  // One discount is selected on this item and not on the next, so no two places may share its record.
  Checkout_OrderItemDiscount: generateId,
  Checkout_OrderReward: generateId,
  // Their ids name a deal or an item; what they say holds for one order, one preview or one sale.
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
  // An order that a write has just brought shows without waiting for its first read.
  resolvers: { Query: { Checkout_order: (_, { id }) => ({ __typename: 'Checkout_Order', id }) } },
  // The cache goes by a field's own name, not by its alias.
  optimistic: {
    Checkout_addOrderIntendedTransaction: addOrderIntendedTransaction,
    Checkout_removeOrderIntendedTransaction: removeOrderIntendedTransaction,
  } as unknown as OptimisticMutationConfig,
});
