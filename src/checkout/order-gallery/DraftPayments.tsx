/*
 * Lets payments and a tip be added to a draft order. Both components send their changes through
 * `checkoutMutations` and show amounts from the `order` prop, so local state covers only what is
 * being typed, the split choice and the state of the tip sheet. Failures arrive as an `error` in
 * the result and go through one shared handler.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { OrderPaymentsSummary } from '#src/checkout/order-summary/OrderPaymentsSummary.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { TipSelectionSheet } from '#src/checkout/shared/TipSelectionSheet.tsx';
import type { TipOption } from '#src/checkout/tips/TipPicker.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';

/**
 * Takes the text first and the result later, so that `failing(text)` can be passed straight to
 * `then`. The text serves both as the toast and as the report's message.
 */
function useFailure() {
  const { handleError } = useCheckoutErrorHandler();
  return (text: string) => (result: { error?: unknown }) =>
    handleError(result, { defaultToast: text, sentryMessage: text });
}

export function DraftPayments({ order }: { order: CheckoutOrder }) {
  const { id: orderId, leftToPay, intendedTransactions } = order;
  const failing = useFailure();
  const [isSplit, setSplit] = useState(false);
  const [typed, setTyped] = useState('');
  // The field may be left empty, which `lineUp` reads as everything that is left to pay.
  const amountInput = useDecimalInput({
    value: typed,
    onChange: setTyped,
    onlyPositive: true,
    allowEmpty: true,
  });

  // Without a split, the new payment replaces all the intended ones; with a split, it is added to
  // them.
  function lineUp({ id, type, name }: CheckoutOrder['paymentMethods'][number]) {
    // `leftToPay` is already reduced by the intended payments, so they are added back. With 60
    // left and 40 intended, the replacing payment is 100; using only `leftToPay` would leave 40
    // uncovered once the others are cleared.
    const whole = addAmounts(leftToPay, ...intendedTransactions.map(({ amount }) => amount));
    // In a split with 60 left, typing 25 adds a payment of 25 and an empty field adds one of 60. A
    // typed amount survives unticking the checkbox but is ignored until it is ticked again.
    const intendedTransaction = {
      amount: isSplit ? typed || leftToPay : whole,
      clearIntendedTransactions: !isSplit,
      paymentMethodId: id,
      paymentMethodType: type,
      paymentDetails: type === 'OTHER' ? { customPayment: { name } } : null,
    };
    return checkoutMutations
      .addOrderIntendedTransaction({ orderId, intendedTransaction })
      .then(failing('Could not add the payment'));
  }
  const remove = (intendedTransactionId: string) =>
    checkoutMutations
      .removeOrderIntendedTransaction({ orderId, intendedTransactionId })
      .then(failing('Could not remove the payment'));

  return (
    <>
      <Checkbox
        label="Split payment"
        isChecked={isSplit}
        onChange={(event) => setSplit(event.target.checked)}
      />
      {isSplit && <NumberField label="Amount" {...amountInput} />}
      <ButtonGroup>
        {order.paymentMethods.map((method) => (
          <Button
            key={method.id}
            variant="secondary"
            isDisabled={method.disabled}
            onAction={() => lineUp(method)}
          >
            {method.name}
          </Button>
        ))}
      </ButtonGroup>
      <OrderPaymentsSummary
        {...order}
        intendedTransactionSuffix={({ id, description }) => (
          <Button variant="tertiary" size="s" icon={TrashIcon} isLabelHidden onAction={() => remove(id)}>
            Remove {description}
          </Button>
        )}
      />
    </>
  );
}

export function DraftTip({ order }: { order: CheckoutOrder }) {
  const currency = useSelector(providerSelectors.getCurrencyCode);
  const failing = useFailure();
  const [isOpen, setOpen] = useState(false);
  const [isLoading, setLoading] = useState(false);

  // The sheet stays open and shows its loading state until the write has been answered.
  async function selectTip({ value }: TipOption) {
    setLoading(true);
    const result = await checkoutMutations.setTipAmount({ orderId: order.id, amount: String(value) });
    failing('Failed to apply the tip')(result);
    setLoading(false);
    // Closes the sheet on success. After an error it stays open, so that another tip can be chosen
    // or the same one tried again.
    setOpen(Boolean(result.error));
  }
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Tip
      </Button>
      <TipSelectionSheet
        currency={currency}
        isOpen={isOpen}
        isLoading={isLoading}
        selectTip={selectTip}
        tipsValues={[10, 15, 20]}
        tipBaseAmount={Number(order.tipBaseAmount)}
        leftToPay={order.leftToPay}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
