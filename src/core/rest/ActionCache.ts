import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import type { ApiRequest } from './sendRequest.ts';

/** The answers of one action that may be given again. The same address says other things in another language. */
export class ActionCache<Result> {
  readonly #lifetime: number;
  #kept = new Map<string, { result: Result; until: number }>();

  constructor(seconds: number) {
    this.#lifetime = seconds * 1000;
  }

  find(key: string): Result | undefined {
    const known = this.#kept.get(key);
    return known && known.until > Date.now() ? known.result : undefined;
  }

  /**
   * Gives the function that keeps the answer of a request which starts now. It keeps nothing when the cache is
   * emptied meanwhile: such an answer may be older than the change that emptied it.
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
