import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { __ } from '#src/catalog/shared/packageTexts.ts';
import { getNamedColorOptions } from '#src/catalog/shared/resourceColors.ts';
import { serviceCategoriesStore } from '#src/catalog/shared/serviceCategoriesStore.ts';
import { createCategory, type CategoryFields } from '#src/catalog/shared/serviceGroupsApi.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

const BLANK: CategoryFields = { name: '', description: '', appointmentColor: 'BLUE' };

const getColors = () =>
  getNamedColorOptions().flatMap((option) =>
    Object.entries(APPOINTMENT_COLOR_KEYS).flatMap(([value, hue]) =>
      hue === option.value ? [{ ...option, value }] : [],
    ),
  );

async function isListed(lost: CategoryFields) {
  await serviceCategoriesStore.loadCategories();
  return serviceCategoriesStore.getState().categories.some(({ name }) => name === lost.name);
}

export function CategoryEditor({
  onCreated,
  closeModal,
}: { onCreated: (id: string) => void } & RoutedModalProps) {
  const withKey = useIdempotencyKey(isListed);
  async function save(typed: CategoryFields) {
    const fields = { ...typed, name: typed.name.trim() };
    onCreated(await withKey(fields, (key) => createCategory(fields, key)));
    closeModal();
  }
  return (
    <FormBinding initialValues={BLANK} onSubmit={save}>
      {({ values, setFieldValue }) => (
        <Modal isOpen title={__('Add category')} onClose={closeModal}>
          <Modal.Header />
          <Modal.Body>
            <Modal.Body.Section>
              <FormBinding.Form {...FormStructure.getWrapperProps({ gap: '300' })}>
                <FormBinding.FormError />
                <FormBinding.NextDSTextField
                  name="name"
                  label={__('Category name')}
                  maxLength={255}
                  validate={formValidators.required()}
                />
                <ChoiceListSwatch
                  label={__('Appointment color')}
                  colors={getColors()}
                  value={values.appointmentColor}
                  onChange={(color) => void setFieldValue('appointmentColor', color)}
                />
                <FormBinding.NextDSTextArea name="description" label={__('Description')} maxLength={1000} />
              </FormBinding.Form>
            </Modal.Body.Section>
          </Modal.Body>
          <Modal.Footer align="end">
            <FormSubmitButton>{__('Add')}</FormSubmitButton>
          </Modal.Footer>
        </Modal>
      )}
    </FormBinding>
  );
}
