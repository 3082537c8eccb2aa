/*
 * Draws the bar above a conversation: an optional way back, the client's avatar and name, a button
 * for the profile and a menu of actions. The parts appear as their data does, so the bar can be
 * drawn before the client or the conversation is known. The menu changes the conversation on the
 * server, and either leaves for the list or reports the outcome in a notice. The back button and
 * the profile toggle are exported, and neither depends on the header being drawn.
 */
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { PanelTitle } from '#src/communication/connect/PanelTitle.tsx';
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import type { ConnectConversation, CustomerSummary } from '#src/communication/data/ConnectMessage.ts';
import {
  changeConversationStatus,
  useMarkConversationAsUnread,
} from '#src/communication/data/conversationWrites.ts';
import { isDemoConversation } from '#src/communication/data/demoConversation.ts';
import { conversationListPath } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { CONVERSATION_STATUS } from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { ChatUnreadIcon } from '#src/design-icons/ChatUnreadIcon.tsx';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { getProfileToggleUrl } from './profileToggle.ts';

const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '[64px]',
  paddingBlock: '100',
  paddingInline: '[16px 8px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
/**
 * Without the minimum of 0, a long name would push the buttons out of the bar instead of ending in
 * an ellipsis.
 */
const title = css({ flex: '1 1 0', minWidth: '0' });

/**
 * The caller decides where it leads: the list's header uses it on a phone to close the whole
 * panel.
 */
export const BackButton = ({ onAction }: { onAction: () => void }) => (
  <Button
    variant="tertiary"
    icon={ArrowLeftIcon}
    isLabelHidden
    css={{ marginInlineStart: '-100' }}
    onAction={onAction}
  >
    {__('Back')}
  </Button>
);

/** Replaces the address, so that "Back" leads out of the conversation instead of through its views. */
export function toggleProfile() {
  // The address is read at the moment of the call, not during a render. So this works as a plain
  // handler outside of React, and a second press starts from the address that the first one left.
  const { pathname, search } = currentHistory().location;
  redirectTo(getProfileToggleUrl(pathname, search));
}

interface ConversationHeaderProps {
  /**
   * While undefined, the avatar and the profile button are left out and the title is empty.
   */
  customer: CustomerSummary | undefined;
  /** Null before the first message. */
  conversation: ConnectConversation | null;
  /**
   * Without it, no back button is drawn.
   */
  onBack?: () => void;
}

/** The client's name, and the actions of the conversation. */
export const ConversationHeader = ({ customer, conversation, onBack }: ConversationHeaderProps) => (
  <header className={bar}>
    {onBack && <BackButton onAction={onBack} />}
    {customer && (
      <ClientAvatar
        size="m"
        customerId={customer.id}
        avatarUrl={customer.avatarUrl}
        firstName={customer.firstName}
        lastName={customer.lastName}
      />
    )}
    <PanelTitle overflow="ellipsis" className={title}>
      {customer?.name}
    </PanelTitle>
    {customer && !isDemoConversation(conversation?.id) && (
      <Button variant="tertiary" icon={IdentificationCardIcon} isLabelHidden onAction={toggleProfile}>
        {__('Client profile')}
      </Button>
    )}
    {conversation && <ConversationMenu name={customer?.name} conversation={conversation} />}
  </header>
);

interface ConversationMenuProps {
  /**
   * Labels the menu; missing while the client is unknown.
   */
  name?: string;
  conversation: ConnectConversation;
}

function ConversationMenu({ name, conversation: { id, status } }: ConversationMenuProps) {
  const markAsUnread = useMarkConversationAsUnread();
  // This hook runs on each render, before the early return. Any further hook has to go above this
  // line, or the order of hooks would depend on the person's access.
  if (!useCanManageClientConnect()) return null;
  // Whatever is not open counts as closed here, and is offered for reopening.
  const isOpen = status === CONVERSATION_STATUS.OPEN;
  const { OPEN, CLOSED } = CONVERSATION_STATUS;

  // Leaves only after the server has accepted the change; otherwise the person stays in the
  // conversation. The status picks the list, so a closed conversation leads back to the closed
  // ones.
  async function leaveUnread() {
    // Staying in the conversation would mark it as read again.
    if (await markAsUnread(id)) navigateTo(conversationListPath(status));
  }
  // The direction and both texts are fixed when the action starts. Closing an open conversation
  // therefore says "Conversation closed", even if the new status arrives before the notice does.
  const changeStatus = () =>
    withOutcome(changeConversationStatus(id, isOpen ? CLOSED : OPEN), {
      done: isOpen ? __('Conversation closed') : __('Conversation reopened'),
      failed: isOpen
        ? __('The conversation couldn’t be closed. Please try again.')
        : __('The conversation couldn’t be reopened. Please try again.'),
    });

  // For the demo conversation the second entry is `false`, which leaves only "Mark as unread".
  return (
    <ActionsMenu
      label={name}
      actions={[
        { label: __('Mark as unread'), icon: ChatUnreadIcon, onAction: leaveUnread },
        !isDemoConversation(id) && {
          label: isOpen ? __('Close conversation') : __('Reopen conversation'),
          icon: isOpen ? CheckCircleIcon : ArrowUndoIcon,
          onAction: changeStatus,
        },
      ]}
    />
  );
}
