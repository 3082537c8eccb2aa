/*
 * Asks before a picture is deleted, then reports whether it worked. The caller supplies the
 * deletion as a function.
 */
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/marketing/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';

export const askToDeletePicture = (remove: () => Promise<unknown>) =>
  void confirm({
    title: __('Delete this photo?'),
    content: __('It will disappear from your profile.'),
    ctaLabel: __('Delete'),
    variant: 'destructive',
    // The deletion starts here and not earlier, so cancelling sends no request.
    onConfirm: () =>
      withOutcome(remove(), {
        done: __('Photo deleted'),
        failed: __('The photo couldn’t be deleted. Please try again.'),
      }),
  });
