/*
 * Renders the three groups of controls in a product form: basic data, pricing and stock. Controls
 * are bound by field name to one set of ProductValues, and the values passed in decide which
 * further fields appear, such as a name field for a new brand or the prices of a product that is
 * sold. Tax and stock fields repeat per location and write into entries of the form's stock array
 * through names like "stock.0.taxRate". Labels and tax rates come from hooks, so the options
 * follow what those hooks return.
 */
import { getMeasurementUnitLabel } from '#src/catalog/inventory/productMeasures.ts';
import { RevealOnMount } from '#src/catalog/inventory/RevealOnMount.tsx';
import { useProductLabels } from '#src/catalog/inventory/useProductLabels.ts';
import { ChoiceSelect, MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { useTaxRates } from '#src/catalog/section-form/TaxRateSelect.tsx';
import type { ProductLabel } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { MEASUREMENT_UNITS } from '#src/catalog/wire.ts';
import type { Location } from '#src/core/entities/Location.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { NO_TAX } from '#src/settings/shared/TaxRate.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DEFAULT_TAX, NEW_LABEL, type ProductValues } from './productForm.ts';

const Fields = FormBinding.of<ProductValues>();

const { TextField, AmountField, SwitchField } = Fields;

const fields = css({
  display: 'grid',
  gap: '300',
  alignItems: 'start',
  gridTemplateColumns: 'repeat(auto-fit, minmax(180px, 1fr))',
});
const pair = css({
  display: 'grid',
  gap: '300',
  alignItems: 'start',
  tablet: { gridTemplateColumns: '1fr 1fr' },
});
/**
 * A grid item is by default at least as wide as its content. With a minimum of 0, a long label
 * can't push its column wider than its share.
 */
const group = css({ display: 'grid', gap: '150', minWidth: '0' });

/**
 * Shared by the whole-number stock fields. Spread it before a field's own props, because a later
 * prop wins: that is how the current quantity overrides onlyPositive.
 */
const WHOLE = {
  precision: 0,
  allowEmpty: true,
  onlyPositive: true,
  maxLength: 16,
  inputMode: 'numeric',
} as const;

/**
 * The empty value stands for "none" and comes first, so a product without a label still matches an
 * option.
 */
const optionsOf = (none: string, labels: readonly ProductLabel[]) => [
  ['', none] as const,
  ...labels.map(({ id, name }) => [id, name] as const),
];

interface SectionProps {
  values: ProductValues;
  locations: readonly Location[];
}

export function BasicFields({ values }: Pick<SectionProps, 'values'>) {
  const { productBrands, productCategories, productSuppliers } = useProductLabels();
  // The name does three jobs: it binds the select, reads the current choice from values and forms
  // the name of the extra field. Choosing NEW_LABEL for "brand" reveals "brandName". The const
  // assertion keeps the names literal, which the typed field names need.
  const labels = [
    {
      name: 'brand',
      label: __('Brand'),
      options: optionsOf(__('No brand'), productBrands),
      add: __('New brand'),
    },
    {
      name: 'category',
      label: __('Category'),
      options: optionsOf(__('No category'), productCategories),
      add: __('New category'),
    },
  ] as const;
  return (
    <>
      <TextField name="name" label={__('Product name')} maxLength={255} />
      <div className={pair}>
        <TextField
          name="barcode"
          label={__('Barcode')}
          description={__('Enter the barcode or scan it')}
          maxLength={64}
        />
        <TextField name="sku" label={__('SKU')} maxLength={64} />
        {labels.map(({ name, label, options, add }) => (
          <div key={name} className={group}>
            <ChoiceSelect<ProductValues>
              name={name}
              label={label}
              options={[...options, [NEW_LABEL, `${add}…`]]}
            />
            {values[name] === NEW_LABEL && (
              <RevealOnMount>
                <TextField name={`${name}Name`} label={add} maxLength={255} />
              </RevealOnMount>
            )}
          </div>
        ))}
        <ChoiceSelect<ProductValues>
          name="measureType"
          label={__('Measure')}
          options={MEASUREMENT_UNITS.map((unit) => [unit, getMeasurementUnitLabel(unit)])}
        />
        {values.measureType !== 'whole' && (
          <Fields.NumberField
            name="measureValue"
            label={__('Amount')}
            validate={validateMeasure}
            normalize={withPoint}
          />
        )}
      </div>
      <ChoiceSelect<ProductValues>
        name="supplier"
        label={__('Supplier')}
        options={optionsOf(__('No supplier'), productSuppliers)}
      />
      <Fields.TextArea name="description" label={__('Description')} maxLength={2000} />
    </>
  );
}

/**
 * Lets a decimal comma be typed: "1,5" becomes "1.5", the form that validateMeasure accepts.
 */
const withPoint = (text: string) => text.replace(',', '.');
/**
 * Accepts an empty text, or up to 9 digits with an optional point and 1 to 3 decimals. "12.5"
 * passes, while "12." and "1.2345" give the message.
 */
const validateMeasure = (text: string) =>
  /^(\d{1,9}(\.\d{1,3})?)?$/.test(text) ? undefined : __('Enter a number');

interface TaxRateSelectFieldProps {
  name: `stock.${number}.taxRate`;
  label: string;
  location: Location;
  taxRates: ReturnType<typeof useTaxRates>['taxRates'];
}

/**
 * Offers the location's default, no tax, and then each rate. The default is a choice of its own
 * (DEFAULT_TAX), so it stays distinct from picking the same rate by hand.
 */
function TaxRateSelectField({ name, label, location, taxRates }: TaxRateSelectFieldProps) {
  const { value = '' } = Fields.useFormField(name);
  // Stays undefined if the list has no rate with the location's id, for example while the list is
  // still empty. The default option then reads "No tax".
  const usual = taxRates.find(({ id }) => id === location.defaultProductTaxRate);
  const options: [string, string][] = [
    [DEFAULT_TAX, __('Default: %{taxRate}', { taxRate: usual ? formatTaxRateLabel(usual) : __('No tax') })],
    [NO_TAX, __('No tax')],
    ...taxRates.map((rate): [string, string] => [rate.id, formatTaxRateLabel(rate)]),
  ];
  // A stored value that matches no option gets an extra first entry carrying that same value. The
  // select can then show a prompt without the form's value being changed.
  const isKnown = options.some(([id]) => id === value);
  return (
    <ChoiceSelect<ProductValues>
      name={name}
      label={label}
      options={isKnown ? options : [[value, __('Select Option')], ...options]}
    />
  );
}

/**
 * Finds the entry by location id, not by the position of the location on the page. If the second
 * stock entry belongs to the location, the result is "stock.1". The location needs an entry, since
 * findIndex gives -1 otherwise. It reads the form context, so the rules of hooks apply to its
 * callers.
 */
const useEntryName = (locationId: string) =>
  `stock.${Fields.useFormContext().values.stock.findIndex((entry) => entry.stockLocationId === locationId)}` as const;

/**
 * The supply price stays visible when the product isn't sold at checkout; the retail price and the
 * taxes don't. A tax label names its location when there is more than one.
 */
export function PricingFields({ values, locations }: SectionProps) {
  const { taxRates } = useTaxRates();
  return (
    <>
      <SwitchField name="salesEnabled" label={__('Sell this product at checkout')} />
      <div className={pair}>
        <MoneyField<ProductValues> name="costPrice" label={__('Supply price')} />
        {values.salesEnabled && <MoneyField<ProductValues> name="fullPrice" label={__('Retail price')} />}
        {values.salesEnabled &&
          locations.map((location, index) => (
            <TaxRateSelectField
              key={location.id}
              location={location}
              taxRates={taxRates}
              name={`stock.${index}.taxRate`}
              label={locations.length > 1 ? __('Tax at %{location}', { location: location.name }) : __('Tax')}
            />
          ))}
      </div>
    </>
  );
}

function EditLocationQuantity({ locationId }: { locationId: string }) {
  // With "-5" in the field, deleting gives "-" and then an empty text. The first two start with a
  // minus and keep onlyPositive off; once the text is empty, the field takes positive numbers
  // again.
  const name = `${useEntryName(locationId)}.productQuantity` as const;
  // A negative stock must remain editable while its digits are deleted one by one.
  const isNegative = Fields.useFormField(name).value?.startsWith('-');
  return (
    <AmountField
      {...WHOLE}
      name={name}
      label={__('Current stock quantity')}
      placeholder="0"
      onlyPositive={!isNegative}
    />
  );
}

/**
 * The location's name is the accessible name of the group even when isNamed is false and no
 * heading is shown.
 */
function LocationStock({ location, isNamed }: { location: Location; isNamed: boolean }) {
  const entry = useEntryName(location.id);
  return (
    <fieldset aria-label={location.name} className={group}>
      {isNamed && <Text font="body-s-semibold">{location.name}</Text>}
      <div className={fields}>
        <EditLocationQuantity locationId={location.id} />
        <AmountField {...WHOLE} name={`${entry}.threshold`} label={__('Reorder point')} />
        <AmountField {...WHOLE} name={`${entry}.reorderQuantity`} label={__('Reorder quantity')} />
      </div>
    </fieldset>
  );
}

/**
 * Unlimited stock removes the quantity and reorder fields of all locations at once, since none of
 * them is rendered.
 */
export const StockFields = ({ values, locations }: SectionProps) => (
  <>
    <SwitchField name="unlimitedStock" label={__('Unlimited stock')} />
    {!values.unlimitedStock &&
      locations.map((location) => (
        <LocationStock key={location.id} location={location} isNamed={locations.length > 1} />
      ))}
  </>
);
