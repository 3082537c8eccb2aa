/*
 * Asks before a client is blocked or unblocked and reports the outcome. Blocking is a modal route
 * with a form, because it takes a note; unblocking is a plain confirmation.
 */
import { __ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BlockClientForm } from './BlockClientForm.tsx';
import { clientName } from './clientWords.ts';
import { blockClient, unblockClients } from './clientWrites.ts';
import type { CustomerDetails } from './CustomerV2.ts';

interface About {
  client: Pick<CustomerDetails, 'id' | 'name'>;
}

function BlockClient({ client, closeModal }: About & RoutedModalProps) {
  async function block(blockNote: string) {
    // Awaited first, so the success toast appears only once the client is blocked. A failure
    // rejects the promise that BlockClientForm gets from onBlock. Closing is left to the form as
    // well, through onClose.
    await blockClient(client.id, blockNote);
    toastService.addSuccessToast(__('Client blocked'));
  }
  const title = __('Block %{name}?', { name: clientName(client) });
  return <BlockClientForm title={title} onBlock={block} onClose={() => closeModal()} />;
}

export const BlockClientModal = createModalRoute<About>(BlockClient, 'block-client');

export const askToUnblock = (client: About['client']) =>
  void confirm({
    title: __('Unblock %{name}?', { name: clientName(client) }),
    content: __('They will be able to book online again.'),
    ctaLabel: __('Unblock'),
    // unblockClients takes a list, hence the array of one. withOutcome gets the texts for both
    // results, so no toast is needed here.
    onConfirm: () =>
      withOutcome(unblockClients([client.id]), {
        done: __('Client unblocked'),
        failed: __('The client couldn’t be unblocked.'),
      }),
  });
