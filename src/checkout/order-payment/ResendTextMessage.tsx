/*
 * Shows the last digits of the number that got the payment link and lets the user send the message
 * again after a countdown. The payment token hook supplies both the number and the token for
 * resending, so the button depends on it as well as on the countdown.
 */
import { useState } from 'react';
import { __, n__ } from '#src/checkout/texts.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { phoneNumberLastDigits, RESEND_CODE_COUNTDOWN, resendMarketplaceTokenSms } from './textMessages.ts';
import { usePaymentToken } from './usePaymentToken.ts';

const { MAX_SECONDS, TIMEOUT } = RESEND_CODE_COUNTDOWN;

/** Says where the text message was sent. After a while it offers to send it again. */
export function ResendTextMessage({ paymentId }: { paymentId: string | null }) {
  const { token, phoneNumber, error, retry } = usePaymentToken({ paymentId });
  // Starts at the maximum, so the first resend has to wait too.
  const [seconds, setSeconds] = useState(MAX_SECONDS);
  // Counts down from the latest value and stops at 0, where the delay becomes null. The lower
  // bound keeps a late tick from showing -1.
  useInterval(() => setSeconds((left) => Math.max(left - 1, 0)), seconds > 0 ? TIMEOUT : null);

  // The countdown restarts only after a successful send. After a failure it stays at 0, so the
  // user can try again straight away.
  async function resend() {
    try {
      await resendMarketplaceTokenSms(token);
      setSeconds(MAX_SECONDS);
      toastService.addSuccessToast(__('Text message sent'));
    } catch (failure) {
      // Serves twice: as the general message for the error mapping, and as the fallback if the
      // mapping yields no form-level error.
      const globalMessage = __('The text message couldn’t be sent. Please try again.');
      toastService.addErrorToast(
        mapApiErrorsToFormErrors(failure, { globalMessage })._error ?? globalMessage,
      );
    }
  }

  // An error matters here only without a token. With a token, sending still works, so the normal
  // view stays.
  if (!token && error)
    return (
      <Button variant="tertiary" onAction={retry}>
        {__('We couldn’t load the client’s number. Try again')}
      </Button>
    );
  // The button is disabled without a token, so resend() isn't started before there is one. Digits
  // of equal width keep the label from shifting as the seconds change.
  return (
    <>
      <Text font="body-xs-regular" color="neutralFaded" align="center">
        {phoneNumber
          ? __('Sent to the number ending in %{digits}', { digits: phoneNumberLastDigits(phoneNumber) })
          : ' '}
      </Text>
      <Button
        variant="tertiary"
        isDisabled={seconds > 0 || !token}
        onAction={resend}
        css={{ fontVariantNumeric: 'tabular-nums' }}
      >
        {seconds > 0
          ? n__('Resend in %{count} second', 'Resend in %{count} seconds', seconds)
          : __('Resend text message')}
      </Button>
    </>
  );
}
