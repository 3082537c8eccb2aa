/*
 * Renders the two wizard steps in which a reward is set up: first its kind, then its value, the
 * items it covers and its limits. Both steps read and write one form through Fields, so the type
 * picked in the first decides which fields the second shows. Per-type tables give the wording and
 * the item pickers, while isDiscountRewardType switches the value, usage and in-store parts on or
 * off together. The rewards context tells whether a reward is being added or edited and whether it
 * is bought with points; the wizard context moves between the steps.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { offerItemFilters } from '#src/catalog/shared/offerItemFilters.ts';
import { MembershipPickerField } from '#src/catalog/shared/prepaidPickerFields.tsx';
import { ProductPickerField } from '#src/catalog/shared/ProductPickerField.tsx';
import { ServicePickerField } from '#src/catalog/shared/ServicePickerField.tsx';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import {
  REWARD_EXPIRY_UNIT,
  REWARD_TYPE,
  REWARD_USAGE_LIMIT,
  REWARD_USES_MAX,
  SUPPORTED_REWARD_TYPES,
  type SupportedRewardType,
} from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Callout, type CalloutProps } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import type { NumberWithUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { PointsValueField } from './PointsValueField.tsx';
import { isDiscountRewardType, type RewardFormValues } from './rewardForm.ts';
import { useRewardsContext } from './RewardsContext.ts';

/**
 * The steps and field groups below share this one binding to the form. It is made at module level
 * so its components stay the same from render to render; React remounts an input whose component
 * changes, which would lose focus while typing.
 */
const Fields = FormBinding.of<RewardFormValues>();

/**
 * The texts are functions so that the translation is looked up at render and not when the module
 * loads. The Record type makes a newly supported reward type fail type checking until it has its
 * wording here.
 */
const KINDS: Record<SupportedRewardType, { label: () => string; description: () => string }> = {
  AMOUNT_DISCOUNT: {
    label: () => __('Amount off'),
    description: () => __('A fixed amount off what the client buys.'),
  },
  PERCENTAGE_DISCOUNT: {
    label: () => __('Percentage off'),
    description: () => __('A percentage off what the client buys.'),
  },
  FREE_PRODUCT: {
    label: () => __('Free product'),
    description: () => __('The client gets one of the products you choose.'),
  },
  FREE_SERVICE: {
    label: () => __('Free service'),
    description: () => __('The client gets one of the services you choose.'),
  },
};

/**
 * Goes on to the next step without any check of its own. Picking a type empties the value, because
 * the same field holds either money or a percentage: an amount of 150 would otherwise turn up as
 * 150% after a switch. The other answers are kept through the spread of values.
 */
export function RewardKindStep() {
  const { values, setValues } = Fields.useFormContext();
  const { goToNext } = useWizardContext();
  return (
    <>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <ChoiceListRadio
            label={__('What does the client get?')}
            value={values.type}
            onChange={(type: SupportedRewardType) => void setValues({ ...values, type, value: '' })}
          >
            {SUPPORTED_REWARD_TYPES.map((type) => (
              <ChoiceListRadio.Item
                key={type}
                value={type}
                label={KINDS[type].label()}
                description={KINDS[type].description()}
              />
            ))}
          </ChoiceListRadio>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <WizardMainButton isFinal={false} onAction={goToNext} />
      </Modal.Footer>
    </>
  );
}

/** The button's label: "Continue", or on the last step what it does. */
function WizardMainButton({ isFinal, ...button }: ButtonProps & { isFinal: boolean }) {
  // Only the label of the last step depends on this, "Save" for an existing reward and "Add" for a
  // new one.
  const { isEdit } = useRewardsContext();
  // The caller's props are spread last, so they win over these defaults. isFinal has been taken
  // out beforehand and doesn't reach the button.
  const props = { size: 'l', isFull: true, qaType: 'wizard-main-action', ...button } as const;
  // Before the last step this is a plain button that needs an onAction from its caller. On the
  // last step the submit button takes its place and is given no onAction.
  if (!isFinal) return <Button {...props}>{__('Continue')}</Button>;
  return <FormSubmitButton {...props}>{isEdit ? __('Save') : __('Add')}</FormSubmitButton>;
}

/**
 * Props are spread after the defaults, so a caller can replace the variant or the description as
 * well as add to them.
 */
export const RewardInStoreOnlyCallout = (props: CalloutProps) => (
  <Callout
    variant="accent"
    qaType="rewardCheckoutInfoCallout"
    description={__(
      'Clients cannot use this reward for online purchases of products, memberships or gift cards. It can only be used in-store.',
    )}
    {...props}
  />
);

/**
 * One form field serves both discount types, and the type sets its symbol and bounds. A percentage
 * must lie from 1 to 100, so 0.5 and 120 are both refused. An amount starts at 0.01 and has no
 * upper bound here. The field may be emptied while typing, and required() then reports it.
 */
function ValueField({ type }: { type: SupportedRewardType }) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const isPercentage = type === REWARD_TYPE.PERCENTAGE_DISCOUNT;
  const label = isPercentage ? __('Percentage') : __('Amount');
  return (
    <Fields.AmountField
      name="value"
      label={label}
      currencySymbol={isPercentage ? '%' : currencySymbol}
      onlyPositive
      allowEmpty
      validate={[
        formValidators.required(),
        formValidators.floatMin(label, isPercentage ? 1 : 0.01),
        ...(isPercentage ? [formValidators.floatMax(label, 100)] : []),
      ]}
    />
  );
}

