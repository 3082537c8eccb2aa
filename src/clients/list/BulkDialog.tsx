import { BlockClientForm } from '#src/clients/drawer/BlockClientForm.tsx';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { blockClients, deleteClients, unblockClients } from '#src/clients/shared/clientWrites.ts';
import { assignTags, removeTags } from '#src/clients/tags/clientTags.ts';
import { TagsDialog } from '#src/clients/tags/TagsDialog.tsx';
import { __, n__ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { DependentsOf } from '#src/shared-ui/dependents/DependentsOf.tsx';
import type { ClientBulkAction } from './bulkActionKeys.ts';

interface BulkDialogProps {
  action: ClientBulkAction;
  ids: readonly string[];
  onDone: () => void;
  onClose: () => void;
}

/** Asks for confirmation before an action on several clients. The number shown always matches the ids that are sent. */
export default function BulkDialog({ action, ids, onDone, onClose }: BulkDialogProps) {
  const count = ids.length;
  const finish = (write: Promise<unknown>, done: string) => withOutcome(write, { done }).then(onDone);
  const finishAndClose = (write: Promise<unknown>, done: string) =>
    finish(write, done).then(onClose, reportCustomersError);

  switch (action) {
    case 'clients_delete':
      return (
        <ConfirmationModal
          isOpen
          title={n__('Delete %{count} client?', 'Delete %{count} clients?', count)}
          description={__('Their appointments and sales stay in your records. This can’t be undone.')}
          confirmButtonText={__('Delete')}
          confirmButtonVariant="destructive"
          onConfirm={() =>
            finishAndClose(
              deleteClients(ids, true),
              n__('%{count} client deleted', '%{count} clients deleted', count),
            )
          }
          onClose={onClose}
        >
          <DependentsOf kind="clients" ids={ids} />
        </ConfirmationModal>
      );
    case 'unblock_customers':
      return (
        <ConfirmationModal
          isOpen
          title={n__('Unblock %{count} client?', 'Unblock %{count} clients?', count)}
          description={__('They will be able to book online again.')}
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
