// The two payment providers' scripts, as far as the application uses them. These functions run in the page: they are
// sent as their own text, so they may use nothing but their arguments.

type Listener = (message: Record<string, unknown>) => void;

/** Opens the frames and speaks with them. Only they ever see what is typed. */
export function openFrames(origin: string) {
  const windows = globalThis as unknown as Window;
  // A fresh group for each call keeps the messages of two card forms on one page apart.
  const group = `card-${crypto.randomUUID()}`;
  // Until `listen` is called, messages are dropped without an error.
  let listener: Listener = () => {};
  const hear = ({ data, origin: from }: MessageEvent<Record<string, unknown>>) => {
    if (from === origin && data.group === group) listener(data);
  };
  windows.addEventListener('message', hear);
  const frames: HTMLIFrameElement[] = [];

  return {
    listen: (next: Listener) => void (listener = next),
    open(element: HTMLElement, field: string, look: Record<string, string>) {
      const frame = document.createElement('iframe');
      // The frames find one another by this name when they collect the card’s values.
      frame.name = `${group}-${field}`;
      frame.title = look.label ?? field;
      // `field` and `group` come after `look`, so a look with the same keys can’t override them.
      frame.src = `${origin}/card-fields/frame?${String(new URLSearchParams({ ...look, field, group }))}`;
      frame.style.cssText = 'display: block; width: 100%; height: 100%; border: 0';
      element.replaceChildren(frame);
      frames.push(frame);
    },
    /** Asks for a token. It comes as a message. */
    ask: () => frames[0]?.contentWindow?.postMessage({ wants: 'token' }, origin),
    // The listener has to go along with the frames, or each closed form would leave one behind on
    // the window.
    close() {
      windows.removeEventListener('message', hear);
      for (const frame of frames) frame.remove();
    },
  };
}

type Open = typeof openFrames;

/**
 * Puts the frames behind the interface of Adyen’s script: a global `AdyenCheckout` that resolves
 * to `create`, whose result is mounted, submitted and unmounted. `open` comes in as an argument
 * because an import wouldn’t exist in the page.
 */
export function installAdyen(origin: string, open: Open) {
  const NAMES: Record<string, string> = {
    number: 'encryptedCardNumber',
    expiry: 'encryptedExpiryDate',
    cvv: 'encryptedSecurityCode',
  };
  interface Options {
    styles: { base: Record<string, string>; placeholder: { base: Record<string, string> } };
    ariaLabels: Record<string, { label: string }>;
    [event: `on${string}`]: (event: object) => void;
  }

  const create = (_type: string, options: Options) => {
    const frames = open(origin);
    const { base, placeholder } = options.styles;
    // Listening starts before `mount` opens any frame, so no early message is lost. Each kind of
    // message becomes one callback of the options.
    frames.listen(({ field, type, value }) => {
      const fieldType = NAMES[String(field)];
      const state = value as Record<string, unknown>;
      if (type === 'focus') options.onFocus!({ fieldType, focus: value });
      if (type === 'state') options.onFieldValid!({ fieldType, valid: state.isValid, empty: state.isEmpty });
      if (type === 'scheme') options.onBrand!({ brand: state.code });
      // The three values have been exchanged for a single token, which is therefore repeated under
      // all three names.
      if (type === 'token')
        options.onSubmit!({
          data: {
            paymentMethod: {
              type: 'scheme',
              ...Object.fromEntries(Object.values(NAMES).map((name) => [name, state.token])),
            },
          },
        });
    });
    return {
      mount(root: HTMLElement) {
        // `NAMES` begins with the number, so its frame is opened first and is the one that `ask`
        // addresses.
        for (const [field, name] of Object.entries(NAMES))
          frames.open(root.querySelector<HTMLElement>(`[data-cse=${name}]`)!, field, {
            label: options.ariaLabels[name]!.label,
            color: base.color!,
            align: base.textAlign!,
            faded: placeholder.base.color!,
          });
      },
      unmount: frames.close,
      submit: frames.ask,
    };
  };
  Object.assign(globalThis, { AdyenCheckout: () => Promise.resolve({ create }) });
}

/**
 * Installs one global `Frames` object for the whole page. Its frames, handlers and pending
 * submission live in this closure, and `init` replaces only the frames: handlers added earlier
 * stay.
 */
export function installCardFrames(origin: string, open: Open) {
  const IDS: Record<string, string> = { number: 'card-number', expiry: 'expiry-date', cvv: 'cvv' };
  let frames: ReturnType<Open> | undefined;
  let handlers: [string, (event: object) => void][] = [];
  // Serves as a lock, too: it’s set from `submitCard` until `enableSubmitForm`, even after the
  // token has arrived.
  let submitted: PromiseWithResolvers<object> | undefined;
  const tell = (event: string, what: object) => {
    for (const [name, handler] of handlers) if (name === event) handler(what);
  };
  interface Options {
    labels: Record<string, string>;
    style: { base: Record<string, string>; placeholder: { base: Record<string, string> } };
  }

  const Frames = {
    cardholder: {},
    addEventHandler: (event: string, handler: (event: object) => void) => handlers.push([event, handler]),
    // A new array rather than an emptied one: if a handler calls this, the loop in `tell` still
    // finishes over the old handlers.
    removeAllEventHandlers: () => void (handlers = []),
    init({ labels, style }: Options) {
      // Without this, a second `init` would leave the earlier listener running beside the new one.
      frames?.close();
      frames = open(origin);
      frames.listen(({ field, type, value }) => {
        const element = IDS[String(field)];
        const state = value as Record<string, unknown>;
        if (type === 'focus') tell(value ? 'frameFocus' : 'frameBlur', { element });
        if (type === 'state') tell('frameValidationChanged', { element, ...state });
        if (type === 'scheme') tell('paymentMethodChanged', { paymentMethod: state.name });
        // A token that nobody waits for is ignored.
        if (type === 'token') submitted?.resolve(state);
      });
      for (const [field, id] of Object.entries(IDS))
        frames.open(document.getElementById(id)!, field, {
          label: labels[id]!,
          color: style.base.color!,
          align: style.base.textAlign!,
          faded: style.placeholder.base.color!,
        });
    },
    // `init` must have run, because the request goes to its frames. The promise is settled later,
    // by the message with the token.
    submitCard() {
      if (submitted) return Promise.reject(new Error('This card has already been submitted.'));
      submitted = Promise.withResolvers();
      frames!.ask();
      return submitted.promise;
    },
    // Has to be called before the card can be submitted again. A promise still pending at that
    // point is never resolved.
    enableSubmitForm: () => void (submitted = undefined),
  };
  Object.assign(globalThis, { Frames });
}
