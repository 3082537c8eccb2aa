/*
 * Contains the two routed dialogs for merging clients by hand: one finds a further client, the
 * other chooses the profile to keep and starts the merge. The search hands the id to its caller
 * through onFound and knows nothing of the selection. In the second dialog, Details keeps the
 * chosen id and puts it first in the group, and Outcome loads the preview for that group. The
 * merge button stays disabled until the preview for the current choice is there. After a
 * successful merge the person is taken to the client who was kept.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { clientDrawerPath } from '#src/clients/paths.ts';
import { ClientSearch } from '#src/clients/picker/ClientSearch.tsx';
import { CustomersList } from '#src/clients/picker/CustomersList.tsx';
import { SearchCustomerInput } from '#src/clients/picker/SearchCustomerInput.tsx';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { __ } from '#src/clients/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Radio } from '#src/design-system/toggles/Radio.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type Ids, mergeClients, readMergeOutcome } from './mergeApi.ts';
import { MergeCustomerRows } from './MergeCustomerRows.tsx';
import { getCustomerMergeIdentitiesArray } from './mergeRecords.ts';
import { MERGE_MESSAGES } from './useAutoMergeStatus.ts';
import { WhatIsKept } from './WhatIsKept.tsx';

// The input covers the nearest positioned element, which makes the whole row clickable.
const COVERING = { position: 'static', flex: 'none' } as const;

function Search({ onFound, closeModal }: { onFound: (id: string) => Promise<void> } & RoutedModalProps) {
  // The dialog closes only after onFound has succeeded. If it fails, the error is reported and the
  // search stays open for another choice.
  const add = (id: string) => void onFound(id).then(() => closeModal(), reportCustomersError);
  return (
    <Modal isOpen title={__('Add another client')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <ClientSearch setCustomerId={(id) => id && add(id)}>
            {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the dialog is opened to search */}
            <SearchCustomerInput autoFocus placeholder={__('Name, email or phone')} />
            <CustomersList />
          </ClientSearch>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const MergeSearchModal = createModalRoute<{ onFound: (id: string) => Promise<void> }>(
  Search,
  'search',
);

/**
 * Loads once, when mounted, so a changed group alone wouldn't bring a new preview. Details
 * therefore uses the kept id as the key, which mounts a new Outcome for each choice.
 */
function Outcome({ group, onShown }: { group: Ids; onShown: () => void }) {
  const { data, error, retry } = useLoadOnMount(() => readMergeOutcome(group));
  // The parent passes a new onShown with every render. As an effect event it can be called in its
  // latest form without being a dependency, so the effect runs when the data changes and not on
  // each render.
  const tellShown = useEffectEvent(onShown);
  useEffect(() => {
    if (data) tellShown();
  }, [data]);
  if (data) return <WhatIsKept outcome={data} />;
  return <Waiting error={error} retry={retry} goneText={__('One of these clients no longer exists')} />;
}

function Details({ ids, close }: { ids: Ids; close: () => void }) {
  const clients = useSelector((state: StoreState) =>
    getCustomerMergeIdentitiesArray(state, ids, 'createdAt', 'asc'),
  );
  // The clients come oldest first, so this picks the oldest one with isQuorvel, or else the oldest
  // of all. Of clients created in 2019, 2021 and 2023, with the flag on the last two, it picks the
  // one from 2021. At least one client must be found in the store. Later changes to the list don't
  // move the choice.
  const [keptId, setKeptId] = useState((clients.find(({ isQuorvel }) => isQuorvel) ?? clients[0])!.id);
  // The kept id whose preview has been shown, not just a flag. If the preview for A is on screen
  // and the person chooses B, A no longer matches, and merging is blocked until B's preview has
  // loaded.
  const [shownId, setShownId] = useState<string>();
  // Lost answers need no check: if a merge did work, a repeated one names a deleted client and is refused.
  const withKey = useIdempotencyKey<Ids>(() => false);
  // The server keeps the client named first. With the ids A, B, C and B chosen, the group is B, A,
  // C.
  const group = [keptId, ...clients.map(({ id }) => id).filter((id) => id !== keptId)];

  function showKept() {
    notifyClientUpdated();
    redirectTo(clientDrawerPath(keptId));
  }
  // The error handler is the second argument of then, so it reports a failed merge but not an
  // error thrown by showKept after the merge has worked.
  const merge = () =>
    withOutcome(
      withKey(group, (key) => mergeClients(group, key)),
      { done: MERGE_MESSAGES.done() },
    ).then(showKept, (error: unknown) => reportCustomersError(error, MERGE_MESSAGES.error()));

  return (
    <Modal isOpen size="wider" title={__('Which profile do you want to keep?')} onClose={close}>
      <Modal.Header
        description={__('Missing details will be filled in from the other profiles. This can’t be undone.')}
      />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={fieldColumn}>
            <MergeCustomerRows
              customers={clients}
              prefixOf={(client) => (
                <Radio
                  name="keptId"
                  aria-label={[clientName(client), client.email].filter(Boolean).join(comma())}
                  isSelected={client.id === keptId}
                  onChange={() => setKeptId(client.id)}
                  css={COVERING}
                />
              )}
            />
            <Outcome key={keptId} group={group} onShown={() => setShownId(keptId)} />
          </div>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={close}>
            {__('Cancel')}
          </Button>
          <Button isDisabled={shownId !== keptId} onAction={merge}>
            {__('Merge')}
          </Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

function DetailsOfChoice({ ids, closeModal }: { ids: Ids } & RoutedModalProps) {
  // After a reload the address still contains the dialog, but the selection is gone.
  const isStale = ids.length < 2;
  // Closing changes the address, which is a side effect and can't be done while rendering.
  useEffect(() => {
    if (isStale) closeModal({ redirect: true });
  }, [isStale, closeModal]);
  // Details must not be mounted for a stale selection, because its initial state reads the id of
  // the first client, and an empty list has none.
  return isStale ? null : <Details ids={ids} close={() => closeModal()} />;
}

export const MergeDetailsModal = createModalRoute<{ ids: Ids }>(DetailsOfChoice, 'details');
