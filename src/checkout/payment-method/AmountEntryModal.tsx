/*
 * Keeps the typed text as the only source of the amount: the parsed amount, the error and the
 * submit label are worked out from it on each render. `submit` hands the amount to `onSubmit` only
 * if there is no error. Content passed as `children` gets the current amount and can write a new
 * one back into the same text, so chosen and typed amounts pass the same checks.
 */
import { type ReactNode, useState } from 'react';
import { AmountToPayRow } from '#src/checkout/cart/AmountToPay.tsx';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { InputLoud } from '#src/design-system/input-loud/InputLoud.tsx';
import { useLoudDecimalInput } from '#src/design-system/input-loud/useLoudDecimalInput.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { isAbove, readPaymentAmount } from './paymentAmounts.ts';

export interface AmountEntryProps {
  title: string;
  inputLabel: string;
  name?: string;
  initialValue: string;
  amountToPay: string;
  /** Amounts above `amountToPay` are rejected. */
  validateMaxAmount?: boolean;
  /** Returns any other error in an amount. */
  validate?: (amount: string) => string | undefined;
  submitLabel?: (amount: string | null) => string;
  onBack?: () => void;
  onSubmit: (entered: { amount: string }) => unknown;
  onClose: () => void;
  /** In place of the line with the amount to pay. */
  children?: (entry: {
    /**
     * Null while the text gives no usable amount, so content has to handle that case.
     */
    amount: string | null;
    amountToPay: string;
    setAmount: (amount: string) => void;
  }) => ReactNode;
}

/** A dialog for one amount. It is selected when the dialog opens, so that typing replaces it. */
export function AmountEntryModal(props: AmountEntryProps) {
  const { title, inputLabel, initialValue, amountToPay, validateMaxAmount, onBack, onSubmit, onClose } =
    props;
  const { validate, submitLabel = () => __('Add payment') } = props;
  const { currencySymbol, places, format } = useOrderMoney();
  // An empty `initialValue` stays empty and isn't rounded. The prop counts only on the first
  // render, so later changes to it don't overwrite what has been typed.
  const [text, setText] = useState(initialValue && roundAmount(initialValue, places));
  // Holds back the error for a missing amount until the first submit, so that a field that starts
  // empty isn't marked as wrong at once.
  const [isTried, setIsTried] = useState(false);
  const input = useLoudDecimalInput({ value: text, onChange: setText, precision: places });

  const amount = readPaymentAmount(text, places);
  const isTooMuch = Boolean(validateMaxAmount && amount && isAbove(amount, amountToPay));
  // A message from `validate` comes before the one about the limit. With 50 to pay, 60 typed and
  // `validateMaxAmount` set, the limit's message appears only if `validate` returns nothing.
  const error = amount
    ? (validate?.(amount) ??
      (isTooMuch && __('The amount can’t be more than %{amount}', { amount: format(amountToPay) })))
    : isTried && __('Enter an amount above 0');

  function submit() {
    setIsTried(true);
    // The result of `onSubmit` is passed on to the dialog. Callers return a promise that lasts a
    // second to keep it busy, which would have no effect without this `return`.
    return amount && !error && onSubmit({ amount });
  }

  return (
    <CheckoutDialog
      title={title}
      submitLabel={submitLabel(amount)}
      onSubmit={submit}
      onClose={onClose}
      aside={
        onBack && (
          <Button variant="secondary" size="l" onAction={onBack}>
            {__('Back')}
          </Button>
        )
      }
    >
      <InputLoud
        {...input}
        name={props.name}
        label={inputLabel}
        error={error || undefined}
        prefix={<InputLoud.TextAffix>{currencySymbol}</InputLoud.TextAffix>}
        onFocus={({ target }) => target.select()}
      />
      {props.children?.({ amount, amountToPay, setAmount: (next) => setText(roundAmount(next, places)) }) ?? (
        <AmountToPayRow amountToPay={amountToPay} />
      )}
    </CheckoutDialog>
  );
}
