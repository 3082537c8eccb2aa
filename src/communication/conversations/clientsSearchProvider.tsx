/*
 * Lets people search for clients and start a conversation with the one they pick. The hook keeps
 * only the found ids in its own state and reads the clients from the Redux store with a selector,
 * so the rows follow the store. A counter shared by search and reset decides whether an answer may
 * still be written to the state.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { searchCustomers } from '#src/clients/shared/customersApi.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { customerSearchResultSelectors } from '#src/clients/shared/customerV2Selectors.ts';
import type { ConnectSearchProviderDefinition } from '#src/communication/connect/ConnectSearchProviderDefinition.ts';
import { SearchResultRow } from '#src/communication/connect/SearchResultRow.tsx';
import { newConversationPath } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';

const PAGE_SIZE = 20;
/**
 * One shared object, so resetting a search that is already empty sets the same state again and
 * React can skip the update.
 */
const NOTHING = { ids: [] as readonly string[], isLoading: false, hasFailed: false };

function useClientSearch() {
  const [found, setFound] = useState(NOTHING);
  const newest = useRef(0);
  const data = useSelector((state: StoreState) =>
    customerSearchResultSelectors.getCustomerV2SearchResults(state, found.ids),
  );

  async function search(text: string) {
    const turn = ++newest.current;
    // The ids stay in place, so the previous results remain available while the next ones load.
    setFound((before) => ({ ...before, isLoading: true, hasFailed: false }));
    // Both outcomes become a state, so a rejected request ends as hasFailed with no ids and does
    // not make search itself reject.
    const next = await searchCustomers({ query: text, offset: 0, limit: PAGE_SIZE }).then(
      ({ ids }) => ({ ids, isLoading: false, hasFailed: false }),
      () => ({ ...NOTHING, hasFailed: true }),
    );
    // If searches 1 and 2 are under way and answer 1 arrives last, 1 no longer equals the newest
    // turn, 2, and is dropped.
    if (turn === newest.current) setFound(next);
  }

  function reset() {
    // Outdates a request still under way, which would otherwise fill the emptied search again.
    newest.current += 1;
    setFound(NOTHING);
  }
  return { state: { data, isLoading: found.isLoading, hasFailed: found.hasFailed }, search, reset };
}

/** Finds clients, to write to them. */
export const CLIENTS_SEARCH_PROVIDER: ConnectSearchProviderDefinition<CustomerDetails> = {
  id: 'clients',
  label: () => __('Clients'),
  feature: 'customer',
  paginated: true,
  channelFilterCapable: false,
  getKey: ({ id }) => id,
  useSearch: useClientSearch,
  ResultItem: ({ result: client, onSelected }) => (
    <SearchResultRow
      avatar={
        <ClientAvatar
          size="xs"
          customerId={client.id}
          firstName={client.firstName}
          lastName={client.lastName}
        />
      }
      name={clientName(client)}
      mark={<Tag variant="positive">{__('Client')}</Tag>}
      onAction={() => {
        navigateTo(newConversationPath(client.id));
        onSelected();
      }}
    />
  ),
};
