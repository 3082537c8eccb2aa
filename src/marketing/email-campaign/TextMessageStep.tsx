/*
 * Edits the optional text message that accompanies an email: a switch, the message itself and a
 * live preview beside them. The form's values are turned into one message object, which feeds the
 * character count, both previews and the check before saving, so all of them judge the same text
 * and link. The first values and the stored ones are taken from the campaign by the same function.
 * A new text can be generated from the campaign's title and the stored email.
 */
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  readCampaignCosts,
  saveSmsBoost,
  type SmsBoost,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { CampaignStepForm } from '#src/marketing/campaign-wizard/CampaignStepForm.tsx';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { storedCampaign } from '#src/marketing/campaign-wizard/storedCampaign.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { blocksToPlainText } from '#src/marketing/email-builder/blocksToPlainText.ts';
import { CampaignPreview, PREVIEW_TAB } from '#src/marketing/shared/CampaignPreview.tsx';
import { LinkPreview } from '#src/marketing/text-campaign/LinkPreview.tsx';
import { findMessageProblem, useMeasuredMessage } from '#src/marketing/text-campaign/measureMessage.ts';
import { SmsMessageField } from '#src/marketing/text-campaign/SmsMessageField.tsx';
import { TextMessagePreview } from '#src/marketing/text-campaign/TextMessagePreview.tsx';
import { __ } from '#src/marketing/texts.ts';
import { CAMPAIGN_LINK_TYPE } from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { MessagePreviewDevice } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { readEmailTemplate } from './emailTemplates.ts';
import { generateSmsBoostMessage, getSmsBoostSubtitle, SMS_BOOST_FIELDS as FIELD } from './smsBoost.ts';

const Fields = FormBinding.of<SmsBoost>();

/**
 * One column on small screens, and a fixed 400px preview beside the fields from laptop width.
 * minmax(0, 1fr) lets the flexible column become narrower than its content, which a plain 1fr
 * wouldn't.
 */
const sides = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '400',
  laptop: { gridTemplateColumns: '[minmax(0, 1fr) 400px]', gap: '600' },
});
const fields = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  alignContent: 'start',
});

/** The message links to the email itself, as a page. */
const messageOf = (campaignId: string, { smsContent }: SmsBoost) => ({
  smsBody: smsContent,
  smsLinkType: CAMPAIGN_LINK_TYPE.SMS_BOOST_LINK,
  smsLink: campaignId,
});

const TextMessagesDisabledPlaceholder = () => (
  <MessagePreviewDevice phone>
    <EmptyState
      isWhole
      about="messages"
      pictureName={__('Text messages disabled icon')}
      header={__('Text messages disabled')}
      description={__(
        'You link preview will appear here if you choose to enable text messages in this campaign.',
      )}
    />
  </MessagePreviewDevice>
);

function TextMessageFields() {
  const { campaign } = useCampaignWizard();
  const { values } = Fields.useFormContext();
  // Built anew from the form's current values on each render, so the count and the previews follow
  // what is typed, before anything is saved.
  const message = messageOf(campaign.id, values);
  const { sizes, isCounting } = useMeasuredMessage(message);
  const { data: costs } = useNewestRead(campaign.id, readCampaignCosts);
  const { personalizationVariables } = usePersonalizationVariables();

  // Passes the present text along as smsContent, together with the characters the field wants kept
  // free, so the answer can build on what is already written.
  async function generate({ reservedCharacters, text }: { reservedCharacters: number; text: string }) {
    // Reads the email at the moment of generating. The read waits behind saves that are already
    // queued, so it sees the document they stored.
    const { document } = await readEmailTemplate(campaign.id);
    return generateSmsBoostMessage({
      campaignName: campaign.title,
      emailBodyContent: blocksToPlainText(personalizationVariables)(document.blocks),
      reservedCharacters,
      smsContent: text,
    });
  }

  return (
    <div className={sides}>
      <div className={fields}>
        <Fields.SwitchField
          name={FIELD.ENABLED}
          label={__('Send a text message to clients who can’t be reached by email')}
          description={getSmsBoostSubtitle(costs?.onlySmsClients)}
        />
        {values.smsBoostEnabled && (
          <SmsMessageField<SmsBoost>
            name={FIELD.CONTENT}
            sizes={sizes}
            isCounting={isCounting}
            onGenerate={generate}
          />
        )}
      </div>
      <CampaignPreview tabs={[PREVIEW_TAB.TEXT_MESSAGE, PREVIEW_TAB.LINK]}>
        {(tab) => {
          // The switch is checked before the tab, so both tabs show the placeholder while text
          // messages are off.
          if (!values.smsBoostEnabled) return <TextMessagesDisabledPlaceholder />;
          return tab === PREVIEW_TAB.LINK ? (
            <LinkPreview {...message} />
          ) : (
            <TextMessagePreview {...message} optOutMessage={sizes?.optOutMessage} />
          );
        }}
      </CampaignPreview>
    </div>
  );
}

/**
 * Used for the initial values and for the stored ones, so that both have the shape of the form and
 * can be set against each other.
 */
const toBoost = ({ smsBoostConfiguration, smsBody }: BlastMarketingCampaign): SmsBoost => ({
  smsBoostEnabled: smsBoostConfiguration.enabled,
  smsContent: smsBody,
});

/** The text message beside a mail. */
export default function TextMessageStep() {
  const { campaign } = useCampaignWizard();
  return (
    <CampaignStepForm<SmsBoost>
      title={__('Add a text message')}
      width="medium"
      initialValues={toBoost(campaign)}
      stored={storedCampaign(campaign.id, toBoost)}
      save={async (boost, { isExiting, setFieldError }) => {
        // The message is checked only when it is switched on and the person moves on. Somebody who
        // exits can keep a half-written text, and a switched-off one is stored as it stands.
        const isChecked = boost.smsBoostEnabled && !isExiting;
        const problem = isChecked ? await findMessageProblem(messageOf(campaign.id, boost)) : undefined;
        // A problem is shown at the message field and nothing is saved. Otherwise the save is
        // awaited, so the step counts as saved only after the server has accepted it, and a failed
        // request rejects the whole save.
        if (problem) setFieldError(FIELD.CONTENT, problem);
        else await saveSmsBoost(campaign.id, boost);
        return !problem;
      }}
    >
      <TextMessageFields />
    </CampaignStepForm>
  );
}
