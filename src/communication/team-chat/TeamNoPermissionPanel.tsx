import { useConnectContext } from '#src/communication/connect/ConnectContext.tsx';
import { TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { TeamConnectNoPermission } from './TeamConnectNoPermission.tsx';

/** Leads on somebody who has been given the permission in the meantime. */
export const TeamNoPermissionPanel = () =>
  useConnectContext().teamChatStatus === 'enabled' ? (
    <Redirect to={TEAM_CONNECT_ROUTES.team_connect_root} />
  ) : (
    <TeamConnectNoPermission />
  );
