import { useEffect } from 'react';
import { useFormContext } from './formState.tsx';

const PAUSE = 300;

/** Validates the whole form once its values have come to rest. */
export function FormAutoValidate() {
  const { values, validateForm } = useFormContext();
  useEffect(() => {
    // A validator that fails here fails again, and is reported, when the form is sent.
    const timer = setTimeout(() => void validateForm().catch(() => {}), PAUSE);
    return () => clearTimeout(timer);
  }, [values, validateForm]);
  return null;
}
