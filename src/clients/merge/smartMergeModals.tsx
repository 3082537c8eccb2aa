/*
 * Two dialogs that the address opens and closes, both working on groups of duplicate clients. The
 * first looks up one group in the store, reads what a merge of it would keep and shows that beside
 * the profiles. The second gets its groups as props, checks them against the address, starts the
 * merge and then tells its opener through onStarted.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { MERGE_STATUS } from '#src/clients/wire.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type Ids, readAutoMergeStatus, readMergeOutcome, startAutoMerge } from './mergeApi.ts';
import { MergeCustomerRows } from './MergeCustomerRows.tsx';
import type { CustomerMergeGroup } from './mergeModels.ts';
import { getCustomerMergeGroup } from './mergeRecords.ts';
import { MERGE_MESSAGES } from './useAutoMergeStatus.ts';
import { WhatIsKept } from './WhatIsKept.tsx';

/**
 * The parent comes first here, and the outcome request, the merge request and the listed rows all
 * take the ids in this order.
 */
const idsOf = ({ parentCustomer, customers }: CustomerMergeGroup): Ids => [parentCustomer, ...customers];

/**
 * Parents aren't counted, since they are not duplicates of anything: groups with 2 and 1 customers
 * give 3, although 5 profiles are involved. No groups give 0.
 */
export const countDuplicates = (groups: readonly CustomerMergeGroup[]) =>
  groups.reduce((sum, { customers }) => sum + customers.length, 0);

function Group({ match, closeModal }: RoutedModalProps) {
  const group = useSelector((state: StoreState) => getCustomerMergeGroup(state, match.params.groupId!));
  // A group that isn't in the store rejects with GONE, so it takes the same error path as a failed
  // read and Waiting deals with both.
  const { data, error, retry } = useLoadOnMount(() =>
    group ? readMergeOutcome(idsOf(group)) : Promise.reject(GONE),
  );
  return (
    <Modal isOpen size="wider" title={__('Duplicate profiles')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {data && group ? (
            <div className={fieldColumn}>
              <MergeCustomerRows customers={idsOf(group).map((id) => ({ id }))} />
              <WhatIsKept outcome={data} />
            </div>
          ) : (
            <Waiting error={error} retry={retry} goneText={__('These clients are no longer duplicates')} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const MergeGroupModal = createModalRoute(Group, 'group', 'groupId');

interface ConfirmMergeProps {
  groups: readonly CustomerMergeGroup[];
  onStarted: () => void;
}

/**
 * Asks the service afresh at each call, and rejects if that request fails, so a caller has to
 * decide what an unknown status means.
 */
const isRunning = async () => (await readAutoMergeStatus()) === MERGE_STATUS.RUNNING;

function ConfirmMerge({ groups, onStarted, match, closeModal }: ConfirmMergeProps & RoutedModalProps) {
  const withKey = useIdempotencyKey<readonly Ids[]>(isRunning);
  // The address holds the count as text. With 3 duplicates, "3" keeps the dialog open, while "5"
  // or a word, which becomes NaN, makes it stale.
  const count = countDuplicates(groups);
  // After a reload the address still contains the dialog, but the selection is gone.
  const isStale = !count || count !== Number(match.params.duplicatesCount);
  // Closing changes the address, so it waits for an effect instead of happening during rendering.
  // Until then isOpen keeps the stale dialog hidden.
  useEffect(() => {
    if (isStale) closeModal({ redirect: true });
  }, [isStale, closeModal]);

  async function start() {
    // Built once, so that the key and the request are given the very same list.
    const ids = groups.map(idsOf);
    try {
      await withKey(ids, (key) => startAutoMerge(ids, key));
    } catch (error) {
      // The request may have worked without an answer, or a colleague was quicker.
      if (!(await isRunning().catch(() => false))) return reportCustomersError(error, MERGE_MESSAGES.error());
    }
    // Reached after a normal start, and also after an error if a merge turns out to be running. In
    // other cases the error is reported above and the dialog stays open.
    closeModal();
    return onStarted();
  }

  return (
    <ConfirmationModal
      isOpen={!isStale}
      title={n__('Merge %{count} duplicate?', 'Merge %{count} duplicates?', count)}
      description={__(
        'One profile per group will be kept, with all appointments, sales and notes. This can’t be undone.',
      )}
      confirmButtonText={__('Merge')}
      onConfirm={start}
      onClose={() => closeModal()}
    />
  );
}

export const ConfirmMergeModal = createModalRoute<ConfirmMergeProps>(
  ConfirmMerge,
  'confirm-merge',
  'duplicatesCount',
);
