import { createContext, use, useEffect } from 'react';
import { noop } from '#src/core/values/checks.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

export const AddOnHoldContext = createContext<(isHeld: boolean) => void>(noop);

/** Stands in the form of an add-on that is off. With something typed, it stays though a colleague sets the add-on up. */
export function AddOnHold() {
  const { dirty } = FormBinding.useFormContext();
  const hold = use(AddOnHoldContext);
  useEffect(() => {
    hold(dirty);
    return () => hold(false);
  }, [hold, dirty]);
  return null;
}
