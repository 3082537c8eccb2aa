/*
 * Lays out the details tab: connection problems first, then pending actions, the billing details
 * and an explanation of the service. The permission to edit billing information decides whether
 * the retry button and the billing card appear. The tab also mounts the routes of the two modals,
 * which the edit link here and the buttons of the pending action banner open by navigating.
 * Removing a route would leave those controls without a modal to show on this tab.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { BenefitList } from '#src/settings/shared/addOnParts.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { useBillingProfile } from '#src/settings/shared/useBillingProfile.ts';
import { __ } from '#src/settings/texts.ts';
import { EInvoicingConnectionFailedNotice } from './EInvoicingConnectionFailedNotice.tsx';
import { EditBillingInfoModal, RenewPasswordModal } from './eInvoicingModals.tsx';
import { EInvoicingPendingActionBanner } from './EInvoicingPendingActionBanner.tsx';
import { openRetryWizard } from './onboardEInvoicing.ts';
import { useEInvoicingProviderName } from './regime.ts';

/** The company details that the tax office gets with each invoice. */
function InvoicedCompany() {
  const { summary, billingInformation } = useBillingProfile();
  // Without a summary the whole card is left out, including its edit link.
  if (!summary) return null;
  // Removes absent values so that they leave no blank lines: a title and a description without a
  // VAT number give two lines. The optional chaining covers a summary that is present while the
  // billing information isn't. Each remaining line also serves as its React key.
  const lines = [summary.title, summary.description, billingInformation?.vatNumber].filter(Boolean);
  return (
    <SettingsCard
      title={__('Billing details')}
      description={__('These details appear on every invoice sent to the tax office.')}
      titleSuffix={
        <Link
          text={__('Edit')}
          aria-label={__('Edit billing details')}
          onAction={() => EditBillingInfoModal.navigateTo()}
        />
      }
    >
      <div>
        {lines.map((line) => (
          <Text key={line}>
            <bdi>{line}</bdi>
          </Text>
        ))}
      </div>
    </SettingsCard>
  );
}

/** The state of the connection, and what happens with each sale. */
export default function EInvoicingDetailsTab() {
  const { editBillingInfo } = usePermissions();
  // Falls back to an empty name so that the translated sentence below never prints 'undefined'.
  const { provider = '' } = useEInvoicingProviderName();
  return (
    <>
      <EInvoicingConnectionFailedNotice
        suffix={
          editBillingInfo && (
            <Button variant="secondary" size="s" onAction={openRetryWizard}>
              {__('Try again')}
            </Button>
          )
        }
      />
      <EInvoicingPendingActionBanner />
      {editBillingInfo && <InvoicedCompany />}
      <SettingsCard title={__('How it works')}>
        <BenefitList
          benefits={[
            __('Every sale and refund is sent to %{provider} automatically.', { provider }),
            __('If the connection drops, sales are sent as soon as it’s back.'),
            __(
              'Receipt numbers can’t have gaps, so you can only change the numbering for one location at a time.',
            ),
          ]}
        />
      </SettingsCard>
      <EditBillingInfoModal.Route />
      <RenewPasswordModal.Route />
      <CutUnknownWords />
    </>
  );
}
