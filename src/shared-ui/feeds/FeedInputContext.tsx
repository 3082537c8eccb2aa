/*
 * Connects a `FeedInput` with the parts inside it and with controls outside it. Parts read its
 * state from one context, while the other carries the send function outwards: the input registers
 * it and the provider's child gets a trigger for it.
 */
import { createContext, type ReactNode, type RefObject, useState } from 'react';

type Submit = () => Promise<void>;

interface FeedInputState {
  inputRef: RefObject<HTMLTextAreaElement | null>;
  focused: boolean;
  setFocused: (focused: boolean) => void;
  value: string;
  setValue: (value: string) => void;
  variant: string;
  handleSubmit: Submit;
  expanded: boolean;
}

const nothing = () => {};
/**
 * Keeps the promise type, so a part or trigger without an input can still await it.
 */
const sendNothing: Submit = () => Promise.resolve();

export const FeedInputContext = createContext<FeedInputState>({
  inputRef: { current: null },
  focused: false,
  setFocused: nothing,
  value: '',
  setValue: nothing,
  variant: 'default',
  handleSubmit: sendNothing,
  expanded: false,
});

/** Receives the function that sends the text. */
export const FeedInputSubmitContext = createContext<(submit: Submit) => void>(nothing);

/**
 * `triggerSubmit` looks up `latest` when it is called, so it can be handed out before an input has
 * registered.
 */
function createRegistry() {
  let latest = sendNothing;
  return { register: (submit: Submit) => void (latest = submit), triggerSubmit: () => latest() };
}

/** Lets a control outside a `FeedInput` send its text. */
export function FeedInputSubmitProvider({ children }: { children: (triggerSubmit: Submit) => ReactNode }) {
  // Created once per provider: a new `register` on each render would make the input's effect
  // register again.
  const [{ register, triggerSubmit }] = useState(createRegistry);
  return <FeedInputSubmitContext value={register}>{children(triggerSubmit)}</FeedInputSubmitContext>;
}
