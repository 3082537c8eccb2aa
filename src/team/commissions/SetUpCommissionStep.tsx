/*
 * The wizard step in which the size of a commission is set: a single rate or tiers, custom rates
 * for items and the share of missed appointment fees. commissionType decides between FixedRate and
 * TieredRates, and the other two parts are shown either way. There is no local state here: the
 * fields read and write the commission form, so parts that depend on one another, such as the rate
 * type and the tiers' symbol, stay in step through it.
 */
import { useSelector } from 'react-redux';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { __ } from '#src/team/texts.ts';
import {
  COMMISSION_RATE_TYPES,
  type CommissionRate,
  SALES_PERIODS,
  type SalesPeriod,
  type TieredCommission,
} from '#src/team/wire.ts';
import { type CancellationPercentages, validateCancellationPercentages } from './cancellationFees.ts';
import type { CommissionValues } from './commissionForm.ts';
import { salesPeriodLabels, TIER_TYPE_OPTIONS } from './commissionTerms.ts';
import { CustomizeItems } from './CustomizeItems.tsx';
import { CommissionPercentageField, CommissionRateInput } from './rateFields.tsx';
import { validateRate } from './validateRate.ts';

const Fields = FormBinding.of<CommissionValues>();

const { Row, Subsection } = FormStructure;
const { AmountField, RadioMultipleField } = Fields;

const useValues = () => Fields.useFormContext().values;

function FixedRate() {
  // null passes validation, so a form without a fixed commission isn't blocked by this field.
  const field = Fields.useFormField('fixedCommission', {
    validate: (rate: CommissionRate | null) => (rate ? validateRate(rate) : undefined),
  });
  // Relies on fixedCommission being set whenever commissionType isn't TIERED. With null, the
  // destructuring would throw.
  const { rateType, value } = field.value!;
  // The input speaks of type and number, the form of rateType and value, so the change is
  // translated on its way back. Both are replaced together.
  return (
    <CommissionRateInput
      name={__('Commission for each sale')}
      currentRateType={rateType}
      currentRateValue={value}
      handleRateChange={({ type, number }) =>
        field.setValue({ rateType: type as CommissionRate['rateType'], value: number })
      }
      rateError={field.error}
    />
  );
}

/**
 * Prefix of the field paths. The second tier's threshold, for example, is bound to
 * tieredCommission.tieredCommissionRates.1.salesFrom.
 */
const RATES = 'tieredCommission.tieredCommissionRates';

/**
 * The 40px column is for the delete button. It is there in the first row too, which has no button,
 * so the fields line up in all rows.
 */
const tierRow = css({
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr) 40px]',
  gap: '150',
  alignItems: 'start',
});
const tierRows = css({ display: 'grid', gap: '100', justifyItems: 'start', '& > *': { width: 'fullWidth' } });

/**
 * Edits the tiers in two ways: typing goes through the path of a single field, while adding and
 * deleting replace the whole list. Tiers must be in ascending order, as each threshold is checked
 * against the one before it: after 1000, the value 1000 is refused and 1001 accepted. The first
 * threshold has no such check and is disabled.
 */
function Tiers() {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const { value, setValue } = Fields.useFormField('tieredCommission');
  // Needs a tiered commission in the form, which the step must ensure before it shows this
  // component.
  const { rateType, tieredCommissionRates: tiers } = value!;
  // Copies the rest of the commission, so the tier type and the rate type survive a change of the
  // list.
  const change = (tieredCommissionRates: TieredCommission['tieredCommissionRates']) =>
    setValue({ ...value!, tieredCommissionRates });
  const addTier = () => {
    // There is always a last tier as long as the form starts with one, because the first row has
    // no delete button.
    const last = tiers.at(-1)!;
    // Starts 1000 above the last tier, which satisfies the ascending order, and repeats its rate:
    // after { salesFrom: '2000', value: '5' } comes { salesFrom: '3000', value: '5' }. Number is
    // needed since the amounts are strings, and + would otherwise join them to '20001000'. An
    // empty threshold counts as 0.
    change([...tiers, { salesFrom: String(Number(last.salesFrom) + 1000), value: last.value }]);
  };
  return (
    <fieldset aria-label={__('Tiers')} className={tierRows}>
      {tiers.map((_, place) => (
        // Tiers have no ids, and the fields keep nothing but their text, so the index can be the key.
        <div key={place} className={tierRow}>
          <AmountField
            name={`${RATES}.${place}.salesFrom`}
            label={__('Minimum sales')}
            isLabelHidden={place > 0}
            currencySymbol={currencySymbol}
            onlyPositive
            isDisabled={!place}
            validate={(from: string) =>
              place && Number(from) <= Number(tiers[place - 1]?.salesFrom)
                ? __('Enter a higher amount than in the previous tier')
                : undefined
            }
          />
          <AmountField
            name={`${RATES}.${place}.value`}
            label={__('Commission')}
            isLabelHidden={place > 0}
            currencySymbol={rateType === COMMISSION_RATE_TYPES.FIXED ? currencySymbol : '%'}
            onlyPositive
            validate={(rate: string) => validateRate({ rateType, value: rate })}
          />
          {place > 0 && (
            <Button
              variant="tertiary"
              icon={TrashIcon}
              isLabelHidden
              css={{ marginBlockStart: '50' }}
              onAction={() => change(tiers.filter((__, index) => index !== place))}
            >
              {__('Delete tier')}
            </Button>
          )}
        </div>
      ))}
      <Button variant="secondary" css={{ width: 'fit-content' }} onAction={addTier}>
        {__('Add tier')}
      </Button>
    </fieldset>
  );
}

