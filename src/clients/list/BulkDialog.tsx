/*
 * Shows the dialog for one bulk action on the selected clients and sends the write once it is
 * confirmed. BulkDialog picks the dialog by the action and passes each write through finish, which
 * adds the success message and then calls onDone. Deletion has a dialog of its own, since it first
 * reads what depends on the clients and may have to show that list again.
 */
import { BlockClientForm } from '#src/clients/drawer/BlockClientForm.tsx';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { blockClients, deleteClients, unblockClients } from '#src/clients/shared/clientWrites.ts';
import { assignTags, removeTags } from '#src/clients/tags/clientTags.ts';
import { TagsDialog } from '#src/clients/tags/TagsDialog.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { readDependents } from '#src/shared-ui/dependents/dependents.ts';
import { DependentsList } from '#src/shared-ui/dependents/DependentsList.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import type { ClientBulkAction } from './bulkActionKeys.ts';

interface BulkDialogProps {
  action: ClientBulkAction;
  ids: readonly string[];
  /**
   * Called once the write has succeeded. When deleting or unblocking, that is before onClose.
   */
  onDone: () => void;
  onClose: () => void;
}

interface DeletionModalProps extends Pick<BulkDialogProps, 'ids' | 'onClose'> {
  /**
   * Must reject if the write fails: the dialog closes as soon as this resolves.
   */
  onDelete: (isConfirmed: boolean) => Promise<unknown>;
}

function DeletionModal({ ids, onDelete, onClose }: DeletionModalProps) {
  // Without this list nothing can be deleted: the button stays disabled as long as dependents is
  // undefined or the read has failed.
  const {
    data: dependents,
    error,
    reload,
    retry,
  } = useNewestRead({ kind: 'clients' as const, ids }, readDependents);

  async function confirm() {
    try {
      // True only if there were dependents on the list when the button was pressed. An empty list
      // sends false, and if the answer is then UNCONFIRMED, the list is read anew, so that the
      // next press confirms what it shows by then.
      await onDelete(Boolean(dependents?.length));
      // A failure skips this, so the dialog stays open, with the fresh list or for another try.
      onClose();
    } catch (failure) {
      // In the meantime, a payment may have begun.
      if (hasApiErrorCode(failure, UNCONFIRMED)) await reload();
      else reportCustomersError(failure);
    }
  }

  // Deleting is disabled in three cases: the read failed, it hasn't arrived, or at least one
  // dependent is blocking. An empty list blocks nothing.
  return (
    <ConfirmationModal
      isOpen
      title={n__('Delete %{count} client?', 'Delete %{count} clients?', ids.length)}
      description={__('Their appointments and sales will stay in your records. This can’t be undone.')}
      confirmButtonText={__('Delete')}
      confirmButtonVariant="destructive"
      isConfirmDisabled={Boolean(error) || !dependents || dependents.some(({ isBlocking }) => isBlocking)}
      onConfirm={confirm}
      onClose={onClose}
    >
      {error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <DependentsList dependents={dependents ?? []} />
      )}
    </ConfirmationModal>
  );
}

/** Asks for confirmation before an action on several clients. The number shown always matches the ids that are sent. */
export default function BulkDialog({ action, ids, onDone, onClose }: BulkDialogProps) {
  // Used for the question and for the success message: three ids give "Unblock 3 clients?" and
  // then "3 clients unblocked".
  const count = ids.length;
  // A rejection skips onDone and goes on to the caller. DeletionModal depends on that, as it reads
  // the error's code to decide whether to reload.
  const finish = (write: Promise<unknown>, done: string) => withOutcome(write, { done }).then(onDone);
  // For the plain confirmation, which is given no error handling of its own: it closes after
  // success, while a failure is reported and leaves onClose uncalled.
  const finishAndClose = (write: Promise<unknown>, done: string) =>
    finish(write, done).then(onClose, reportCustomersError);

  switch (action) {
    // Uses finish alone, because DeletionModal closes itself and tells the failures apart. With
    // finishAndClose, the error would be reported here and never reach it.
    case 'clients_delete':
      return (
        <DeletionModal
          ids={ids}
          onDelete={(isConfirmed) =>
            finish(
              deleteClients(ids, isConfirmed),
              n__('%{count} client deleted', '%{count} clients deleted', count),
            )
          }
          onClose={onClose}
        />
      );
    case 'unblock_customers':
      return (
        <ConfirmationModal
          isOpen
          title={n__('Unblock %{count} client?', 'Unblock %{count} clients?', count)}
          description={__('They’ll be able to book online again.')}
          confirmButtonText={__('Unblock')}
          onConfirm={() =>
            finishAndClose(
              unblockClients(ids),
              n__('%{count} client unblocked', '%{count} clients unblocked', count),
            )
          }
          onClose={onClose}
        />
      );
    // One note goes to all the selected clients. The form gets the promise as well as onClose, so
    // closing is left to it.
    case 'block_customers':
      return (
        <BlockClientForm
          title={n__('Block %{count} client?', 'Block %{count} clients?', count)}
          onBlock={(note) =>
            finish(blockClients(ids, note), n__('%{count} client blocked', '%{count} clients blocked', count))
          }
          onClose={onClose}
        />
      );
    // Besides the texts and the write, isAssigning is what sets this dialog apart from the one
    // that removes tags.
    case 'assign_tags':
      return (
        <TagsDialog
          isAssigning
          needsOne
          title={n__('Assign tags to %{count} client', 'Assign tags to %{count} clients', count)}
          confirmText={__('Assign')}
          onConfirm={(tagIds) => finish(assignTags(ids, tagIds), __('Tags assigned'))}
          onClose={onClose}
        />
      );
    case 'remove_tags':
      return (
        <TagsDialog
          needsOne
          title={n__('Remove tags from %{count} client', 'Remove tags from %{count} clients', count)}
          confirmText={__('Remove')}
          onConfirm={(tagIds) => finish(removeTags(ids, tagIds), __('Tags removed'))}
          onClose={onClose}
        />
      );
  }
}
