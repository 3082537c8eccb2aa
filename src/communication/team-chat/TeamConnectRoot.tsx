/*
 * Decides what somebody sees on opening the team chat without naming a channel. The root reads the
 * shared channel list from its store and turns the list's status into nothing, a failure page, a
 * redirect or the empty state. The empty state does no work itself: it hands both of its buttons
 * to the callbacks that the root takes from the team chat's actions.
 */
import { useStore } from 'zustand';
import { useTeamChatActions } from '#src/communication/team-chat-data/TeamChatActionsContext.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { withTeamChatGuard } from '#src/communication/team-chat-data/withTeamChatGuard.tsx';
import { __ } from '#src/communication/texts.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { HashIcon } from '#src/design-icons/HashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { refusedChannels } from './channelFetching.ts';
import { useLoadChannelList } from './ChannelListKeeper.tsx';
import { compareChannelsByType } from './channelRules.ts';
import { getChannelPath } from './teamConnectAddresses.ts';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';

const middle = css({
  flexGrow: 1,
  display: 'grid',
  alignContent: 'center',
  justifyItems: 'center',
  gap: '100',
  padding: '300',
  textAlign: 'center',
  textWrap: 'balance',
});

interface ChannelsEmptyStateProps {
  onChannelCreate: () => void;
  onBrowseChannels: () => void;
}

/** Shown to people who aren't in a channel yet. */
export function ChannelsEmptyState({ onChannelCreate, onBrowseChannels }: ChannelsEmptyStateProps) {
  // Without this permission the create button is left out, but the button for browsing stays, so
  // nobody is left without a next step.
  const { canCreateChannel } = useTeamChannelPermissions();
  return (
    <div className={middle}>
      <HashIcon size="2xl" color="neutralFaded" />
      <Text as="h2" font="header-xs-semibold">
        {__('Team channels')}
      </Text>
      <Text color="neutralFaded">
        {__('Channels are shared spaces where your team can message and stay in sync')}
      </Text>
      <ButtonGroup justifyContent="center" css={{ marginBlockStart: '100' }}>
        <Button variant="secondary" onAction={onBrowseChannels}>
          {__('View all channels')}
        </Button>
        {canCreateChannel && <Button onAction={onChannelCreate}>{__('Create channel')}</Button>}
      </ButtonGroup>
    </div>
  );
}

/** Leads to the first channel, or offers to look for one. */
export const TeamConnectRoot = withTeamChatGuard(function TeamConnectRoot() {
  const { channelList } = useTeamChatStore();
  const { data, status } = useStore(channelList, ({ state }) => state);
  const load = useLoadChannelList();
  const refused = refusedChannels(useTeamChatClient());
  const { openCreateChannel, openChannelSearch } = useTeamChatActions();
  // An idle list counts as waiting too. Falling through here would show the empty state for a
  // moment to people who do have channels.
  if (status === 'idle' || status === 'pending') return null;
  if (status === 'rejected') return <LoadFailure isWhole onRetry={load} />;
  // Refused channels are dropped before sorting, because the redirect would otherwise lead to one
  // that can't be opened. With channels A and B, where A sorts first but is refused, the redirect
  // goes to B. Missing data counts as an empty list. The spread makes a new array, so the map in
  // the store keeps its own order.
  const [first] = [...(data?.values() ?? [])]
    .filter(({ cid }) => !refused.has(cid))
    .toSorted(compareChannelsByType);
  if (first) return <Redirect to={getChannelPath(first.cid)} />;
  return <ChannelsEmptyState onChannelCreate={openCreateChannel} onBrowseChannels={openChannelSearch} />;
});
