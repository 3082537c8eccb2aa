import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import { CUSTOMER_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

/** Beside the list, until a conversation is chosen. */
export const NoConversationPanel = () => (
  <EmptyState
    about="messages"
    isWhole
    header={__('Choose a conversation')}
    description={__('Your messages with the client will appear here.')}
    action={
      useCanManageClientConnect() && {
        text: __('New conversation'),
        linkTo: CUSTOMER_CONNECT_ROUTES.customers_new_conversation,
      }
    }
  />
);
