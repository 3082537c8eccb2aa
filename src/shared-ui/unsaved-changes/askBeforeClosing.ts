import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { __ } from '#src/shared-ui/texts.ts';

/** The question of `UnsavedChangesPrompt`, for a form without an address. */
export function askBeforeClosing(close: () => void) {
  void confirm({
    title: __('Unsaved changes'),
    content: __('You have unsaved changes. Are you sure you want to leave?'),
    ctaLabel: __('Discard changes'),
    cancelLabel: __('Keep editing'),
    onConfirm: close,
  });
}
