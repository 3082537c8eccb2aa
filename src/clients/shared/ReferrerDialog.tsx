/*
 * Lets the user search for the client who referred another one, in a modal that opens at once. The
 * search field and the list sit inside ClientSearch, which hands the pick to `choose`; from there
 * it ends in a warning or in onChoose. A pick doesn't close the dialog here, as onClose is only
 * passed to the modal.
 */
import { ClientSearch } from '#src/clients/picker/ClientSearch.tsx';
import { CustomersList } from '#src/clients/picker/CustomersList.tsx';
import { SearchCustomerInput } from '#src/clients/picker/SearchCustomerInput.tsx';
import { __ } from '#src/clients/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import type { CustomerDetails } from './CustomerV2.ts';

// On a phone, the list fills the screen below the title.
const list = {
  display: 'flex',
  flexDirection: 'column',
  height: '[calc(100dvh - 128px - var(--env-safe-area-inset-top) - var(--env-safe-area-inset-bottom))]',
  tablet: { height: '[440px]' },
} as const;

interface ReferrerDialogProps {
  /** The client who was referred. Missing for a new client. */
  customerId?: string;
  onChoose: (referrer: CustomerDetails) => unknown;
  onClose: () => void;
}

export function ReferrerDialog({ customerId, onChoose, onClose }: ReferrerDialogProps) {
  // A null pick gets the same warning as the client's own id and never reaches onChoose. Without
  // customerId no id can match, so only the null check remains.
  const choose = (referrer: CustomerDetails | null) =>
    !referrer || referrer.id === customerId
      ? toastService.addWarningToast(__('Clients can’t refer themselves.'))
      : onChoose(referrer);

  return (
    <Modal isOpen title={__('Who referred this client?')} mobileHeight="full" onClose={onClose}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section css={list}>
          <ClientSearch onSelectCustomer={choose}>
            <SearchCustomerInput placeholder={__('Name, email or phone')} />
            <CustomersList />
          </ClientSearch>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
