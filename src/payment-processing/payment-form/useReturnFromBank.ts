import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { WhoseMethods } from '#src/payment-processing/shared/paymentMethodsOnFile.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  forgetRedirect,
  hasHistoryMarker,
  returnToHistoryMarker,
  useTokenizationRedirect,
} from './bankRedirect.ts';
import { finishIdeal, MethodRefusedError } from './tokenization.ts';

async function finish({
  tokenizationId,
  redirectResult,
  whose,
}: {
  tokenizationId: string | null;
  redirectResult: string | null;
  whose: WhoseMethods;
}) {
  try {
    await finishIdeal(tokenizationId!, redirectResult, whose);
    forgetRedirect();
    // The form that the person left shows the new account. Anywhere else, a toast has to say so.
    if (hasHistoryMarker()) returnToHistoryMarker();
    else toastService.addSuccessToast(__('Your bank account has been added.'));
  } catch (error) {
    if (error instanceof MethodRefusedError)
      toastService.addErrorToast(__('Your bank didn’t confirm the payment. Nothing was paid.'));
    else
      reportAndToastError(
        error,
        __('Your bank didn’t respond. Check your payment methods before you try again.'),
      );
    forgetRedirect();
  }
}

/** Completes what began at the bank once the person is back. Until then, a payment method may be missing. */
export function useReturnFromBank(whose: WhoseMethods) {
  const { tokenizationId, redirectResult, isRedirectComplete } = useTokenizationRedirect();
  const { isLoading } = useNewestRead(
    isRedirectComplete ? { tokenizationId, redirectResult, whose } : undefined,
    finish,
  );
  return { isReturning: isLoading };
}
