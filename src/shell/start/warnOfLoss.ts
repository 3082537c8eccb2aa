import { queueToast } from '#src/core/notices/toastService.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { __ } from '#src/shell/texts.ts';

const warn = () =>
  void queueToast({
    kind: 'warning',
    content: __('Nothing can be saved right now. Anything you enter will be lost.'),
    persistent: true,
  });

/** People have to know that their entries won't be saved before they type anything. */
export function warnOfLoss() {
  warn();
  // Signing out removes all notices, so this shows it again.
  onDataReset(warn);
}
