/*
 * Provides two modals that open by route: one edits the billing details, the other reconnects with
 * a new one-time password. Each content component receives closeModal from createModalRoute and
 * calls it once its work has succeeded or the user gives up. Their route ids come from
 * E_INVOICING_MODAL_ID.
 */
import { useRef } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { BillingDetailsEditGuard } from '#src/settings/shared/BillingDetailsEditGuard.tsx';
import { type BillingFormHandle, BillingInfoForm } from '#src/settings/shared/BillingInfoForm.tsx';
import { SendOnEnter } from '#src/settings/shared/SendOnEnter.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { __, html__ } from '#src/settings/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { OneTimePasswordField, OneTimePasswordForm } from './OneTimePasswordForm.tsx';
import { E_INVOICING_MODAL_ID, ZATCA_PORTAL_URL } from './regime.ts';

function EditBillingInfo({ closeModal }: RoutedModalProps) {
  // The footer's Save button sits outside BillingInfoForm, so the form is submitted through this
  // handle.
  const formRef = useRef<BillingFormHandle>(null);
  // Shared by the Enter key and the Save button, so both follow the same path.
  async function save() {
    // Anything but "OK" leaves the modal open with what was typed. That includes undefined, which
    // the optional chaining gives while no form is attached to the ref.
    if ((await formRef.current?.submitForm()) !== 'OK') return;
    toastService.addSuccessToast(__('Billing details saved'));
    closeModal();
  }
  return (
    <Modal isOpen title={__('Billing details')} size="wide" onClose={() => closeModal()}>
      <Modal.Header description={__('These details appear on every invoice sent to the tax office.')} />
      <Modal.Body>
        <Modal.Body.Section>
          <SendOnEnter onSend={save}>
            <BillingDetailsEditGuard>
              <BillingInfoForm formRef={formRef} eInvoicingMode />
            </BillingDetailsEditGuard>
          </SendOnEnter>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Modal.Footer.Content>
          <Button variant="secondary" onAction={closeModal}>
            {__('Cancel')}
          </Button>
          <Button onAction={save}>{__('Save')}</Button>
        </Modal.Footer.Content>
      </Modal.Footer>
    </Modal>
  );
}

export const EditBillingInfoModal = createModalRoute(EditBillingInfo, E_INVOICING_MODAL_ID.EDIT_BILLING_INFO);

/**
 * OneTimePasswordForm has to be the outer element: it supplies the form that both the password
 * field and the submit button of SettingsModalForm belong to. closeModal serves as onConnected
 * too, so a refused password keeps the modal open. The portal is a link if its URL is configured,
 * and plain text otherwise.
 */
const RenewPassword = ({ closeModal }: RoutedModalProps) => (
  <OneTimePasswordForm onConnected={closeModal}>
    <SettingsModalForm
      title={__('Reconnect')}
      description={
        ZATCA_PORTAL_URL
          ? html__('Get a new one-time password from the <a>ZATCA portal</a>.', null, {
              a: (text) => <Link text={text} linkTo={ZATCA_PORTAL_URL} isExternal target="_blank" />,
            })
          : __('Get a new one-time password from the ZATCA portal.')
      }
      submitLabel={__('Connect')}
      width="medium"
      onClose={closeModal}
    >
      <OneTimePasswordField />
    </SettingsModalForm>
  </OneTimePasswordForm>
);

export const RenewPasswordModal = createModalRoute(RenewPassword, E_INVOICING_MODAL_ID.ADD_OTP);
