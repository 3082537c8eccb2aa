import { queueToast } from '#src/core/notices/toastService.ts';
import { settings } from '#src/core/startup/settings.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { __ } from '#src/shell/texts.ts';

const warn = () =>
  void queueToast({
    kind: 'warning',
    content: __('What you enter now won’t be kept: nothing can be saved right now.'),
    persistent: true,
  });

/** Whoever enters something must know before that it will be gone. */
export function warnOfLoss() {
  if (!settings.KEEPS_NOTHING) return;
  warn();
  // A sign-out takes all notices away.
  onDataReset(warn);
}
