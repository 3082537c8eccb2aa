/*
 * Nests the contexts of the client inbox around its views, with the data provider outermost so
 * that the others can use its client.
 */
import type { ReactNode } from 'react';
import type { ClientChatStatus } from './access.ts';
import { ClientConnectDataProvider } from './ClientConnectDataProvider.tsx';
import { ConnectDraftsProvider } from './drafts.tsx';
import { PendingMessagesProvider } from './pendingMessages.tsx';
import { PinnedConversationProvider } from './PinnedConversation.tsx';

interface Props {
  customerChatStatus: ClientChatStatus;
  children: ReactNode;
}

/** Provides what the views of the client inbox need, for people who may read it. */
export function ClientConnectProviders({ customerChatStatus, children }: Props) {
  // Without permission the children are rendered bare: nothing subscribes or loads lists, and
  // `usePinnedConversation` would throw there.
  if (customerChatStatus !== 'enabled') return children;
  return (
    <ClientConnectDataProvider>
      <PinnedConversationProvider>
        <ConnectDraftsProvider>
          <PendingMessagesProvider>{children}</PendingMessagesProvider>
        </ConnectDraftsProvider>
      </PinnedConversationProvider>
    </ClientConnectDataProvider>
  );
}
