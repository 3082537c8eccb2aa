/*
 * Draws a person's channels and direct messages as two sections and reads further pages as the end
 * of the list comes near. The rows come from the shared `channelList` store; this code starts a
 * full read itself only from the retry button. `MoreChannels` appends later pages to that same
 * store, so both sections redraw from one map. Each row subscribes to its own channel, so a new
 * name or unread count doesn't depend on the whole list being drawn again.
 */
import { memo, useState } from 'react';
import { useStore } from 'zustand';
import { useLoadMoreSentinel } from '#src/communication/connect/useLoadMoreSentinel.ts';
import { LoadMoreRetryButton } from '#src/communication/conversations/conversationStates.tsx';
import { useChannelValue } from '#src/communication/team-chat-data/channelValues.ts';
import { useTeamChatActions } from '#src/communication/team-chat-data/TeamChatActionsContext.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatConnection } from '#src/communication/team-chat-data/TeamChatConnection.tsx';
import { useTeamChatSession, useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { TEAM_CHAT_LIMITS } from '#src/communication/wire.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import { queryChannelPage, useLoadChannelList } from './ChannelListKeeper.tsx';
import { getDMPartner, isDirectMessage, isUnlisted } from './channelRules.ts';
import { getChannelPath, useOpenChannelCid } from './teamConnectAddresses.ts';
import { useChannelMuted } from './useChannelState.ts';
import { TeamNavigation } from './TeamNavigation.tsx';

const { Channels, DirectMessages } = TeamNavigation.Sections;

interface ListItemProps {
  channel: TeamChannel;
  /**
   * A boolean rather than the open cid, so that opening another channel changes the props of just
   * the row that was left and the row that was entered. The memoised rows between them can skip
   * drawing.
   */
  isSelected: boolean;
  onSelectChannel?: (cid: string) => void;
}

/**
 * Holds what both kinds of row share. It calls hooks, so it has to run unconditionally while a row
 * component renders, which spreading its result into the props does.
 */
const useRow = ({ channel, isSelected, onSelectChannel }: ListItemProps) => ({
  linkTo: getChannelPath(channel.cid),
  isSelected,
  unreadCount: useChannelValue(channel, ({ state }) => state.read.unread_messages),
  isMuted: useChannelMuted(channel),
  // Does nothing when no handler is given, as in `ChannelSections`, where the row works through
  // `linkTo` alone.
  onAction: () => onSelectChannel?.(channel.cid),
});

/** A channel in the list. It is drawn anew only when something in it changes. */
export const ChannelListItem = memo(function ChannelListItem(props: ListItemProps) {
  const { name = '', frozen } = useChannelValue(props.channel, ({ data }) => data);
  return (
    <TeamNavigation.ListItems.Channel
      {...useRow(props)}
      label={name}
      type={props.channel.type}
      isArchived={frozen}
    />
  );
});

const DirectMessageListItem = memo(function DirectMessageListItem(props: ListItemProps) {
  const { userId } = useTeamChatSession();
  // Takes the whole state, because the partner's name, image and presence are all worked out from
  // it by `getDMPartner`.
  const state = useChannelValue(props.channel, (channel) => channel.state);
  const partner = getDMPartner({ state }, userId);
  return (
    <TeamNavigation.ListItems.DirectMessage
      {...useRow(props)}
      label={partner.name}
      userId={partner.userId}
      image={partner.image}
      isOnline={partner.isOnline}
    />
  );
});

const none = css({
  paddingBlock: '75',
  paddingInline: '150',
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
});

const AddButton = ({
  label,
  icon,
  onAction,
}: {
  label: string;
  icon: typeof PlusIcon;
  onAction: () => void;
}) => (
  <Button variant="tertiary" size="s" icon={icon} isLabelHidden onAction={onAction}>
    {label}
  </Button>
);

/** Reads the next channels when the list's end comes near. */
function MoreChannels({ channels }: { channels: readonly TeamChannel[] }) {
  const client = useTeamChatClient();
  const { channelList } = useTeamChatStore();
  // Needed by `isUnlisted`, which judges a channel from the view of this person.
  const { userId } = useTeamChatSession();
  // A page that fails or comes back short takes this out of 'idle', which stops automatic loading.
  // The state is local, so it starts again at 'idle' when the component is mounted anew.
  const [state, setState] = useState<'idle' | 'loading' | 'failed' | 'done'>('idle');
  // Serves as the offset of the next page, so channels that `isUnlisted` picks out must not be
  // counted. With 32 channels in the store and 2 of them unlisted, the next query starts at 30;
  // starting at 32 would skip two.
  const count = channels.filter((channel) => !isUnlisted(channel, userId)).length;

  async function loadMore() {
    setState('loading');
    try {
      // Uses the same filter and sort as the first read. The offset has a meaning only while both
      // queries agree on these.
      const page = await queryChannelPage(client, count);
      channelList.getState().append(page);
      // A page that isn't full is the last one. A full page leads back to 'idle', so if exactly
      // one page's worth was left, one more query finds nothing and ends in 'done'.
      setState(page.length < TEAM_CHAT_LIMITS.CHANNELS_PAGE_SIZE ? 'done' : 'idle');
    } catch {
      // Leaves the sentinel switched off, so a failing query isn't repeated while the list's end
      // is in view. Only the retry button calls `loadMore` from here.
      setState('failed');
    }
  }
  // Fewer channels than one page means that the first read already got everything, so no second
  // query is made.
  const ref = useLoadMoreSentinel({
    hasNextPage: count >= TEAM_CHAT_LIMITS.CHANNELS_PAGE_SIZE && state === 'idle',
    isFetching: false,
    isLoadingMore: state === 'loading',
    onLoadMore: loadMore,
  });
  return <div ref={ref}>{state === 'failed' && <LoadMoreRetryButton onRetry={loadMore} />}</div>;
}

const NOTHING: readonly TeamChannel[] = [];

/** All channels and direct messages of the person. Place them in a `ConnectNavigation`. */
export function ChannelSections() {
  const { channelList } = useTeamChatStore();
  // `data` is undefined until a read has succeeded, which is different from an empty map: the
  // first shows loading states, the second the hints for empty sections.
  const { data, status } = useStore(channelList, ({ state }) => state);
  const load = useLoadChannelList();
  const connection = useTeamChatConnection().status;
  const openCid = useOpenChannelCid();
  const { openChannelSearch } = useTeamChatActions();

  // Comes before the look at `data`, so a failed read shows the button in place of both sections.
  if (status === 'rejected') return <LoadMoreRetryButton onRetry={load} />;
  // Without a connection nothing is loading. The page beside it says what to do.
  if (!data && connection === 'disconnected') return null;
  // A map keeps the order in which its keys were added, and both sections take their order from
  // it.
  const all = data ? [...data.values()] : NOTHING;
  const isSelected = ({ cid }: TeamChannel) => cid === openCid;
  // The two filters are exact opposites, so a channel lands in one section and never in both.
  const channels = all.filter((channel) => !isDirectMessage(channel));
  const directMessages = all.filter(isDirectMessage);
  return (
    <>
      <TeamNavigation.MainNavigationLayout>
        <Channels
          suffix={
            <AddButton label={__('View all channels')} icon={ListBulletIcon} onAction={openChannelSearch} />
          }
        >
          {!data && <TeamNavigation.LoadingState />}
          {data && !channels.length && <p className={none}>{__('You aren’t in any channels yet.')}</p>}
          {channels.length > 0 && (
            <OneTabStop stops="a">
              <TeamNavigation.List>
                {channels.map((channel) => (
                  <ChannelListItem key={channel.cid} channel={channel} isSelected={isSelected(channel)} />
                ))}
              </TeamNavigation.List>
            </OneTabStop>
          )}
        </Channels>
        <DirectMessages
          suffix={
            <AddButton
              label={__('New message')}
              icon={PlusIcon}
              onAction={() => navigateTo(TEAM_CONNECT_ROUTES.team_connect_compose)}
            />
          }
        >
          {!data && <TeamNavigation.LoadingState />}
          {data && !directMessages.length && (
            <p className={none}>{__('Message someone, and your conversation will appear here.')}</p>
          )}
          {directMessages.length > 0 && (
            <OneTabStop stops="a">
              <TeamNavigation.List>
                {directMessages.map((channel) => (
                  <DirectMessageListItem
                    key={channel.cid}
                    channel={channel}
                    isSelected={isSelected(channel)}
                  />
                ))}
              </TeamNavigation.List>
            </OneTabStop>
          )}
        </DirectMessages>
      </TeamNavigation.MainNavigationLayout>
      <MoreChannels channels={all} />
    </>
  );
}
