/*
 * Lets the user rename a package category in a dialog whose address carries the category's id. The
 * category is looked up in the list passed in, the name is saved with renameCategory, and
 * onChanged then tells the caller to refresh.
 */
import { useEffect } from 'react';
import { CategoryNameDialog } from '#src/catalog/packages/CategoryEditor.tsx';
import type { PackageCategory } from '#src/catalog/packages/packageCategories.ts';
import { __ } from '#src/catalog/texts.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { renameCategory } from './packageChanges.ts';
import { readCategories } from './usePackageGroups.ts';

/**
 * Reads the stored name afresh for the dialog instead of relying on the list. GONE is thrown if
 * the category no longer exists.
 */
async function readName(categoryId: string) {
  const category = (await readCategories()).find(({ id }) => id === categoryId);
  if (!category) throw GONE;
  return { name: category.name };
}

interface RenameCategoryProps {
  categories: readonly PackageCategory[];
  onChanged: () => unknown;
}

function RenameCategory({
  categories,
  onChanged,
  match,
  closeModal,
}: RenameCategoryProps & RoutedModalProps) {
  const category = categories.find(({ id }) => id === match.params.categoryId);
  const isGone = !category;
  // Closes the dialog when its id isn't in the list, for example after a reload without that
  // category. This is done in an effect because closing changes state outside this component.
  useEffect(() => {
    if (isGone) closeModal();
  }, [isGone, closeModal]);
  if (!category) return null;

  async function save(name: string) {
    // The dialog closes only if renaming reports success; otherwise it stays open with the typed
    // name. The assertion is needed because the check above doesn't narrow the type inside a
    // function declaration.
    if (await renameCategory(category!.id, name)) closeModal();
    // Runs in both cases, so the list is also refreshed after a rename that didn't go through.
    onChanged();
  }
  return (
    <CategoryNameDialog
      title={__('Edit category')}
      submitLabel={__('Save')}
      name={category.name}
      stored={{ read: () => readName(category.id), tables: ['packageCategories'] }}
      onSave={save}
      onClose={closeModal}
    />
  );
}

export const RenameCategoryModal = createModalRoute<RenameCategoryProps>(
  RenameCategory,
  'edit-category',
  'categoryId',
);
