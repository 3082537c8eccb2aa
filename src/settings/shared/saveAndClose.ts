import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { isDismissal } from '#src/shared-ui/confirm/confirm.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';

const pointerTo = (field: string) =>
  `/data/attributes/${field.replaceAll(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

interface Saving<Values> {
  /** Asked first; false keeps the form open. */
  confirm?: (values: Values) => Promise<boolean>;
  save: (values: Values) => Promise<unknown>;
  /** Texts for refusals that only this form can get, by field; `_error` is for the whole form. */
  explain?: (error: unknown) => { [Field in keyof Values | '_error']?: string } | undefined;
  done: string;
  close: () => void;
}

/** An `onSubmit` that closes the modal after a successful save. A refusal is shown at the field that it names. */
export const saveAndClose =
  <Values extends object>({ confirm, save, explain, done, close }: Saving<Values>) =>
  async (values: Values, { setErrors }: FormHelpers<Values>) => {
    try {
      if (confirm && !(await confirm(values))) return;
      await withOutcome(save(values), { done });
    } catch (error) {
      if (isDismissal(error)) return;
      const fields = Object.keys(values).map((field) => ({ field, jsonPointer: pointerTo(field) }));
      setErrors(explain?.(error) ?? mapApiErrorsToFormErrors(error, { fields }));
      return;
    }
    close();
  };
