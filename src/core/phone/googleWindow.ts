import { generateId } from '#src/core/values/generateId.ts';

const LOOK_FOR_CLOSING = 250;

const failure = (code: string, message: string) => Object.assign(new Error(message), { code });

/** Opens Google's window and returns the token that it sends back. Call it right after a press, or it is blocked. */
export function askGoogleWindow(address: string, query: Record<string, string>): Promise<string> {
  const state = generateId();
  const url = new URL(address);
  for (const [name, value] of Object.entries({ ...query, state, origin: location.origin }))
    url.searchParams.set(name, value);

  return new Promise((resolve, reject) => {
    const popup = window.open(url, '_blank', 'popup,width=480,height=600');
    if (!popup) return reject(failure('POPUP_BLOCKED', "Google's window was blocked"));

    function hear({ origin, source, data }: MessageEvent<{ state?: unknown; token?: unknown } | null>) {
      if (origin !== url.origin || source !== popup) return;
      if (data?.state !== state || typeof data.token !== 'string') return;
      finish();
      resolve(data.token);
    }
    // A window of another origin sends no event when it is closed.
    const watch = setInterval(() => {
      if (!popup.closed) return;
      finish();
      reject(failure('USER_CANCELLED', "Google's window was closed"));
    }, LOOK_FOR_CLOSING);
    function finish() {
      clearInterval(watch);
      removeEventListener('message', hear);
      popup?.close();
    }
    addEventListener('message', hear);
  });
}
