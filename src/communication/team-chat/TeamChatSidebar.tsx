/*
 * Shows the team's channels as a full column with a header, a scrolling list and a button for a
 * new conversation. Two decisions are made in turn: the chat's status picks between nothing, a
 * notice about the missing permission and the column, and then the connection's status picks what
 * stands below the header. The header stays in either case, so a person who is disconnected can
 * still go back.
 */
import { useConnectContext } from '#src/communication/connect/ConnectContext.tsx';
import { ConnectNavigation } from '#src/communication/connect/ConnectNavigation.tsx';
import { useConnectSearchContext } from '#src/communication/connect/ConnectSearchContext.tsx';
import { NewConversationButton } from '#src/communication/connect/NewConversationButton.tsx';
import { BackButton } from '#src/communication/conversations/ConversationHeader.tsx';
import { useTeamChatConnection } from '#src/communication/team-chat-data/TeamChatConnection.tsx';
import { TeamChatDisconnected } from '#src/communication/team-chat-data/TeamChatDisconnected.tsx';
import { __ } from '#src/communication/texts.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ChannelSections } from './ChannelSections.tsx';
import { TeamConnectNoPermission } from './TeamConnectNoPermission.tsx';

/**
 * The minHeight of 0 lets the column shrink below the height of its content. Without it a long
 * list would stretch the column instead of scrolling inside it. The relative position makes the
 * column the frame for absolutely placed descendants.
 */
const column = css({
  position: 'relative',
  flexGrow: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});
/**
 * Doesn't shrink, so the header keeps its height above a long list.
 */
const head = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '[12px 16px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
// Room to scroll the last row out from under the button.
const scroller = css({ flexGrow: 1, minHeight: '0', overflowY: 'auto', padding: '[12px 8px 88px]' });

/** Everything in the team's chat that one can open: what a phone shows first. */
export function TeamChatSidebar() {
  // Any status other than the two checked here leads on to the sections.
  const { teamChatStatus, close } = useConnectContext();
  if (teamChatStatus === 'unavailable') return null;
  if (teamChatStatus === 'no_permission') return <TeamConnectNoPermission />;
  return <Sections onClose={close} />;
}

/**
 * Kept apart from TeamChatSidebar so that the connection and search hooks run only once the status
 * has let the person through.
 */
function Sections({ onClose }: { onClose: () => void }) {
  // Only 'disconnected' replaces the list; in every other state the channels are drawn.
  const { status } = useTeamChatConnection();
  const { openSearch } = useConnectSearchContext();
  return (
    <div className={column}>
      <header className={head}>
        <BackButton onAction={onClose} />
        <Text as="h1" font="header-s-semibold" css={{ flexGrow: 1 }}>
          {__('Team Connect')}
        </Text>
        <Button variant="tertiary" icon={SearchIcon} isLabelHidden onAction={openSearch}>
          {__('Search')}
        </Button>
      </header>
      {status === 'disconnected' ? (
        <TeamChatDisconnected />
      ) : (
        <>
          <div className={scroller} data-scroller>
            <ConnectNavigation size="m" variant="page">
              <ChannelSections />
            </ConnectNavigation>
          </div>
          <NewConversationButton feature="team" />
        </>
      )}
    </div>
  );
}
