/*
 * A routed modal in which a person searches the team's channels, active or archived, and opens
 * one. `ChannelsSearch` holds the filters: `FilterPanel` sends partial changes up, and
 * `ResultList` passes the merged filters to `useChannelSearch` and draws what comes back. A
 * sentinel below the results asks for further pages. Creating a channel is left to the caller
 * through `onCreate`, offered in the panel and in one of the two empty states.
 */
import { useState } from 'react';
import { useLoadMoreSentinel } from '#src/communication/connect/useLoadMoreSentinel.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SearchField } from '#src/design-system/fields/SearchField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { innerFocusRing } from '#src/design-system/foundations/innerFocusRing.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { getChannelIcon } from './channelIcons.ts';
import { isChannelMember } from './channelRules.ts';
import {
  CHANNEL_SEARCH,
  type ChannelSearchFilters,
  getChannelSearchResultTags,
  TEAM_CHANNEL_STATUS,
  useChannelSearch,
} from './channelSearch.ts';
import { openChannel } from './teamConnectAddresses.ts';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';

/**
 * One column on narrow screens, two from tablet width. `minmax(0, 1fr)` lets the results column
 * shrink below the width of its text, without which long names would widen it instead of being cut
 * off.
 */
const columns = css({
  display: 'grid',
  gap: '300',
  tablet: { gridTemplateColumns: '[240px minmax(0, 1fr)]', alignItems: 'start' },
});
const panel = css({ display: 'grid', gap: '200', tablet: { position: 'sticky', insetBlockStart: '0' } });
/**
 * The minimum height keeps the modal from collapsing when a search finds only one or two channels.
 */
const rows = css({ display: 'grid', gap: '50', minHeight: '[320px]', alignContent: 'start' });
const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  width: 'fullWidth',
  minHeight: '[88px]',
  paddingInline: '150',
  borderRadius: 'l',
  textAlign: 'start',
  color: 'foreground.neutral',
  _hover: { background: 'background.transparentHover' },
  ...innerFocusRing,
});
const words = css({ flex: '1 1 0', display: 'grid', gap: '50', minWidth: '0' });
/**
 * The description takes the space that is left and is cut off there, while the other tags keep
 * their full width. Its selector is more specific than `& > *`, so its `flex` wins.
 */
const tags = css({
  display: 'flex',
  gap: '100',
  minWidth: '0',
  textStyle: 'body.xs.regular',
  color: 'foreground.neutralFaded',
  '& > [data-tag=membership]': { color: 'foreground.positive' },
  '& > *': { flex: 'none' },
  '& > [data-tag=description]': { flex: '1 1 0' },
});

/**
 * Each placeholder is 88 high, like the minimum height of a result row, so the list hardly moves
 * when results replace it.
 */
const ChannelSearchResultsSkeleton = ({ count }: { count: number }) => (
  <div className={rows} aria-busy aria-label={__('Loading')}>
    {Array.from({ length: count }, (_, index) => (
      <Skeleton key={index} height={88} />
    ))}
  </div>
);

function ResultRow({ channel, userId }: { channel: TeamChannel; userId: string }) {
  // Read straight from the channel without subscribing, unlike the rows of the side list. A change
  // in the channel shows up when the results are drawn again.
  const { name = '', description, member_count: memberCount, frozen } = channel.data;
  const isMember = isChannelMember(channel, userId);
  // Someone who isn't a member skips `show` and goes straight to the channel. For a member it is
  // awaited first, and a failure is swallowed, so the channel opens either way.
  async function open() {
    // A channel that the person had hidden comes back.
    if (isMember) await channel.show().catch(() => {});
    openChannel(channel.cid);
  }
  return (
    <ButtonBehaviour className={row} qaType="channel-search-result" onAction={open}>
      <Avatar aria-hidden size="l" variant="neutral" icon={getChannelIcon(channel.type, { frozen })} />
      <span className={words}>
        <Text as="span" font="body-m-semibold" overflow="ellipsis">
          {name}
        </Text>
        <span className={tags}>
          {getChannelSearchResultTags({ description, isMember, memberCount }).map(({ key, text }) => (
            <Text as="span" key={key} font="body-xs-regular" overflow="ellipsis" data-tag={key}>
              {text}
            </Text>
          ))}
        </span>
      </span>
    </ButtonBehaviour>
  );
}

interface ResultListProps {
  filters: ChannelSearchFilters;
  /**
   * Resets the status as well as the text, since `ChannelsSearch` puts the initial filters back
   * whole.
   */
  onClear: () => void;
  onCreate: () => void;
  userId: string;
}