/**
 * A discount can cover services, products and memberships side by side, each kept in its own form
 * field.
 */
const discountedItems = () => (
  <>
    <ServicePickerField<RewardFormValues> name="services" label={__('Services')} includeSelectAll />
    <ProductPickerField<RewardFormValues> name="products" label={__('Products')} />
    <MembershipPickerField<RewardFormValues> name="memberships" />
  </>
);

/**
 * RewardLimitsStep calls these as plain functions and doesn't render them as components. A hook
 * placed directly in one would therefore count as a hook of that step, and the order of hooks
 * would change with the type.
 */
const COVERED: Record<SupportedRewardType, () => ReactNode> = {
  AMOUNT_DISCOUNT: discountedItems,
  PERCENTAGE_DISCOUNT: discountedItems,
  // Writes to the same "products" field as the discount pickers do, so products already chosen
  // survive a change of type in the form values.
  FREE_PRODUCT: () => <ProductPickerField<RewardFormValues> name="products" label={__('Products')} />,
  // Unlike the services of a discount, packages are filtered out of this list.
  FREE_SERVICE: () => (
    <ServicePickerField<RewardFormValues>
      name="services"
      label={__('Services')}
      includeSelectAll
      filter={offerItemFilters.excludePackages}
    />
  ),
};

/**
 * Kept outside the component so that the field gets the same array at each render.
 */
const checkUses = [formValidators.required(), formValidators.range(1, REWARD_USES_MAX)];

/**
 * The number of uses is asked for only with QUANTITY_LIMIT. Switching to another limit hides the
 * field but doesn't clear usageQuantity here, so whoever reads the form must look at usageLimit
 * first.
 */
function UsageFields() {
  const { values } = Fields.useFormContext();
  const { Select } = Fields;
  return (
    <>
      <Select name="usageLimit" label={__('How often it can be used')}>
        <Select.Option value={REWARD_USAGE_LIMIT.SINGLE_USAGE}>{__('Once')}</Select.Option>
        <Select.Option value={REWARD_USAGE_LIMIT.QUANTITY_LIMIT}>{__('Several times')}</Select.Option>
        <Select.Option value={REWARD_USAGE_LIMIT.NO_LIMIT}>{__('No limit')}</Select.Option>
      </Select>
      {values.usageLimit === REWARD_USAGE_LIMIT.QUANTITY_LIMIT && (
        <Fields.AmountField
          name="usageQuantity"
          label={__('Number of uses')}
          precision={0}
          onlyPositive
          allowEmpty
          validate={checkUses}
        />
      )}
    </>
  );
}

/**
 * The length of validity shows only while hasExpiry is on. An empty number becomes 0 in the check,
 * which is below the minimum of 1 and so is refused. The check ignores the unit: the same upper
 * bound holds for days and for months.
 */
function ExpiryFields() {
  const { values } = Fields.useFormContext();
  return (
    <>
      <Fields.SwitchField
        name="hasExpiry"
        label={__('Expires')}
        description={__('The reward expires a set time after the client gets it.')}
      />
      {values.hasExpiry && (
        <Fields.NumberFieldWithSegmentedControl
          name="expiry"
          label={__('Valid for')}
          precision={0}
          onlyPositive
          options={[
            { value: REWARD_EXPIRY_UNIT.DAYS, label: __('Days') },
            { value: REWARD_EXPIRY_UNIT.MONTHS, label: __('Months') },
          ]}
          validate={({ number }: NumberWithUnit) => formValidators.range(1, REWARD_USES_MAX)(number || 0)}
        />
      )}
    </>
  );
}

/**
 * The type comes from the form and picks the fields. When editing, the header gets no back
 * handler, so the kind can't be changed from here; when adding, back leads to the kind step.
 * ValueField is keyed by type so that a different type mounts a new field instead of reusing one
 * set up with the other's bounds. The type's label serves only as a placeholder: the name itself
 * must still be filled in.
 */
export function RewardLimitsStep() {
  const { type } = Fields.useFormContext().values;
  const { isEdit, isForPoints } = useRewardsContext();
  const { goToPrevious } = useWizardContext();
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  const isDiscount = isDiscountRewardType(type);
  return (
    <>
      <Modal.Header onBack={isEdit ? undefined : goToPrevious} />
      <Modal.Body>
        <Modal.Body.Section>
          <FormBinding.Form className={fieldColumn}>
            <FormBinding.FormError />
            {isForPoints && <PointsValueField<RewardFormValues> name="basePoints" />}
            <Fields.TextField
              name="name"
              label={__('Reward name')}
              placeholder={KINDS[type].label()}
              maxLength={100}
              validate={formValidators.required()}
            />
            {isDiscount && <ValueField key={type} type={type} />}
            {COVERED[type]()}
            {isDiscount && <UsageFields />}
            <Fields.AmountField
              name="minOrderAmount"
              label={__('Minimum purchase (optional)')}
              currencySymbol={currencySymbol}
              onlyPositive
              allowEmpty
            />
            <ExpiryFields />
            <Fields.SingleCheckboxField
              name="allowStacking"
              label={__('Can be used together with other rewards')}
            />
            {isDiscount && <RewardInStoreOnlyCallout />}
          </FormBinding.Form>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <WizardMainButton isFinal />
      </Modal.Footer>
    </>
  );
}
