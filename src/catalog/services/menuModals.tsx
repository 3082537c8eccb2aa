/*
 * Shows the dialogs that open over the service menu, chosen by the mode and ids in the route: the
 * question before a change, the move dialog and the category form. A route that fits none of them
 * leads back to the menu. Saving a category reloads the service list before the dialog closes,
 * while a move leaves both the reload and the error message to `moveItem`.
 */
import { useEffect } from 'react';
import { useFirstValue } from '#src/catalog/section-form/useFirstValue.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { catalogApi } from './catalogApi.ts';
import { CategoryFormFields, validateCategoryForm } from './CategoryFormFields.tsx';
import { ChangeQuestion } from './ChangeQuestion.tsx';
import { isMenuChange, moveItem, returnToMenu } from './menuFlows.ts';
import type { MenuCategory, MenuItem } from './MenuItem.ts';
import { type CategoryFields, createCategory } from './serviceGroupsApi.ts';
import {
  findMenuItem,
  readMenu,
  refetchServiceList,
  serviceMenuItemsStore,
  useMenuCategories,
} from './serviceMenuItemsStore.ts';

/** Where an item goes. Without `beforeId` it comes last. */
interface MoveValues {
  categoryId: string;
  beforeId: string;
}

const { Select: PositionSelect } = FormBinding.of<MoveValues>();

/**
 * Navigates in an effect because a component mustn't change the route while it renders. It runs
 * once, when the component mounts.
 */
function BackToMenu() {
  useEffect(() => returnToMenu(), []);
  return null;
}

export function ItemModal() {
  const { mode, serviceId, packageId = '' } = useRouteParams();
  // A `serviceId` in the route takes precedence; without one the item is looked up as a bundle.
  // With neither, the empty id is looked up.
  const item = useFirstValue(
    findMenuItem(useMenuCategories(), serviceId ? 'service' : 'package', serviceId ?? packageId),
  );
  if (item && isMenuChange(mode))
    return <ChangeQuestion change={mode} kind={item.kind} id={item.id} name={item.name} />;
  // Any mode other than a change or 'move' returns to the menu, as does an item that can't be
  // found.
  return item && mode === 'move' ? <MoveDialog item={item} /> : <BackToMenu />;
}

export function CategoryModal() {
  const { mode, categoryId } = useRouteParams();
  const category = useFirstValue(useMenuCategories().find(({ id }) => id === categoryId));
  if (category && isMenuChange(mode))
    return <ChangeQuestion change={mode} kind="category" id={category.id} name={category.name} />;
  // A category that was found opens for editing in any remaining mode. Without one, only 'add'
  // opens the form, empty.
  return category || mode === 'add' ? <CategoryForm category={category} /> : <BackToMenu />;
}

/**
 * Offers only categories that aren't archived. The type parameter serves to check `name` against
 * the form of the caller; the select itself is bound to a loosely typed record.
 */
export function CategorySelect<Values>({
  name,
  onChange,
}: {
  name: FieldName<Values>;
  onChange?: () => void;
}) {
  const { Select } = FormBinding.of<Record<string, unknown>>();
  return (
    <Select name={name} label={__('Menu category')} onChange={onChange}>
      {useMenuCategories().flatMap((category) =>
        category.archivedAt ? (
          []
        ) : (
          <Select.Option key={category.id} value={category.id}>
            {category.name}
          </Select.Option>
        ),
      )}
    </Select>
  );
}

function MoveDialog({ item }: { item: MenuItem }) {
  const categories = useMenuCategories();
  // The id must belong to a category of the current menu, because the result is used without a
  // check.
  const categoryOf = (id: string) => categories.find((category) => category.id === id)!;
  async function move({ categoryId, beforeId }: MoveValues) {
    const category = categoryOf(categoryId);
    // The empty `beforeId` of "At the end" matches no item, so `moveItem` receives undefined and
    // puts the item last.
    await moveItem(
      item,
      category,
      category.items.find(({ catalogItemId }) => catalogItemId === beforeId),
    );
    // `moveItem` resolves to false on failure instead of throwing, so the dialog closes either way
    // and a toast tells of the failure.
    returnToMenu();
  }
  // Choosing another category clears `beforeId`, since the positions on offer belong to one
  // category. An id kept from the previous one would match nothing there. The moved item itself
  // and archived items aren't offered as positions.
  return (
    <FormBinding initialValues={{ categoryId: item.categoryId, beforeId: '' }} onSubmit={move}>
      {({ values, setFieldValue }) => (
        <FormDialog
          title={__('Move %{name}', { name: item.name })}
          submitLabel={__('Move')}
          onClose={returnToMenu}
        >
          <CategorySelect<MoveValues> name="categoryId" onChange={() => void setFieldValue('beforeId', '')} />
          <PositionSelect name="beforeId" label={__('Position')}>
            <PositionSelect.Option value="">{__('At the end')}</PositionSelect.Option>
            {categoryOf(values.categoryId)
              .items.filter(
                ({ archivedAt, catalogItemId }) => !archivedAt && catalogItemId !== item.catalogItemId,
              )
              .map(({ catalogItemId, name }) => (
                <PositionSelect.Option key={catalogItemId} value={catalogItemId}>
                  {__('Before %{name}', { name })}
                </PositionSelect.Option>
              ))}
          </PositionSelect>
        </FormDialog>
      )}
    </FormBinding>
  );
}

/**
 * Reloads the list first, so the answer comes from the server's current data and not from what the
 * store held before. The comparison needs the exact name, which `save` has already trimmed.
 */
async function isListed(lost: CategoryFields) {
  await refetchServiceList();
  return serviceMenuItemsStore.getState().catalogItems.some(({ name }) => name === lost.name);
}

/**
 * Called without a category, it gives the starting values of a new one: empty texts and the colour
 * BLUE. The defaults replace undefined only.
 */
const toCategoryFields = ({
  name = '',
  description = '',
  appointmentColor = 'BLUE',
}: Partial<MenuCategory> = {}): CategoryFields => ({ name, description, appointmentColor });

/**
 * Reads the menu anew instead of using the category the form was opened with, and throws `GONE` if
 * it is no longer there.
 */
async function readCategory(categoryId: string) {
  const category = (await readMenu()).find(({ id }) => id === categoryId);
  if (!category) throw GONE;
  return toCategoryFields(category);
}

function CategoryForm({ category }: { category?: MenuCategory }) {
  const withKey = useIdempotencyKey(isListed);
  async function save(typed: CategoryFields) {
    // Trimmed here, so surrounding spaces reach neither the server nor the name that `isListed`
    // looks for.
    const fields = { ...typed, name: typed.name.trim() };
    // An update names its category by id. A creation has no id yet, so it is sent with an
    // idempotency key, by which a repeated request can be recognised.
    await withOutcome(
      category
        ? catalogApi.updateServiceGroup({ ...fields, id: category.id })
        : withKey(fields, (key) => createCategory(fields, key)),
      { done: category ? __('Category updated') : __('Category added') },
    );
    await refetchServiceList();
    returnToMenu();
  }
  // Only an existing category has a stored version to read again, so `stored` stays undefined when
  // adding.
  return (
    <FormBinding<CategoryFields>
      initialValues={toCategoryFields(category)}
      validate={validateCategoryForm}
      stored={category && { read: () => readCategory(category.id), tables: ['serviceGroups'] }}
      onSubmit={save}
    >
      <FormDialog
        title={category ? __('Edit category') : __('Add category')}
        submitLabel={__('Save')}
        guardsChanges
        onClose={returnToMenu}
      >
        <CategoryFormFields />
      </FormDialog>
    </FormBinding>
  );
}
