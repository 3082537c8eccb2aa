import { CategoryFormFields, validateCategoryForm } from '#src/catalog/shared/CategoryFormFields.tsx';
import { __ } from '#src/catalog/shared/packageTexts.ts';
import { serviceCategoriesStore } from '#src/catalog/shared/serviceCategoriesStore.ts';
import { type CategoryFields, createCategory } from '#src/catalog/shared/serviceGroupsApi.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

const BLANK: CategoryFields = { name: '', description: '', appointmentColor: 'BLUE' };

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
    <FormBinding initialValues={BLANK} validate={validateCategoryForm} onSubmit={save}>
      <Modal isOpen title={__('Add category')} onClose={closeModal}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form {...FormStructure.getWrapperProps({ gap: '300' })}>
              <FormBinding.FormError />
              <CategoryFormFields />
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer align="end">
          <FormSubmitButton>{__('Add')}</FormSubmitButton>
        </Modal.Footer>
      </Modal>
    </FormBinding>
  );
}
