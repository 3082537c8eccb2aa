import { useState } from 'react';
import { useSelector } from 'react-redux';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import {
  type EmailPreview,
  MessagePreviews,
} from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import { __ } from '#src/communication/texts.ts';
import {
  type ClientNotificationType,
  EMAIL_PREVIEW_RESOURCE,
  type EmailContent,
  TOO_MANY_TEST_MAILS,
} from '#src/communication/wire.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { changeEmailContent } from './notificationTypeRequests.ts';

const toRequest = (attributes: object) => ({ data: { type: EMAIL_PREVIEW_RESOURCE, attributes } });

interface Draft {
  type: ClientNotificationType;
  content: EmailContent;
}

async function readPreview({ type, content }: Draft) {
  const { body } = await clientNotificationsApi.fetchNotificationEmailPreview<{
    data: { attributes: EmailPreview };
  }>(toRequest(content), { type });
  return body.data.attributes;
}

const TYPING_PAUSE = 300;

/** The mail as it stands in the form. What was there stays until the new one has come. */
function LivePreview(draft: Draft) {
  const { data, lastData, error, retry, reload } = useNewestRead(draft, readPreview, TYPING_PAUSE);
  const shown = data ?? lastData;
  if (error && !shown) return <LoadFailure error={error} onRetry={retry} />;
  return (
    <>
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      <MessagePreviews.Email {...shown} />
    </>
  );
}

function SendTestEmail({ type, content, onClose }: Draft & { onClose: () => void }) {
  const ownAddress = useSelector(userAccountSelectors.getUserAccount)?.email ?? '';
  async function send({ email }: { email: string }, { setErrors }: FormHelpers<{ email: string }>) {
    try {
      await withOutcome(clientNotificationsApi.sendTestEmail(toRequest({ ...content, email }), { type }), {
        done: __('Test email sent'),
      });
    } catch (error) {
      if (!hasApiErrorCode(error, TOO_MANY_TEST_MAILS)) throw error;
      return setErrors({ _error: __('Too many messages sent. Try tomorrow.') });
    }
    onClose();
  }
  return (
    <FormBinding initialValues={{ email: ownAddress }} onSubmit={send}>
      <FormDialog
        title={__('Send test email')}
        description={__('It shows the content as you have written it so far.')}
        submitLabel={__('Send')}
        mobileHeight="hug"
        onClose={onClose}
      >
        <FormBinding.NextDSEmailField
          name="email"
          label={__('Email address')}
          qaType="send-test-email-modal-input"
          validate={[formValidators.isNotEmpty(__('Email address')), formValidators.email]}
        />
      </FormDialog>
    </FormBinding>
  );
}

const centre = css({ display: 'flex', justifyContent: 'center' });
const { NextDSTextField: TextField, NextDSEmailField: EmailField, NextDSTextArea: TextArea } = FormBinding;

function required(name: keyof EmailContent, label: string) {
  return <TextField name={name} label={label} maxLength={255} validate={formValidators.isNotEmpty(label)} />;
}

const sections = () => [
  {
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
          description={__('Answers from your clients go to this address.')}
          validate={formValidators.email}
        />
        {required('emailSubject', __('Subject'))}
        <TextField
          name="previewLine"
          label={__('Preview line')}
          description={__('Stands beside the subject in most inboxes.')}
          maxLength={255}
        />
      </>
    ),
  },
  {
    key: 'content',
    title: __('Content'),
    description: __('Follows on what the email is about, such as the time of the appointment.'),
    fields: ['headline'],
    content: (
      <>
        {required('headline', __('Headline'))}
        <TextArea name="body" label={__('Your own words')} rows={6} maxLength={5000} />
      </>
    ),
  },
];

function ContentForm({ type }: { type: ClientNotificationType }) {
  const { values, dirty, resetForm } = FormBinding.useFormContext<EmailContent>();
  const [opened, setOpened] = useState<'preview' | 'test'>();
  const isPhone = useIsMobile();
  const draft = { type, content: values };
  const close = () => setOpened(undefined);
  return (
    <>
      <Editor.LongForm
        sections={sections()}
        aside={<LivePreview {...draft} />}
        action={
          <ActionsMenu
            {...(!isPhone && { label: __('Options'), variant: 'secondary' })}
            actions={[
              isPhone && {
                label: __('Preview email'),
                icon: EyeIcon,
                qaType: 'previewEmail',
                onAction: () => setOpened('preview'),
              },
              {
                label: __('Send test email'),
                icon: PaperPlaneIcon,
                qaType: 'sendTestEmail',
                onAction: () => setOpened('test'),
              },
              dirty && {
                label: __('Reset changes'),
                icon: ArrowUndoIcon,
                qaType: 'resetChanges',
                isDestructive: true,
                onAction: () => resetForm(),
              },
            ]}
          />
        }
      />
      {opened === 'test' && <SendTestEmail {...draft} onClose={close} />}
      {opened === 'preview' && (
        <Modal isOpen compactHeader title={__('Preview email')} onClose={close}>
          <Modal.Header />
          <Modal.Body>
            <Modal.Body.Section tight className={centre}>
              <LivePreview {...draft} />
            </Modal.Body.Section>
          </Modal.Body>
        </Modal>
      )}
    </>
  );
}

function EmailContentEditor({ type, closeModal }: RoutedModalProps & { type: AutomatedMessageType }) {
  const save = (content: EmailContent) =>
    withOutcome(changeEmailContent(type.id, content), { done: __('Email saved') }).then(() => closeModal());
  // What is saved meanwhile elsewhere doesn't reach into the form.
  const [before] = useState(type.emailContent);
  return (
    <Editor title={__('Edit email content')} onClose={closeModal}>
      <FormBinding initialValues={before} onSubmit={save}>
        <ContentForm type={type.id} />
      </FormBinding>
    </Editor>
  );
}

export const EmailContentModal = createModalRoute(EmailContentEditor, 'email');
