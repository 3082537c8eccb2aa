/*
 * Serves one modal route for pausing, resuming and cancelling a membership. The address carries
 * the membership's id and a status; the status picks the modal, and the id is used to find the
 * name in the store. Whichever modal is shown, leaving it goes through the same exit step.
 */
import { useSelector } from 'react-redux';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { getCustomerPaidPlanEntry } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import {
  CancelPaidPlanModal,
  PausePaidPlanModal,
  ResumePaidPlanModal,
} from '#src/clients/shared/paidPlanModals.tsx';
import type { StoreState } from '#src/core/store/store.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** By the status in the address; any other one can be resumed. */
const MODALS: Partial<Record<string, typeof PausePaidPlanModal>> = {
  active: PausePaidPlanModal,
  cancelled: CancelPaidPlanModal,
};

interface About {
  client: Pick<CustomerDetails, 'id' | 'name'>;
}

function ResumePause({ client, match, closeModal }: About & RoutedModalProps) {
  const { id = '', status } = match.params;
  // Only the name is taken from the entry, so the modal can open before the store has it, with an
  // empty name.
  const entry = useSelector((state: StoreState) => getCustomerPaidPlanEntry(state, id));
  // A missing status finds nothing in the table either, and so leads to the resume modal.
  const View = MODALS[status!] ?? ResumePaidPlanModal;
  function exit() {
    // The client's badges show usable memberships, so they have to be refreshed.
    notifyClientUpdated(client.id);
    closeModal();
  }
  return (
    <View customerName={client.name ?? ''} paidPlanId={id} paidPlanName={entry?.name ?? ''} onExit={exit} />
  );
}
ResumePause.displayName = 'Customers.ResumePauseMembershipModal';

/**
 * The parameter order has to match the arrays given to `navigateTo`, which hold the id first and
 * then the status.
 */
export const ResumePauseMembershipModal = createModalRoute<About>(
  ResumePause,
  'resume-pause-membership-modal',
  'id',
  'status',
);
