/*
 * Shows the page for merging many groups of duplicates at once, behind the merge permissions.
 * SmartMerge first asks for the status of the latest merge and then shows a spinner, the progress
 * of a running merge, or the groups to choose from. Groups loads the complete list, keeps the
 * choice in a form, and on submit goes to the address of the confirmation dialog. That dialog gets
 * the chosen groups from the form, and its onStarted calls follow, which takes the page back to
 * watching the status.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { Waiting } from '#src/clients/loading/Waiting.tsx';
import { clientConfirmMergePath } from '#src/clients/paths.ts';
import { __, n__ } from '#src/clients/texts.ts';
import { MERGE_STATUS } from '#src/clients/wire.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { MERGE_ACCESS } from './mergeAccess.ts';
import { mergeApi } from './mergeApi.ts';
import { MergeGroupsChecklist, type SmartMergeValues } from './MergeGroupsChecklist.tsx';
import {
  getCustomerMergeGroupLastId,
  getCustomerMergeGroupsList,
  removeCustomerMergeGroupsFromORM,
} from './mergeRecords.ts';
import { backToList, MergeScreen } from './MergeScreen.tsx';
import { ConfirmMergeModal, countDuplicates, MergeGroupModal } from './smartMergeModals.tsx';
import { MERGE_MESSAGES, useAutoMergeStatus } from './useAutoMergeStatus.ts';

/** Loads all groups, so that "Select all" really includes all of them. */
async function readGroups() {
  // Must come before the first request, because the paging position is the lowest group id in the
  // store. If a group 40 were left from an earlier visit, the first request would ask for what
  // follows 40 and miss the groups above it.
  removeCustomerMergeGroupsFromORM();
  let hasMore = true;
  // The requests can't run side by side: each takes its lastId from the store after the previous
  // answer has arrived there. Once groups 90, 80 and 70 are stored, the next request sends 70. A
  // failed request rejects the whole load, so no partial list is returned.
  while (hasMore) {
    const lastId = getCustomerMergeGroupLastId(store.getState());
    ({ hasMore } = (await mergeApi.readMergeGroupList({ lastId })).body.meta);
  }
  return getCustomerMergeGroupsList(store.getState());
}

const toList = () => ({ text: __('Back to clients'), onAction: backToList });

function Groups({ hasFailed, onStarted }: { hasFailed: boolean; onStarted: () => void }) {
  const { data: groups, error, retry } = useLoadOnMount(readGroups);
  // A missing list means that loading is under way or has failed, while an empty one means that
  // there are no duplicates. Everything below can count on at least one group.
  if (!groups?.length)
    return (
      <MergeScreen>
        {groups ? (
          <EmptyState
            about="done"
            isWhole
            header={__('No duplicates found')}
            description={__('To merge two profiles yourself, open one of them and choose “Merge profiles”.')}
            action={toList()}
          />
        ) : (
          <Waiting error={error} retry={retry} />
        )}
      </MergeScreen>
    );

  // Turns the ticked ids back into groups, in the order of the list and not of ticking. The
  // assertion is needed because TypeScript doesn't carry the check above into a function
  // declaration.
  function chosenOf({ GROUPS }: SmartMergeValues) {
    const ticked = new Set(GROUPS);
    return groups!.filter(({ id }) => ticked.has(id));
  }
  // All groups start out ticked. Submitting merges nothing yet: it only puts the number of
  // duplicates into the address of the confirmation.
  return (
    <FormBinding<SmartMergeValues>
      initialValues={{ GROUPS: groups.map(({ id }) => id) }}
      onSubmit={(values) => navigateTo(clientConfirmMergePath(countDuplicates(chosenOf(values))))}
    >
      {({ values, submitForm }) => (
        <MergeScreen
          action={
            <Button isDisabled={!values.GROUPS.length} onAction={submitForm}>
              {n__(
                'Merge %{count} duplicate',
                'Merge %{count} duplicates',
                countDuplicates(chosenOf(values)),
              )}
            </Button>
          }
        >
          {hasFailed && <Banner variant="error" description={MERGE_MESSAGES.error()} />}
          <TitleBlock
            titleAs="h2"
            title={__('Review duplicates')}
            description={__(
              'These profiles share a first name and an email address or phone number. Open a group to see what will be kept.',
            )}
          />
          <FormBinding.Form name="mergeCustomers">
            <MergeGroupsChecklist customerMergeGroups={groups} />
          </FormBinding.Form>
          <MergeGroupModal.Route />
          <ConfirmMergeModal.Route groups={chosenOf(values)} onStarted={onStarted} />
        </MergeScreen>
      )}
    </FormBinding>
  );
}

function SmartMerge() {
  // Only a merge that ends as DONE leaves the page. With the status ERROR the groups are shown
  // again, under a banner, for another try.
  const { status, follow } = useAutoMergeStatus((end) => {
    if (end === MERGE_STATUS.DONE) backToList();
  });
  // The comparison has to be with undefined alone: null is a real answer, that there has been no
  // smart merge, and must go on to the groups.
  if (status === undefined) return <PageSpinner />;
  if (status !== MERGE_STATUS.RUNNING)
    return <Groups hasFailed={status === MERGE_STATUS.ERROR} onStarted={follow} />;
  return (
    <MergeScreen>
      <EmptyState
        about="people"
        isWhole
        header={__('Merging clients')}
        description={MERGE_MESSAGES.running()}
        action={toList()}
      />
      <LinearProgress isInfinite aria-label={__('Merging clients')} />
    </MergeScreen>
  );
}

export default function SmartMergePage() {
  return (
    <PermissionGate {...MERGE_ACCESS} withPlaceholder>
      <SmartMerge />
    </PermissionGate>
  );
}
