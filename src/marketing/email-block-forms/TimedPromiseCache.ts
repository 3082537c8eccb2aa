const LIFETIME = 30_000;

/** Asks for each key once in half a minute, however many want to know. A failure is asked again. */
export class TimedPromiseCache<Key, Result> {
  readonly #action: (key: Key) => Promise<Result>;
  readonly #entries = new Map<Key, Promise<Result>>();

  constructor(action: (key: Key) => Promise<Result>) {
    this.#action = action;
  }

  clear() {
    this.#entries.clear();
  }

  read(key: Key): Promise<Result> {
    const known = this.#entries.get(key);
    if (known) return known;
    const result = this.#action(key);
    this.#entries.set(key, result);
    const forget = () => {
      if (this.#entries.get(key) === result) this.#entries.delete(key);
    };
    const timer = setTimeout(forget, LIFETIME);
    result.catch(() => {
      clearTimeout(timer);
      forget();
    });
    return result;
  }
}
