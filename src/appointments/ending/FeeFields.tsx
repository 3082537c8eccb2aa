/*
 * Shows what becomes of an agreed fee: a field for a custom amount, a breakdown when there are
 * deposits, payment tiles while something is left to pay, and an error with a retry when an update
 * failed. The figures come from the enforcement object that is passed in, and edits go back
 * through its own functions, so no fee state is kept here. The typed amount also lives in the
 * surrounding form.
 */
import { __ } from '#src/appointments/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { addAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { toNumberOrZero, useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { FeeAmountPrefix } from '#src/payment-processing/shared/policyFields.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type EndingValues, NO_SHOW_FORM_FIELDS } from './endingFields.tsx';
import type { Enforcement } from './enforcement.ts';
import { FeeTiles } from './feeTiles.tsx';

/** Somebody has to give this money back. */
const HANDED_BACK = ['CASH', 'OTHER'];

const Fields = FormBinding.of<EndingValues>();

const sums = css({ display: 'grid', gap: '50', '&[aria-busy=true]': { opacity: 'disabled' } });
const line = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

function FeeSums({ enforcement }: { enforcement: Enforcement }) {
  // The sums belong to the last answered change. While a newer one is under way they are dimmed
  // rather than removed.
  const { appointmentProtectionEnforcement, leftToPay, intendedRefunds, updatingFee } = enforcement;
  const format = useFormatAmount();
  // Comparing with isHandedBack lets one filter serve both refund rows, so each refund counts in
  // exactly one of them. With 10 in CASH and 5 of a type not listed above, refunds(true) adds up
  // 10 and refunds(false) 5.
  const refunds = (isHandedBack: boolean) =>
    addAmounts(
      ...intendedRefunds
        .filter((refund) => HANDED_BACK.includes(refund.paymentMethodType) === isHandedBack)
        .map(({ amount }) => amount),
    );
  // What is kept is the fee minus what is still to be charged: a fee of 50 with 30 left gives 20.
  // Rows that don't come to more than zero are skipped below.
  const rows = [
    [__('Kept from the deposit'), subtractAmounts(appointmentProtectionEnforcement.feeAmount, leftToPay)],
    [__('Refunded to the client'), refunds(false)],
    [__('For you to refund'), refunds(true)],
    [__('Left to charge'), leftToPay],
  ] as const;
  return (
    <div className={sums} aria-busy={updatingFee} data-qa="fee-sums">
      {rows.map(
        ([label, amount]) =>
          toNumberOrZero(amount) > 0 && (
            <div key={label} className={line}>
              <Text color="neutralFaded">{label}</Text>
              <Text font="body-s-semibold" tabularDigits>
                {format(amount)}
              </Text>
            </div>
          ),
      )}
    </div>
  );
}

/** How much of the agreed fee is charged, and how. */
export function FeeFields({ enforcement }: { enforcement: Enforcement }) {
  // Locks the amount and the tiles together, so the fee can't be changed from here while the form
  // is being submitted.
  const { isSubmitting } = Fields.useFormContext();
  const { places } = usePriceFormatter();
  const amount = useFormatAmount()(enforcement.appointmentProtectionEnforcement.agreedAmount);
  // The field's validation and the hook that sends updates share isAllowed, so an amount marked as
  // wrong here is one that isn't sent.
  return (
    <>
      {enforcement.isCustomAmountSupported && (
        <Fields.AmountField
          name={NO_SHOW_FORM_FIELDS.customFeeAmount}
          label={__('Fee amount')}
          description={__('The client agreed to %{amount}.', { amount })}
          prefix={<FeeAmountPrefix />}
          precision={places}
          onlyPositive
          allowEmpty
          alwaysShowError
          readOnly={isSubmitting}
          validate={(text: string) =>
            enforcement.isAllowed(text) ? undefined : __('Enter an amount up to %{amount}', { amount })
          }
          onChange={enforcement.setAmount}
        />
      )}
      {enforcement.deposits.length > 0 && <FeeSums enforcement={enforcement} />}
      {toNumberOrZero(enforcement.leftToPay) > 0 && (
        <FeeTiles enforcement={enforcement} isLocked={isSubmitting} />
      )}
      {enforcement.updateError && (
        <Callout
          variant="error"
          role="alert"
          description={__('The fee couldn’t be updated. Please try again.')}
          suffix={
            <Button variant="secondary" size="s" onAction={enforcement.sendAgain}>
              {__('Retry')}
            </Button>
          }
        />
      )}
    </>
  );
}
