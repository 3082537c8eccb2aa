/*
 * Defines the three team searches, for messages, channels and people, as providers that a shared
 * search view can run. Each provider's `useSearch` supplies only the request, and `useFound` turns
 * it into state with `search` and `reset`. Each `ResultItem` then draws one result, opens what it
 * stands for and calls `onSelected`. Request and row meet only through the result type, so a field
 * that a row shows must come with the answer.
 */
import { useRef, useState } from 'react';
import type { ConnectSearchProviderDefinition } from '#src/communication/connect/ConnectSearchProviderDefinition.ts';
import { SearchResultRow } from '#src/communication/connect/SearchResultRow.tsx';
import type {
  FoundMessage,
  TeamChannel,
  TeamChatUser,
} from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { useThreadHighlightContext } from '#src/communication/team-chat-data/ThreadHighlight.tsx';
import { __ } from '#src/communication/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { ChannelSign } from './ChannelSign.tsx';
import { useOpenDM } from './channelOperations.ts';
import { CHANNEL_SEARCH } from './channelSearch.ts';
import { formatMessageDay } from './messageTimes.ts';
import { TeamAvatar } from './TeamAvatar.tsx';
import { MESSAGE_PARAM, openChannel, THREAD_PARAM } from './teamConnectAddresses.ts';

const time = css({ flex: 'none', textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });

/** One search at a time: only the newest one's answer counts. */
function useFound<Result>(find: (text: string) => Promise<readonly Result[]>) {
  // Both the starting state and the base for each answer, so an answer clears the loading and
  // failure flags.
  const nothing = { data: [] as readonly Result[], isLoading: false, hasFailed: false };
  const [state, setState] = useState(nothing);
  const newest = useRef(0);

  async function search(text: string) {
    // Each search takes the next number. If "an" is turn 1 and "ann" turn 2, a late answer to turn
    // 1 finds 2 in `newest` and is dropped.
    const turn = ++newest.current;
    // The earlier results stay in `data` while the new search runs, so the list doesn't go blank
    // between two searches.
    setState((before) => ({ ...before, isLoading: true, hasFailed: false }));
    // A rejected request becomes a state with `hasFailed` and no results, so `search` itself
    // doesn't reject when the request does.
    const next = await find(text).then(
      (data) => ({ ...nothing, data }),
      () => ({ ...nothing, hasFailed: true }),
    );
    if (turn === newest.current) setState(next);
  }
  function reset() {
    // Counting up here also retires a search that is still running. Without it, its answer would
    // bring results back after the reset.
    newest.current += 1;
    setState(nothing);
  }
  return { state, search, reset };
}

export const MESSAGES_SEARCH_PROVIDER: ConnectSearchProviderDefinition<FoundMessage> = {
  id: 'team-messages',
  label: () => __('Messages'),
  feature: 'team',
  paginated: false,
  channelFilterCapable: true,
  getKey: ({ message }) => message.id,
  // With a channel filter the search is limited to that channel's cid; without one, no filter is
  // passed.
  useSearch(channelFilter) {
    const client = useTeamChatClient();
    return useFound((text) =>
      client.searchMessages(text, channelFilter ? { cid: channelFilter.cid } : undefined),
    );
  },
  ResultItem: function MessageResult({ result: { message, channel }, onSelected }) {
    const { setThreadHighlightedMessageId } = useThreadHighlightContext();
    const { id, parent_id: parentId, text, user, created_at } = message;
    function open() {
      // A message with a parent is a reply. Its parent's id goes into the address to open the
      // thread, and its own id is kept as the highlight there. For any other message the highlight
      // is cleared, so that an old one doesn't linger, and the address names the message itself.
      setThreadHighlightedMessageId(parentId ? id : null);
      openChannel(channel.cid, {
        queryParams: parentId ? { [THREAD_PARAM]: parentId } : { [MESSAGE_PARAM]: id },
      });
      onSelected();
    }
    return (
      <SearchResultRow
        avatar={<TeamAvatar size="xs" user={user} />}
        name={text}
        detail={[user.name, channel.name].filter(Boolean).join(DotCharacter)}
        mark={<span className={time}>{formatMessageDay(created_at)}</span>}
        onAction={open}
      />
    );
  },
};

export const CHANNELS_SEARCH_PROVIDER: ConnectSearchProviderDefinition<TeamChannel> = {
  id: 'team-channels',
  label: () => __('Channels'),
  feature: 'team',
  paginated: false,
  channelFilterCapable: false,
  getKey: ({ cid }) => cid,
  useSearch() {
    const client = useTeamChatClient();
    const { providerId: team } = useTeamChatSession();
    const { types, sort, pageSize: limit } = CHANNEL_SEARCH;
    // `hidden: 'any'` lets the search find channels that the person has hidden from the list as
    // well.
    return useFound((name) => client.queryChannels({ team, types, name, hidden: 'any' }, sort, { limit }));
  },
  ResultItem: function ChannelResult({ result: { cid, type, data }, onSelected }) {
    function open() {
      openChannel(cid);
      onSelected();
    }
    return (
      <SearchResultRow
        avatar={<ChannelSign type={type} frozen={data.frozen} />}
        name={data.name ?? ''}
        onAction={open}
      />
    );
  },
};

export const PEOPLE_SEARCH_PROVIDER: ConnectSearchProviderDefinition<TeamChatUser> = {
  id: 'team-people',
  label: () => __('Team members'),
  feature: 'team',
  paginated: false,
  channelFilterCapable: false,
  getKey: ({ id }) => id,
  useSearch() {
    const client = useTeamChatClient();
    const { userId } = useTeamChatSession();
    // The person is taken out of the results after the answer arrives, so they aren't offered a
    // direct message with themselves.
    return useFound(async (text) => (await client.queryUsers(text)).filter(({ id }) => id !== userId));
  },
  ResultItem: function PersonResult({ result: user, onSelected }) {
    const { openDM } = useOpenDM();
    async function open() {
      // `onSelected` waits for the direct message to open. If `openDM` rejects, it isn't called.
      await openDM(user.id);
      onSelected();
    }
    return (
      <SearchResultRow
        avatar={<TeamAvatar hasPresence size="xs" user={user} />}
        name={user.name ?? ''}
        onAction={open}
      />
    );
  },
};
