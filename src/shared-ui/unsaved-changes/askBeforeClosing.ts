import { appI18n } from '#src/localisation/texts/appI18n.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';

/** The question of `UnsavedChangesPrompt`, for a form that the address doesn't know. */
export function askBeforeClosing(close: () => void) {
  const { __ } = appI18n;
  void confirm({
    title: __('Unsaved changes'),
    content: __('You have unsaved changes. Are you sure you want to leave?'),
    ctaLabel: __('Continue'),
    onConfirm: close,
  });
}
