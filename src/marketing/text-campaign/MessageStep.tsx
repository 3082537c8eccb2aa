/*
 * Makes up the wizard step in which a text message is written, with its fields beside a live
 * preview. `MessageStep` gives the form its first values and the way to save them, and
 * `MessageFields` reads the form's current values, so the preview and the measuring follow unsaved
 * changes. Going on requires a message without problems, while leaving saves it unchecked.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { saveMessage } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { CampaignStepForm } from '#src/marketing/campaign-wizard/CampaignStepForm.tsx';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { storedCampaign } from '#src/marketing/campaign-wizard/storedCampaign.ts';
import { CampaignPreview, PREVIEW_TAB } from '#src/marketing/shared/CampaignPreview.tsx';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LinkFields } from './LinkFields.tsx';
import { LinkPreview } from './LinkPreview.tsx';
import { findMessageProblem, useMeasuredMessage } from './measureMessage.ts';
import { SmsMessageField } from './SmsMessageField.tsx';
import { TextMessagePreview } from './TextMessagePreview.tsx';

type Message = Pick<BlastMarketingCampaign, 'title' | 'smsBody' | 'smsLinkType' | 'smsLink'>;

const Fields = FormBinding.of<Message>();

/**
 * Fields and preview are stacked on small screens. From the laptop width on, the preview has a
 * column of 350 pixels beside them.
 */
const sides = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '400',
  laptop: { gridTemplateColumns: '[minmax(0, 1fr) 350px]', gap: '600' },
});
const fields = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  alignContent: 'start',
});

function MessageFields() {
  const { campaignType } = useCampaignWizard().campaign;
  const { values } = Fields.useFormContext();
  // One measurement serves both sides: the field shows the sizes, and the preview takes the
  // opt-out message from them. `sizes` may be missing, hence the optional access below.
  const { sizes, isCounting } = useMeasuredMessage(values);
  return (
    <div className={sides}>
      <div className={fields}>
        <Fields.TextField
          name="title"
          label={__('Campaign name')}
          helperText={__('Only your team can see this name.')}
          maxLength={100}
        />
        <SmsMessageField<Message> name="smsBody" sizes={sizes} isCounting={isCounting} />
        <LinkFields />
      </div>
      <CampaignPreview tabs={[PREVIEW_TAB.TEXT_MESSAGE, PREVIEW_TAB.LINK]}>
        {(tab) =>
          tab === PREVIEW_TAB.LINK ? (
            <LinkPreview {...values} />
          ) : (
            <TextMessagePreview
              {...values}
              campaignType={campaignType}
              optOutMessage={sizes?.optOutMessage}
            />
          )
        }
      </CampaignPreview>
    </div>
  );
}

/**
 * Narrows a campaign to the four fields of this form. The initial values and the stored ones both
 * go through it, so they have the same shape.
 */
const toMessage = ({ title, smsBody, smsLinkType, smsLink }: BlastMarketingCampaign): Message => ({
  title,
  smsBody,
  smsLinkType,
  smsLink,
});

/** A text message's second step: its words. */
export function MessageStep() {
  const { campaign } = useCampaignWizard();
  return (
    <CampaignStepForm<Message>
      title={__('Write your message')}
      width="medium"
      initialValues={toMessage(campaign)}
      stored={storedCampaign(campaign.id, toMessage)}
      save={async (message, { isExiting, setFieldError }) => {
        // A draft may be unfinished.
        const problem = isExiting ? undefined : await findMessageProblem(message);
        // A problem is shown at the message field and nothing is sent to the server. Only without
        // one is the message saved, and a failed save rejects to the form.
        if (problem) setFieldError('smsBody', problem);
        else await saveMessage(campaign.id, message);
        // Tells the form whether the message was saved. On exit there is no check, so this is true
        // once the save succeeds.
        return !problem;
      }}
    >
      <MessageFields />
    </CampaignStepForm>
  );
}
