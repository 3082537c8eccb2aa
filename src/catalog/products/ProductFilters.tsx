/*
 * Lays out the fields of the filter drawer as accordion sections: one for the two stock
 * checkboxes, then one for each filter that is a list. Values are read from and written to the
 * form that ProductFilterBar passes in, not to the filters context directly. The choices come from
 * filterChoicesOf, which the chips' labels use too, so an option has the same name in both places.
 */
import { useProductLabels } from '#src/catalog/inventory/useProductLabels.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { IdChecklist } from '#src/catalog/section-form/formParts.tsx';
import { __ } from '#src/catalog/texts.ts';
import { FolderIcon } from '#src/design-icons/FolderIcon.tsx';
import { ShippedIcon } from '#src/design-icons/ShippedIcon.tsx';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FiltersAccordionItem } from '#src/shared-ui/filters-drawer/FiltersAccordionItem.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { LocationsField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { filterChoicesOf, type ProductListFilters } from './productListFilters.tsx';

const Fields = FormBinding.of<ProductListFilters>();

/** The contents of the filter drawer. */
export default function ProductFilters({
  form: { values, setFieldValue },
}: {
  form: FormState<ProductListFilters>;
}) {
  // The keys of this result are filter names, so choices[key] and values[key] below belong
  // together. Renaming a filter has to be done in both.
  const choices = filterChoicesOf({ ...useProductLabels(), locations: useStockLocations() });
  // The order here is the order of the sections. With "as const" each key stays a literal type,
  // which lets it index both the form's values and the choices.
  const lists = [
    ['locationIds', __('Location'), StorefrontIcon],
    ['categoryIds', __('Category'), FolderIcon],
    ['brandIds', __('Brand'), TagIcon],
    ['supplierIds', __('Supplier'), ShippedIcon],
  ] as const;
  // Each badge counts what is chosen in its section. For stock, true counts as 1 and false as 0,
  // so "Low in stock" alone gives 1 and both give 2; for a list it is the length, so three brands
  // give 3.
  return (
    <FiltersDrawer.Section>
      <FiltersAccordionItem
        isFirstElement
        label={__('Stock')}
        icon={StackIcon}
        badgeContent={Number(values.lowStock) + Number(values.outOfStockOnly)}
      >
        <Flex direction="vertical" gap="200">
          <Fields.SingleCheckboxField name="lowStock" label={__('Low in stock')} />
          <Fields.SingleCheckboxField name="outOfStockOnly" label={__('Out of stock')} />
        </Flex>
      </FiltersAccordionItem>
      {lists.map(([key, label, icon]) => (
        <FiltersAccordionItem
          key={key}
          label={label}
          icon={icon}
          badgeContent={values[key].length}
          onClearAction={() => void setFieldValue(key, [])}
        >
          {key === 'locationIds' ? (
            <LocationsField<ProductListFilters>
              name={key}
              label={label}
              isLabelHidden
              locations={choices[key]}
            />
          ) : (
            <IdChecklist<ProductListFilters> name={key} options={choices[key]} />
          )}
        </FiltersAccordionItem>
      ))}
    </FiltersDrawer.Section>
  );
}
