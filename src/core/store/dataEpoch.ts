import { reportError } from '#src/core/monitoring/reportError.ts';

// All data in the application belongs to one person in one workspace. Stores of such data register here, so that
// signing out, a change of person and a workspace switch clear them all in one call.
let epoch = 0;
const callbacks = new Set<() => void>();

export const currentEpoch = (): number => epoch;

/** Returns the function that ends the registration. */
export function onDataReset(callback: () => void): () => void {
  callbacks.add(callback);
  return () => void callbacks.delete(callback);
}

export function resetData(): void {
  epoch += 1;
  for (const callback of callbacks) {
    // If one store fails, the others must still be cleared of the previous person's data.
    try {
      callback();
    } catch (error) {
      reportError(error, {}, { area: 'data-reset' });
    }
  }
}

/**
 * Passes an answer on unless the data was reset since `startedIn`. For the previous workspace, the promise stays
 * pending, so that neither its data nor its failure is shown.
 */
export function dropAfterReset<T>(answer: Promise<T>, startedIn = epoch): Promise<T> {
  return new Promise((resolve, reject) => {
    answer.then(
      (value) => startedIn === epoch && resolve(value),
      (error) => startedIn === epoch && reject(error),
    );
  });
}
