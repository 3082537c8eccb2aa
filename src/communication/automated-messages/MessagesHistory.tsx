/*
 * Lists the messages that have gone out, for one type or for all, with search and paging. Search
 * and position live in a filters context; `History` cleans them, asks for a page through
 * `useNewestRead`, and gives the answer to the table. The position is a pair, an offset and the
 * time of the last message before the page, and `goToPage` has to write both together. A row opens
 * its message in a routed modal by id.
 */
import { useMemo } from 'react';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { __ } from '#src/communication/texts.ts';
import type { ClientNotificationType, MessageChannel } from '#src/communication/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { CHANNELS, MESSAGE_TYPES } from './messageTypes.ts';
import { ViewMessageModal } from './ViewMessageModal.tsx';

/**
 * One row of the table. The answer keeps `id` apart from the other attributes, and `readPage`
 * joins them.
 */
interface SentMessage {
  id: string;
  channel: MessageChannel;
  notificationType: ClientNotificationType;
  subject: string;
  createdAt: string;
  customerName: string;
  /** Nothing once the client has been deleted. */
  customerId: string | null;
}

interface ListAnswer {
  data: { id: string; attributes: Omit<SentMessage, 'id'> }[];
  /** `previousPage` is the `lastMessageCreatedAt` of the page before this one. */
  meta: { total: number; previousPage: string };
}

/** A page begins after the last message of the one before it: new messages would move a fixed position. */
const DEFAULTS = { offset: 0, query: '', limit: 20, lastMessageCreatedAt: '' };
const FIRST_PAGE = { offset: 0, limit: 20 };
/**
 * Created once for the module: the provider at the end fills this context, and the search field
 * and `History` read the same one.
 */
const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();
const binding = { useFiltersContext: useContext };

/**
 * Counted in characters after trimming, so spaces don't help a short search over the limit.
 */
const SHORTEST_SEARCH = 3;
/** Shorter searches would find nearly everything. */
export function getSearchQuery({ query }: { query: string }) {
  const words = query.trim();
  // Too short a search counts as none: ' an ' has two characters left and gives '', while 'ann' is
  // searched for. The list then stays unfiltered instead of turning empty while someone begins to
  // type.
  return words.length >= SHORTEST_SEARCH ? words : '';
}

/**
 * Flattens the answer: each id joins its attributes, and `total` and `previousPage` end up next to
 * `messages`, where `goToPage` and the paging read them.
 */
async function readPage(question: object) {
  const { body } = await clientNotificationsApi.readSentMessageList<ListAnswer>({ ...question });
  return { messages: body.data.map(({ id, attributes }) => ({ id, ...attributes })), ...body.meta };
}

/**
 * Rows are known by message id and not by position, which would stand for another message after
 * paging.
 */
const getRowId = ({ id }: SentMessage) => id;
/**
 * Lets the cell's content shrink below its natural width; without it a long name would push
 * outwards instead of ending in an ellipsis.
 */
const lines = css({ minWidth: '0' });
const channel = css({ display: 'flex', alignItems: 'center', gap: '75' });

/**
 * Without a `type` the list mixes all kinds, so the message column adds the name of each one's
 * type.
 */
function useColumns(type?: ClientNotificationType): TableColumnDef<SentMessage>[] {
  const { dayCommaTime } = useBusinessFormats();
  const isMobile = useIsMobile();
  // Keeps the same column objects between renders until the format, the screen size or the type
  // changes.
  return useMemo(() => {
    // Shared by two places: the "Sent" column, and on phones also the small line below the
    // client's name.
    const sent = ({ createdAt }: SentMessage) => dayCommaTime(createdAt, 'auto');
    const columns: (TableColumnDef<SentMessage> | false)[] = [
      {
        id: 'client',
        header: __('Client'),
        size: isMobile ? 152 : 160,
        cell: ({ row: { original } }) => (
          <div className={lines}>
            <Text font="body-s-regular" overflow="ellipsis">
              {original.customerName || __('Unnamed client')}
            </Text>
            {isMobile && (
              <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
                {sent(original)}
              </Text>
            )}
          </div>
        ),
      },
      {
        id: 'message',
        header: __('Message'),
        size: isMobile ? 166 : 220,
        // The type's name is read with `?.`, so a message whose type has no entry in
        // `MESSAGE_TYPES` still shows its subject.
        cell: ({ row: { original } }) => (
          <div className={lines}>
            <Text font="body-s-regular" overflow="ellipsis">
              {original.subject}
            </Text>
            {!type && (
              <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
                {MESSAGE_TYPES[original.notificationType]?.name()}
              </Text>
            )}
          </div>
        ),
      },
      {
        id: 'channel',
        header: __('Channel'),
        size: 130,
        importance: 1,
        // Relies on `CHANNELS` having an entry for the message's channel, as icon and label are
        // taken from it directly.
        cell({ row }) {
          const { icon: ChannelIcon, label } = CHANNELS[row.original.channel];
          return (
            <span className={channel}>
              <ChannelIcon size="s" color="neutralFaded" />
              {label()}
            </span>
          );
        },
      },
      {
        id: 'sent',
        header: __('Sent'),
        size: 170,
        importance: 2,
        cell: ({ row }) => sent(row.original),
      },
    ];
    return columns.filter((column) => column !== false);
  }, [dayCommaTime, isMobile, type]);
}

