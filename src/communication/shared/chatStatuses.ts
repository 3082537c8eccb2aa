import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useCustomerChatStatus } from '#src/communication/data/access.ts';
import { useOfferedInboxes } from '#src/communication/unread-badge/useUnreadMessages.ts';
import { settings } from '#src/core/startup/settings.ts';
import type { ChatStatuses } from '#src/communication/connect/connectFeatures.ts';

/** What the person may do with each product. */
export function useChatStatuses(): ChatStatuses {
  const personalStatus = useCustomerChatStatus();
  const { canAccessPartnerConnect } = usePermissions();
  // Doesn't wait for the answer, which is yes nearly everywhere.
  const { hasClientInbox = true, hasTeamChat = true } = useOfferedInboxes();
  const teamStatus = canAccessPartnerConnect ? 'enabled' : 'no_permission';
  return {
    customerChatStatus: hasClientInbox ? personalStatus : 'no_permission',
    teamChatStatus: hasTeamChat && settings.TEAM_CHAT_URL ? teamStatus : 'unavailable',
  };
}
