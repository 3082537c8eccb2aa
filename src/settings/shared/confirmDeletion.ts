import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/settings/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { confirmEnding, type Ending } from '#src/shared-ui/dependents/confirmEnding.tsx';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { handleSettingsError } from './handleSettingsError.ts';

interface Deletion extends Partial<Pick<Ending, 'doomed' | 'choice'>> {
  title: string;
  /** What follows from it. */
  content: string;
  /** With `doomed`, it is told whether the person has seen what depends on the record. */
  onDelete: (isConfirmed: boolean) => Promise<unknown>;
  done: string;
  /** A function can give each of the server's reasons its own text. */
  failed: string | ((error: unknown) => string);
}

/**
 * Asks, deletes, and reports the outcome. Returns true once the record is gone. If other records may depend on it, name
 * it as `doomed`: the question then lists them.
 */
export async function confirmDeletion({ title, content, doomed, choice, onDelete, done, failed }: Deletion) {
  let isDeleted = false;
  const report = (error: unknown) =>
    handleSettingsError(error, typeof failed === 'string' ? failed : failed(error));

  async function onConfirm(isConfirmed = false) {
    try {
      await onDelete(isConfirmed);
      isDeleted = true;
      toastService.addSuccessToast(done);
    } catch (error) {
      if (doomed && hasApiErrorCode(error, UNCONFIRMED)) throw error;
      report(error);
    }
  }
  const question = { title, content, ctaLabel: __('Delete'), variant: 'destructive' } as const;
  if (doomed) await confirmEnding({ ...question, doomed, choice, onConfirm });
  else await Promise.allSettled([confirm({ ...question, onConfirm: () => onConfirm() })]);
  return isDeleted;
}
