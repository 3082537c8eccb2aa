/*
 * Gives the client form two routed dialogs, one to add a client and one to edit the client named
 * in the address. Both load the form on demand and close themselves through closeModal. After
 * adding, control goes to the caller's onCreated if there is one.
 */
import { useOpenClient } from '#src/clients/shared/ClientLink.tsx';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

export const AddEditCustomerLoader = loadableWithRetry(() => import('./AddEditCustomer.tsx'));

interface AddClientProps {
  /** The text of a search without results, which the form starts with. */
  searchText?: string;
  /** Called after the form has been removed from the address, so that the caller can navigate. */
  onCreated?: (customer: CustomerDetails) => void;
}

function AddClient({ searchText, onCreated, closeModal }: AddClientProps & RoutedModalProps) {
  const openClient = useOpenClient();
  // Closing comes before onCreated, so that the caller's own navigation isn't undone by it.
  const finish = (customer: CustomerDetails) => {
    closeModal({ redirect: Boolean(onCreated) });
    onCreated?.(customer);
  };
  // Unlike finish, this always moves on: without onCreated it opens the client's page, so the
  // dialog closes with a redirect in both cases.
  const goOnWith = (customer: CustomerDetails) => {
    closeModal({ redirect: true });
    if (onCreated) onCreated(customer);
    else openClient?.(customer.id);
  };
  return (
    <AddEditCustomerLoader
      searchText={searchText}
      onClose={() => closeModal()}
      onSaved={finish}
      onKnown={goOnWith}
    />
  );
}

function EditClient({ match, closeModal }: RoutedModalProps) {
  const { customerId } = match.params;
  // The wrapper drops its arguments. Otherwise onSaved would pass the saved client to closeModal
  // as its options.
  const close = () => closeModal();
  // The key remounts the form when the address names another client, so no state of the previous
  // one is left in it.
  return <AddEditCustomerLoader key={customerId} customerId={customerId} onClose={close} onSaved={close} />;
}

export const AddClientModal = createModalRoute<AddClientProps>(AddClient, 'add-client');
/**
 * The last argument names the route parameter that EditClient reads from match.params.
 */
export const EditClientModal = createModalRoute(EditClient, 'edit-client', 'customerId');
