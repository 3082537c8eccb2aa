type Handler<Value> = (value: Value) => void;

/** Tells the page that holds the builder what has changed in it. There is one for the whole page. */
export class ChangesEmitter<Value = unknown> {
  static #instance: ChangesEmitter | undefined;
  readonly #handlers = new Set<Handler<Value>>();

  constructor() {
    if (ChangesEmitter.#instance)
      throw new Error('Error: Instantiation failed: Use ChangesEmitter.getInstance() instead of new.');
    ChangesEmitter.#instance = this as ChangesEmitter;
  }

  static getInstance = () => (ChangesEmitter.#instance ??= new ChangesEmitter());

  registerHandler = (handler: Handler<Value>) => void this.#handlers.add(handler);
  unregisterHandler = (handler: Handler<Value>) => void this.#handlers.delete(handler);
  emitChanges = (value: Value) => this.#handlers.forEach((handler) => handler(value));
}
