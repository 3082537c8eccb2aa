/*
 * Guards and runs the card payment setup. Control passes from the permission gate to the
 * introduction, then to the wizard, which sits behind a two-factor gate unless a flag is on. The
 * mode from the route decides whether the introduction appears and, for providers other than
 * Adyen, which steps are built. Closing at any stage goes through the same leave function.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { TwoFactorStepUpGate } from '#src/accounts/two-factor/TwoFactorStepUpGate.tsx';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { CARD_PROCESSING_PATHS, getSetupWizardBasePath } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { SetupIntroduction } from './SetupIntroduction.tsx';
import { getSetupWizardSteps } from './setupSteps.ts';
import { payments_initializeTwoFactorAuth } from './twoFactorAuth.graphql.ts';

/** Starts the second factor, for another account or workspace if one is given. */
function useInitializeTwoFactorAuth(financeAccountId?: string, merchantId?: string) {
  const [{ data }, run] = useGatewayMutation(payments_initializeTwoFactorAuth);
  // Spreading an undefined or empty id adds nothing, so a call without arguments, as on this page,
  // sends an empty context.
  const context = { ...(financeAccountId && { financeAccountId }), ...(merchantId && { __pid: merchantId }) };
  return { data, initializeTwoFactorAuth: async () => (await orFail(run({}, context))).run.token };
}

/**
 * Shared by the introduction, the gate and the wizard, so that each of them closes to the same
 * place.
 */
const leave = () => navigateBack(CARD_PROCESSING_PATHS.ROOT, { strict: true });
const useIsAdyen = () =>
  useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.ADYEN;

export default function SetupPaymentProcessingPage() {
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <SetupPaymentProcessing />
    </PermissionGate>
  );
}

function SetupPaymentProcessing() {
  // A route without a mode gives '', which getSetupMode treats as a new account.
  const { mode = '' } = useRouteParams();
  const isAdyen = useIsAdyen();
  const serverAsksForCode = useFlag('HESMAR_USE_OTP_FOR_STEP_UP_AUTHENTICATION');
  const { initializeTwoFactorAuth } = useInitializeTwoFactorAuth();
  // 'edit-account' starts as introduced and skips the introduction. The initial value is read on
  // the first render only, so a later change of mode does not bring the introduction back.
  const [isIntroduced, setIntroduced] = useState(mode === 'edit-account');

  if (!isIntroduced)
    return <SetupIntroduction isAdyen={isAdyen} onStart={() => setIntroduced(true)} onClose={leave} />;
  const wizard = <SetupWizard mode={mode} />;
  // With the flag on, the wizard is rendered without the gate, and initializeTwoFactorAuth is not
  // handed to anything.
  if (serverAsksForCode) return wizard;
  return (
    <TwoFactorStepUpGate startRun={initializeTwoFactorAuth} onClose={leave}>
      {wizard}
    </TwoFactorStepUpGate>
  );
}

function SetupWizard({ mode }: { mode: string }) {
  const isAdyen = useIsAdyen();
  // The steps are computed once and kept while the wizard is mounted, so a provider change in the
  // store cannot swap steps underway. Adyen gives the single verification step whatever the mode.
  const [steps] = useState(() => getSetupWizardSteps(mode, isAdyen));
  // The address value goes into the wizard's store, where useSetupModeStepSubmit reads it after
  // the last step to choose where to go. A null becomes undefined to fit that optional field.
  const redirectTo = useAddressParam('redirectTo') ?? undefined;
  return (
    <WizardModal
      title={__('Card payments')}
      basePath={getSetupWizardBasePath(mode)}
      initialStore={{ redirectTo }}
      keptQueryKeys={['redirectTo']}
      steps={steps.map(({ id, component: Step }) => ({ id, content: <Step mode={mode} /> }))}
      onClose={leave}
    />
  );
}
