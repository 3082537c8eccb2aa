import { mapExchange } from '@urql/core';

interface Event {
  conversation?: { customer?: unknown };
}

/** An event that says nothing about the client must not wipe what the cache knows of them. */
export const subscriptionCustomerGuardExchange = mapExchange({
  onResult(result) {
    const event = (result.data as { CustomerConnect_providerSubscription?: Event } | undefined)
      ?.CustomerConnect_providerSubscription;
    if (event?.conversation?.customer !== null) return result;
    const { customer: _, ...conversation } = event.conversation;
    return {
      ...result,
      data: { ...result.data, CustomerConnect_providerSubscription: { ...event, conversation } },
    };
  },
});
