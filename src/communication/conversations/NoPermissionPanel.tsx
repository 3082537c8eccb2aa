import { useConnectContext } from '#src/communication/connect/ConnectContext.tsx';
import { CONNECT_PATHS } from '#src/communication/paths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { ClientConnectNoPermission } from './ClientConnectNoPermission.tsx';

/** Leads on somebody who has been given the permission in the meantime. */
export const NoPermissionPanel = () =>
  useConnectContext().customerChatStatus === 'enabled' ? (
    <Redirect to={CONNECT_PATHS.CLIENTS} />
  ) : (
    <ClientConnectNoPermission />
  );
