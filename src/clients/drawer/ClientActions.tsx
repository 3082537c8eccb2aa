/*
 * Offers what a person may do with the opened client, as a dropdown and at most one main button
 * beside it. The client comes from the drawer's context, and permissions decide which actions are
 * available. Deleting runs from here through a confirmation, while the other actions open a modal
 * or lead to another page or drawer. `useBookClient` is exported so that the appointments tab can
 * offer the same booking.
 */
import { use } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext, usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { EditClientModal } from '#src/clients/form/clientFormModals.tsx';
import { MERGE_ACCESS } from '#src/clients/merge/mergeAccess.ts';
import { clientMergePath } from '#src/clients/paths.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { deleteClients } from '#src/clients/shared/clientWrites.ts';
import { __ } from '#src/clients/texts.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { askToUnblock, BlockClientModal } from './clientBlocking.tsx';
import { useOpenedClient } from './ClientDrawerContext.ts';
import {
  detectClientPickFlow,
  isOutsideMessaging,
  permittedDrawerRedirect,
  useCheckoutNavigation,
} from './drawerLinks.ts';

/**
 * The buttons grow to share the row and wrap when there isn't 120px for each.
 */
const buttons = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '100',
  '& > *': { flex: '1 1 auto', minWidth: '[120px]' },
  '& > * > button': { width: 'fullWidth' },
});

/** Renders nothing for a deleted client. */
export function useBookClient() {
  const { client } = useOpenedClient();
  const { canBookAppointments } = usePermissions();
  if (client.deletedAt) return undefined;
  // Passes the client's id along, so that the booking drawer knows whom the appointment is for.
  // Callers check the result before they show a button.
  return permittedDrawerRedirect(CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER, canBookAppointments, {
    appt_customerId: client.id,
  });
}

/**
 * The actions on a client. If the drawer was opened from a sale or a booking, its buttons lead back there instead of
 * starting another one.
 */
export function ClientActions({ openedFrom }: { openedFrom?: string }) {
  const { client } = useOpenedClient();
  const { closeDrawer, navigateBackToPreviousDrawer: goBack } = use(DrawerContext);
  const { customers, canCheckoutSales } = usePermissions();
  // Merging takes two permissions: without `MERGE_ACCESS` the entry is left out, and `managing`
  // also makes its action depend on `customers`.
  const mayMerge = hasPermissions(use(PermissionsContext), MERGE_ACCESS);
  const { redirectToCheckout } = useCheckoutNavigation();
  const book = useBookClient();
  // Without a previous drawer to return to, this is falsy whatever `openedFrom` says, and the
  // usual buttons are shown. Otherwise a flow removes "Sell" and replaces "Book now" with the way
  // back.
  const flow = goBack && detectClientPickFlow(openedFrom);
  const name = clientName(client);
  // The id is encoded because it forms one segment of the path. The same path is used to check
  // that the page exists and to open it.
  const messagePath = `/messages/clients/new/client/${encodeURIComponent(client.id)}`;

  // The drawer closes only once a deletion is reported, so the client stays in view if the person
  // cancels.
  async function remove() {
    const isDeleted = await confirmDeletion({
      title: __('Delete %{name}?', { name }),
      content: __('Their name will stay on past appointments and sales. This can’t be undone.'),
      doomed: { kind: 'clients', ids: [client.id] },
      // Hands `isConfirmed` from the dialog straight to the write, which takes a list of ids even
      // for one client.
      onDelete: (isConfirmed) => deleteClients([client.id], isConfirmed),
      done: __('Client deleted'),
      failed: __('The client couldn’t be deleted. Please try again.'),
    });
    if (isDeleted) closeDrawer();
  }

  // Ties an entry to the `customers` permission, so that the managing actions below share one
  // rule.
  const managing = (label: string, action: () => unknown) => ({
    label,
    onAction: permittedAction(customers, action),
  });
  // Conditions that don't hold leave a falsy entry in the list instead of shortening it, so the
  // dropdown has to go on accepting those. Blocking opens a form that asks for a reason, while
  // unblocking needs only the client.
  const actions = [
    !flow && {
      label: __('Sell'),
      onAction: permittedAction(canCheckoutSales, () => redirectToCheckout({ customerId: client.id })),
    },
    isOutsideMessaging() &&
      moduleRegistry.hasPage(messagePath) && {
        label: __('Send message'),
        onAction: () => navigateTo(messagePath),
      },
    managing(__('Edit client'), () => EditClientModal.navigateTo([client.id])),
    mayMerge && managing(__('Merge profiles'), () => navigateTo(clientMergePath(client.id))),
    client.blocked
      ? managing(__('Unblock client'), () => askToUnblock(client))
      : managing(__('Block client'), () => BlockClientModal.navigateTo()),
    { ...managing(__('Delete client'), remove), isDestructive: true },
  ];

  return (
    <div className={buttons}>
      <ActionListDropdown
        actions={actions}
        popoverHeader={name}
        placement="bottom start"
        triggerComponent={(ref, props) => (
          <Button
            ref={ref}
            {...props}
            variant="secondary"
            suffix={<Button.IconAffix icon={ChevronDownIcon} />}
          >
            {__('Actions')}
          </Button>
        )}
      />
      {flow && (
        <Button onAction={goBack}>{flow === 'sell' ? __('Back to sale') : __('Back to booking')}</Button>
      )}
      {!flow && book && <Button onAction={book}>{__('Book now')}</Button>}
    </div>
  );
}
