/*
 * Edits the content of an automated message's email in a routed editor, with a live preview and
 * test mails. The record is flattened into one `MailDraft`, which the form holds while it is
 * edited. For previews and test mails that content is joined with `flow`, the trigger and deal
 * handed in by the opener, and `toPayload` builds the same payload for both. Saving is narrower:
 * it checks the header image, then sends the content without the flow.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { MessagePreviews } from '#src/communication/shared/message-previews/MessagePreviews.tsx';
import { __ } from '#src/communication/texts.ts';
import {
  type ClientNotificationType,
  hasShortMail,
  type HeaderImage,
  type MessageDeal,
  TOO_MANY_TEST_MAILS,
  type TriggerSettings,
} from '#src/communication/wire.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasApiErrorCode, mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { PaperPlaneIcon } from '#src/design-icons/PaperPlaneIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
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
import { fetchChannelPreviews, toEmailPreviewRequest } from './previewRequests.ts';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { emailSections } from './emailSections.tsx';
import { validateHeaderImage } from './HeaderImageField.tsx';
import { changeEmailContent, type MailDraft, toSentMail } from './notificationTypeRequests.ts';
import { storedMessage } from './notificationTypeSelectors.ts';

interface TestMail {
  email: string;
}

const Fields = FormBinding.of<MailDraft>();
const TestFields = FormBinding.of<TestMail>();

/**
 * `deal` can be absent or null: the configuring page leaves it out for types that can't have one
 * and passes null while none has been added.
 */
type MessageFlow = TriggerSettings & { deal?: MessageDeal | null };

/**
 * All that a preview or a test mail is made from, so both can show edits that haven't been saved.
 */
interface Draft {
  type: ClientNotificationType;
  content: MailDraft;
  /** When the message goes out, and its deal, as the flow has them, saved or not. */
  flow: MessageFlow;
}

/**
 * The flow is spread last, so its trigger and deal win if the mail content has a key of the same
 * name.
 */
const toPayload = ({ content, flow }: Draft) => ({ ...toSentMail(content), ...flow });

/**
 * Asks for the email alone, as the other channels don't depend on what is edited here.
 */
async function readPreview(draft: Draft) {
  const { email } = await fetchChannelPreviews({
    notificationType: draft.type,
    previewPayload: toPayload(draft),
    requiredChannels: ['EMAIL'],
  });
  return email;
}

/**
 * Keeps a run of keystrokes from asking for a preview each time. A longer pause saves requests but
 * lets the preview lag further behind the form.
 */
const TYPING_PAUSE = 300;

/** The email with the form's current values. The last preview stays until the new one has loaded. */
function LivePreview(draft: Draft) {
  const { data, lastData, error, retry, reload } = useNewestRead(draft, readPreview, TYPING_PAUSE);
  // Falls back to the previous answer while the next is loading, which keeps the preview from
  // going blank between edits.
  const shown = data ?? lastData;
  // A failure takes the whole place only when there is nothing to show. With an older preview at
  // hand, the notice goes above it instead.
  if (error && !shown) return <LoadFailure error={error} onRetry={retry} />;
  return (
    <>
      {Boolean(error) && <ReloadFailure onRetry={reload} />}
      <MessagePreviews.Email {...shown} />
    </>
  );
}

/**
 * `onClose` is split off so that the rest is exactly a `Draft`, taken from the email form's
 * current values by `ContentForm`.
 */
