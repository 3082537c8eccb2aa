/*
 * Lets a person pay out money from a wallet by hand. Payout details are loaded first; if the first
 * wallet is a person's own and lacks a bank account, that is asked for before the payout form
 * appears. The form starts on a wallet that has money, and each order is sent with an idempotency
 * key. The same key later serves to ask whether an order has arrived.
 */
import { useRef } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { getMaximumAmount, WalletAmountField } from '#src/payment-processing/wallet/WalletAmountField.tsx';
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import { useWalletAction } from '#src/payment-processing/wallet/useWalletAction.ts';
import { NO_FEE, type PayoutDetails } from '#src/payment-processing/wallet/wire.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { UnverifiedAccount } from './PayoutSection.tsx';
import { OwnBankAccountDialog } from './OwnBankAccountDialog.tsx';
import { hasPayoutArrived, payOut } from './payoutsApi.ts';
import { usePayoutDetails } from './usePayoutDetails.ts';

/**
 * The amount stays text from the field to the request, so it isn't rounded as a floating-point
 * number on the way.
 */
interface PayoutValues {
  walletId: string;
  /** Decimal text. */
  amount: string;
}

const Fields = FormBinding.of<PayoutValues>();

/** Pays out now, in addition to the schedule. */
export default function PayoutDialog() {
  const { close } = useWalletAction();
  const { payouts, scope, error, retry, reload } = usePayoutDetails();
  // Holds the key of the latest order for the hasPayoutArrived check. A ref fits because the check
  // reads it when it runs, and changing it causes no render.
  const lastKey = useRef('');
  const withKey = useIdempotencyKey<PayoutValues>(() => hasPayoutArrived(lastKey.current, scope));
  const save = useStableCallback((order: PayoutValues) =>
    withKey(order, (idempotencyKey) => {
      // Noted before the request leaves: if the answer gets lost, the check still knows which
      // payout to ask about.
      lastKey.current = idempotencyKey;
      return payOut({ ...order, fee: NO_FEE, idempotencyKey }, scope);
    }),
  );
  // The modal is open from the start, so that the person sees a placeholder or the failure in it.
  // The form can't be built yet, as its first wallet comes from these details.
  if (!payouts)
    return (
      <Modal isOpen title={__('Pay out')} onClose={close}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            {error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={96} />}
          </Modal.Body.Section>
        </Modal.Body>
      </Modal>
    );
  const [only] = payouts;
  // After saving, reload reads the details again. Once they carry an account label, this branch no
  // longer applies and the payout form takes its place. The label on the button is "Continue" for
  // that reason.
  if (only && only.wallet.kind !== 'LOCATION' && !only.details.accountLabel)
    return <OwnBankAccountDialog submitLabel={__('Continue')} onSaved={reload} onClose={close} />;
  // Prefers the first wallet with something to pay out: with maximums of "0" and "35.00" the
  // second is chosen. If all are empty the first is shown anyway, with submitting disabled.
  const first = payouts.find(({ details }) => Number(details.maximumPayoutAmount) > 0) ?? payouts[0];
  return (
    <FormBinding<PayoutValues>
      initialValues={{ walletId: first?.wallet.id ?? '', amount: '' }}
      onSubmit={saveAndClose<PayoutValues>({
        save,
        done: __('The money is on its way to your bank account.'),
        close,
      })}
    >
      {({ values }) => {
        // Looked up on each render, so the limits and the account follow the selected wallet. With
        // no wallets it is undefined; its maximum then becomes NaN, which disables submitting just
        // as zero does.
        const chosen = payouts.find(({ wallet }) => wallet.id === values.walletId);
        return (
          <FormDialog
            title={__('Pay out')}
            description={
              payouts.length === 1 &&
              chosen &&
              __('From %{name}’s wallet, free of charge', { name: chosen.wallet.name })
            }
            submitLabel={__('Pay out')}
            isSubmitDisabled={!Number(chosen?.details.maximumPayoutAmount)}
            onClose={close}
          >
            {payouts.length > 1 && (
              <Fields.Select name="walletId" label={__('From')}>
                {payouts.map(({ wallet }) => (
                  <Select.Option key={wallet.id} value={wallet.id}>
                    {wallet.name}
                  </Select.Option>
                ))}
              </Fields.Select>
            )}
            {chosen && <PayoutAmount {...chosen} />}
          </FormDialog>
        );
      }}
    </FormBinding>
  );
}

function PayoutAmount({ wallet, details }: { wallet: Wallet; details: PayoutDetails }) {
  const { currencyCode } = wallet;
  // Amounts come as decimal text and are turned into numbers only for comparing.
  const { maximumPayoutAmount: maximum, minimumPayoutAmount: minimum, accountLabel } = details;
  const { setFieldValue } = Fields.useFormContext();
  const money = (amount: string) => formatMoney(amount, { currencyCode });

  // Fills in the maximum for the person to look at, but doesn't submit it.
  const setMaxPayoutAmount = () => void setFieldValue('amount', getMaximumAmount(maximum, currencyCode));
  // The hint names the bank account, so it is left out while there is none. The link needs a
  // maximum above zero, or it would fill in nothing of use.
  return (
    <>
      <UnverifiedAccount {...details} />
      <WalletAmountField
        currencyCode={currencyCode}
        maximum={maximum}
        minimum={minimum}
        helperText={
          accountLabel &&
          __('You can pay out up to %{amount} to your bank account %{digits}.', {
            digits: accountLabel,
            amount: money(maximum),
          })
        }
      />
      {Number(maximum) > 0 && (
        <div>
          <LinkButton onAction={setMaxPayoutAmount}>{__('Pay out available balance')}</LinkButton>
        </div>
      )}
    </>
  );
}
