import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/settings/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { handleSettingsError } from './handleSettingsError.ts';

interface Deletion {
  title: string;
  /** What follows from it. */
  content: string;
  onDelete: () => Promise<unknown>;
  done: string;
  /** A function may tell the server's reasons apart. */
  failed: string | ((error: unknown) => string);
}

/** Asks, deletes, and says how it ended. True once the thing is gone. */
export async function confirmDeletion({ title, content, onDelete, done, failed }: Deletion) {
  let isDeleted = false;
  async function onConfirm() {
    try {
      await onDelete();
      isDeleted = true;
      toastService.addSuccessToast(done);
    } catch (error) {
      handleSettingsError(error, typeof failed === 'string' ? failed : failed(error));
    }
  }
  await Promise.allSettled([
    confirm({ title, content, ctaLabel: __('Delete'), variant: 'destructive', onConfirm }),
  ]);
  return isDeleted;
}
