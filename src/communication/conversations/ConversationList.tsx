/*
 * Shows the open or the closed conversations, as the address says, under a header with a tab for
 * each. The tabs change the address, and the status read from it flows back down to the header and
 * the rows. The rows load page by page as the end comes into view, and a client who is being
 * written to for the first time is pinned on top. An empty list leads to one of several empty
 * states, which depend on the other list as well. The number of loaded rows is kept outside the
 * components, so that it outlives them.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useConnectContext } from '#src/communication/connect/ConnectContext.tsx';
import { useConnectSearchContext } from '#src/communication/connect/ConnectSearchContext.tsx';
import { NewConversationButton } from '#src/communication/connect/NewConversationButton.tsx';
import { useLoadMoreSentinel } from '#src/communication/connect/useLoadMoreSentinel.ts';
import { useCanManageClientConnect } from '#src/communication/data/access.ts';
import { demoConversation } from '#src/communication/data/demoConversation.ts';
import { usePinnedConversation } from '#src/communication/data/PinnedConversation.tsx';
import {
  useConversationList,
  useOpenConversationCount,
} from '#src/communication/data/useConversationList.ts';
import { useConversationStatusFromUrl } from '#src/communication/data/useConversationStatusFromUrl.ts';
import { newConversationPath } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import {
  CONNECT_LIMITS,
  CONVERSATION_STATUS,
  type ConnectConversationStatus,
} from '#src/communication/wire.ts';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { useQueryTab } from '#src/core/routing/useQueryTab.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import {
  ConnectErrorState,
  ConversationEmptyState,
  ConversationListSkeleton,
  LoadMoreRetryButton,
} from './conversationStates.tsx';
import { BackButton } from './ConversationHeader.tsx';
import { ConversationRow, PinnedRow } from './ConversationRow.tsx';
import { formatConversationTime } from './conversationTimes.ts';
import { useKeptScroll } from './useKeptScroll.ts';

/**
 * The minimum height of 0 lets the panel stay within its parent, so that the rows scroll and not
 * the page.
 */
const panel = css({
  position: 'relative',
  flexGrow: 1,
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
});
const head = css({
  flex: 'none',
  display: 'grid',
  gap: '150',
  padding: '[12px 16px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const titleRow = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '500',
});
/**
 * In a flex column of limited height the children would be squeezed to fit. Without shrinking they
 * overflow, and the scroller has something to scroll.
 */
const scroller = css({
  flexGrow: 1,
  minHeight: '0',
  overflowY: 'auto',
  display: 'flex',
  flexDirection: 'column',
  '& > *': { flexShrink: 0 },
});
// Room to scroll the last row out from under the button.
const end = css({ flex: 'none', minHeight: '[88px]', display: 'grid', placeItems: 'start center' });

const { OPEN, CLOSED } = CONVERSATION_STATUS;

const RowList = ({ children }: { children: ReactNode }) => (
  <OneTabStop stops="a">
    <ul aria-label={__('Conversations')}>{children}</ul>
  </OneTabStop>
);

/**
 * Holds no state for the chosen tab: a press changes the address, and the new status comes back as
 * a prop.
 */
function Head({ status }: { status: ConnectConversationStatus }) {
  const { openSearch } = useConnectSearchContext();
  const { close } = useConnectContext();
  const isPhone = !useIsAboveBreakpoint('tablet');
  // The open list is the default and has the empty key; only the closed one is named in the
  // address.
  const { setTabKey } = useQueryTab('');
  // Asked for on both tabs, so that the number stays visible while the closed conversations are
  // shown.
  const { count, hasMore } = useOpenConversationCount({});
  // Gives a tab its selected state and its action, to be spread onto the control's item.
  const tab = (key: ConnectConversationStatus) => ({
    isSelected: status === key,
    onAction: () => setTabKey(key === CLOSED ? 'closed' : ''),
  });
  // A count of 0 draws no badge. When there are more conversations than counted, the badge shows
  // the page size with a plus sign instead of the count.
  return (
    <header className={head}>
      <div className={titleRow}>
        {isPhone && <BackButton onAction={close} />}
        <Text as="h1" font="header-s-semibold" css={{ flexGrow: 1 }}>
          {__('Client messages')}
        </Text>
        {isPhone && (
          <Button variant="tertiary" icon={SearchIcon} isLabelHidden onAction={openSearch}>
            {__('Search')}
          </Button>
        )}
      </div>
      <SegmentedControl fixedWidth="100%" itemsDistribution="evenly" aria-label={__('Conversations')}>
        <SegmentedControl.Item label={__('Open')} {...tab(OPEN)}>
          {count > 0 && (
            <SegmentedControl.Item.Badge
              emphasis="low"
              value={hasMore ? `${CONNECT_LIMITS.CONVERSATIONS_PAGE_SIZE}+` : count}
            />
          )}
        </SegmentedControl.Item>
        <SegmentedControl.Item label={__('Closed')} {...tab(CLOSED)} />
      </SegmentedControl>
    </header>
  );
}

// A phone draws the list anew after each conversation. It needs its old length to scroll back to the same place.
const lengths = new Map<ConnectConversationStatus, number>();

