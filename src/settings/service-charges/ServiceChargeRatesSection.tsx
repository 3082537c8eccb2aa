/*
 * Draws the inputs for how much a service charge comes to: the choice of a flat rate, a percentage
 * or both, and below it a grid with just the fields that this choice needs. The chosen type is
 * read from the form values, so switching it mounts and unmounts fields. Whether a percentage is
 * taken from the total or the subtotal is kept outside `rates`, in `appliedToNetPrice`, and is
 * asked only if there is a percentage.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { SERVICE_CHARGE_RATE_TYPE, type ServiceChargeValues } from './serviceChargeValues.ts';

const Fields = FormBinding.of<ServiceChargeValues>();

const { FLAT_RATE, PERCENTAGE, BOTH } = SERVICE_CHARGE_RATE_TYPE;
const { AmountField, Select } = Fields;
const { required, floatMin, floatMax } = formValidators;

/**
 * The minimum of 0 lets the columns shrink below the width of their content, so a long label can't
 * push them out of proportion.
 */
const HALVES = {
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: '[24px 16px]',
  alignItems: 'start',
} as const;
const wholeRow = css({ gridColumn: '1 / -1' });
// The select's options need more than half a row: a phone gives it its own, wider screens the larger share.
const ownRowOnPhone = css({ gridColumn: '1 / -1', tablet: { gridColumn: 'auto' } });
/**
 * In a row 516px wide, the gap of 16px leaves 500px: 200px for the amount and 300px for the
 * select.
 */
const UNEQUAL = { tablet: { gridTemplateColumns: 'minmax(0, 2fr) minmax(0, 3fr)' } } as const;

export const ServiceChargeRatesSection = () => (
  <>
    <Fields.RadioMultipleField
      name="rates.rateType"
      label={__('Rate type')}
      options={[
        { value: FLAT_RATE, label: __('Flat rate') },
        { value: PERCENTAGE, label: __('Percentage') },
        { value: BOTH, label: __('Both') },
      ]}
    />
    <ServiceChargeRateRow />
  </>
);

function ServiceChargeRateRow() {
  const { rateType } = Fields.useFormContext().values.rates;
  // A flat rate alone fills the left half. With both, the two amounts share the first row and the
  // select takes the second. UNEQUAL only adds a `tablet` entry, so on phones the halves remain.
  return (
    <div className={css(rateType === PERCENTAGE ? { ...HALVES, ...UNEQUAL } : HALVES)}>
      {rateType !== PERCENTAGE && <ServiceChargeFlatRateField />}
      {rateType !== FLAT_RATE && (
        <>
          <ServiceChargePercentageRateField />
          <div className={rateType === BOTH ? wholeRow : ownRowOnPhone}>
            <ServiceChargeApplyOnSelect />
          </div>
        </>
      )}
    </div>
  );
}

function ServiceChargeFlatRateField() {
  // The minimum is 0.01 because a stored 0 means that the charge has no flat part: a flat rate
  // saved as 0 would open as a percentage the next time.
  return (
    <AmountField
      name="rates.flatRate"
      label={__('Flat rate amount')}
      qaType="service-charge-flat-rate"
      currencySymbol={useSelector(providerSelectors.getCurrencySymbol)}
      onlyPositive
      allowEmpty
      validate={[required(), floatMin(__('Rate value'), 0.01)]}
    />
  );
}

/**
 * Bounded below for the same reason as the flat rate, and above by 99.99, so 100 is refused.
 */
const ServiceChargePercentageRateField = () => (
  <AmountField
    name="rates.percentageRate"
    label={__('Percentage amount')}
    qaType="service-charge-percentage-rate"
    currencySymbol="%"
    onlyPositive
    allowEmpty
    validate={[required(), floatMin(__('Percentage'), 0.01), floatMax(__('Percentage'), 99.99)]}
  />
);

/**
 * The option values are the two texts that `appliedToNetPrice` may have; saving compares with
 * 'true' to get the boolean back.
 */
const ServiceChargeApplyOnSelect = () => (
  <Select name="appliedToNetPrice" label={__('Apply service charge on')}>
    <Select.Option value="false">{__('Total including taxes')}</Select.Option>
    <Select.Option value="true">{__('Subtotal before taxes')}</Select.Option>
  </Select>
);
