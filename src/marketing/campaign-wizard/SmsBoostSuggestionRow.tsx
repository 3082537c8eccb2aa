/*
 * Shows how many clients only a text message would reach, with a button that adds text messages to
 * the mail. The button saves the boost on the same campaign and only then redirects to the text
 * message step of the multichannel wizard, so a failed save leaves the user where they are. No
 * second campaign is made: the id stays the same.
 */
import { useSelector } from 'react-redux';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { MessagePhoneIcon } from '#src/design-icons/MessagePhoneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { saveSmsBoost } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { campaignSelectors } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { CAMPAIGN_WIZARD_KIND } from '#src/marketing/blast-campaigns/wizardKinds.ts';
import { campaignWizardPath } from '#src/marketing/paths.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { stateOfEntry } from './campaignEntryState.ts';
import { useCampaignWizard } from './CampaignWizardContext.ts';

const row = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
  paddingBlockStart: '150',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
});

/** Offers a text message beside a mail, for those whom no mail reaches. */
export function SmsBoostSuggestionRow({ onlySmsClients }: { onlySmsClients: number }) {
  // The hooks stand above the early return, since React needs the same hooks in the same order on
  // each render.
  const { campaign, setFinishing } = useCampaignWizard();
  const hasTexts = useSelector(campaignSelectors.isSmsChannelAvailable);
  // With 0 clients, no text channel or a campaign that already uses both, there is nothing to
  // offer.
  if (!onlySmsClients || !hasTexts || campaign.multichannelSupport) return null;

  async function enableSmsBoost() {
    // Another wizard continues with this campaign; this one stays until that is open.
    setFinishing(true);
    try {
      await saveSmsBoost(campaign.id, { smsBoostEnabled: true, smsContent: campaign.smsBody });
      // Hands on the state of the entry, so that closing the next wizard can still lead back to
      // where the campaign was begun.
      redirectTo(`${campaignWizardPath(CAMPAIGN_WIZARD_KIND.MULTICHANNEL, campaign.id)}/text-message`, {
        userState: stateOfEntry(),
      });
    } catch (error) {
      reportAndToastError(error, undefined, { area: 'blast-marketing' });
    }
    // Reached after success and failure alike, as the `catch` doesn't throw again. Without it a
    // failed save would leave the wizard marked as finishing.
    setFinishing(false);
  }
  return (
    <div className={row}>
      <Text color="neutralFaded">
        {n__(
          'A text message would reach %{count} more client.',
          'A text message would reach %{count} more clients.',
          onlySmsClients,
        )}
      </Text>
      <Button
        variant="secondary"
        size="s"
        icon={MessagePhoneIcon}
        iconPosition="left"
        onAction={enableSmsBoost}
      >
        {__('Add text messages')}
      </Button>
    </div>
  );
}
