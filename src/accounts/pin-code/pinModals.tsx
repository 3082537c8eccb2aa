/*
 * Holds the modals for a person's own PIN: one asks for the password and fetches the PIN, one
 * shows it, and one confirms replacing it. The first two are controlled by their parent, which
 * mounts them for a step and unmounts them through the callbacks. The third is wrapped in a modal
 * route and closes itself through the `closeModal` it receives.
 */
import { useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CopyPinButton, PinArea } from './PinArea.tsx';
import { fetchOwnPinByPassword, useRegeneratePin } from './pinCode.ts';
import { PIN_CODE_QA, PIN_PASSWORD_QA, REGENERATE_PIN_QA } from './pinCodeQa.ts';
import { describePinViewFailure, PIN_VIEW_ERROR_MESSAGES } from './pinViewErrors.ts';

interface PasswordValues {
  password: string;
}

const Fields = FormBinding.of<PasswordValues>();

export interface PinOwner {
  employeeId: string;
  /** Only set for a workspace other than the current one. */
  pid: string | undefined;
}

/**
 * `onPin` is called only with a PIN that may be shown. The parent is expected to replace this
 * modal then, because the modal doesn't close itself.
 */
interface PinPasswordModalProps extends PinOwner {
  onPin: (pin: string) => void;
  onClose: () => void;
}

export function PinPasswordModal({ employeeId, pid, onPin, onClose }: PinPasswordModalProps) {
  const [error, setError] = useState<string>();
  async function submit({ password }: PasswordValues) {
    // Removes the message of the previous attempt, so it doesn't stand beside a request that is
    // still running.
    setError(undefined);
    try {
      const { pin, enabled } = await fetchOwnPinByPassword(password, employeeId, pid);
      // Both conditions must hold. A PIN '1234' with `enabled` false gives the same message as no
      // PIN at all, since it can't be used for switching.
      if (pin && enabled) onPin(pin);
      else setError(PIN_VIEW_ERROR_MESSAGES.no_pin());
    } catch (failure) {
      // A wrong password gets its own text here. The modal stays open, so the person can correct
      // the password and submit again.
      setError(describePinViewFailure(failure));
    }
  }

  // The binding wraps the whole modal and not just the body, because the submit button sits in the
  // footer, outside `FormBinding.Form`, and still has to belong to the same form.
  return (
    <FormBinding initialValues={{ password: '' }} onSubmit={submit}>
      <Modal
        isOpen
        mobileHeight="hug"
        title={__('View PIN code')}
        qaType={PIN_PASSWORD_QA.PIN_SWITCHING_CODE_PASSWORD_MODAL}
        onClose={onClose}
      >
        <Modal.Header description={__('Enter your password to see your PIN code.')} />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form>
              <Flex direction="vertical" gap="100">
                <Fields.PasswordField
                  name="password"
                  label={__('Password')}
                  autoComplete="current-password"
                  qaType={PIN_PASSWORD_QA.INPUT_PASSWORD}
                  validate={formValidators.required()}
                />
                {error && (
                  <Text role="alert" color="danger" qaType={PIN_PASSWORD_QA.ERROR_MESSAGE}>
                    {error}
                  </Text>
                )}
              </Flex>
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer>
          <Modal.Footer.Content>
            <FormSubmitButton qaType={PIN_PASSWORD_QA.SUBMIT_BUTTON}>{__('Continue')}</FormSubmitButton>
          </Modal.Footer.Content>
        </Modal.Footer>
      </Modal>
    </FormBinding>
  );
}

/**
 * `onRequestPin` must handle its own failure, because it goes straight to the button. Sending the
 * email leaves the modal open.
 */
interface PinCodeModalProps {
  pin: string;
  onRequestPin: () => Promise<unknown>;
  onClose: () => void;
}

/**
 * Keeps no state: the PIN comes from the parent and disappears with the modal as soon as the
 * parent drops it.
 */
export const PinCodeModal = ({ pin, onRequestPin, onClose }: PinCodeModalProps) => (
  <Modal
    isOpen
    mobileHeight="hug"
    title={__('Your PIN code')}
    qaType={PIN_CODE_QA.PIN_SWITCHING_CODE_MODAL}
    onClose={onClose}
  >
    <Modal.Header description={__('Don’t share it. Anyone who knows your PIN can use Quorvel as you.')} />
    <Modal.Body>
      <Modal.Body.Section>
        <Flex direction="vertical" gap="250">
          <PinArea pin={pin} />
          <Flex justifyContent="center" wrap="wrap" gap="100">
            <CopyPinButton pin={pin} />
            <Button
              variant="secondary"
              icon={MailIcon}
              iconPosition="left"
              qaType={PIN_CODE_QA.REQUEST_BUTTON}
              onAction={onRequestPin}
            >
              {__('Send by email')}
            </Button>
          </Flex>
        </Flex>
      </Modal.Body.Section>
    </Modal.Body>
    <Modal.Footer>
      <Modal.Footer.Content>
        <Button qaType={PIN_CODE_QA.DONE_BUTTON} onAction={onClose}>
          {__('Done')}
        </Button>
      </Modal.Footer.Content>
    </Modal.Footer>
  </Modal>
);

/**
 * Shows no new PIN, only the toast from `useRegeneratePin`. The new one has to be read through the
 * email or the card.
 */
function RegeneratePin({ employeeId, pid, closeModal }: PinOwner & RoutedModalProps) {
  const regeneratePin = useRegeneratePin(pid);
  async function regenerate() {
    // A toast has already reported the failure.
    await regeneratePin(employeeId).catch(() => {});
    // Runs after success and failure alike. Without the catch above, a rejection would skip this
    // line and leave the dialog open.
    closeModal();
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('Get a new PIN code?')}
      description={__(
        'Your current PIN code will stop working immediately. We’ll email you a link to the new one.',
      )}
      confirmButtonText={__('Get a new PIN code')}
      qaType={REGENERATE_PIN_QA.REGENERATE_PIN_CONFIRMATION_MODAL}
      confirmQaType={REGENERATE_PIN_QA.CONFIRM_BUTTON}
      cancelQaType={REGENERATE_PIN_QA.CANCEL_BUTTON}
      onConfirm={regenerate}
      onClose={closeModal}
    />
  );
}

/**
 * The card opens the dialog with `navigateTo`, which takes no arguments there. The employee and
 * workspace come from the props of the mounted `Route`, so that must be on the page for the dialog
 * to have them.
 */
export const RegeneratePinModal = createModalRoute(RegeneratePin, 'get-new-pin');
