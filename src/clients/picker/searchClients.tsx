/*
 * Answers a search text with up to eight clients, each as a drawer address and a line to show. The
 * search itself gives ids, and the clients' details are then read from the store.
 */
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { ClientLine } from '#src/clients/shared/ClientLine.tsx';
import { searchCustomers } from '#src/clients/shared/customersApi.ts';
import { customerSearchResultSelectors } from '#src/clients/shared/customerV2Selectors.ts';
import type { SearchHit } from '#src/core/registry/moduleRegistry.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { store } from '#src/core/store/store.ts';

const MOST_HITS = 8;

/** The clients whose name, number or email matches, as in the client list. */
export default async function searchClients(query: string): Promise<readonly SearchHit[]> {
  const { ids } = await searchCustomers({ query, limit: MOST_HITS });
  // The state is read after the await, so it is the state at the time of the answer, not of the
  // call.
  return customerSearchResultSelectors.getCustomerV2SearchResults(store.getState(), ids).map((client) => ({
    drawer: fillPattern(CLIENTS_PATHS.DRAWER, { customerId: client.id }),
    content: <ClientLine client={client} />,
  }));
}
