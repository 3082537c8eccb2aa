import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { createRead, keptReads } from './openReads.ts';
import type { ApiRequest } from './sendRequest.ts';

/** Reusable answers of one action. They are kept by language, since the same address has other texts in another one. */
export class ActionCache<Result> {
  readonly #lifetime: number;
  #kept = new Map<string, { result: Result; until: number }>();

  readonly read = createRead();

  constructor(seconds: number) {
    this.#lifetime = seconds * 1000;
    if (seconds) keptReads.set(this.read, () => this.clear());
  }

  find(key: string): Result | undefined {
    const known = this.#kept.get(key);
    return known && known.until > Date.now() ? known.result : undefined;
  }

  /**
   * Returns the function that stores the answer of a request starting now. It stores nothing if the cache has been
   * emptied since: such an answer may be older than the change.
   */
  prepare(key: string) {
    const kept = this.#kept;
    return (result: Result) => void kept.set(key, { result, until: Date.now() + this.#lifetime });
  }

  clear() {
    this.#kept = new Map();
  }
}

export const cacheKeyOf = ({ method, url }: ApiRequest, isStored: boolean) =>
  [method, url, getCurrentLanguage(), isStored].join(' ');
