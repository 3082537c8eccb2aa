import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { SignUpValues } from './signUpValues.ts';

const Fields = FormBinding.of<SignUpValues>();

interface SignUpFormState {
  /** Whether country, currency and time zone are shown as fields, for the person to choose. */
  isExpanded: boolean;
  isLoading: boolean;
  expand: () => void;
}

const SignUpFormContext = createContext<SignUpFormState>({
  isExpanded: false,
  isLoading: false,
  expand: () => {},
});

export const useSignUpFormState = () => use(SignUpFormContext);

export function SignUpFormStateProvider({ children }: { children: ReactNode }) {
  const { errors, submitCount, isSubmitting: isLoading } = Fields.useFormContext();
  const [isExpanded, setExpanded] = useState(false);
  if (!isExpanded && submitCount > 0 && errors.countryCode) setExpanded(true);
  const value = useMemo(
    () => ({ isExpanded, isLoading, expand: () => setExpanded(true) }),
    [isExpanded, isLoading],
  );
  return <SignUpFormContext value={value}>{children}</SignUpFormContext>;
}
