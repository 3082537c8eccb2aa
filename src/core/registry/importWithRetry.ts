export interface RetryOptions {
  /** How often a failed import is tried again. */
  retries?: number;
  /** The wait before the second attempt, in milliseconds. */
  interval?: number;
  exponentialBackoff?: boolean;
  exponentialFactor?: number;
  /** Decides which errors are worth another attempt; by default all of them. */
  shouldRetry?: (error: unknown) => boolean | Promise<boolean>;
}

const after = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Retries code that fails to load: by default 3 times, after 500, 1000 and 2000 ms. */
export async function importWithRetry<Module>(
  importModule: () => Promise<Module>,
  {
    retries = 3,
    interval = 500,
    exponentialBackoff = true,
    exponentialFactor = 2,
    shouldRetry = () => true,
  }: RetryOptions = {},
): Promise<Module> {
  if (!Number.isInteger(retries) || retries < 0) throw new RangeError('retries is a whole number from 0');

  let wait = interval;
  for (let remaining = retries; ; remaining--) {
    try {
      return await importModule();
    } catch (error) {
      console.error(`[loadable-retry] attempt failed (${remaining} retries remaining):`, error);
      if (remaining === 0 || !(await shouldRetry(error))) throw error;
    }
    await after(wait);
    if (exponentialBackoff) wait *= exponentialFactor;
  }
}
