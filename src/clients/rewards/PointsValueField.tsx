/*
 * A form field for a whole number of points from 1 to `REWARD_POINTS_MAX`. It reads its own value
 * from the form to choose between "point" and "points", and it runs the caller's validators after
 * its own.
 */
import { __, n__ } from '#src/clients/texts.ts';
import { REWARD_POINTS_MAX } from '#src/clients/wire.ts';
import { formValidators, type Validator } from '#src/core/validators/formValidators.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * The binding is made once for forms of any shape; the `Values` parameter of the component is what
 * limits `name` to the caller's fields.
 */
const Fields = FormBinding.of<Record<string, unknown>>();

interface PointsValueFieldProps<Values> {
  name: FieldName<Values>;
  label?: string;
  validate?: readonly Validator<never>[];
}

/** How many points something costs or brings. */
export function PointsValueField<Values>({
  name,
  label = __('Points value'),
  validate = [],
}: PointsValueFieldProps<Values>) {
  // The value may still be empty or not a number, in which case the suffix uses the plural form
  // for 0.
  const { value } = Fields.useFormField(name);
  return (
    <Fields.AmountField
      name={name}
      label={label}
      placeholder="100"
      inputMode="numeric"
      precision={0}
      noZeroesAllowed
      onlyPositive
      suffix={<NumberField.TextSuffix>{n__('point', 'points', Number(value) || 0)}</NumberField.TextSuffix>}
      validate={[
        formValidators.required(),
        formValidators.floatMin(label, 1),
        formValidators.floatMax(label, REWARD_POINTS_MAX),
        ...validate,
      ]}
    />
  );
}
