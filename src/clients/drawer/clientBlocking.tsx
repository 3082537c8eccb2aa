/*
 * Blocks a client through a modal with a form, and unblocks one through a confirmation prompt. In
 * both cases the promise of the write goes to `withOutcome` together with the words for its
 * result. The modal is a route and gets `closeModal` from it, while the prompt is a plain function
 * that can be called from any handler.
 */
import { clientName } from '#src/clients/shared/clientWords.ts';
import { blockClient, unblockClients } from '#src/clients/shared/clientWrites.ts';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { __ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { BlockClientForm } from './BlockClientForm.tsx';

interface About {
  client: Pick<CustomerDetails, 'id' | 'name'>;
}

function BlockClient({ client, closeModal }: About & RoutedModalProps) {
  const block = (blockNote: string) =>
    withOutcome(blockClient(client.id, blockNote), { done: __('Client blocked') });
  const title = __('Block %{name}?', { name: clientName(client) });
  return <BlockClientForm title={title} onBlock={block} onClose={() => closeModal()} />;
}

export const BlockClientModal = createModalRoute<About>(BlockClient, 'block-client');

/**
 * `void` drops what `confirm` returns, so a caller can't wait for the answer or learn what it was.
 */
export const askToUnblock = (client: About['client']) =>
  void confirm({
    title: __('Unblock %{name}?', { name: clientName(client) }),
    content: __('They’ll be able to book online again.'),
    ctaLabel: __('Unblock'),
    onConfirm: () =>
      withOutcome(unblockClients([client.id]), {
        done: __('Client unblocked'),
        failed: __('The client couldn’t be unblocked. Please try again.'),
      }),
  });
