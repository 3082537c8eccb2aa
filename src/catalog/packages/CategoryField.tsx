/*
 * Lets the user choose the package's category, with a select on wide screens and a preview that
 * opens a picker modal on narrow ones. Both read the shared categories store, which is filled page
 * by page. On mount the field loads the first page, and `useLoadCategoryUntilFound` then fetches
 * further pages until the chosen category has a name to show. The modals exported at the end are
 * opened from here by navigation, and they report their result through callbacks given to their
 * routes.
 */
import { useEffect, useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CategoryEditor } from './CategoryEditor.tsx';
import { packageCategoriesStore, usePackageCategoriesStore } from './packageCategories.ts';
import { PACKAGE_FORM_FIELDS as FIELD, type PackageFormValues } from './packageForm.ts';

const Fields = FormBinding.of<PackageFormValues>();

const { Option } = Select;

// The store keeps a failure, and `MoreCategories` shows it.
const ignore = () => {};
/**
 * The rejection is swallowed, because callers discard the promise and an uncaught one would
 * surface as an unhandled rejection.
 */
const loadFirst = () => packageCategoriesStore.loadCategories().catch(ignore);
const loadMore = () => packageCategoriesStore.loadMoreCategories().catch(ignore);

/** Loads more pages until the chosen category is found. */
export function useLoadCategoryUntilFound(categoryId: string | undefined) {
  const { categories, hasNextPage, error, isLoading, isLoadingMore } = usePackageCategoriesStore();
  // An empty or undefined id never counts as missing, so a package without a category triggers no
  // extra loading.
  const isMissing = Boolean(categoryId) && !categories.some(({ id }) => id === categoryId);
  // The loading flags prevent overlapping requests, and `error` stops the search after a failure,
  // which would otherwise repeat by itself. If the chosen category is on page three, this turns
  // true after page one and again after page two, then stays false because the id is found.
  const shouldLoad = isMissing && hasNextPage && !error && !isLoading && !isLoadingMore;
  useEffect(() => {
    // `categories` is a dependency as well, so the next page is requested even if `shouldLoad` is
    // true in two successive renders.
    if (shouldLoad) void loadMore();
  }, [shouldLoad, categories]);
}

export function CategoryField() {
  const { category } = Fields.useFormContext().values;
  const { setValue } = Fields.useFormField(FIELD.CATEGORY);
  const categories = usePackageCategoriesStore((state) => state.categories);
  const isWide = useIsAboveBreakpoint('tablet');
  useEffect(() => void loadFirst(), []);
  useLoadCategoryUntilFound(category);
  // A package without a category belongs to the default one.
  const shownId = category || categories.find(({ isDefault }) => isDefault)?.id || '';

  // The default category is only displayed: the form value stays empty until the user picks
  // something. The select offers the empty option just while there is no id to show. The button
  // for more categories is left out on narrow screens, because the picker has its own.
  return (
    <Flex direction="vertical" gap="100">
      {isWide ? (
        <Select
          name={FIELD.CATEGORY}
          label={__('Category')}
          value={shownId}
          onChange={({ target }) => setValue(target.value)}
        >
          {!shownId && <Option value="">{__('No category')}</Option>}
          {categories.map(({ id, name }) => (
            <Option key={id} value={id}>
              {name}
            </Option>
          ))}
        </Select>
      ) : (
        <TextFieldPreview
          label={__('Category')}
          placeholder={__('No category')}
          value={categories.find(({ id }) => id === shownId)?.name}
          onAction={() => CategoryPickerModal.navigateTo()}
        />
      )}
      <Flex gap="200" wrap="wrap">
        <LinkButton icon={PlusIcon} onAction={() => CategoryEditorModal.navigateTo()}>
          {__('Add category')}
        </LinkButton>
        {isWide && <MoreCategories />}
      </Flex>
    </Flex>
  );
}

/**
 * Serves the select and the picker alike, and takes everything from the store, so both offer the
 * same next step.
 */
function MoreCategories() {
  const { hasNextPage, error } = usePackageCategoriesStore();
  // A retry goes on with the next page if one is known, and otherwise begins again with the first.
  // The failure takes precedence over the ordinary button.
  if (error)
    return (
      <LinkButton onAction={hasNextPage ? loadMore : loadFirst}>
        {__('Categories couldn’t be loaded. Try again')}
      </LinkButton>
    );
  // Gives false when there are no more pages, which React renders as nothing.
  return hasNextPage && <LinkButton onAction={loadMore}>{__('Load more categories')}</LinkButton>;
}

interface CategoryPickerProps {
  chosenId: string;
  onChoose: (id: string) => void;
}

function CategoryPicker({ chosenId, onChoose, closeModal }: CategoryPickerProps & RoutedModalProps) {
  const categories = usePackageCategoriesStore((state) => state.categories);
  // A local choice, set once on mount from the form's category or else the default one. Closing
  // the modal without applying leaves the form unchanged.
  const [picked, setPicked] = useState(chosenId || categories.find(({ isDefault }) => isDefault)?.id || '');
  // Passes on the choice before closing, and does so even if the user kept the one preselected.
  function apply() {
    onChoose(picked);
    closeModal();
  }
  return (
    <Modal isOpen title={__('Category')} onClose={closeModal}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <ChoiceListRadio aria-label={__('Category')} value={picked} onChange={setPicked}>
            {categories.map(({ id, name }) => (
              <ChoiceListRadio.Item key={id} value={id} label={name} />
            ))}
          </ChoiceListRadio>
          <MoreCategories />
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button onAction={apply}>{__('Apply')}</Button>
      </Modal.Footer>
    </Modal>
  );
}

export const CategoryEditorModal = createModalRoute<{ onCreated: (id: string) => void }>(
  CategoryEditor,
  'add-category',
);
/** In place of the select, on narrow screens. */
export const CategoryPickerModal = createModalRoute<CategoryPickerProps>(CategoryPicker, 'select-category');
