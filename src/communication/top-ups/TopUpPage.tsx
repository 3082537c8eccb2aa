/*
 * Loads the message account and puts together the top-up wizard for it. The steps share their
 * answers through useTopUpWizard, and a step's isReady says whether the answers it builds on are
 * there. A flag decides between a separate amount step and a payment step that asks for the amount
 * itself. Nothing but the waiting state is shown until an account has been read.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { automatedMessages_messagingBalance } from '#src/communication/automated-messages/messageAccount.graphql.ts';
import { __ } from '#src/communication/texts.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { BillingPaymentMethodProvider } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { WizardModal, type WizardModalStep } from '#src/shared-ui/wizard/WizardModal.tsx';
import { BALANCE_FLAG } from './amountFields.tsx';
import { PaymentStep } from './PaymentStep.tsx';
import { AmountStep, MethodStep, ResultStep } from './topUpSteps.tsx';
import {
  close,
  KEPT_QUERY_KEYS,
  TOP_UP_WIZARD_STEPS as STEPS,
  TOP_UPS_PATH,
  useTopUpWizard,
  useWayBackInAddress,
} from './useTopUpWizard.ts';

/** What can be topped up, by its name in the address. */
const TOP_UP_PRODUCTS: Record<string, { title: () => string }> = {
  messages: { title: () => __('Top up your communication balance') },
  receptionist: { title: () => __('Top up to keep DI Vezavoriz answering') },
};

function TopUpWizard() {
  const { topUpMethod, product = '', amount, entryId } = useTopUpWizard();
  const hasPaymentStep = useFlag(BALANCE_FLAG);
  const { data, lastData, error, retry } = useNewestQuery(automatedMessages_messagingBalance, {});
  useWayBackInAddress();
  // While a new read has no data, the last account stays in use. Otherwise the list of steps would
  // become empty and the step being filled in would disappear.
  const account = (data ?? lastData)?.messageAccountingAccount;
  // A missing or unknown product gets the title for messages. The titles are functions, so they
  // are translated on rendering and not when the module loads.
  const { title } = TOP_UP_PRODUCTS[product] ?? TOP_UP_PRODUCTS.messages!;

  // With the flag there are four steps, without it three, where PaymentStep takes the place of the
  // amount step under the same id. The payment step opens only with a method and a positive
  // amount: '25' is enough, '0' is not. The result needs an entry id, which the payment step
  // passes on when it is done.
  const steps: WizardModalStep[] = account
    ? [
        { id: STEPS.SELECT_TOP_UP_METHOD, content: <MethodStep account={account} /> },
        ...(hasPaymentStep
          ? [
              { id: STEPS.TOP_UP, content: <AmountStep account={account} /> },
              {
                id: STEPS.SELECT_PAYMENT_METHOD,
                isReady: topUpMethod !== undefined && Number(amount) > 0,
                content: <PaymentStep account={account} />,
              },
            ]
          : [
              {
                id: STEPS.TOP_UP,
                isReady: topUpMethod !== undefined,
                content: <PaymentStep withAmount account={account} />,
              },
            ]),
        {
          id: STEPS.SUCCESSFULLY_TOPPED_UP,
          isResult: true,
          isReady: entryId !== '',
          content: <ResultStep account={account} />,
        },
      ]
    : [];
  // Somebody who arrives with a method already chosen starts at the amount and skips the choice of
  // method.
  return (
    <WizardModal
      title={title()}
      basePath={TOP_UPS_PATH}
      initialStepId={topUpMethod ? STEPS.TOP_UP : undefined}
      keptQueryKeys={KEPT_QUERY_KEYS}
      waiting={!account && { error, retry }}
      steps={steps}
      onClose={close}
    />
  );
}

/** Adds money to the balance that pays for messages: once, or automatically from now on. */
export default function TopUpPage() {
  // The provider sits above the wizard, so it stays mounted while the steps change.
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <BillingPaymentMethodProvider>
        <TopUpWizard />
      </BillingPaymentMethodProvider>
    </PermissionGate>
  );
}
