/*
 * Lists the planned payments of a split sale and lets the user remove them or add another. The
 * rows come straight from the order, so a removal or addition shows up once the order changes; no
 * copy is kept here. Adding opens the dialog with the methods, which leads on to an amount screen.
 * The payment choices are used here just for their icons.
 */
import { useSelector } from 'react-redux';
import { moveInCheckout } from '#src/checkout/new-sale/checkoutPlace.ts';
import { StepLayout } from '#src/checkout/new-sale/StepLayout.tsx';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { CutText } from '#src/design-system/text/CutText.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FailedPaymentNotice } from './FailedPaymentNotice.tsx';
import { SplitPaymentSelectModal } from './SplitPaymentSelectModal.tsx';
import { useCheckoutPayments } from './useCheckoutPayments.tsx';
import { usePaymentChoices } from './usePaymentChoices.ts';

/**
 * The line is drawn above a row that follows another row, so three rows get two lines and a single
 * row gets none.
 */
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  padding: '[12px 8px 12px 16px]',
  paddingInline: '[16px 8px]',
  '& + &': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});

/** The planned payments, one for each method. */
export function SplitPaymentScreen({ order }: { order: CheckoutOrder }) {
  // While a capture is running, removing and adding are disabled, so the plan can't be changed
  // from here under a payment that is being taken. Going back stays possible.
  const { removePayment, isCapturing } = useCheckoutPayments();
  const team = useSelector(employeeSelectors.getEmployeeDict);
  // Icons are looked up by type alone, so two custom methods of type OTHER both get the icon of
  // the first one. A planned payment whose type is no longer offered still gets its row, without
  // an icon, and can be removed.
  const choices = usePaymentChoices(order);
  // Leads to the payment step by its path rather than through the browser history, so the target
  // is the same however this screen was reached. The label is hidden from view but still names the
  // button.
  const back = (
    <Button
      variant="tertiary"
      icon={ArrowLeftIcon}
      isLabelHidden
      onAction={() => moveInCheckout(CHECKOUT_PATHS.PAYMENT_METHOD)}
    >
      {__('Go back')}
    </Button>
  );
  // With no payment planned, the card is left out altogether, since it would be an empty frame.
  // The button to add a payment remains as the way on.
  return (
    <StepLayout title={__('Split payment')} prefix={back} takesFocus>
      <FailedPaymentNotice />
      {order.intendedTransactions.length > 0 && (
        <Card>
          {order.intendedTransactions.map((payment) => {
            // The row shows the planned amount of this payment, not what is left of the order. The
            // id is the React key, so the remaining rows keep their identity when one in the
            // middle is removed.
            const { id, description, amount, paymentMethodType, employeeId } = payment;
            // Cash is the one type for which the row names the employee. For other types this is
            // false, and without a known employee it is undefined; in both cases the name is left
            // out together with the dot before it.
            const collector = paymentMethodType === 'CASH' && team[employeeId ?? '']?.name;
            return (
              <div key={id} className={row} data-qa="split-payment">
                {choices.find(({ type }) => type === paymentMethodType)?.icon}
                <Text font="body-s-semibold" overflow="ellipsis" css={{ flex: '1' }}>
                  <CutText>{description}</CutText>
                  {collector && (
                    <Text as="span" color="neutralFaded" css={{ display: 'inline' }}>
                      {DotCharacter + collector}
                    </Text>
                  )}
                </Text>
                <Price font="body-s-semibold" noWrap price={amount} />
                <Button
                  variant="tertiary"
                  isCompact
                  isLabelHidden
                  icon={TrashIcon}
                  isDisabled={isCapturing}
                  onAction={() => removePayment(payment)}
                >
                  {__('Remove payment')}
                </Button>
              </div>
            );
          })}
        </Card>
      )}
      <Button
        variant="secondary"
        shape="pill"
        icon={PlusIcon}
        iconPosition="left"
        css={{ alignSelf: 'start' }}
        isDisabled={isCapturing}
        onAction={() => SplitPaymentSelectModal.navigateTo()}
      >
        {__('Add payment method')}
      </Button>
    </StepLayout>
  );
}
