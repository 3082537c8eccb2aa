type Answers = Record<string, Record<string, unknown>>;
type Listener = (event: unknown) => void;

/**
 * For tests: plays the phone's side of the bridge, with an answer for each method of each plugin; an Error rejects. Run
 * it before the application, which looks for the phone only once. It uses nothing outside itself, so that a journey can
 * send it into its page.
 */
export function standInForPhone(answers: Answers) {
  const calls: [method: string, options: unknown][] = [];
  let lastId = 0;
  const listeners = new Map<number, { eventName: string; listener: Listener }>();

  const describe = ([name, methods]: [string, Answers[string]]) => ({
    name,
    methods: [
      { name: 'addListener' },
      { name: 'removeListener' },
      ...Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
    ],
  });

  async function nativePromise(plugin: string, method: string, options: unknown) {
    calls.push([`${plugin}.${method}`, options]);
    const answer = answers[plugin]?.[method];
    if (answer instanceof Error) throw answer;
    return answer;
  }

  async function nativeCallback(
    _plugin: string,
    method: string,
    { eventName, callbackId }: { eventName: string; callbackId: number },
    listener: Listener,
  ) {
    if (method === 'removeListener') return listeners.delete(callbackId);
    lastId += 1;
    listeners.set(lastId, { eventName, listener });
    return lastId;
  }

  const phone = {
    calls,
    /** Triggers an event of the phone. */
    send(eventName: string, event?: unknown) {
      for (const known of [...listeners.values()]) if (known.eventName === eventName) known.listener(event);
    },
  };
  const Capacitor = { PluginHeaders: Object.entries(answers).map(describe), nativePromise, nativeCallback };
  Object.assign(window, { androidBridge: {}, Capacitor, phone });
  return phone;
}
