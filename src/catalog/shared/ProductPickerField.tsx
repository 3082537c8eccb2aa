/*
 * Binds a product selection to a form field: the field describes the current value, and its dialog
 * shows `ProductsPane` to change it. The pane also reports a count of products, which is left out
 * on submit so that the form holds only `allSelected` and `ids`.
 */
import { __ } from '#src/catalog/texts.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { PickerField } from '#src/shared-ui/pickers/PickerField.tsx';
import { describeProducts } from './benefitWords.ts';
import { ProductsPane } from './ProductsPane.tsx';
import type { ProductSelection } from './productSelection.ts';

/**
 * Stands in for a field that is undefined; a null value would not be replaced.
 */
const NOTHING: ProductSelection = { allSelected: false, ids: [] };

/** A form field for the products that something applies to. */
export const ProductPickerField = <Values,>({ name, label }: { name: FieldName<Values>; label: string }) => (
  <PickerField<ProductSelection>
    name={name}
    label={label}
    title={__('Select products')}
    describe={(value = NOTHING) => describeProducts(value)}
  >
    {(value = NOTHING, choose) => (
      <ProductsPane
        filterProductsByAvailableToSell
        initialSelected={value}
        onSubmit={({ allSelected, ids }) => choose({ allSelected, ids })}
      />
    )}
  </PickerField>
);
