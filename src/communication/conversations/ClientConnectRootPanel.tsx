import { useConnectContext } from '#src/communication/connect/ConnectContext.tsx';
import { ClientConnectNoPermission } from './ClientConnectNoPermission.tsx';
import { ConversationList } from './ConversationList.tsx';

/** What a phone shows first, and wider screens at the side. */
export const ClientConnectRootPanel = () =>
  useConnectContext().customerChatStatus === 'no_permission' ? (
    <ClientConnectNoPermission />
  ) : (
    <ConversationList />
  );
