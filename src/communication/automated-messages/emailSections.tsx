/*
 * Builds the sections of the form in which a business edits an email. Each section is a plain
 * object with a key, texts and the inputs as content, and emailSections puts them in order:
 * details first, then one content section, then the deal if there is one. The type of message
 * decides between the short and the advanced content, which share the key 'content' because a list
 * holds just one of them. The inputs are bound by name to the properties of MailDraft.
 */
import { __ } from '#src/communication/texts.ts';
import {
  BOOKING_LINK,
  type ClientNotificationType,
  type EmailContent,
  hasShortMail,
} from '#src/communication/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { HeaderImageField } from './HeaderImageField.tsx';
import type { MailDraft } from './notificationTypeRequests.ts';

/**
 * MailDraft joins the email's content with the optional common settings, so this one binding also
 * serves importantInfo and displayPrices in the short section.
 */
const Fields = FormBinding.of<MailDraft>();
const { TextField, EmailField, TextArea } = Fields;

/**
 * The label is used twice, on the input and in the validator. The name must be a key of
 * EmailContent.
 */
function required(name: keyof EmailContent, label: string) {
  return <TextField name={name} label={label} maxLength={255} validate={formValidators.isNotEmpty(label)} />;
}

/**
 * A function, so its texts are looked up at each call and not once when the module loads. The
 * names in `fields` are the inputs that validate here; previewLine may stay empty and isn't among
 * them.
 */
const detailsSection = () => ({
  key: 'details',
  title: __('Details'),
  description: __('What clients see before they open the email.'),
  fields: ['senderName', 'replyTo', 'emailSubject'],
  content: (
    <>
      {required('senderName', __('Sender name'))}
      <EmailField
        name="replyTo"
        label={__('Reply to')}
        description={__('Replies from your clients go to this address.')}
        validate={formValidators.email}
      />
      {required('emailSubject', __('Subject'))}
      <TextField
        name="previewLine"
        label={__('Preview text')}
        description={__('Appears next to the subject in most inboxes.')}
        maxLength={255}
      />
    </>
  ),
});

/** The email describes the visit automatically. */
const shortSection = () => ({
  key: 'content',
  title: __('Content'),
  description: __('Appears below the main content, such as the appointment time.'),
  content: (
    <>
      <TextArea
        name="importantInfo"
        label={__('Important information')}
        description={__('For example, how to find you or what to bring.')}
        rows={6}
        maxLength={5000}
      />
      <Fields.SwitchField name="displayPrices" label={__('Show service prices')} />
    </>
  ),
});

/**
 * Only the headline is built with required; the body and the button text have no validator here.
 * The placeholder is passed in as a value, so translations of the sentence don't have to contain
 * BOOKING_LINK itself.
 */
const advancedSection = () => ({
  key: 'content',
  title: __('Content'),
  description: __('Appears above and below the main content, such as the appointment time.'),
  fields: ['headerImage', 'headline'],
  content: (
    <>
      <HeaderImageField />
      {required('headline', __('Headline'))}
      <TextArea
        name="body"
        label={__('Body text')}
        description={__('%{placeholder} becomes a link to your booking page.', {
          placeholder: BOOKING_LINK,
        })}
        rows={6}
        maxLength={5000}
      />
      <TextField
        name="buttonText"
        label={__('Button text')}
        description={__('The button opens your booking page. Leave this empty if you don’t want a button.')}
        maxLength={60}
      />
    </>
  ),
});

/**
 * Neither input has a validator, so this section has no `fields`.
 */
const dealSection = () => ({
  key: 'deal',
  title: __('Deal'),
  description: __('Leave the title and subtitle empty to show only the deal.'),
  content: (
    <>
      <TextField name="dealTitle" label={__('Deal title')} maxLength={80} />
      <TextField name="dealSubtitle" label={__('Deal subtitle')} maxLength={160} />
    </>
  ),
});

/** The parts of an email that the business can write. */
export const emailSections = (type: ClientNotificationType, hasDeal: boolean) => [
  detailsSection(),
  hasShortMail(type) ? shortSection() : advancedSection(),
  ...(hasDeal ? [dealSection()] : []),
];
