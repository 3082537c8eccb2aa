/*
 * Lets a wizard step check its own fields within a larger form.
 */
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { listErrors } from '#src/shared-ui/forms/formErrors.ts';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { showFirstError } from '#src/shared-ui/forms/showFirstError.ts';

/** Returns a function that checks these fields and leads to the first error. */
export function useValidateWizardFields(paths: readonly string[]) {
  const { validateForm, setFieldTouched } = FormBinding.useFormContext();
  return async () => {
    const errors = await validateForm();
    // The check isn't given the paths, so errors from other steps may come back too. Only those at
    // or below the given paths hold up this step.
    const wrong = paths.flatMap((path) => listErrors(valueAt(errors, path), path).map(([field]) => field));
    for (const field of wrong) void setFieldTouched(field, true, false);
    // Waits for the next frame, so that the fields just marked as touched can show their errors
    // first.
    if (wrong.length) requestAnimationFrame(() => showFirstError(document));
    return wrong.length === 0;
  };
}
