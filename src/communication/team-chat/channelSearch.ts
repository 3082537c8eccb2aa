/*
 * Searches a team's channels by name and status and adds further pages on demand. The first page
 * comes from useNewestRead, which is also reloaded when the channel list changes. Later pages are
 * kept in separate state together with the first page they continue, and the two are joined at
 * each render. The same readPage serves both, so filters and sorting agree between pages. The last
 * function turns a found channel into the short texts shown with it.
 */
import { useState } from 'react';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __, n__ } from '#src/communication/texts.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useChannelListChangeListener } from './useChannelListEvents.ts';

export const TEAM_CHANNEL_STATUS = { ACTIVE: 'active', ARCHIVED: 'archived' } as const;

export interface ChannelSearchFilters {
  searchQuery: string;
  status: (typeof TEAM_CHANNEL_STATUS)[keyof typeof TEAM_CHANNEL_STATUS];
}

/** Public channels, and the private ones in which the person is: the service shows no others. */
export const CHANNEL_SEARCH = {
  types: [TEAM_CHANNEL_TYPE.MESSAGING_PUBLIC, TEAM_CHANNEL_TYPE.MESSAGING_PRIVATE],
  sort: 'last_message_at',
  pageSize: 10,
  initialFilters: { searchQuery: '', status: TEAM_CHANNEL_STATUS.ACTIVE } as ChannelSearchFilters,
  typingPause: 300,
} as const;

/**
 * Everything loaded after the first page, kept as one value so that the channels and the end mark
 * can't get out of step.
 */
interface LaterPages {
  /** The first page that these continue. */
  first: readonly TeamChannel[];
  channels: readonly TeamChannel[];
  isEnd: boolean;
}

/** The channels that fit the filters, page by page. What was found stays until the next answer. */
export function useChannelSearch({ searchQuery, status }: ChannelSearchFilters) {
  const client = useTeamChatClient();
  const { providerId: team } = useTeamChatSession();
  const { types, sort, pageSize: limit, typingPause } = CHANNEL_SEARCH;
  // An empty name is left out of the query altogether, since spreading an empty string adds no
  // key. Hidden channels are included, unlike in a list that respects hiding.
  const readPage = (name: string, offset = 0) =>
    client.queryChannels(
      {
        team,
        types,
        frozen: status === TEAM_CHANNEL_STATUS.ARCHIVED,
        hidden: 'any',
        ...(name && { name }),
      },
      sort,
      { limit, offset },
    );

  // Trimmed before it becomes part of the key and the query, so a search of blanks alone is the
  // same as no search.
  const name = searchQuery.trim();
  const found = useNewestRead({ name, status }, () => readPage(name), typingPause);
  useChannelListChangeListener(() => void found.reload());
  const first = found.lastData;
  const [later, setLater] = useState<LaterPages>();
  const [isLoadingMore, setLoadingMore] = useState(false);
  // Compared by identity: as soon as another first page arrives, the later ones no longer fit it
  // and are ignored without being cleared. The list then starts again from the first page.
  const more = later?.first === first ? later : undefined;
  const channels = first && [...first, ...(more?.channels ?? [])];

  async function loadMore() {
    if (!first || !channels) return;
    setLoadingMore(true);
    try {
      // The offset is the number of channels shown. With 10 from the first page and 10 from the
      // second, the third read starts at 20.
      const page = await readPage(name, channels.length);
      // A page shorter than the limit is the last: 7 of 10 ends the list. A full page leaves the
      // end open, so a total of exactly 20 takes one more read, which comes back empty.
      setLater({
        first,
        channels: [...(more?.channels ?? []), ...page],
        isEnd: page.length < limit,
      });
    } catch (error) {
      reportTeamChatError(error, __('We couldn’t load more channels. Please try again.'));
      // Keeps what was loaded and marks the end, so hasMore turns false and a list that loads on
      // scrolling doesn't repeat the failing read. A new first page lifts this.
      setLater({ first, channels: more?.channels ?? [], isEnd: true });
    } finally {
      setLoadingMore(false);
    }
  }
  return {
    channels,
    isLoading: found.isLoading,
    isLoadingMore,
    error: found.error,
    retry: found.retry,
    hasMore: more ? !more.isEnd : first?.length === limit,
    loadMore,
  };
}

interface Described {
  description?: string;
  isMember: boolean;
  memberCount: number;
}

/** The details shown with a channel in the results. */
export function getChannelSearchResultTags({ description, isMember, memberCount }: Described) {
  const members = n__('%{memberCount} team member', '%{memberCount} team members', memberCount, {
    memberCount,
  });
  // Absent parts are false, undefined or an empty string, and the type check drops them. Somebody
  // who hasn't joined a channel without a description gets the member count alone.
  return [
    isMember && { key: 'membership', text: __('Joined') },
    { key: 'member-count', text: members },
    description && { key: 'description', text: description },
  ].filter((tag) => typeof tag === 'object');
}
