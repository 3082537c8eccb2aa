/*
 * Shows the signed-in person a callout about their own agreement, with a button for the next step.
 * The texts and the action come from `getMerchantCallout`, which gets the agreement's id and state
 * and the workspace; without an agreement or a callout nothing is rendered.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { getMerchantCallout } from './merchantCallout.ts';

/** In the menu of the person whom the agreement names. */
export default function OwnAgreementCallout({ onDrawerOpen }: { onDrawerOpen?: () => void }) {
  const agreement = useSelector(employeeSelectors.getCurrentEmployee)?.ownAgreement;
  const workspaceId = useSelector(providerSelectors.getProvider)?.id;
  const callout =
    agreement &&
    getMerchantCallout({ agreementId: agreement.id, merchantState: agreement.state, workspaceId });
  if (!callout) return null;

  const { title, description, buttonText, action } = callout;
  // Waits for the action before reporting to the parent, so `onDrawerOpen` isn't called if the
  // action fails.
  async function press() {
    await action();
    onDrawerOpen?.();
  }
  return (
    <Callout
      hasIcon={false}
      title={title}
      description={description}
      variant="accentFaded"
      suffix={
        <Button variant="secondary" size="s" onAction={press}>
          {buttonText}
        </Button>
      }
    />
  );
}