function History({ type }: { type?: ClientNotificationType }) {
  const { filterValues, setFilters, resetFilters } = useContext();
  // Filter values may not be usable numbers, so they are cleaned first: 20.7 becomes 20, while -5
  // and NaN become 0.
  const offset = Math.max(Math.trunc(filterValues.offset) || 0, 0);
  // Zero isn't a usable page size, as the page number is found by dividing by it. So 0, -5 and NaN
  // all end at the default of 20, while 50 stays 50.
  const limit = Math.max(Math.trunc(filterValues.limit) || 0, 0) || DEFAULTS.limit;
  const query = getSearchQuery(filterValues);
  // The timestamp goes along only with an offset above zero: the first page has no message before
  // it. Empty values are sent as undefined, not as empty strings.
  const { data, lastData, error, isLoading, reload, retry } = useNewestRead(
    {
      offset,
      limit,
      lastMessageCreatedAt: (offset && filterValues.lastMessageCreatedAt) || undefined,
      query: query || undefined,
      notification_type: type,
    },
    readPage,
  );
  // Keeps the previous rows in place while another page or search loads. `data` belongs to the
  // current question, `shown` may be older.
  const shown = data ?? lastData;
  const table = useTableModel({ columns: useColumns(type), data: shown?.messages ?? [], getRowId });

  // Takes page numbers from 1. With a limit of 20, going from page 2 to 3 gives `next` 40, above
  // the offset of 20, so the last message on screen marks the start. Going back from 3 to 2 gives
  // 20 and uses `previousPage`. Page 1 gives 0, and the timestamp is emptied.
  function goToPage(page: number) {
    const next = (page - 1) * limit;
    // Whoever presses again before the page is there goes on by position.
    const last = next > offset ? data?.messages.at(-1)?.createdAt : data?.previousPage;
    // Set in one call, because an offset with the timestamp of another page would ask for the
    // wrong messages.
    setFilters({ offset: next, limit, lastMessageCreatedAt: (next && last) || '' });
  }

  function list() {
    // Tests `data` and not `shown`: if another page fails to load, the rows of the old one would
    // otherwise stand under the new page number. An error that comes with data is shown as a
    // notice above the table.
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    // Seen before the first answer; later loads keep the table and mark it as loading.
    if (!shown) return <Skeleton height={480} css={{ borderRadius: 'l' }} />;
    // An older answer with a total of 0 says nothing about the search now under way, so the empty
    // state waits until loading ends. It offers to clear the filters if a search is active and
    // otherwise explains what will appear here.
    if (!shown.total && !isLoading)
      return query ? (
        <EmptyState
          about="notFound"
          pictureName={__('Search file')}
          header={__('No messages found')}
          description={__('Try adjusting your search criteria')}
          action={{ text: __('Clear filters'), onAction: () => resetFilters() }}
        />
      ) : (
        <EmptyState
          about="messages"
          header={__('No messages yet')}
          description={__('Messages that go out automatically will appear here.')}
        />
      );
    return (
      <div>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        <Table
          aria-label={__('Sent messages')}
          qaType="messages-list-table"
          table={table}
          loading={isLoading}
          onRowAction={({ original: { id } }) => ViewMessageModal.navigateTo([id])}
        />
        <ListPaging
          page={Math.floor(offset / limit) + 1}
          pageSize={limit}
          total={shown.total}
          onPageChange={goToPage}
        />
      </div>
    );
  }

  return (
    <>
      <ListToolbar prefix={<FilterSearch {...binding} placeholder={__('Search by client or subject')} />} />
      {list()}
      <ViewMessageModal.Route />
    </>
  );
}

/** The automated messages that clients have been sent: all of them, or those of one type. */
export const MessagesHistory = ({ type }: { type?: ClientNotificationType }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="messages-list"
    defaultValues={DEFAULTS}
    persistentFilters={FIRST_PAGE}
    useQsImplementation
  >
    <History type={type} />
  </FiltersProvider>
);
