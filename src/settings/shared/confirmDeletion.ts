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
  /** A function can give each of the server's reasons its own text. */
  failed: string | ((error: unknown) => string);
}

/** Asks, deletes, and reports the outcome. Returns true once the record is gone. */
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
