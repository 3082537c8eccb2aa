import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { queueToast, removeToast } from '#src/core/notices/toastService.ts';
import { __ } from '#src/core/texts.ts';

export const isOffline = () => navigator.onLine === false;

let backOnline: Promise<void> | undefined;
onDataReset(() => (backOnline = undefined));

/** Whether the browser is offline, or something on this page is already waiting for the connection. */
export const isLineDown = () => isOffline() || backOnline !== undefined;

/** Asks for this page: a browser that has Wi-Fi thinks it is online, even if the Wi-Fi itself has no internet. */
export const getsThrough = async () =>
  !isOffline() &&
  fetch('/', { method: 'HEAD', cache: 'no-store', redirect: 'manual' }).then(
    () => true,
    () => false,
  );

const ASK_AGAIN_AFTER = 2000;

/** Tells the person once that the connection is down, however many requests notice it, and settles when it is back. */
export function waitForLine(): Promise<void> {
  backOnline ??= new Promise((resolve) => {
    const notice = queueToast({
      kind: 'warning',
      content: __('You’re offline. This page will continue once you’re back online.'),
      persistent: true,
    });
    const goOn = () => {
      clearInterval(timer);
      window.removeEventListener('online', goOn);
      removeToast(notice);
      backOnline = undefined;
      resolve();
    };
    // The browser reports only the end of what it has noticed itself.
    const timer = setInterval(async () => (await getsThrough()) && goOn(), ASK_AGAIN_AFTER);
    window.addEventListener('online', goOn);
  });
  return backOnline;
}

interface Failure {
  status?: number;
  response?: unknown;
  graphQLErrors?: readonly unknown[];
}

/** The message wherever something can't be sent without a connection. Undefined for any other failure. */
export function offlineText(error: unknown): string | undefined {
  if (!isLineDown() || !(error instanceof Error)) return undefined;
  const { status, response, graphQLErrors = [] } = error as Failure;
  if (status || response || graphQLErrors.length) return undefined;
  return __('You’re offline, so this didn’t go through. Try again when you’re back online.');
}
