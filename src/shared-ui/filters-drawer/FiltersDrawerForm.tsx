/*
 * Holds a draft of the filters in a form and passes it on only when it is applied. The draft
 * starts from the given values or the current filters, and `FiltersDrawerUI` supplies the dialog
 * and its buttons. Apply, clear and cancel all close the drawer through its address. The first two
 * hand their change to `closeFiltersDrawer`, which runs it once the drawer is closed.
 */
import { type ReactNode, useState } from 'react';
import { pick } from '#src/core/values/records.ts';
import type { ModalProps } from '#src/design-system/modal/Modal.tsx';
import { type FiltersBinding, useBoundFilters } from '#src/shared-ui/filters/createFiltersContext.ts';
import type { FilterValues } from '#src/shared-ui/filters/filterValues.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormContainerProps, FormState } from '#src/shared-ui/forms/formState.tsx';
import { closeFiltersDrawer } from './filtersDrawerAddress.ts';
import { FiltersDrawerSection, FiltersDrawerUI } from './FiltersDrawerUI.tsx';

export interface FiltersDrawerFormProps<Values = FilterValues>
  extends FiltersBinding, Pick<ModalProps, 'mobileHeight'> {
  /** The filters to edit and clear; by default all. */
  keys?: readonly string[];
  /** By default, the filters in the address. */
  initialValues?: Values;
  validate?: FormContainerProps<Values>['validate'];
  /**
   * Gets the values after they are cut down to `keys`, and its result is what gets written.
   */
  parseFormValues?: (values: Values) => FilterValues;
  onCanceled?: () => void;
  onCleared?: () => void;
  onSubmitted?: (written: FilterValues) => void;
  /**
   * A function receives the form's state, for fields that depend on other fields.
   */
  children?: ReactNode | ((form: FormState<Values>) => ReactNode);
}

/** Edits several filters at once. The address doesn't change until "Apply" is pressed. */
export default function FiltersDrawerForm({
  keys,
  useFiltersContext,
  initialValues,
  validate,
  parseFormValues = (values) => values,
  onCanceled,
  onCleared,
  onSubmitted,
  mobileHeight,
  children,
}: FiltersDrawerFormProps) {
  const { filterId, getFilters, setFilters, resetFilters } = useBoundFilters(useFiltersContext);
  // Read once, so filters that change while the drawer is open don't overwrite the user's draft.
  const [startValues] = useState(() => initialValues ?? getFilters(keys));

  function apply(values: FilterValues) {
    // Fields outside `keys` are dropped here, so a helper field in the form doesn't end up among
    // the filters.
    const written = parseFormValues(keys ? pick(values, keys) : values);
    // `setFilters` has to wait for the close: written earlier, the change would go to the drawer's
    // history entry, which is then left. `onSubmitted` doesn't wait, so it should use `written`
    // instead of reading the filters again.
    closeFiltersDrawer(filterId, () => setFilters(written));
    onSubmitted?.(written);
  }
  // Ignores the draft and skips validation. Only the filters in `keys` are reset, and `onCleared`
  // may run before that has happened.
  function clear() {
    closeFiltersDrawer(filterId, () => resetFilters(keys));
    onCleared?.();
  }
  function cancel() {
    closeFiltersDrawer(filterId);
    onCanceled?.();
  }

  return (
    <FormBinding initialValues={startValues} validate={validate} onSubmit={apply}>
      {(form) => (
        <FiltersDrawerUI
          mobileHeight={mobileHeight}
          onSubmit={form.submitForm}
          onClear={clear}
          onCancel={cancel}
        >
          <FormBinding.Form name="filters-form">
            {typeof children === 'function' ? children(form) : children}
          </FormBinding.Form>
        </FiltersDrawerUI>
      )}
    </FormBinding>
  );
}
FiltersDrawerForm.Section = FiltersDrawerSection;
