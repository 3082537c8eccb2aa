/*
 * Asks for the code that confirms a payment and sends it with the ids of the order and the
 * transaction. The field keeps digits only, and both the Enter key and the button below go through
 * the form's submit handler. A code that is too short and a code the mutation refuses end the same
 * way: an error on the field, with the field focused and its text selected. Success changes
 * nothing here, so moving on is up to whatever renders this step.
 */
import { type ReactNode, type SyntheticEvent, useId, useRef, useState } from 'react';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { getOrderErrorCode } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { focusFirstField } from '#src/core/browser/focusFirstField.ts';
import { __ } from '#src/checkout/texts.ts';
import { ChatFilledIcon } from '#src/design-icons/ChatFilledIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { PaymentStatusAnimation, paymentStepState } from './PaymentStatusAnimation.tsx';
import { PaymentStepLayout } from './PaymentStepLayout.tsx';
import type { PaymentWords } from './paymentWords.ts';
import { ResendTextMessage } from './ResendTextMessage.tsx';
import { describeCodeError, TEXT_MESSAGE_CODE_FORM_NAME } from './textMessages.ts';
import type { OrderTransaction } from './useOrderPaymentData.ts';

const CODE_LENGTH = 4;
/**
 * Kept outside the component so that each render passes the same array.
 */
const STATES = [{ ...paymentStepState('code', ChatFilledIcon), size: '4xl' as const }];
const DIGITS = { letterSpacing: '[0.4em]', fontVariantNumeric: 'tabular-nums', textAlign: 'center' } as const;

const form = css({ width: 'fullWidth', maxWidth: '[320px]', marginBlockStart: '100', textAlign: 'start' });

interface CodeStepProps extends PaymentWords {
  orderId: string;
  transaction: OrderTransaction;
  /** The button to leave this step. */
  children: ReactNode;
}

export function TextMessageCodeStep({ orderId, transaction, title, description, children }: CodeStepProps) {
  // The button stands outside the form, so this id ties the two together and a click submits the
  // form.
  const formId = useId();
  const field = useRef<HTMLInputElement>(null);
  const [code, setCode] = useState('');
  const [error, setError] = useState<string>();

  function refuse(message: string) {
    setError(message);
    // Selecting the refused code lets the next digit replace it. Without that, typing 5 after 1234
    // would give 12345, which is cut back to 1234.
    field.current?.focus();
    field.current?.select();
  }

  const { onAction: authorize, isPending } = useAsyncAction<void>({
    async onAction() {
      // With 123 no request is sent. The field never holds more than four digits, so past this
      // check there are exactly four.
      if (code.length < CODE_LENGTH) return refuse(__('Enter all four digits.'));
      // Sending the same code again doesn't pass through onChange, so the old error has to be
      // cleared here too.
      setError(undefined);
      const result = await checkoutMutations.authorizePayment({
        orderId,
        transactionId: transaction.id,
        authorizationCode: code,
      });
      // The refusal is read from the result, and its code picks the text.
      if (result.error) refuse(describeCodeError(getOrderErrorCode(result.error)));
    },
  });

  function submit(event: SyntheticEvent) {
    // Otherwise the browser would submit the form itself and reload the page.
    event.preventDefault();
    void authorize?.();
  }

  return (
    <PaymentStepLayout>
      <PaymentStepLayout.Icon>
        <PaymentStatusAnimation status="code" states={STATES} />
      </PaymentStepLayout.Icon>
      <PaymentStepLayout.Content>
        <Text as="h2" font="header-l-semibold" align="center" qaType="step-header">
          {title}
        </Text>
        <Text color="neutralFaded" align="center" qaType="step-description">
          {description}
        </Text>
        <form
          ref={focusFirstField}
          id={formId}
          name={TEXT_MESSAGE_CODE_FORM_NAME}
          noValidate
          className={form}
          onSubmit={submit}
        >
          <TextField
            ref={field}
            label={__('Text message code')}
            inputMode="numeric"
            inputDir="ltr"
            autoComplete="off"
            inputCss={DIGITS}
            value={code}
            error={error}
            onChange={({ target }) => {
              // Strips before cutting, so that separators don't use up places: a pasted 12-34
              // becomes 1234, while cutting first would leave only 123.
              setCode(target.value.replaceAll(/\D/g, '').slice(0, CODE_LENGTH));
              setError(undefined);
            }}
          />
        </form>
        <ResendTextMessage paymentId={transaction.electronicPaymentMethodId} />
      </PaymentStepLayout.Content>
      <PaymentStepLayout.Actions>
        <Button type="submit" form={formId} size="l" isFull isPending={isPending}>
          {__('Confirm payment')}
        </Button>
        {children}
      </PaymentStepLayout.Actions>
    </PaymentStepLayout>
  );
}
