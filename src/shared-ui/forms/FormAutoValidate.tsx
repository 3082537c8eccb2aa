import { useEffect } from 'react';
import { useFormContext } from './formState.tsx';

const PAUSE = 300;

/** Validates the whole form after a pause in the changes. */
export function FormAutoValidate() {
  const { values, validateForm } = useFormContext();
  useEffect(() => {
    // If a validator throws here, it throws again on submit, and is reported then.
    const timer = setTimeout(() => void validateForm().catch(() => {}), PAUSE);
    return () => clearTimeout(timer);
  }, [values, validateForm]);
  return null;
}
