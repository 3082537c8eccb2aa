// Fields that the business's policy and a single appointment's policy share.
import { useSelector } from 'react-redux';
import type { AutoCancellation } from '#src/appointments/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { AUTO_CANCELLATION_DEADLINE_OPTIONS, getAutoCancellationDeadlineVariants } from './policyOptions.ts';

/**
 * The symbol is checked first, so as long as there is none, the coin is shown for either type of
 * fee.
 */
export function FeeAmountPrefix({ feeType = 'FIXED' }: { feeType?: string }) {
  const symbol = useSelector(providerSelectors.getCurrencySymbol);
  if (!symbol) return <NumberField.IconPrefix icon={CoinIcon} />;
  return <NumberField.TextPrefix>{feeType === 'PERCENTAGE' ? '%' : symbol}</NumberField.TextPrefix>;
}

/**
 * The form's version of an AutoCancellation rule: the switch is a value of its own here, while the
 * rule itself is simply null when it is off.
 */
export interface AutoCancellationValues {
  isAutoCancellationEnabled: boolean;
  /** Select values are texts. */
  deadlineWindowInHours: string;
  deadlineVariant: AutoCancellation['variant'];
}

const Fields = FormBinding.of<AutoCancellationValues>();

/**
 * Without a rule the switch is off, but the selects still get values, 24 hours after the
 * appointment was created, so that switching it on starts from a complete rule.
 */
export const toAutoCancellationValues = (
  rule: AutoCancellation | null | undefined,
): AutoCancellationValues => ({
  isAutoCancellationEnabled: Boolean(rule),
  deadlineWindowInHours: String(rule?.deadlineWindowInHours ?? 24),
  deadlineVariant: rule?.variant ?? 'AFTER_APPOINTMENT_CREATED_DATETIME',
});

/**
 * The way back from toAutoCancellationValues: the text "24" becomes the number 24 again. With the
 * switch off the result is null, and whatever the selects hold is dropped.
 */
export const toAutoCancellation = (values: AutoCancellationValues): AutoCancellation | null =>
  values.isAutoCancellationEnabled
    ? { deadlineWindowInHours: Number(values.deadlineWindowInHours), variant: values.deadlineVariant }
    : null;

/**
 * One below the other on small screens; from tablet size on side by side, the second twice as
 * wide.
 */
const pair = css({
  display: 'grid',
  gap: '200',
  tablet: { gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 2fr)]' },
});

/**
 * The options belong inside a Fields.Select. Each value is also the React key, so it must not
 * occur twice in a list.
 */
export const toSelectOptions = (options: readonly { value: string | number; label: string }[]) =>
  options.map(({ value, label }) => (
    <Fields.Select.Option key={value} value={value}>
      {label}
    </Fields.Select.Option>
  ));

/**
 * Only the two selects: the switch for isAutoCancellationEnabled is left to the caller. The names
 * must match the keys of AutoCancellationValues.
 */
export const AutoCancellationDeadlineFields = ({
  isEditingAppointment = false,
}: {
  /**
   * Changes only the choices for what the deadline is counted from, not the list of hours.
   */
  isEditingAppointment?: boolean;
}) => (
  <div className={pair}>
    <Fields.Select name="deadlineWindowInHours" label={__('Deadline')}>
      {toSelectOptions(AUTO_CANCELLATION_DEADLINE_OPTIONS)}
    </Fields.Select>
    <Fields.Select name="deadlineVariant" label={__('Counted')}>
      {toSelectOptions(getAutoCancellationDeadlineVariants(isEditingAppointment))}
    </Fields.Select>
  </div>
);
