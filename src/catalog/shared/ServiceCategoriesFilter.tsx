/*
 * Offers the categories as checkboxes bound to the form value `categories`, with one box on top
 * that ticks or clears all. Long lists start shortened and can be unfolded; this affects only what
 * is shown, so "Select all categories" also picks the hidden ones.
 */
import { useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * With 12 categories, 8 are listed until the link unfolds the rest; with 8 or fewer there is no
 * link.
 */
const FIRST_CATEGORIES = 8;

/** The filter `categories` in the filter drawer of a list of services. */
export function ServiceCategoriesFilter({
  categories,
}: {
  categories: readonly { name: string; value: string }[];
}) {
  const { values, setFieldValue } = FormBinding.useFormContext<{ categories: string[] }>();
  const [isWhole, setWhole] = useState(false);
  const choose = (chosen: readonly string[]) => void setFieldValue('categories', chosen);
  // Compares counts only, so it relies on the form holding distinct values from `categories`. The
  // first check keeps the box unticked when there are no categories.
  const isAll = categories.length > 0 && values.categories.length === categories.length;
  return (
    <FiltersDrawer.Section>
      <ChoiceListCheckbox label={__('Categories')} value={values.categories} onChange={choose}>
        <Checkbox
          label={__('Select all categories')}
          isChecked={isAll}
          isIndeterminate={!isAll && values.categories.length > 0}
          onChange={() => choose(isAll ? [] : categories.map(({ value }) => value))}
        />
        {categories.slice(0, isWhole ? undefined : FIRST_CATEGORIES).map(({ name, value }) => (
          <ChoiceListCheckbox.Item key={value} value={value} label={name} />
        ))}
      </ChoiceListCheckbox>
      {categories.length > FIRST_CATEGORIES && (
        <Link
          text={isWhole ? __('Show less') : __('Show all categories')}
          onAction={() => setWhole(!isWhole)}
        />
      )}
    </FiltersDrawer.Section>
  );
}
