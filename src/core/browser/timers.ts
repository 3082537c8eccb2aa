export const sleep = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The current time in milliseconds, rounded down to the second. */
export const nowRoundedToSecond = () => Math.floor(Date.now() / 1000) * 1000;

/** Settles like the given promise, but fails when that takes longer than `milliseconds`. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number): Promise<T> {
  const tooLate = sleep(milliseconds).then(() => {
    throw new Error('Operation timed out');
  });
  return Promise.race([promise, tooLate]);
}

let beginning: Promise<unknown> | undefined;

/** Makes `whenIdle` wait for this, too: while the first answers are on their way, the browser is idle only briefly. */
export const keepBusyUntil = (end: Promise<unknown>) => void (beginning = end.catch(() => {}));

/** Settles once the browser is idle, or after two seconds. Safari can't tell, so there it waits a fixed moment. */
export async function whenIdle(): Promise<void> {
  await beginning;
  await new Promise<unknown>((resolve) =>
    'requestIdleCallback' in globalThis
      ? requestIdleCallback(resolve, { timeout: 2000 })
      : setTimeout(resolve, 200),
  );
}