/** The days on which sales can start from nothing again. */
const restartOptions = (salesPeriod: SalesPeriod): string[] =>
  salesPeriod === 'WEEKLY'
    ? [1, 2, 3, 4, 5, 6, 0].map((day) => weekdayName(WEEK_DAYS[day]!))
    : Array.from({ length: 31 }, (_, place) => formatNumber(place + 1));

/**
 * Keeps the period and its restart day together. The day is stored as a number from 1, the
 * option's place plus one. In a week, index 0 of WEEK_DAYS is listed last and is therefore stored
 * as 7, not 0. In the other periods with a restart day, the number is the day shown, 1 to 31.
 */
function SalesPeriodFields() {
  const { salesPeriod } = useValues();
  const period = Fields.useFormField('salesPeriod');
  const restart = Fields.useFormField('restartsOn');
  // The stored day must be cleared with the period because its meaning changes: 20 is a day of the
  // month but matches none of the seven weekday options.
  function choose(next: SalesPeriod) {
    period.setValue(next);
    restart.setValue(null);
  }
  // Without a period the select shows DAILY, which has no restart day and so no second select. A
  // restart day of null is displayed as the first option, while the form keeps null until one is
  // picked.
  return (
    <Row splitEqually>
      <Select
        label={__('Sales period')}
        value={salesPeriod ?? 'DAILY'}
        onChange={({ target }) => choose(target.value as SalesPeriod)}
      >
        {SALES_PERIODS.map((value) => (
          <Select.Option key={value} value={value}>
            {salesPeriodLabels()[value]}
          </Select.Option>
        ))}
      </Select>
      {salesPeriod && salesPeriod !== 'DAILY' && (
        <Select
          label={salesPeriod === 'WEEKLY' ? __('Resets on') : __('Resets on day')}
          value={String(restart.value ?? 1)}
          onChange={({ target }) => restart.setValue(Number(target.value))}
        >
          {restartOptions(salesPeriod).map((label, place) => (
            <Select.Option key={label} value={String(place + 1)}>
              {label}
            </Select.Option>
          ))}
        </Select>
      )}
    </Row>
  );
}

/**
 * The rate type chosen here is read again by Tiers, where it decides the symbol beside each rate
 * and the rule it is validated by.
 */
const TieredRates = () => (
  <>
    <RadioMultipleField
      name="tieredCommission.tierType"
      label={__('Calculation')}
      options={TIER_TYPE_OPTIONS()}
    />
    <SalesPeriodFields />
    <Fields.Select name="tieredCommission.rateType" label={__('Commission is paid as')}>
      <Select.Option value={COMMISSION_RATE_TYPES.PERCENTAGE}>{__('A percentage of sales')}</Select.Option>
      <Select.Option value={COMMISSION_RATE_TYPES.FIXED}>
        {__('An amount for each tier reached')}
      </Select.Option>
    </Fields.Select>
    <Tiers />
  </>
);

/**
 * Validates one percentage on its own and picks its message from the result. The two arguments
 * must belong together: for '30' in the no-show field it checks { noShowPercentage: '30' } and
 * returns noShowError.
 */
const errorOf = (key: 'cancellationError' | 'noShowError', name: keyof CancellationPercentages) => ({
  validate: (value: string) => validateCancellationPercentages({ [name]: value })[key],
});

/**
 * Connects CommissionPercentageField to the form by hand, through value, setter and error. An
 * unset percentage is passed as an empty string.
 */
function PassedOnFees() {
  const cancellation = Fields.useFormField(
    'cancellationPercentage',
    errorOf('cancellationError', 'cancellationPercentage'),
  );
  const noShow = Fields.useFormField('noShowPercentage', errorOf('noShowError', 'noShowPercentage'));
  return (
    <Subsection>
      <Subsection.Header
        titleAs="h2"
        title={__('Fees for missed appointments')}
        description={__('How much of each fee goes to the team member.')}
      />
      <Row splitEqually>
        <CommissionPercentageField
          title={__('Late cancellation fees')}
          percentage={cancellation.value ?? ''}
          onPercentageChange={cancellation.setValue}
          error={cancellation.error}
        />
        <CommissionPercentageField
          title={__('No-show fees')}
          percentage={noShow.value ?? ''}
          onPercentageChange={noShow.setValue}
          error={noShow.error}
        />
      </Row>
    </Subsection>
  );
}

/**
 * Any type other than TIERED, including an unset one, leads to FixedRate.
 */
export function SetUpCommissionStep() {
  const { commissionType } = useValues();
  return (
    <WizardFormStep
      title={commissionType === 'TIERED' ? __('Set up the tiers') : __('Set the rate')}
      subtitle={__('Applies to everything they sell, except items with a custom rate.')}
    >
      {commissionType === 'TIERED' ? <TieredRates /> : <FixedRate />}
      <CustomizeItems />
      <PassedOnFees />
    </WizardFormStep>
  );
}
