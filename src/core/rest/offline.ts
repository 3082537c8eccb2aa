import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { queueToast, removeToast } from '#src/core/notices/toastService.ts';
import { __ } from '#src/core/texts.ts';

export const isOffline = () => navigator.onLine === false;

let backOnline: Promise<void> | undefined;
onDataReset(() => (backOnline = undefined));

/** Says once that the line is down, however many requests find out, and settles when it is back. */
export function waitForLine(): Promise<void> {
  backOnline ??= new Promise((resolve) => {
    const notice = queueToast({
      kind: 'warning',
      content: __("You're offline. This page goes on by itself when the connection is back."),
      persistent: true,
    });
    const goOn = () => {
      removeToast(notice);
      backOnline = undefined;
      resolve();
    };
    window.addEventListener('online', goOn, { once: true });
  });
  return backOnline;
}
