/*
 * Runs a wallet top-up as a wizard that takes its answers from the address. Choosing an amount
 * writes it there and leads to the payment step; once a top-up has been created, its id is added,
 * which starts a read of its state. If the bank has sent the person back, that read first passes
 * on the bank's answer. The state then decides what is shown: a completed top-up leaves only the
 * result, and any other one leaves the amount and payment steps.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import {
  forgetRedirect,
  hasHistoryMarker,
  returnToHistoryMarker,
} from '#src/payment-processing/payment-form/bankRedirect.ts';
import { BillingPaymentMethodProvider } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { readTopUp, submitPaymentDetails } from './topUpsApi.ts';
import { AmountStep, DoneStep, PaymentStep } from './topUpSteps.tsx';

/** The answers are in the address, so that the bank's page, Back and a reload lose nothing and pay nothing twice. */
const AMOUNT = 'topUpAmount';
const TOP_UP = 'topUpId';
const KEPT_QUERY_KEYS = [AMOUNT, TOP_UP, 'tokenizationProcessId', 'redirectResult'];

/** The state of a top-up once the bank's answer has been passed on. */
async function settle({ id, redirectResult }: { id: string; redirectResult: string | null }) {
  const known = await readTopUp(id);
  if (!redirectResult) return known;
  // Only a pending top-up still needs the bank's answer, so it isn't submitted again for one that
  // has completed or failed. If submitting throws, the redirect isn't forgotten, and a retry can
  // pass it on again.
  if (known.status === 'pending') await submitPaymentDetails(known.paymentId, redirectResult);
  forgetRedirect();
  // Back on the marked entry, the top-up is read again.
  if (hasHistoryMarker()) returnToHistoryMarker();
  return readTopUp(id);
}

interface TopUpWizardProps {
  basePath: string;
  wallet: Wallet;
  onClose: () => void;
}

export function TopUpWizard({ basePath, wallet, onClose }: TopUpWizardProps) {
  const amount = useAddressParam(AMOUNT) ?? '';
  const topUpId = useAddressParam(TOP_UP);
  const redirectResult = useAddressParam('redirectResult');
  const {
    data: topUp,
    error,
    reload,
    retry,
  } = useNewestRead(topUpId ? { id: topUpId, redirectResult } : undefined, settle);
  const paymentPath = `${basePath}/payment`;
  const choose = (chosen: string) =>
    navigateTo(paymentPath, { keepQueryParams: true, queryParams: { [AMOUNT]: chosen } });
  // When the id is already in the address, writing it again would change nothing, so the read is
  // repeated explicitly.
  const showTopUp = (id: string) =>
    id === topUpId
      ? reload()
      : redirectTo(paymentPath, { keepQueryParams: true, queryParams: { [TOP_UP]: id } });

  // Until a top-up named in the address has been read, no step is shown, so nobody can pay again
  // before its state is known.
  const isWaiting = topUpId !== null && !topUp;
  const done = { id: 'done', isResult: true, content: topUp && <DoneStep wallet={wallet} topUp={topUp} /> };
  // An empty amount counts as 0 and text that isn't a number as NaN, so neither makes the payment
  // step ready. The result is listed here but isn't ready; it opens through the choice below, once
  // the top-up is completed.
  const steps = [
    { id: 'amount', content: <AmountStep wallet={wallet} amount={amount} onChosen={choose} /> },
    {
      id: 'payment',
      isReady: Number(amount) > 0,
      content: (
        <BillingPaymentMethodProvider>
          <PaymentStep
            wallet={wallet}
            amount={amount}
            returnPath={paymentPath}
            topUp={topUp}
            onBegun={showTopUp}
          />
        </BillingPaymentMethodProvider>
      ),
    },
    { ...done, isReady: false },
  ];
  const stepsNow = topUp?.status === 'completed' ? [done] : steps;
  return (
    <WizardModal
      title={__('Top up')}
      basePath={basePath}
      keptQueryKeys={KEPT_QUERY_KEYS}
      waiting={isWaiting && { error, retry }}
      steps={isWaiting ? [] : stepsNow}
      onClose={onClose}
    />
  );
}
