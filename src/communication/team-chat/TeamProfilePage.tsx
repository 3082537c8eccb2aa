/*
 * Shows one person's card on a page of its own, picking the person by the id in the address or,
 * without one, by the session's own id. The id is looked up first in the users that the client
 * returns, then among the members of the channels the client holds. What stands under the bar
 * follows from that read: a skeleton while there is neither an answer nor an error, a failure with
 * a retry, an empty state when the id is in neither place, or the card.
 */
import { PanelTitle } from '#src/communication/connect/PanelTitle.tsx';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { BackButton } from '#src/communication/conversations/ConversationHeader.tsx';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { withTeamChatGuard } from '#src/communication/team-chat-data/withTeamChatGuard.tsx';
import { __ } from '#src/communication/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useProfileUserId } from './teamConnectAddresses.ts';
import { UserCard } from './UserProfile.tsx';

/**
 * The zero minimum height lets the column shrink inside a flex parent; without it the content
 * would stretch the column and nothing would scroll.
 */
const column = css({
  flexGrow: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
  overflowY: 'auto',
});
const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '[72px]',
  paddingInline: '200',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const body = css({ width: 'fullWidth', maxWidth: '[480px]', marginInline: 'auto', padding: '200' });

/** A colleague's profile, with the way to write to them; without a name in the address, the person's own. */
export const TeamProfilePage = withTeamChatGuard(function TeamProfilePage() {
  const client = useTeamChatClient();
  const { userId: ownId } = useTeamChatSession();
  // The title compares ids, so an address that names the person's own id also reads "Your
  // profile".
  const userId = useProfileUserId() ?? ownId;
  const isPhone = useConnectDevice() === 'mobile';
  const { data: people, error, retry } = useNewestRead(userId, () => client.queryUsers());
  // A colleague who has left the team is still known from their direct messages.
  const partners = Object.values(client.activeChannels).map(({ state }) => state.members[userId]?.user);
  // Stays undefined until the users have been read, even if a direct message already knows the
  // person, so the card never appears beside the skeleton. Channels without this member leave
  // undefined entries in the partners, which find(Boolean) skips.
  const user = people && (people.find(({ id }) => id === userId) ?? partners.find(Boolean));
  return (
    <div className={column}>
      <header className={bar}>
        {isPhone && <BackButton onAction={() => navigateBack()} />}
        <PanelTitle>{userId === ownId ? __('Your profile') : __('Profile')}</PanelTitle>
      </header>
      <div className={body}>
        {error !== undefined && <LoadFailure onRetry={retry} />}
        {!people && error === undefined && <Skeleton height={96} />}
        {people && !user && (
          <EmptyState
            about="notFound"
            isWhole
            header={__('This person couldn’t be found')}
            description={__('They may no longer be in the team chat.')}
          />
        )}
        {user && <UserCard user={user} />}
      </div>
    </div>
  );
});
