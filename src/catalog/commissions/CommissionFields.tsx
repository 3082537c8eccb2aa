/*
 * Renders the inputs for one commission choice: a select for the kind and, for a custom rate, the
 * rate's type, its value and separate rates for variants. It keeps no state of its own: the
 * current choice comes in as a prop, while the inputs are bound to the form by names built from
 * `place`.
 */
import { ChoiceSelect, MoneyField, PercentageField } from '#src/catalog/section-form/formParts.tsx';
import { __ } from '#src/catalog/texts.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { COMMISSION_KINDS, type CommissionChoice, variantKey } from './commissionRules.ts';

/** The dialog's choices: one for each campaign, in order, and one that can apply to all of them. */
export interface CommissionValues {
  isForAll: boolean;
  forAll: CommissionChoice;
  choices: readonly CommissionChoice[];
}

interface CommissionFieldsProps {
  /**
   * Where the choice sits in `CommissionValues`, used as the prefix of field names: `choices.2`
   * gives `choices.2.customRate.value`. It must point at the same choice as `choice`, or the
   * inputs would edit another one than is shown.
   */
  place: 'forAll' | `choices.${number}`;
  choice: CommissionChoice;
  /** Descriptions of the usual rates, which apply without a choice for this service, by their kind. */
  usual: Record<string, string>;
  serviceName: string;
  variants: readonly { id: string; name: string }[];
}

export function CommissionFields({
  place,
  choice: { currentOption, customRate },
  usual,
  serviceName,
  variants,
}: CommissionFieldsProps) {
  // The custom rate and the variants' rates share this field, so they have the same type; anything
  // other than FIXED is entered as a percentage.
  const RateField =
    customRate.type === 'FIXED' ? MoneyField<CommissionValues> : PercentageField<CommissionValues>;
  return (
    <>
      <ChoiceSelect<CommissionValues>
        name={`${place}.currentOption`}
        label={__('Commission')}
        options={{
          ...usual,
          [COMMISSION_KINDS.Custom]: __('Custom rate'),
          [COMMISSION_KINDS.NoCommission]: __('No commission'),
        }}
      />
      {currentOption === COMMISSION_KINDS.Custom && (
        <>
          <FormStructure.Row splitEqually>
            <ChoiceSelect<CommissionValues>
              name={`${place}.customRate.type`}
              label={__('Rate type')}
              options={{ PERCENTAGE: __('Percentage'), FIXED: __('Fixed amount') }}
            />
            <RateField name={`${place}.customRate.value`} label={__('Rate')} />
          </FormStructure.Row>
          {variants.length > 1 &&
            variants.map((variant) => (
              <RateField
                key={variant.id}
                name={`${place}.variantRates.${variantKey(variant.id)}`}
                label={__('Separate rate for %{name}', { name: variant.name || serviceName })}
              />
            ))}
        </>
      )}
    </>
  );
}