function SendTestEmail({ onClose, ...draft }: Draft & { onClose: () => void }) {
  // Only a suggestion that can be overwritten. Without an account or address the field starts
  // empty, and the validators ask for one before anything is sent.
  const ownAddress = useSelector(userAccountSelectors.getUserAccount)?.email ?? '';
  async function send({ email }: TestMail, { setErrors }: FormHelpers<TestMail>) {
    try {
      const request = toEmailPreviewRequest({ ...toPayload(draft), email });
      await withOutcome(clientNotificationsApi.sendTestEmail(request, { type: draft.type }), {
        done: __('Test email sent'),
      });
    } catch (error) {
      // Just the limit on test mails gets a message in the dialog. Other errors are thrown on to
      // the form that called `send`, so they aren't mistaken for the limit.
      if (!hasApiErrorCode(error, TOO_MANY_TEST_MAILS)) throw error;
      return setErrors({ _error: __('Too many messages sent. Try tomorrow.') });
    }
    // Both failure paths leave the function earlier, so the dialog stays open with the typed
    // address unless the mail was sent.
    onClose();
  }
  return (
    <FormBinding initialValues={{ email: ownAddress }} onSubmit={send}>
      <FormDialog
        title={__('Send test email')}
        description={__('The test email includes changes you haven’t saved yet.')}
        submitLabel={__('Send')}
        mobileHeight="hug"
        onClose={onClose}
      >
        <TestFields.EmailField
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
/**
 * Has to be rendered inside the `MailDraft` form, as it takes values, dirty state and reset from
 * that form's context.
 */
function ContentForm({ type, flow }: Omit<Draft, 'content'>) {
  const { values, dirty, resetForm } = Fields.useFormContext();
  // One state for three overlays, so that no two can be open together and a single `close` serves
  // them all.
  const [opened, setOpened] = useState<'preview' | 'test' | 'reset'>();
  const isPhone = useIsMobile();
  // Follows each edit, since it is rebuilt from the form's values at every render.
  const draft = { type, flow, content: values };
  const close = () => setOpened(undefined);
  return (
    <>
      <Editor.LongForm
        sections={emailSections(type, Boolean(flow.deal))}
        aside={<LivePreview {...draft} />}
        action={
          <ActionsMenu
            {...(!isPhone && { label: __('Options'), variant: 'secondary' })}
            actions={[
              isPhone && {
                label: __('Preview email'),
                icon: EyeIcon,
                qaType: 'previewEmail',
                // Phones get the preview as a menu entry that opens it in a modal. On wider
                // screens the entry is left out and the `aside` preview serves instead.
                onAction: () => setOpened('preview'),
              },
              {
                label: __('Send test email'),
                icon: PaperPlaneIcon,
                qaType: 'sendTestEmail',
                // The dialog is mounted on opening and removed on closing, so it starts from the
                // account's address again each time.
                onAction: () => setOpened('test'),
              },
              dirty && {
                label: __('Reset changes'),
                icon: ArrowUndoIcon,
                qaType: 'resetChanges',
                isDestructive: true,
                // Offered only while there are changes to lose, and it asks first because
                // resetting discards them.
                onAction: () => setOpened('reset'),
              },
            ]}
          />
        }
      />
      {opened === 'test' && <SendTestEmail {...draft} onClose={close} />}
      <ConfirmationModal
        isOpen={opened === 'reset'}
        qaType="confirm-reset-automation-modal"
        title={__('Reset changes?')}
        description={__('The email will go back to how it was when you last saved it.')}
        confirmButtonText={__('Reset changes')}
        confirmButtonVariant="destructive"
        onConfirm={() => {
          // Touches the form alone; no request is made here.
          resetForm();
          close();
        }}
        onClose={close}
      />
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

interface EmailContentProps {
  type: AutomatedMessageType;
  flow: MessageFlow;
}

/**
 * Content and common settings become one flat object, since the form binds its fields by name. On
 * a shared name the common settings win. `storedMessage` gets the same function, so stored and
 * initial values have the same shape.
 */
const toDraft = ({ emailContent, commonSettings }: AutomatedMessageType): MailDraft => ({
  ...emailContent,
  ...commonSettings,
});

/**
 * Puts the header image into words for the form's comparison with the stored record; undefined
 * leaves other fields without a description of their own.
 */
function describeImage(name: string, value: unknown) {
  if (name !== 'headerImage') return undefined;
  // The value may be null when no image is set. The empty object then gives an undefined `src`,
  // and the label remains without a picture.
  const { src } = (value ?? {}) as Partial<HeaderImage>;
  return { label: __('Picture'), words: src && <Image src={src} alt="" css={{ width: '[96px]' }} /> };
}

function EmailContentEditor({ type, flow, closeModal }: RoutedModalProps & EmailContentProps) {
  async function save(content: MailDraft, { setErrors }: FormHelpers<MailDraft>) {
    // Types with a short mail skip this check, which would refuse them for a missing image. For
    // the others the picture is loaded before anything is sent, so a dead image stops the save.
    const headerImage = hasShortMail(type.id) ? undefined : await validateHeaderImage(content.headerImage);
    if (headerImage) return setErrors({ headerImage });
    try {
      // The trigger and deal in `flow` aren't sent here; they are saved with the form of the page
      // behind this editor.
      await withOutcome(changeEmailContent(type.id, content), { done: __('Email saved') });
    } catch (error) {
      const globalMessage = __(
        'The message couldn’t be saved. Your changes are still here. Please try again.',
      );
      // Errors are mapped to the form's fields, with `globalMessage` supplied as the general
      // wording. The editor stays open and keeps the edits.
      return setErrors(mapApiErrorsToFormErrors(error, { globalMessage }));
    }
    closeModal();
  }
  return (
    <Editor title={__('Edit email content')} onClose={closeModal}>
      <FormBinding
        initialValues={toDraft(type)}
        stored={{
          ...storedMessage(type.id, toDraft),
          // Source, ids and size of the image belong together, so the field is treated as one
          // value: mixing parts of two pictures would give neither.
          isWhole: (name) => name === 'headerImage',
          describe: describeImage,
        }}
        onSubmit={save}
      >
        <ContentForm type={type.id} flow={flow} />
      </FormBinding>
    </Editor>
  );
}

export const EmailContentModal = createModalRoute(EmailContentEditor, 'email');
