import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { isOffered, type SignUpValues } from './signUpValues.ts';

const Fields = FormBinding.of<SignUpValues>();

interface SignUpFormState {
  /** Whether country, currency and time zone are shown as fields, for the person to choose. */
  isExpanded: boolean;
  /** The visitor's country while the calling code has set another one, which may not be the business's. */
  otherCountry?: string;
  isLoading: boolean;
  expand: () => void;
}

const SignUpFormContext = createContext<SignUpFormState>({
  isExpanded: false,
  isLoading: false,
  expand: () => {},
});

export const useSignUpFormState = () => use(SignUpFormContext);

interface ProviderProps {
  /** The visitor's country, if it is known. */
  countryCode?: string;
  /** Whether the country has to be chosen from the start. */
  asksForCountry?: boolean;
  children: ReactNode;
}

export function SignUpFormStateProvider({ countryCode, asksForCountry = false, children }: ProviderProps) {
  const { values, errors, submitCount, isSubmitting: isLoading } = Fields.useFormContext();
  const [isExpanded, setExpanded] = useState(asksForCountry);
  if (!isExpanded && submitCount > 0 && errors.countryCode) setExpanded(true);
  const isElsewhere = !isExpanded && values.countryCode !== countryCode;
  const otherCountry = isElsewhere && countryCode && isOffered(countryCode) ? countryCode : undefined;
  const value = useMemo(
    () => ({ isExpanded, otherCountry, isLoading, expand: () => setExpanded(true) }),
    [isExpanded, otherCountry, isLoading],
  );
  return <SignUpFormContext value={value}>{children}</SignUpFormContext>;
}
