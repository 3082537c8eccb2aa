import { useCustomerChatStatus } from '#src/communication/data/access.ts';
import { useHasClientInbox } from '#src/communication/unread-badge/useUnreadConversations.ts';
import type { ChatStatuses } from './connectFeatures.ts';

/** What the person may do with each product. The team's chat isn't offered yet. */
export function useChatStatuses(): ChatStatuses {
  const personalStatus = useCustomerChatStatus();
  // Nobody waits for the answer, which is yes nearly everywhere.
  const isMissing = useHasClientInbox() === false;
  return {
    customerChatStatus: isMissing ? 'no_permission' : personalStatus,
    teamChatStatus: 'unavailable',
  };
}
