import { sleep } from '#src/core/browser/timers.ts';
import { queueToast, removeToast } from '#src/core/notices/toastService.ts';
import { webOrigin } from '#src/core/phone/webOrigin.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { __ } from '#src/core/texts.ts';

export const isOffline = () => navigator.onLine === false;

let backOnline: Promise<void> | undefined;
onDataReset(() => (backOnline = undefined));

/** Whether the browser is offline, or something on this page is already waiting for the connection. */
export const isLineDown = () => isOffline() || backOnline !== undefined;

const onLineDown = new Set<() => void>();

/** Settles once the connection is down, as soon as anything on this page notices it. */
export const untilLineDown = () =>
  new Promise<undefined>((resolve) => {
    if (isLineDown()) resolve(undefined);
    else onLineDown.add(() => resolve(undefined));
  });

const ASK_AGAIN_AFTER = 2000;
const LONGEST_WAIT = 10_000;

/**
 * Asks for this page on the web: a browser that has Wi-Fi thinks it is online, even if the Wi-Fi itself has no internet.
 */
export const getsThrough = async () =>
  !isOffline() &&
  // The phone app asks from another origin, where any answer will do.
  fetch(webOrigin(), {
    method: 'HEAD',
    mode: 'no-cors',
    cache: 'no-store',
    signal: AbortSignal.timeout(LONGEST_WAIT),
  }).then(
    () => true,
    () => false,
  );

/** Tells the person once that the connection is down, however many requests notice it, and settles when it is back. */
export function waitForLine(): Promise<void> {
  backOnline ??= new Promise((resolve) => {
    for (const tell of onLineDown) tell();
    onLineDown.clear();
    const notice = queueToast({
      kind: 'warning',
      content: __('You’re offline. This page will continue once you’re back online.'),
      persistent: true,
    });
    let isBack = false;
    const goOn = () => {
      isBack = true;
      window.removeEventListener('online', goOn);
      removeToast(notice);
      backOnline = undefined;
      resolve();
    };
    window.addEventListener('online', goOn);
    // The browser reports only the end of what it has noticed itself.
    async function askUntilBack() {
      while (!isBack) {
        await sleep(ASK_AGAIN_AFTER);
        if ((await getsThrough()) && !isBack) goOn();
      }
    }
    void askUntilBack();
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
