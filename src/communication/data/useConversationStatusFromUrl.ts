import { CLOSED_CONVERSATIONS_TAB, CONVERSATION_TAB_PARAM } from '#src/communication/paths.ts';
import { CONVERSATION_STATUS, type ConnectConversationStatus } from '#src/communication/wire.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

/** Which of the two lists the address names. */
export const useConversationStatusFromUrl = (): ConnectConversationStatus =>
  useAddressParam(CONVERSATION_TAB_PARAM) === CLOSED_CONVERSATIONS_TAB
    ? CONVERSATION_STATUS.CLOSED
    : CONVERSATION_STATUS.OPEN;
