/*
 * Asks for a category name in a dialog and creates a package category from it.
 * `CategoryNameDialog` holds the form and knows nothing about saving, so it serves both adding and
 * editing; `CategoryEditor` supplies the saving for a new category.
 */
import { validateCategoryForm } from '#src/catalog/services/CategoryFormFields.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { createPackageCategory, packageCategoriesStore } from './packageCategories.ts';

const Fields = FormBinding.of<{ name: string }>();

interface CategoryNameDialogProps {
  title: string;
  submitLabel: string;
  name?: string;
  /** Set when editing an existing category. */
  stored?: StoredValues<{ name: string }>;
  onSave: (name: string) => Promise<unknown>;
  onClose: () => void;
}

/**
 * Trims the name only on submit, so spaces can be typed freely. `stored` is passed when editing,
 * and the remaining props go to `FormDialog` unchanged.
 */
export const CategoryNameDialog = ({ name = '', stored, onSave, ...dialog }: CategoryNameDialogProps) => (
  <FormBinding
    initialValues={{ name }}
    validate={validateCategoryForm}
    stored={stored}
    onSubmit={(typed) => onSave(typed.name.trim())}
  >
    <FormDialog {...dialog}>
      <Fields.TextField name="name" label={__('Category name')} maxLength={255} autoFocus />
    </FormDialog>
  </FormBinding>
);

/**
 * Reloads the categories before looking, since the list in the store may be older than the attempt
 * to create one. Names are compared exactly, including case.
 */
async function isListed(lostName: string) {
  await packageCategoriesStore.loadCategories();
  return packageCategoriesStore.getState().categories.some(({ name }) => name === lostName);
}

export function CategoryEditor({
  onCreated,
  closeModal,
}: { onCreated: (id: string) => void } & RoutedModalProps) {
  const withKey = useIdempotencyKey(isListed);
  async function save(name: string) {
    // The new id is reported before the modal closes. If creating fails, the await throws, so
    // neither happens and the dialog stays open with the typed name.
    onCreated(await withKey(name, (key) => createPackageCategory(name, key)));
    closeModal();
  }
  return (
    <CategoryNameDialog
      title={__('Add category')}
      submitLabel={__('Add')}
      onSave={save}
      onClose={closeModal}
    />
  );
}
