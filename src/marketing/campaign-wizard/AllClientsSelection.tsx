/*
 * Lets somebody pick single clients from the salon's list, under a banner that appears when
 * duplicates exist. ClientSelection asks readClients for its pages and keeps its choice in the
 * value and onChange of the caller.
 */
import { useState } from 'react';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { ClientLine } from '#src/clients/shared/ClientLine.tsx';
import { readDuplicatesExist, searchCustomers } from '#src/clients/shared/customersApi.ts';
import { customerSearchResultSelectors } from '#src/clients/shared/customerV2Selectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/marketing/texts.ts';
import type { AudienceSelection } from '#src/marketing/wire.ts';
import { ActionBanner } from '#src/shared-ui/banners/ActionBanner.tsx';
import { ClientSelection } from './ClientSelection.tsx';

async function readClients(question: object) {
  // The question is spread last, so a sort order in it replaces sorting by first name. The search
  // returns ids, and the clients themselves come out of the store, so the state has to be read
  // after the await.
  const { ids, total } = await searchCustomers({ sortBy: 'first-name', sortOrder: 'asc', ...question });
  return {
    clients: customerSearchResultSelectors.getCustomerV2SearchResults(store.getState(), ids),
    total,
  };
}

function Duplicates() {
  const { data: exist } = useLoadOnMount(readDuplicatesExist);
  // Closing lasts as long as this component stays mounted; a new mount can show the banner again.
  const [isClosed, setClosed] = useState(false);
  return exist && !isClosed ? (
    <ActionBanner
      rounded
      disableSafeArea
      qaType="duplicates-indicator"
      text={__('Some clients seem to be listed twice and would get the message twice.')}
      buttonText={__('Review and merge')}
      onAction={() => navigateTo(CLIENTS_PATHS.MERGE_ALL)}
      onClose={() => setClosed(true)}
    />
  ) : null;
}

/** The salon's clients, to choose from one by one. */
export const AllClientsSelection = (field: {
  value: AudienceSelection;
  onChange: (selection: AudienceSelection) => void;
}) => (
  <>
    <Duplicates />
    <ClientSelection
      {...field}
      readPage={readClients}
      renderClient={(client) => <ClientLine client={client} />}
    />
  </>
);
