import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { sendTestEmail } from './emailTemplates.ts';

interface TestEmail {
  email: string;
}

const Fields = FormBinding.of<TestEmail>();

interface SendTestEmailModalProps {
  campaignId: string;
  /** Saves what has been written so far, because the test mail is made from that. Returns whether that worked. */
  save: () => Promise<boolean>;
  onClose: () => void;
}

/** Sends the email to oneself as a test. */
export function SendTestEmailModal({ campaignId, save, onClose }: SendTestEmailModalProps) {
  const ownAddress = useSelector(userAccountSelectors.getUserAccount)?.email ?? '';
  // A second test email does no harm, so nobody has to check whether a lost one arrived.
  const withKey = useIdempotencyKey<string>(() => false);
  async function send({ email }: TestEmail) {
    if (!(await save())) return onClose();
    await withOutcome(
      withKey(email, (key) => sendTestEmail(campaignId, email, key)),
      { done: __('Test email sent') },
    );
    onClose();
  }
  return (
    <FormBinding initialValues={{ email: ownAddress }} onSubmit={send}>
      <FormDialog
        title={__('Send test email')}
        description={__('We’ll send the email as it is now.')}
        submitLabel={__('Send')}
        mobileHeight="hug"
        onClose={onClose}
      >
        <Fields.EmailField
          name="email"
          label={__('Email address')}
          qaType="input-test-message"
          validate={[formValidators.isNotEmpty(__('Email address')), formValidators.email]}
        />
      </FormDialog>
    </FormBinding>
  );
}
