import { createContext, use, useEffect } from 'react';
import { noop } from '#src/core/values/checks.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

export const AddOnHoldContext = createContext<(isHeld: boolean) => void>(noop);

/** For the form of an add-on that is off. Once something is typed, the form stays even if a colleague sets it up. */
export function AddOnHold() {
  const { dirty } = FormBinding.useFormContext();
  const hold = use(AddOnHoldContext);
  useEffect(() => {
    hold(dirty);
    return () => hold(false);
  }, [hold, dirty]);
  return null;
}
