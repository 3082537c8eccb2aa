/*
 * Introduces the connection to the tax office and links to the setup wizard. People without the
 * permission to edit billing details see the same benefits, but a hint to ask a colleague takes
 * the place of the button.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import { __ } from '#src/settings/texts.ts';
import { E_INVOICING_SETUP_PATH } from './onboardEInvoicing.ts';
import { useEInvoicingProviderName } from './regime.ts';

/** Shown while the business isn't connected. */
export default function EInvoicingIntroduction() {
  const { editBillingInfo } = usePermissions();
  // The empty fallback keeps 'undefined' out of the title when there is no provider name.
  const { provider = '' } = useEInvoicingProviderName();
  return (
    <AddOnIntroduction
      title={__('Connect to %{provider}', { provider })}
      benefits={[
        __('The law requires electronic invoices. We’ll send them for you.'),
        __('You can see which sales have been reported, and when.'),
        __('Connecting takes a few minutes.'),
      ]}
    >
      {editBillingInfo ? (
        <Button linkTo={E_INVOICING_SETUP_PATH}>{__('Connect')}</Button>
      ) : (
        <Text color="neutralFaded">
          {__('Ask someone who can edit billing details to set up this connection.')}
        </Text>
      )}
    </AddOnIntroduction>
  );
}
