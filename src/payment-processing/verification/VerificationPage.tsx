/*
 * Decides whether the verification may be opened, loads what it needs and hands it to
 * VerificationFlow. VerificationPage checks the access, then OpenVerification reads the onboarding
 * session and the legal entities. Until both are there it shows an empty wizard with the state or
 * the error. After that it goes back to the origin, redirects to the step where the session
 * stopped, or renders the flow.
 */
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { readProviderBillingInformation } from '#src/settings/shared/billingInformation.ts';
import { useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import { readLocation } from '#src/settings/shared/locations.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { useActiveOnboardingSession } from './session.ts';
import { useKycRoute, useVerificationOrigin, verificationStepPath } from './verificationAddress.ts';
import { VerificationFlow } from './VerificationFlow.tsx';

export default function VerificationPage() {
  const { merchantId } = useKycRoute();
  // Compared as a string below, because the id in the route is one.
  const ownMerchantId = useSelector(userAccountSelectors.getUserAccount)?.merchantProviderId;
  // Merchants look after their own account.
  if (merchantId && merchantId === String(ownMerchantId)) return <OpenVerification />;
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <OpenVerification />
    </PermissionGate>
  );
}

function OpenVerification() {
  const route = useKycRoute();
  const { rootLegalEntityId, financeAccountId, merchantId } = route;
  const { step } = useRouteParams();
  const session = useActiveOnboardingSession({
    legalEntityId: rootLegalEntityId,
    financeAccountId,
    merchantId,
  });
  const entities = useLegalEntities({ financeAccountId, pid: merchantId });

  // They only suggest answers, so the form works without them.
  const billing = useNewestRead(merchantId ? undefined : {}, () => readProviderBillingInformation());
  // The location is read only with this permission and only for the provider's own verification,
  // not for a merchant's.
  const { onlineBooking: maySeeLocations } = usePermissions();
  const [first] = useSelector(locationSelectors.getExistingLocationList);
  const location = useNewestRead(merchantId || !maySeeLocations ? undefined : first?.id, (id) =>
    readLocation(id),
  );
  const origin = useVerificationOrigin();

  // Only the two required reads count as errors. Billing and location just have to finish, since
  // the flow calculates its first values once and would miss suggestions that arrive later.
  const error = session.error ?? entities.error;
  if (!session.data || !entities.data || billing.isLoading || location.isLoading)
    return (
      <WizardModal
        title={__('Verification')}
        basePath={verificationStepPath({ rootLegalEntityId }, '')}
        steps={[]}
        waiting={{ error, retry: () => void Promise.all([session.retry(), entities.retry()]) }}
        onClose={() => navigateBack(origin, { strict: true })}
      />
    );

  // Searched only now, when the list has loaded; before that, a missing entity would look like one
  // that doesn't exist.
  const legalEntity = entities.data.find(({ id }) => id === rootLegalEntityId);
  const { activeOnboardingSession: open } = session.data;
  // The verification has been submitted since, or belongs to somebody else.
  if (!legalEntity || !open) return <Redirect to={origin} />;
  // Applies only to an address without a step, so a step opened by its own link isn't replaced by
  // the saved one.
  if (!step && open.step) return <Redirect to={verificationStepPath(route, open.step, open.childEntityId)} />;
  return <VerificationFlow savedEntity={legalEntity} businessType={open.businessType ?? undefined} />;
}
