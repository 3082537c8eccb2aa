/*
 * Fills the shared placeholder with the title, icon and QA name of the communication balance; it
 * loads nothing and keeps no state.
 */
import { MessagePhoneIcon } from '#src/design-icons/MessagePhoneIcon.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { BillingSectionPlaceholder } from './BillingSectionPlaceholder.tsx';

const CommunicationBalancePage = () => (
  <BillingSectionPlaceholder
    section="communication-balance"
    title={__('Communication balance')}
    icon={MessagePhoneIcon}
  />
);

export default CommunicationBalancePage;
