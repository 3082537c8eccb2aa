/*
 * Opens one of four dialogs about a client, each under a route of its own. `infoModal` makes the
 * routed modal for a kind, `ClientInfoModals` renders the four routes, and the actions from the
 * hook navigate to them with the client's id. That id in the address then decides which of the
 * rendered owners shows its dialog.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { ClientInfoKind } from './ClientInfoDialog.tsx';

/**
 * The import above brings in only a type, so the dialog's code is fetched when it is first needed.
 */
const Dialog = loadableWithRetry(() => import('./ClientInfoDialog.tsx'));

interface Owner {
  /** The badges of several clients may be on one page, so each opens only its own client's dialog. */
  customerId: string;
}

function infoModal(kind: ClientInfoKind, key: string) {
  const View = ({ customerId, match, closeModal }: Owner & RoutedModalProps) =>
    match.params.clientId === customerId && (
      <Dialog kind={kind} customerId={customerId} onClose={() => closeModal()} />
    );
  // 'clientId' names the parameter that `View` compares with its owner, so the two have to change
  // together.
  return createModalRoute<Owner>(View, key, 'clientId');
}

const NoShowAppointmentsModal = infoModal('noShows', 'no-show-appointments');
const UnpaidSalesModal = infoModal('unpaid', 'unpaid-sales');
const BlockedInfoModal = infoModal('blocked', 'blocked-info');
const DeletedInfoModal = infoModal('deleted', 'deleted-info');

/** Has to be rendered wherever `useClientInfoLabelActions` is used. */
export const ClientInfoModals = (owner: Owner) =>
  [NoShowAppointmentsModal, UnpaidSalesModal, BlockedInfoModal, DeletedInfoModal].map(
    ({ Route, urlPartial }) => <Route key={urlPartial} {...owner} />,
  );

export function useClientInfoLabelActions(customerId: string) {
  const opening = (modal: typeof BlockedInfoModal) => async () => modal.navigateTo([customerId]);
  return {
    onNoShowLabelAction: opening(NoShowAppointmentsModal),
    onUnpaidLabelAction: opening(UnpaidSalesModal),
    onBlockedLabelAction: opening(BlockedInfoModal),
    onDeletedLabelAction: opening(DeletedInfoModal),
  };
}
