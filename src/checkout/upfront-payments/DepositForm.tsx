/*
 * Takes one deposit for an order at the counter. The typed amount, cash received and chosen method
 * are local state, and the amounts, errors and change are derived from them and the order on each
 * render. Submitting the form and paying in the manual card modal meet in one function, which
 * reports a finished deposit to the parent or opens the card modal for a running one. While a card
 * payment runs, a short notice replaces the form.
 */
import { type ReactNode, useId, useState } from 'react';
import { MoneyField } from '#src/checkout/new-sale/MoneyField.tsx';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { StepLayout } from '#src/checkout/new-sale/StepLayout.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { ManualCardEntryModal } from '#src/checkout/payment-method/manualCardEntryModal.tsx';
import {
  getCardEntryLimit,
  isAbove,
  readPaymentAmount,
} from '#src/checkout/payment-method/paymentAmounts.ts';
import { getPaymentChoices, type PaymentChoice } from '#src/checkout/payment-method/paymentMethodTable.tsx';
import { PaymentMethodsSection, PaymentMethodTile } from '#src/checkout/payment-method/PaymentMethodTile.tsx';
import { useTapToPayOffer } from '#src/checkout/payment-method/usePaymentChoices.ts';
import { UnansweredPaymentNotice } from '#src/checkout/shared/UnansweredPaymentNotice.tsx';
import { __ } from '#src/checkout/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useAsyncAction } from '#src/design-system/hooks/useAsyncAction.ts';
import { addAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { submitting } from '#src/shared-ui/forms/submitting.ts';
import { beginTapToPay } from '#src/payment-processing/shared/beginTapToPay.ts';
import { CardProcessingModal } from './CardProcessingModal.tsx';
import { ManualCardEntryLimitNotice } from './ManualCardEntryLimitNotice.tsx';
import { amountsOf, type UpfrontOrder, useTakeDeposit } from './upfrontOrder.ts';
import { ChangeOrLeftToPayRow, UpfrontAmountToPayText } from './upfrontTexts.tsx';

const column = css({ display: 'flex', flexDirection: 'column', gap: '250' });
const narrow = css({ tablet: { maxWidth: '[320px]' } });
const given = css({ tablet: { alignSelf: 'flex-end', width: '[320px]' } });
const foot = css({
  display: 'grid',
  alignItems: 'center',
  gap: '150',
  // Leaves the start free for toasts.
  tablet: { gridAutoFlow: 'column', justifyContent: 'end', gap: '300' },
});

/** The methods with which a client can pay at the counter. */
const AT_THE_COUNTER = ['CASH', 'OTHER', 'QUORVEL_PAY', 'TERMINAL', 'TAP_TO_PAY', 'MANUAL_CARD_ENTRY'];

/**
 * Asks for the choices one method at a time, so that each choice can keep the method it came from.
 * Its id is needed later to take the deposit.
 */
function useDepositChoices({ paymentMethods, locationId }: UpfrontOrder) {
  const device = useTapToPayOffer(locationId);
  const methods = paymentMethods.filter(({ type }) => AT_THE_COUNTER.includes(type));
  return methods.flatMap((method) =>
    getPaymentChoices([method], device).map((choice) => ({ ...choice, method })),
  );
}

interface DepositFormProps {
  order: UpfrontOrder;
  /** Describes the previous payment. */
  notice: ReactNode;
  /** Called with the change to give back, and the sum of all deposits so far. */
  onPaid: (cash: { change: string; paid: string }) => void;
}

/**
 * The parent remounts this component with a new key when the paid sum changes, which clears
 * everything typed here.
 */
export function DepositForm({ order, notice, onPaid }: DepositFormProps) {
  const formId = useId();
  const { format, places } = useOrderMoney();
  const takeDeposit = useTakeDeposit(order);
  const choices = useDepositChoices(order);
  const { paid, leftOfRequest, leftOfTotal } = amountsOf(order);
  // Undefined means untouched, so the field follows the requested amount. A field the user has
  // emptied holds '' and stays empty.
  const [typed, setTyped] = useState<string>();
  const [typedGiven, setTypedGiven] = useState<string>();
  // The key is stored instead of the choice because choices are rebuilt on render. If the chosen
  // one disappears, nothing is chosen and the button is disabled.
  const [chosenKey, setChosenKey] = useState<string>();
  const [isTried, setTried] = useState(false);

  // Prefills what is left of the request; with nothing left to request, the field starts empty.
  const text = typed ?? (Number(leftOfRequest) > 0 ? roundAmount(leftOfRequest, places) : '');
  const amount = readPaymentAmount(text, places);
  const chosen = choices.find(({ key }) => key === chosenKey);
  const isCash = chosen?.type === 'CASH';
  // With a deposit of 50 and 60 received the change is 10; with 40 received it is -10, which
  // counts as short. Until cash received is typed it equals the deposit, so the change is 0. Other
  // methods use '0' and can't be short.
  const change = isCash
    ? subtractAmounts(readPaymentAmount(typedGiven ?? text, places) ?? 0, amount ?? 0)
    : '0';
  // The limit is the order's remaining total, not the request. With 50 requested and 200 left, 80
  // is accepted.
  const isTooMuch = Boolean(amount && isAbove(amount, leftOfTotal));
  const isShort = Number(change) < 0;
  // Too high an amount is reported while typing, but a missing one is reported after the first
  // attempt, so a fresh form shows no error.
  const amountError = isTooMuch
    ? __('The amount can’t be more than %{amount}', { amount: format(leftOfTotal) })
    : isTried && !amount && __('Enter an amount above 0');
  const entryLimit = getCardEntryLimit(order.paymentMethods);
  const isOverLimit = Number(amount) > entryLimit;

  // The reported sum is what the order will show as paid: 30 paid before plus a deposit of 20
  // gives 50. The parent compares it with the order to know how long to show the change.
  async function take(deposit: Parameters<typeof takeDeposit>[0]) {
    const outcome = await takeDeposit(deposit);
    if (outcome === 'paid') onPaid({ change, paid: addAmounts(paid, deposit.amount) });
    if (outcome === 'running') CardProcessingModal.navigateTo();
  }
  const { onAction: pay, isPending } = useAsyncAction<void>({
    async onAction() {
      // Set before the checks, because a refused attempt is what makes the remaining field errors
      // appear.
      setTried(true);
      if (!chosen || !amount || isTooMuch || isShort) return;
      const { paymentDetails } = chosen.payment ?? {};
      if (chosen.type === 'TAP_TO_PAY') beginTapToPay(order.id);
      await take({ amount, paymentMethodId: chosen.method.id, paymentDetails });
    },
  });

  // Keeps the entered values in case the card is declined.
  if (runningPaymentOf(order)) return <RunningPayment />;

  // Manual card entry, and tap to pay without payment details, continue at another address. Other
  // choices are just marked as chosen, and the button in the footer takes the deposit.
  const choose = ({ key, type, payment, amountUrl }: PaymentChoice) =>
    type === 'MANUAL_CARD_ENTRY' || (type === 'TAP_TO_PAY' && !payment)
      ? navigateTo(amountUrl())
      : setChosenKey(key);
  // The footer lies outside the form element, so the cash field and the submit button are tied to
  // it by the form's id. Without that id, the button would submit nothing.
  return (
    <>
      <StepLayout title={__('Collect deposit')}>
        {notice}
        <UnansweredPaymentNotice order={order} />
        <form id={formId} noValidate className={column} onSubmit={submitting(() => pay?.())}>
          <div className={narrow}>
            <MoneyField
              label={__('Deposit amount')}
              value={text}
              error={amountError || undefined}
              onChange={setTyped}
            />
          </div>
          {isOverLimit && <ManualCardEntryLimitNotice maxAmount={entryLimit} />}
          <PaymentMethodsSection title={__('Payment method')}>
            {choices.map((choice) => (
              <PaymentMethodTile
                key={choice.key}
                name={choice.name}
                description={choice.description}
                icon={choice.icon}
                checked={choice === chosen}
                disabled={choice.isDisabled || (isOverLimit && choice.type === 'MANUAL_CARD_ENTRY')}
                onClick={() => choose(choice)}
              />
            ))}
          </PaymentMethodsSection>
        </form>
      </StepLayout>
      <ManualCardEntryModal.Route
        initialValue={text}
        amountToPay={leftOfTotal}
        maxAmount={entryLimit}
        isChargedNow={() => true}
        onPay={(payment) =>
          take({
            ...payment,
            paymentMethodId: choices.find(({ type }) => type === 'MANUAL_CARD_ENTRY')!.method.id,
          })
        }
      />
      <Drawer.Footer>
        {isCash && (
          <div className={given}>
            <MoneyField
              form={formId}
              label={__('Cash received')}
              value={typedGiven ?? amount ?? ''}
              error={isTried && isShort ? __('Enter at least the deposit amount') : undefined}
              onChange={setTypedGiven}
            />
          </div>
        )}
        <div className={foot}>
          {isCash ? (
            <ChangeOrLeftToPayRow noPadding amountToPay={Number(change)} />
          ) : (
            <UpfrontAmountToPayText amount={amount ?? 0} />
          )}
          <Button type="submit" form={formId} size="l" isDisabled={!chosen} isPending={isPending}>
            {__('Take deposit')}
          </Button>
        </div>
      </Drawer.Footer>
    </>
  );
}

/**
 * Stands in for the form while a card payment runs, and leads back to its modal if the user has
 * closed it.
 */
const RunningPayment = () => (
  <StepLayout title={__('Collect deposit')}>
    <EmptyState
      about="waiting"
      header={__('A card payment is in progress')}
      description={__('Before you take another payment, finish or cancel this one.')}
    />
    <Button size="l" css={{ alignSelf: 'center' }} onAction={() => CardProcessingModal.navigateTo()}>
      {__('View payment')}
    </Button>
  </StepLayout>
);
