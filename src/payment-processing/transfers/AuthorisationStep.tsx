/*
 * Asks for a verification code and then sends the transfer that the form describes. A two-factor
 * run is started for the source wallet, and its token goes to the code step; once the code is
 * accepted, the same token goes to sendTransfer with the password and an idempotency key. Success
 * calls onSent. A failed transfer or a closed code step clears the password and leads to the
 * previous step, where another try begins.
 */
import { useRef, useState } from 'react';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { isRefusal } from '#src/core/graphql/writeKeys.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useMerchantRequestScope } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { NO_FEE, WALLET_REFUSALS } from '#src/payment-processing/wallet/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { useTransferPassword } from './TransferPasswordContext.tsx';
import { hasTransferArrived, sendTransfer, startTransferRun } from './transfersApi.ts';
import { TransferTwoFactorStep } from './TransferTwoFactorStep.tsx';
import type { TransferValues } from './transferValues.ts';

const Fields = FormBinding.of<TransferValues>();

/**
 * The two specific causes are checked before the general refusal, which could otherwise hide them.
 * What is left, such as a lost connection, doesn't tell whether the money moved, so only the last
 * text leaves that open.
 */
function describeFailure(error: unknown) {
  if (hasApiErrorCode(error, SIGN_IN_ERRORS.WRONG_PASSWORD))
    return __('The password is incorrect. Nothing was sent.');
  if (hasApiErrorCode(error, WALLET_REFUSALS.INSUFFICIENT_FUNDS))
    return __('The wallet no longer has enough money. Nothing was sent.');
  if (isRefusal(error)) return __('The transfer was declined. Nothing was sent.');
  return __('We don’t know yet whether the money was sent. Try again: it won’t be sent twice.');
}

interface AuthorisationStepProps {
  onSent: () => void;
  onProblem: (problem: string) => void;
}

/** Asks for the code, then sends. After any problem, it leads back to the review with everything still filled in. */
export function AuthorisationStep({ onSent, onProblem }: AuthorisationStepProps) {
  const { from, to, amount } = Fields.useFormContext().values;
  const { goToPrevious } = useWizardContext();
  const scope = useMerchantRequestScope();
  const { getPassword, clearPassword } = useTransferPassword();
  const [isSending, setSending] = useState(false);
  // Keeps the key of the last try, so that the check below can ask whether that transfer arrived.
  // A ref is enough, since nothing drawn depends on it.
  const lastKey = useRef('');
  const withKey = useIdempotencyKey<object>(() => hasTransferArrived(lastKey.current, scope));
  const run = useNewestRead({ id: from!.id, scope }, ({ id, scope: whose }) => startTransferRun(id, whose));

  // Without a problem, as when the code step is closed, it goes back without a message.
  function giveUp(problem?: string) {
    clearPassword();
    if (problem) onProblem(problem);
    goToPrevious();
  }

  async function send(twoFactorRunToken: string) {
    setSending(true);
    // The password and the token stay out of this object: they can differ between two tries of the
    // same transfer, and withKey is given only what stays the same.
    const transfer = { fromWalletId: from!.id, toWalletId: to!.id, amount, fee: NO_FEE };
    const password = getPassword();
    // The password is only for this transfer.
    clearPassword();
    try {
      await withKey(transfer, (idempotencyKey) => {
        lastKey.current = idempotencyKey;
        return sendTransfer(transfer, { idempotencyKey, password, twoFactorRunToken }, scope);
      });
      onSent();
    } catch (error) {
      giveUp(describeFailure(error));
    }
  }

  if (run.error)
    return (
      <WizardStepFrame
        title={__('Enter verification code')}
        waiting={{ error: run.error, retry: run.retry }}
        nextButton={null}
      />
    );
  // The token is withheld once sending starts, so the code step has no run to work with while the
  // transfer is on its way.
  const token = isSending ? undefined : run.data;
  return (
    <TransferTwoFactorStep
      token={token}
      purpose={__('%{amount} to %{recipient}', {
        amount: formatMoney(amount, { currencyCode: from!.currencyCode }),
        recipient: to!.name,
      })}
      onSuccess={() => void send(run.data!)}
      onClose={() => giveUp()}
    />
  );
}