/** The open or the closed conversations. */
export function ConversationList() {
  const status = useConversationStatusFromUrl();
  // The picker would send a person who may only read straight back here.
  const canWrite = useCanManageClientConnect();
  // The hook has to stand on the left: behind `canWrite &&` it would be skipped for some people,
  // and the order of hooks would change with their access.
  const isOffered = NewConversationButton.useVisibility('customer') && canWrite;
  // The key makes React build new rows when the tab changes. What one list remembers, such as
  // whether it had conversations, then doesn't carry over to the other.
  return (
    <div className={panel}>
      <Head status={status} />
      <Rows key={status} status={status} />
      {isOffered && <NewConversationButton feature="customer" />}
    </div>
  );
}

function Rows({ status }: { status: ConnectConversationStatus }) {
  // Undefined on the first visit, as no length has been stored for this status yet.
  const found = useConversationList(status, lengths.get(status));
  // `void` drops the map that `set` returns; React would otherwise take it for the effect's
  // cleanup function.
  useEffect(() => void lengths.set(status, found.length), [status, found.length]);
  const { conversations, hasNextPage, loading, isLoadingMore, hasFailedToLoadMore } = found;
  const pinned = usePinnedConversation().pinnedCustomer;
  // The list may show the first message before this view has moved on to the new conversation.
  const isListed = conversations.some(({ customer }) => customer?.id === pinned?.id);
  // Without this the same client would appear twice for a moment, as the pinned row and as a
  // conversation. With nobody pinned, a conversation without a client also matches, as both ids
  // are undefined, but then there is no pinned row to hide.
  const pinnedCustomer = isListed ? null : pinned;
  const { conversationId } = useRouteParams();
  // The key holds the status, so each list returns to its own place.
  const ref = useKeptScroll(`conversations-${status}`);
  // After a failure automatic loading is off and the retry button takes over. Otherwise the end,
  // still in view, could ask again and again.
  const endRef = useLoadMoreSentinel({
    hasNextPage: hasNextPage && !hasFailedToLoadMore,
    isFetching: loading,
    isLoadingMore,
    onLoadMore: found.loadMore,
  });
  // Redraws the list each minute, so that "5 min" stays true.
  const [, setMinute] = useState(0);
  // The number itself is never read; setting it is what causes the redraw. The rows get their time
  // as text, so only those whose words have changed are drawn again.
  useInterval(() => setMinute((minute) => minute + 1), 60_000);

  const [hadSome, setHadSome] = useState(false);
  // Setting state while rendering is allowed here because the condition turns false right after.
  // The value then stays true for as long as these rows are mounted: going from 1 conversation to
  // 0 gives true, starting with 0 gives false.
  if (conversations.length > 0 && !hadSome) setHadSome(true);

  // These returns come after all hooks. Loading and errors are settled before emptiness, so that
  // an empty result isn't mistaken for having no conversations.
  if (found.initialLoading) return <ConversationListSkeleton count={8} />;
  if (found.error)
    return <ConnectErrorState message={__('The conversations couldn’t be loaded.')} onRetry={found.retry} />;
  // A pinned client alone is enough to show the list instead of the empty state.
  if (!conversations.length && !pinnedCustomer) return <NoConversations status={status} isNew={hadSome} />;
  return (
    <div ref={ref} className={scroller} data-scroller>
      <RowList>
        {pinnedCustomer && (
          <li>
            <PinnedRow customer={pinnedCustomer} linkTo={newConversationPath(pinnedCustomer.id)} />
          </li>
        )}
        {conversations.map((conversation) => (
          <li key={conversation.id}>
            <ConversationRow
              conversation={conversation}
              isSelected={conversation.id === conversationId}
              writtenAt={formatConversationTime(conversation.lastMessageAt)}
            />
          </li>
        ))}
      </RowList>
      {isLoadingMore && <ConversationListSkeleton count={2} />}
      <div ref={endRef} className={end}>
        {hasFailedToLoadMore && <LoadMoreRetryButton onRetry={found.loadMore} />}
      </div>
    </div>
  );
}

interface NoConversationsProps {
  status: ConnectConversationStatus;
  /** Whether the last conversation has just left the list. */
  isNew: boolean;
}

/** While nobody has written to the salon yet, an example shows what a conversation looks like. */
function NoConversations({ status, isNew }: NoConversationsProps) {
  // Called before the first return to keep the order of hooks, although the closed tab doesn't use
  // the result.
  const other = useConversationList(status === OPEN ? CLOSED : OPEN);
  const { conversationId } = useRouteParams();
  if (status === CLOSED)
    return (
      <ConversationEmptyState
        header={__('No closed conversations')}
        description={__('Conversations you close will appear here.')}
      />
    );
  // Until the closed conversations are known, the example could flash up in a salon that already
  // has some.
  if (other.initialLoading) return <ConversationListSkeleton count={8} />;
  // Closed conversations mean that clients have written before, so no example is needed. Confetti
  // appears only if this list had conversations while it was on screen, as when the last open one
  // is closed.
  if (other.conversations.length)
    return (
      <ConversationEmptyState
        showConfetti={isNew}
        header={__('You’re all caught up')}
        description={__('New messages from clients appear here.')}
      />
    );
  const { conversation } = demoConversation();
  return (
    <>
      <RowList>
        <li>
          <ConversationRow
            conversation={conversation}
            isSelected={conversation.id === conversationId}
            writtenAt={__('Example')}
          />
        </li>
      </RowList>
      <ConversationEmptyState
        header={__('No messages yet')}
        description={__('Messages from your clients will appear here. The one above is an example.')}
      />
    </>
  );
}
