/*
 * Draws a person's card with avatar, name, presence and a button that opens the direct messages,
 * and also offers the same card in a popover. The card holds no state: the person comes in as a
 * prop and the own id from the session. The popover hands its close function to the card as
 * onOpened, so pressing the button leads through openDM and then shuts the popover.
 */
import type { DOMAttributes, RefObject } from 'react';
import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useOpenDM } from './channelOperations.ts';
import { TeamAvatar } from './TeamAvatar.tsx';

const card = css({ display: 'grid', justifyItems: 'start', gap: '150', padding: '200' });
const person = css({ display: 'flex', alignItems: 'center', gap: '150', width: 'fullWidth', minWidth: '0' });
/**
 * A zero basis and zero minimum width let the text shrink beside the avatar, which a long name
 * needs to be cut with an ellipsis.
 */
const words = css({ flex: '1 1 0', minWidth: '0' });

/**
 * Deactivation is checked first, so somebody with both a deactivated_at and online set to true
 * reads as deactivated. Without a value for online the person counts as away.
 */
function presenceOf({ online, deactivated_at }: TeamChatUser) {
  if (deactivated_at) return __('Deactivated account');
  return online ? __('Online') : __('Away');
}

interface UserCardProps {
  user: TeamChatUser;
  /**
   * True unless given; even then the button is left out for the person's own card and for
   * deactivated accounts.
   */
  showMessageButton?: boolean;
  /** Called once the conversation is open. */
  onOpened?: () => void;
}

/** Who somebody is, and the way to write to them. */
export function UserCard({ user, showMessageButton = true, onOpened }: UserCardProps) {
  const { userId } = useTeamChatSession();
  const { openDM } = useOpenDM();
  // Waits for openDM before calling onOpened, so the popover isn't closed while the conversation
  // is still being opened.
  async function write() {
    await openDM(user.id);
    onOpened?.();
  }
  return (
    <div className={card} data-qa="user-card">
      <div className={person}>
        <TeamAvatar size="2xl" user={user} />
        <div className={words}>
          <Text font="header-xs-semibold" overflow="ellipsis">
            {user.name || user.id}
          </Text>
          <Text color="neutralFaded">{presenceOf(user)}</Text>
        </div>
      </div>
      {showMessageButton && user.id !== userId && !user.deactivated_at && (
        <Button variant="secondary" icon={ChatIcon} iconPosition="left" onAction={write}>
          {__('Message')}
        </Button>
      )}
    </div>
  );
}

interface UserProfilePopoverProps extends Pick<UserCardProps, 'user' | 'showMessageButton'> {
  triggerRef: RefObject<HTMLElement | null>;
  /**
   * Owned by the caller, who decides when the popover opens; here it is only passed on and its
   * close function called.
   */
  state: { isOpen: boolean; close: () => void };
  /** They keep the card open while the mouse is over it. */
  hoverHandlers: DOMAttributes<HTMLDivElement>;
}

export const UserProfilePopover = ({
  user,
  showMessageButton = true,
  triggerRef,
  state,
  hoverHandlers,
}: UserProfilePopoverProps) => (
  <Popover isNonModal placement="top start" offset={8} width={336} triggerRef={triggerRef} state={state}>
    <div {...hoverHandlers}>
      <UserCard user={user} showMessageButton={showMessageButton} onOpened={state.close} />
    </div>
  </Popover>
);
