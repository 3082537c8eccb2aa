/*
 * Lets the business choose how it pays the platform and turns that choice into a payment
 * preference, with which the caller then makes the purchase. The choice itself lives in the
 * surrounding context; the card being typed and the error message belong to the form. A button
 * outside calls submit through the ref, and submit checks the choice, puts a new card on file if
 * there is one, saves the preference and passes its id to onSuccess. iDEAL goes another way: the
 * person leaves for the bank first, and submit refuses it.
 */
import { type ReactNode, useImperativeHandle, useRef, useState } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { Amount } from '#src/localisation/money/money.ts';
import { leaveForBank } from '#src/payment-processing/payment-form/bankRedirect.ts';
import { PAYMENT_FORM_ERRORS } from '#src/payment-processing/payment-form/paymentFormErrors.ts';
import {
  MethodRefusedError,
  putCardOnFile,
  startIdeal,
} from '#src/payment-processing/payment-form/tokenization.ts';
import { __ } from '#src/payment-processing/texts.ts';
import {
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';
import { useFullestWallet } from '#src/payment-processing/wallet/wallets.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CardEntryError, CardFields, type CardFieldsHandle } from './CardFields.tsx';
import { PaymentMethodIcon } from './PaymentMethodIcon.tsx';
import { usePaymentMethodSelection } from './PlatformPaymentMethodContext.tsx';
import { updatePaymentPreference } from './updatePaymentPreference.ts';
import { PaymentFormError, type PaymentMethodFormRef } from './usePaymentFormSubmit.ts';
import {
  type Credits,
  type PaymentMethodOption,
  usePaymentMethodOptions,
} from './usePaymentMethodOptions.ts';

/** The payment method for a purchase. The caller makes the purchase itself. */
export interface PlatformPayment {
  /**
   * Not NEW_CARD: a card typed into the form is on file by the time of the purchase, so it arrives
   * here as CURRENT_CARD.
   */
  paymentMethod: PlatformPaymentMethod;
  /** The server charges the method that this names. */
  paymentPreferenceId: string;
}

interface PlatformPaymentMethodFormProps<Result> {
  /** For `submitPaymentForm` of `usePaymentFormSubmit`. */
  paymentMethodFormRef: PaymentMethodFormRef<Result>;
  /** Makes the purchase: `(payment) => buyTerminal({ ...payment, ...order })`. The submit returns its result. */
  onSuccess: (payment: PlatformPayment) => Result | Promise<Result>;
  /** The amount to pay. With it, a wallet and credits are offered, too, if they are enough. */
  amount?: Amount;
  /** Only for a purchase that accepts credits but no wallet. */
  credits?: Credits;
}

/**
 * The zero minimum lets the column become narrower than its content; with a plain 1fr, wide
 * content would stretch it.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
const name = css({ display: 'flex', gap: '100' });
// Always one line high, so that the text stays beside its radio button.
const mark = css({ display: 'grid', placeContent: 'center', width: '[28px]', height: '[1lh]' });

/**
 * How the business pays the platform: with a saved method, a new card, or in euro through its bank. Needs a
 * `BillingPaymentMethodProvider` around it and the button that pays.
 */
export function PlatformPaymentMethodForm<Result>({
  paymentMethodFormRef,
  onSuccess,
  amount,
  credits,
}: PlatformPaymentMethodFormProps<Result>) {
  const selection = usePaymentMethodSelection();
  const { whose, preferredBalance } = selection;
  // The wallet is not asked for without an amount to compare it with, nor when the payment is for
  // another workspace.
  const { wallet, fetching } = useFullestWallet({ pause: amount === undefined || Boolean(whose.pid) });
  const {
    existingMethods,
    newMethods,
    selectedMethodType: selected,
  } = usePaymentMethodOptions({
    amount,
    accountBalance: wallet?.settledBalance,
    creditsBalance: amount === undefined ? undefined : selection.creditsBalance,
    ...credits,
  });
  // What is selected must not change under the finger.
  const isKnown = preferredBalance !== METHOD.QUORVEL_WALLET || !fetching;
  // Null means "not known yet": the form then shows a skeleton and submit refuses. Only a business
  // that prefers its wallet waits for the wallet, too. With credits or no preference, the rows
  // appear as soon as the saved methods are there.
  const onFile = isKnown ? selection.partnerPaymentMethodsOnFile : null;
  // CardFields is mounted only while the new card is selected, so this is null for the other
  // methods.
  const cardFields = useRef<CardFieldsHandle>(null);
  const [problem, setProblem] = useState<string>();

  // Ends the submit by throwing, so nothing after a call runs. Without a text it clears the
  // message in the form, but the error that the caller receives still has one.
  function fail(shown?: string): never {
    setProblem(shown);
    throw new PaymentFormError(shown ?? 'The card is not complete.');
  }

  // Puts the typed card on file and returns a list read after that. The list from the context was
  // read before the card existed, so it can't be used to find the card.
  async function addCard() {
    // This stays outside the try: the catch below would take the error for an unexpected one,
    // report it and replace its text.
    if (!cardFields.current) fail(PAYMENT_FORM_ERRORS.FORM_UNAVAILABLE());
    try {
      const { token } = await cardFields.current!.createToken();
      await putCardOnFile(token, whose);
      return await selection.readPaymentMethods();
    } catch (error) {
      // Three outcomes: a faulty entry shows no message below the form, a declined card is
      // explained but not reported, and everything else is reported and gets a general text.
      if (error instanceof CardEntryError) return fail();
      if (error instanceof MethodRefusedError)
        return fail(
          __('This card was declined, and nothing was paid. Check the details or use another card.'),
        );
      reportError(error, {}, { area: 'platform-payment-form' });
      return fail(PAYMENT_FORM_ERRORS.SUBMISSION());
    }
  }

  // The order matters: the card must be on file before the preference can name it, and the
  // preference must exist before the purchase, which needs its id.
  async function submit() {
    setProblem(undefined);
    // This stops, for example, an expired saved card. A new card passes here, because its fields
    // are checked only when the token is created.
    if (!onFile || !selection.ensureValidPaymentMethod) return fail(PAYMENT_FORM_ERRORS.VALIDATION());
    // iDEAL passes the check above, since the context counts it among the methods that need
    // nothing on file. It can't be charged from here, so it is refused with a text of its own.
    if (selected === METHOD.IDEAL) return fail(PAYMENT_FORM_ERRORS.BANK_MISSING());
    const isNew = selected === METHOD.NEW_CARD;
    const paymentMethod = isNew ? METHOD.CURRENT_CARD : selected!;
    const methods = isNew ? await addCard() : onFile;
    // From now on the saved card is the selected one. If a later step fails, the next submit uses
    // it as CURRENT_CARD instead of adding the card a second time.
    if (isNew) {
      selection.handlePaymentMethodSelection(paymentMethod);
      await selection.refetchPartnerPaymentMethods();
    }
    // For a new card, the methods are the list that addCard has just read, not the one from this
    // render.
    const preference = await updatePaymentPreference({
      selectedPaymentMethod: paymentMethod,
      partnerPaymentMethodsOnFile: methods,
      selectedWalletId: wallet?.id,
      merchantId: whose.pid,
    }).catch((error: unknown) => {
      // This catch covers only the saving of the preference. Since fail throws again, the purchase
      // is not reached after a failure.
      reportError(error, {}, { area: 'platform-payment-form' });
      return fail(PAYMENT_FORM_ERRORS.SUBMISSION());
    });
    if (!preference) return fail(PAYMENT_FORM_ERRORS.VALIDATION());
    // An error from the purchase is not caught here, so it reaches the caller of submit unchanged
    // and the form shows no message for it.
    return onSuccess({ paymentMethod, paymentPreferenceId: preference.id });
  }
  // Without a dependency list the handle is renewed on every render. That is needed, because
  // submit uses the selection, the methods and the wallet of the render in which it was created.
  useImperativeHandle(paymentMethodFormRef, () => ({ submit }));

  // This starts from a button inside the form and not from submit, so a failure is shown as a
  // message and not thrown.
  async function goToBank() {
    setProblem(undefined);
    try {
      leaveForBank(await startIdeal(location.href, whose));
    } catch {
      setProblem(__('Your bank can’t be reached. Try again, or pay by card.'));
    }
  }

  if (selection.error)
    return (
      <LoadFailure
        error={selection.error}
        headers={{ failed: __('We couldn’t load your payment methods') }}
        onRetry={selection.refetchPartnerPaymentMethods}
      />
    );
  // This comes after the check for an error, because the methods are null after a failed load,
  // too, and the skeleton would never go away.
  if (!onFile) return <Skeleton height={96} />;
  if (!existingMethods.length && !newMethods.length)
    return (
      <Callout
        variant="warning"
        title={__('There’s no payment method yet')}
        description={__('Ask someone who manages billing to add a payment method.')}
      />
    );

  // What appears below a new method. Only the entry of the selected row is rendered, so choosing
  // another method unmounts the card fields.
  const below: Partial<Record<PlatformPaymentMethod, ReactNode>> = {
    [METHOD.NEW_CARD]: <CardFields ref={cardFields} />,
    [METHOD.IDEAL]: (
      <div className={column}>
        <Text color="neutralFaded">{__('Confirm with your bank first, then come back here to pay.')}</Text>
        <Button variant="secondary" css={{ justifySelf: 'start' }} onAction={goToBank}>
          {__('Continue to your bank')}
        </Button>
      </div>
    ),
  };
  // The value is the type of the method and not its id, because the context stores the choice as a
  // type.
  const rowOf = (option: PaymentMethodOption) => (
    <ChoiceListRadio.Item
      key={option.id}
      value={option.paymentMethodType}
      label={<MethodName {...option} />}
      description={option.description}
      isDisabled={option.isDisabled}
      qaType={`payment-method-${option.paymentMethodType}`}
    />
  );
  return (
    <div className={column}>
      <ChoiceListRadio<PlatformPaymentMethod>
        label={__('Payment method')}
        value={selected}
        onChange={(method) => {
          // The message was about the previous attempt, so it goes as soon as another method is
          // chosen.
          setProblem(undefined);
          selection.handlePaymentMethodSelection(method);
        }}
      >
        {existingMethods.map(rowOf)}
        {existingMethods.length > 0 && newMethods.length > 0 && (
          <Text font="header-xs-semibold">{__('Add new method')}</Text>
        )}
        {newMethods.map((option) => (
          <ChoiceListRadio.Nested
            key={option.id}
            triggerItem={rowOf(option)}
            isExpanded={selected === option.paymentMethodType}
          >
            {selected === option.paymentMethodType && below[option.paymentMethodType]}
          </ChoiceListRadio.Nested>
        ))}
      </ChoiceListRadio>
      {problem && <Callout variant="error" description={problem} role="alert" />}
    </div>
  );
}

/**
 * The icon's box has a fixed width, so the titles of all rows begin at the same place.
 */
const MethodName = ({ paymentMethodType: type, brand, title }: PaymentMethodOption) => (
  <span className={name}>
    <span className={mark}>
      <PaymentMethodIcon
        // A bank has an icon, too.
        paymentMethodType={type === METHOD.SEPA_BANK_ACCOUNT ? METHOD.IDEAL : type}
        brand={brand}
        iconColor={type === METHOD.QUORVEL_WALLET ? 'neutral' : undefined}
        imageSize="28px"
      />
    </span>
    <span>{title}</span>
  </span>
);
