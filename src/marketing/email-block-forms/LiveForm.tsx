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
  /** Shown at once, since there is no button to press first. */
  errors?: Errors;
  /** Receives only the fields that were changed, so that changes made elsewhere at the same time stay. */
  onChange: (changes: Values) => void;
  children: ReactNode;
}

/** Fields that need no button: each change goes out at once, and the form keeps no values of its own. */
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
