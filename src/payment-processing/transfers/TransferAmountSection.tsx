/*
 * Draws the amount field of a transfer, limited to the settled balance of the source wallet, with
 * a shortcut that fills in the largest amount.
 */
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { getMaximumAmount, WalletAmountField } from '#src/payment-processing/wallet/WalletAmountField.tsx';
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { TransferValues } from './transferValues.ts';

const Fields = FormBinding.of<TransferValues>();

/** How much to send of the wallet's settled balance. */
export function TransferAmountSection({ from: { settledBalance, currencyCode } }: { from: Wallet }) {
  // isValid is about the whole form, so an error in another field also hides the available balance
  // below the amount.
  const { isValid, setFieldValue } = Fields.useFormContext();
  const settledAmount = formatMoney(settledBalance, { currencyCode });
  const setMaxAmount = () => void setFieldValue('amount', getMaximumAmount(settledBalance, currencyCode));
  // The shortcut is left out when the balance is 0.00 or below zero, as there is nothing to fill
  // in.
  return (
    <>
      <WalletAmountField
        currencyCode={currencyCode}
        maximum={settledBalance}
        helperText={isValid && __('Available to transfer: %{settledAmount}', { settledAmount })}
      />
      {Number(settledBalance) > 0 && (
        <div>
          <LinkButton onAction={setMaxAmount}>{__('Use full available balance')}</LinkButton>
        </div>
      )}
    </>
  );
}
