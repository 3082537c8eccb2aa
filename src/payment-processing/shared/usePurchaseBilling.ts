import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';

/** Whom a purchase is billed to. People who may spend but not edit billing aren't asked. */
export function usePurchaseBilling() {
  const { editBillingInfo } = usePermissions();
  const profile = useBillingProfile({ pause: !editBillingInfo });
  const { isKnown, error, retry, summary } = profile;
  return {
    profile: editBillingInfo ? profile : undefined,
    isBillingInformationSetUp: !editBillingInfo || Boolean(summary),
    /** For the step's frame: nobody should press "Pay" before they see all the fields. */
    billingWaiting: editBillingInfo && !isKnown && { error, retry },
  };
}
