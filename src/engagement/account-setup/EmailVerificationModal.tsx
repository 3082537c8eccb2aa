/*
 * Shows a confirmation modal that opens through its own route instead of a parent's state. It
 * reads the address from the store and sends nothing itself. The Done button and the modal's own
 * close control both end in closeModal, which the route wrapper passes in.
 */
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ONBOARDING_CHECKLIST_PATHS } from '#src/engagement/paths.ts';
import { __, html__ } from '#src/engagement/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Says to which address the link went that somebody has just requested. */
function EmailVerification({ closeModal }: RoutedModalProps) {
  // The profile may be absent; the sentence then ends without an address.
  const email = useSelector(userAccountSelectors.getUserAccountProfile)?.email ?? '';
  return (
    <Modal isOpen title={__('Verify your email address')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Text>
            {html__(
              'A verification link has been sent to: <strong>%{email}</strong>',
              { email },
              { strong: (text) => <strong>{text}</strong> },
            )}
          </Text>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button onAction={closeModal}>{__('Done')}</Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * The modal inside has isOpen fixed to true, so it goes away through closeModal and not by a
 * change of that prop.
 */
export const EmailVerificationModal = createModalRoute(
  EmailVerification,
  ONBOARDING_CHECKLIST_PATHS.EMAIL_VERIFICATION,
);
