import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';

/** Whether the person may write to clients. */
export const useCanManageClientConnect = () => usePermissions().manageCustomerConnect;

export type ClientChatStatus = 'enabled' | 'no_permission';

/** Whether the person may read what clients write. */
export function useCustomerChatStatus(): ClientChatStatus {
  const { manageCustomerConnect, viewCustomerConnectAtAllLocations } = usePermissions();
  return manageCustomerConnect || viewCustomerConnectAtAllLocations ? 'enabled' : 'no_permission';
}
