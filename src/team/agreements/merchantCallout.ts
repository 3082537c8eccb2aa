/*
 * Chooses the callout for a merchant agreement from its state. Two states have a message; for the
 * others the result is undefined, so the caller has nothing to show. Both messages share one
 * action, which opens the page of the agreement.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { MERCHANT_AGREEMENT_STATES, type MerchantAgreementState } from '#src/team/wire.ts';

const { INITIALIZED, SIGNED } = MERCHANT_AGREEMENT_STATES;

interface MerchantCallout {
  title: string;
  description: string;
  buttonText: string;
  action: () => unknown;
}

interface Whose {
  agreementId: string;
  merchantState: MerchantAgreementState;
  workspaceId: string | undefined;
}

/** The message about their agreement in a person's own menu. */
export function getMerchantCallout({
  agreementId,
  merchantState,
  workspaceId,
}: Whose): MerchantCallout | undefined {
  // Built once for both messages, but it navigates only when called. A missing workspaceId is
  // passed on as an empty pid.
  const action = () =>
    navigateTo(fillPattern(TEAM_PATHS.AGREEMENT, { agreementId }), {
      queryParams: { pid: workspaceId ?? '' },
    });
  if (merchantState === INITIALIZED)
    return {
      title: __('Take your own payments'),
      description: __('Your agreement is ready to sign.'),
      buttonText: __('View agreement'),
      action,
    };
  if (merchantState === SIGNED)
    return {
      title: __('Agreement signed'),
      description: __('Next, set up your merchant account.'),
      buttonText: __('Continue'),
      action,
    };
  return undefined;
}
