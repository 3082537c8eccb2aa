export const sleep = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** The current time in milliseconds, without its part of a second. */
export const nowRoundedToSecond = () => Math.floor(Date.now() / 1000) * 1000;

/** Settles like the given promise, but fails when that takes longer than `milliseconds`. */
export function withTimeout<T>(promise: Promise<T>, milliseconds: number): Promise<T> {
  const tooLate = sleep(milliseconds).then(() => {
    throw new Error('Operation timed out');
  });
  return Promise.race([promise, tooLate]);
}

let beginning: Promise<unknown> | undefined;

/** What waits for an idle browser waits for this, too: while the first answers travel it is idle for a moment only. */
export const keepBusyUntil = (end: Promise<unknown>) => void (beginning = end.catch(() => {}));

/** Settles once the browser has nothing else to do, or after two seconds. Safari can't tell, and gets a short break. */
export async function whenIdle(): Promise<void> {
  await beginning;
  await new Promise<unknown>((resolve) =>
    'requestIdleCallback' in globalThis
      ? requestIdleCallback(resolve, { timeout: 2000 })
      : setTimeout(resolve, 200),
  );
}