function ResultList({ filters, onClear, onCreate, userId }: ResultListProps) {
  const { channels, isLoading, isLoadingMore, error, retry, hasMore, loadMore } = useChannelSearch(filters);
  const { canCreateChannel } = useTeamChannelPermissions();
  // The sentinel's element is drawn only below a list with results, so loading, failed and empty
  // states have nothing that could ask for a next page.
  const ref = useLoadMoreSentinel({
    hasNextPage: hasMore,
    isFetching: isLoading,
    isLoadingMore,
    onLoadMore: loadMore,
  });
  // The order of these checks matters. An error wins even over channels that are already there;
  // the skeleton is for when there is no list yet; and an empty array means that the search
  // answered with nothing. During a later search that still has channels, the rows stay and are
  // marked busy.
  if (error) return <LoadFailure onRetry={retry} />;
  if (!channels) return <ChannelSearchResultsSkeleton count={4} />;
  // With a typed query the way out is to clear the filters. Without one the status simply has no
  // channels, so creating one is offered, provided that the person may.
  if (!channels.length)
    return filters.searchQuery ? (
      <EmptyState
        about="notFound"
        isWhole
        header={__('No channels found')}
        action={{ text: __('Clear filters'), onAction: onClear }}
      />
    ) : (
      <EmptyState
        about="messages"
        isWhole
        header={__('No channels here')}
        action={canCreateChannel && { text: __('Create channel'), onAction: onCreate }}
      />
    );
  return (
    <div className={rows} aria-busy={isLoading}>
      {channels.map((channel) => (
        <ResultRow key={channel.cid} channel={channel} userId={userId} />
      ))}
      <div ref={ref} />
    </div>
  );
}

interface FilterPanelProps {
  filters: ChannelSearchFilters;
  /**
   * Carries just the fields that changed. The rest are filled in by `ChannelsSearch`.
   */
  onChange: (changes: Partial<ChannelSearchFilters>) => void;
  onCreate: () => void;
}

function FilterPanel({ filters: { searchQuery, status }, onChange, onCreate }: FilterPanelProps) {
  const { canCreateChannel } = useTeamChannelPermissions();
  // Choosing a status sends nothing but the status, so the typed query survives. With "design"
  // typed under Active, choosing Archived searches for "design" among the archived channels.
  const item = (key: ChannelSearchFilters['status'], label: string) => (
    <SegmentedControl.Item
      label={label}
      isSelected={status === key}
      onAction={() => onChange({ status: key })}
    />
  );
  return (
    <div className={panel}>
      <SearchField
        label={__('Search channels')}
        isLabelHidden
        placeholder={__('Search channels')}
        value={searchQuery}
        onChange={({ target }) => onChange({ searchQuery: target.value })}
        onClear={() => onChange({ searchQuery: '' })}
      />
      <SegmentedControl fixedWidth="100%" itemsDistribution="evenly" aria-label={__('Status')}>
        {item(TEAM_CHANNEL_STATUS.ACTIVE, __('Active'))}
        {item(TEAM_CHANNEL_STATUS.ARCHIVED, __('Archived'))}
      </SegmentedControl>
      {canCreateChannel && (
        <Button variant="secondary" onAction={onCreate}>
          {__('Create channel')}
        </Button>
      )}
    </div>
  );
}

interface ChannelsSearchProps {
  userId: string;
  onCreate: () => void;
}

function ChannelsSearch({ userId, onCreate, closeModal }: RoutedModalProps & ChannelsSearchProps) {
  // Kept above both children because the panel edits the filters and the results read them. It is
  // lost when the modal unmounts, so the next opening starts from the initial filters.
  const [filters, setFilters] = useState(CHANNEL_SEARCH.initialFilters);
  return (
    <Modal isOpen size="wide" mobileHeight="full" title={__('All channels')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <div className={columns}>
            <FilterPanel
              filters={filters}
              onCreate={onCreate}
              onChange={(changes) => setFilters({ ...filters, ...changes })}
            />
            <ResultList
              filters={filters}
              onCreate={onCreate}
              userId={userId}
              onClear={() => setFilters(CHANNEL_SEARCH.initialFilters)}
            />
          </div>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The route supplies `closeModal`; `userId` and `onCreate` come from wherever the modal is placed.
 */
export const ChannelsSearchModal = createModalRoute<ChannelsSearchProps>(ChannelsSearch, 'channels-search');
