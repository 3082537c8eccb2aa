/*
 * Asks for the campaign's title and for what an inbox shows of its mail, next to a preview that
 * follows the typing. DetailsStep reads the campaign and the template, toDetails joins them into
 * one flat set of answers, and saveDetails splits them again. The subject field, its automatic
 * writing and the preview all share the form's state through Fields. The test email has the form
 * saved first.
 */
import { useMemo, useState } from 'react';
import { MessagePreviews } from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { patchCampaignTitle } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { CampaignStepForm, useSaveAndStay } from '#src/marketing/campaign-wizard/CampaignStepForm.tsx';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { readDraft } from '#src/marketing/campaign-wizard/storedCampaign.ts';
import { usePersonalizationVariables } from '#src/marketing/campaign-wizard/usePersonalizationVariables.ts';
import { AiWriting } from '#src/marketing/shared/AiWriting.tsx';
import { __ } from '#src/marketing/texts.ts';
import type { EmailDetails } from '#src/marketing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { fillVariablePreviews } from '#src/shared-ui/rich-text/textVariables.ts';
import { EMAIL_FIELD_NAMES as FIELD, limited } from './emailDetails.ts';
import { previewEmailHtml } from './emailRendering.ts';
import { type EmailTemplate, patchEmailTemplate, readEmailTemplate } from './emailTemplates.ts';
import { SendTestEmailModal } from './SendTestEmailModal.tsx';
import { useEmailWriting } from './useEmailWriting.ts';

/**
 * The title belongs to the campaign and the rest to the template, but the form treats them as one
 * set.
 */
type Details = EmailDetails & { title: string };

const Fields = FormBinding.of<Details>();

/**
 * The 0 in minmax lets a column become narrower than its content, so a wide preview can't push the
 * page apart.
 */
const sides = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '400',
  laptop: { gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1.2fr)]', gap: '600' },
});
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '300',
  alignContent: 'start',
});
const subject = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100' });

/**
 * Without a template the texts are empty, so the form has strings to start with while the template
 * is still loading.
 */
const toDetails = ({ title }: { title: string }, template?: EmailTemplate): Details => ({
  title,
  emailSubject: template?.emailSubject ?? '',
  emailSenderName: template?.emailSenderName ?? '',
  emailReplyTo: template?.emailReplyTo ?? '',
  emailPreviewLine: template?.emailPreviewLine ?? '',
});

/**
 * Both patches are sent at once, and one failure fails the whole save. The other patch may be
 * stored by then; saving again simply sends both.
 */
const saveDetails = (campaignId: string, { title, ...details }: Details) =>
  Promise.all([patchCampaignTitle(campaignId, { title }), patchEmailTemplate(campaignId, details)]);

function SubjectField() {
  // True while a suggestion is being typed into the field, which is read-only for that time so
  // that nobody's typing gets mixed in.
  const [isStreaming, setStreaming] = useState(false);
  const { value = '', setValue } = Fields.useFormField(FIELD.SUBJECT);
  // Without a writer the field stands alone. If the answer holds no text at all, the subject stays
  // as it is.
  const write = useEmailWriting();
  return (
    <div className={subject} data-ai-field>
      <Fields.TextField
        {...limited(FIELD.SUBJECT, isStreaming)}
        label={__('Subject')}
        readOnly={isStreaming}
      />
      {write && (
        <AiWriting
          value={value}
          onChange={setValue}
          onStream={setStreaming}
          onGenerate={async () => (await write('subject', [value]))[0] ?? value}
        />
      )}
    </div>
  );
}

function Preview({ template }: { template: EmailTemplate }) {
  const { values } = Fields.useFormContext();
  const { personalizationVariables } = usePersonalizationVariables();
  const { emailSubject, emailSenderName, emailReplyTo, emailPreviewLine } = values;
  // The body depends on the template and the variables only, so typing in the form doesn't build
  // it again. The subject and the preview line are left empty because the preview shows them
  // outside the body.
  const htmlBody = useMemo(
    () =>
      previewEmailHtml(
        template.document,
        template,
        { emailSubject: '', emailPreviewLine: '' },
        personalizationVariables,
      ),
    [template, personalizationVariables],
  );
  // The subject and the preview line can hold variables. The sender's name and the reply address
  // are shown exactly as typed.
  const read = (text: string) => fillVariablePreviews(text, personalizationVariables);
  return (
    <MessagePreviews.Email
      htmlBody={htmlBody}
      subject={read(emailSubject)}
      senderName={emailSenderName}
      replyTo={emailReplyTo}
      previewLine={read(emailPreviewLine)}
    />
  );
}

function DetailsFields({ template }: { template: EmailTemplate }) {
  const saveAndStay = useSaveAndStay();
  // The dialog is mounted only while it is open, so it starts afresh each time.
  const [isTesting, setTesting] = useState(false);
  return (
    <div className={sides}>
      <div className={column}>
        <Fields.TextField
          {...limited(FIELD.TITLE)}
          label={__('Campaign name')}
          helperText={__('Only your team can see this name.')}
        />
        <SubjectField />
        <Fields.TextField
          {...limited(FIELD.PREVIEW_LINE)}
          label={__('Preview text')}
          helperText={__('Appears next to the subject in many inboxes.')}
        />
        <Fields.TextField {...limited(FIELD.SENDER_NAME)} label={__('Sender name')} />
        <Fields.EmailField
          name={FIELD.REPLY_TO}
          label={__('Reply-to address')}
          helperText={__('Replies from your clients go to this address.')}
          validate={formValidators.email}
        />
      </div>
      <div className={column}>
        <div>
          <Button
            variant="secondary"
            icon={PaperPlaneIcon}
            iconPosition="left"
            qaType="send-test-email-button"
            onAction={() => setTesting(true)}
          >
            {__('Send test email')}
          </Button>
        </div>
        <Preview template={template} />
      </div>
      {isTesting && (
        <SendTestEmailModal campaignId={template.id} save={saveAndStay} onClose={() => setTesting(false)} />
      )}
    </div>
  );
}

/** A mail's third step: what an inbox shows of it. */
export default function DetailsStep() {
  const { campaign } = useCampaignWizard();
  const { data: template, error, retry } = useNewestRead(campaign.id, readEmailTemplate);
  // The key changes from 'false' to 'true' when the template arrives, which mounts the form again
  // with the real texts. Later versions of the template leave the key alone, so they don't throw
  // away what somebody is typing.
  return (
    <CampaignStepForm<Details>
      // A form keeps its first values, so it has to begin anew.
      key={String(template !== undefined)}
      title={__('Subject and sender')}
      width="wide"
      initialValues={toDetails(campaign, template)}
      stored={{
        // Reads both sources anew and returns them in the same shape as the initial values. The
        // two tables are the ones that these answers come from.
        read: async () => toDetails(await readDraft(campaign.id), await readEmailTemplate(campaign.id)),
        tables: ['campaigns', 'emailTemplates'],
      }}
      waiting={!template && { error, retry }}
      save={async (details, { isExiting, setFieldError }) => {
        // A draft may be unfinished.
        const isMissing = !isExiting && !details.emailSubject.trim();
        // A subject of nothing but spaces counts as missing. In that case nothing is saved, not
        // even the title or the other fields.
        if (isMissing) setFieldError(FIELD.SUBJECT, __('Enter a subject'));
        else await saveDetails(campaign.id, details);
        // False tells the form that the step isn't done.
        return !isMissing;
      }}
    >
      {template && <DetailsFields template={template} />}
    </CampaignStepForm>
  );
}
