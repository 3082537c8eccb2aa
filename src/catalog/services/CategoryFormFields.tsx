/*
 * Holds the fields for a service category and the check that belongs to them, for use inside a
 * form that supplies the values.
 */
import { getAppointmentColorOptions } from '#src/catalog/shared/resourceColors.ts';
import { __ } from '#src/catalog/texts.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { CategoryFields } from './serviceGroupsApi.ts';

const Fields = FormBinding.of<CategoryFields>();

/**
 * Returns an entry for each field that fails and an empty object if none does. A name made of
 * spaces counts as blank; a missing description passes.
 */
export const validateCategoryForm = ({ name, description }: Partial<CategoryFields>) => ({
  ...(!name?.trim() && { name: __('Category name cannot be blank') }),
  ...((description?.length ?? 0) > 255 && {
    description: __('Description has to be less than 255 characters'),
  }),
});

export function CategoryFormFields() {
  // Bound by hand, because the swatch list takes a value and a callback, not a field name.
  const color = Fields.useFormField('appointmentColor');
  return (
    <>
      <Fields.TextField name="name" label={__('Category name')} maxLength={255} autoFocus />
      <ChoiceListSwatch
        label={__('Appointment color')}
        colors={getAppointmentColorOptions()}
        value={color.value}
        onChange={color.setValue}
      />
      <Fields.TextArea name="description" label={__('Description')} />
    </>
  );
}
