import { reportError } from '#src/core/monitoring/reportError.ts';

// Everything the application knows belongs to one person in one workspace. Whoever keeps such data registers
// here, so that signing out, a change of person and a workspace switch forget it all in one call.
let epoch = 0;
const callbacks = new Set<() => void>();

export const currentEpoch = (): number => epoch;

/** Gives back the function that ends the registration. */
export function onDataReset(callback: () => void): () => void {
  callbacks.add(callback);
  return () => void callbacks.delete(callback);
}

export function resetData(): void {
  epoch += 1;
  for (const callback of callbacks) {
    // One store that fails must not keep the others full of somebody else's data.
    try {
      callback();
    } catch (error) {
      reportError(error, {}, { area: 'data-reset' });
    }
  }
}

/**
 * Passes an answer on unless the data was reset since `startedIn`. What belongs to the workspace before is
 * dropped: the promise stays pending, so nobody shows its data or its failure.
 */
export function dropAfterReset<T>(answer: Promise<T>, startedIn = epoch): Promise<T> {
  return new Promise((resolve, reject) => {
    answer.then(
      (value) => startedIn === epoch && resolve(value),
      (error) => startedIn === epoch && reject(error),
    );
  });
}
