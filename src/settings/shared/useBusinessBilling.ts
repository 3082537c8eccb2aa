import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { useBillingProfile } from './useBillingProfile.ts';

/** The business's own billing details on one line, for a location that uses them. Undefined if there are none. */
export function useBusinessBilling() {
  const { editBillingInfo } = usePermissions();
  const { summary } = useBillingProfile({ pause: !editBillingInfo });
  return summary && [summary.title, summary.description].filter(Boolean).join(comma());
}
