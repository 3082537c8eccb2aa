import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';

/** Whom a purchase is billed to. Who may spend and not edit billing isn't asked, and pays as the business does. */
export function usePurchaseBilling() {
  const { editBillingInfo } = usePermissions();
  const profile = useBillingProfile({ pause: !editBillingInfo });
  const { isKnown, error, retry, summary } = profile;
  return {
    profile: editBillingInfo ? profile : undefined,
    isBillingInformationSetUp: !editBillingInfo || Boolean(summary),
    /** For the step's frame: nobody should press "Pay" before they see what is asked. */
    billingWaiting: editBillingInfo && !isKnown && { error, retry },
  };
}
