import { createContext, type ReactNode, use, useMemo } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

type Values = Readonly<Record<string, unknown>>;
type Errors = Readonly<Record<string, string | undefined>>;

interface LiveFormState {
  values: Values;
  errors: Errors;
  change: (changes: Values) => void;
}
const LiveFormContext = createContext<LiveFormState | null>(null);
LiveFormContext.displayName = 'LiveFormContext';

const NO_ERRORS: Errors = {};

interface LiveFormProps {
  values: Values;
  /** They show at once: there is no button that could be pressed first. */
  errors?: Errors;
  /** Gets the fields that were changed, and only those: what is written elsewhere at the same time stays. */
  onChange: (changes: Values) => void;
  children: ReactNode;
}

/** Fields without a button that sends them. It keeps no values of its own: each change goes out at once. */
export function LiveForm({ values, errors = NO_ERRORS, onChange, children }: LiveFormProps) {
  const change = useStableCallback(onChange);
  const state = useMemo(() => ({ values, errors, change }), [values, errors, change]);
  return <LiveFormContext value={state}>{children}</LiveFormContext>;
}

export function useLiveForm() {
  const form = use(LiveFormContext);
  if (!form) throw new Error('Its fields must stand inside a LiveForm');
  return form;
}

export function useLiveField<Value>(name: string) {
  const { values, errors, change } = useLiveForm();
  return {
    value: values[name] as Value | undefined,
    error: errors[name],
    setValue: (value: Value | undefined) => change({ [name]: value }),
  };
}
