/*
 * Shows who a campaign went to, as a table that can be searched, filtered, sorted and paged. The
 * filters live in a context of their own: the toolbar and the table write to it, and Recipients
 * turns its values into a request for one page of rows. Searching, sorting and paging are thus
 * done by the server, and the table draws just what came back. The provider sits inside the
 * permission check, so without all three permissions nothing is requested.
 */
import { type ReactNode, useMemo } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { PersonLine } from '#src/clients/shared/ClientLine.tsx';
import { useClientUrl } from '#src/clients/shared/ClientLink.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { getInitialsFromName } from '#src/design-system/avatar/getInitialsFromName.ts';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { type CampaignRecipient, readRecipients } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_STATUS,
  RECIPIENT_STATUS as STATUS,
  type RecipientStatus,
} from '#src/marketing/wire.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';

/**
 * Used as the limit of a request and for converting between offset and page number; the two have
 * to agree, or pages would overlap or skip rows.
 */
const RECIPIENTS_A_PAGE = 20;
/**
 * Empty strings mean no search and no status filter. The type of these values is also the type of
 * the filter context.
 */
const DEFAULTS = { offset: 0, query: '', status: '', sortBy: 'name', sortOrder: 'asc' };
const FIRST_PAGE = { offset: 0 };
const { Context, useContext: useRecipientFilters } = createFiltersContext<typeof DEFAULTS>();
/**
 * Hands the search field the same context hook that Recipients uses, so what is typed ends up in
 * the same filter values.
 */
const binding = { useFiltersContext: useRecipientFilters };

/**
 * Serves both the status column and the options of the status filter, whose values are these keys.
 * A status added here therefore appears in both.
 */
const RECIPIENT_STATUS_BADGES: Record<
  RecipientStatus,
  { label: () => string; variant: TagProps['variant'] }
> = {
  [STATUS.BOOKED]: { label: () => __('Booked'), variant: 'positive' },
  [STATUS.PURCHASED]: { label: () => __('Purchased'), variant: 'positive' },
  [STATUS.SENT]: { label: () => __('Sent'), variant: 'neutral' },
  [STATUS.DELIVERED]: { label: () => __('Delivered'), variant: 'neutral' },
  [STATUS.CLICKED]: { label: () => __('Clicked'), variant: 'accent' },
  [STATUS.OPENED]: { label: () => __('Opened'), variant: 'accent' },
};

const NOTHING = '-';
/**
 * Column ids that can be sorted. A chosen id is sent to the server as sortBy, so these are wire
 * values and can't be renamed freely.
 */
const SORTED = ['name', 'last_activity_at', 'status'];
/**
 * Rows are identified by the recipient's own id and not by customerId, which may be missing.
 */
const getRowId = ({ id }: CampaignRecipient) => id;

/** Before a campaign has gone out, the other tabs would be empty. */
const isStillToCome = ({ status }: BlastMarketingCampaign) =>
  status === CAMPAIGN_STATUS.SCHEDULED || status === CAMPAIGN_STATUS.AWAITING_APPROVAL;

/**
 * The columns are memoised and rebuilt when a formatter changes or the campaign goes out, not on
 * each keystroke in the search field.
 */
function useColumns(campaign: BlastMarketingCampaign): TableColumnDef<CampaignRecipient>[] {
  const { day } = useBusinessFormats();
  const { formatPrice } = usePriceFormatter();
  const hasStatus = !isStillToCome(campaign);
  return useMemo(() => {
    // Fills in what the columns have in common and derives sorting from the id: 'status' is in
    // SORTED and can be sorted, 'bookings' is not and can't.
    const column = (
      id: string,
      header: string,
      size: number,
      importance: number | undefined,
      draw: (recipient: CampaignRecipient) => ReactNode,
    ): TableColumnDef<CampaignRecipient> => ({
      id,
      header,
      size,
      importance,
      enableSorting: SORTED.includes(id),
      cell: ({ row }) => draw(row.original),
    });
    // Prices are handed to the formatter as subunits. A value of 0 is drawn as a dash, so a
    // recipient who booked nothing doesn't show a price of zero.
    const amount = (price: number) => (price ? formatPrice({ price, subunit: true }) : NOTHING);
    return [
      column('name', __('Recipient'), 180, undefined, ({ customerId, name, contact }) => (
        <PersonLine
          avatar={<ClientAvatar customerId={customerId} size="m" initials={getInitialsFromName(name)} />}
          name={name || __('Unnamed client')}
          detail={contact}
        />
      )),
      column('last_activity_at', __('Last activity'), 130, 2, ({ lastActivityAt }) =>
        lastActivityAt ? day(lastActivityAt) : NOTHING,
      ),
      column('status', __('Status'), 110, undefined, ({ status }) => {
        // Before the campaign has gone out, a status is ignored even if the row has one. A missing
        // status, or one without a badge, ends as a dash too.
        const badge = hasStatus && status ? RECIPIENT_STATUS_BADGES[status] : undefined;
        return badge ? <Tag variant={badge.variant}>{badge.label()}</Tag> : NOTHING;
      }),
      { ...column('bookings', __('Bookings'), 100, 1, (row) => amount(row.bookingsValue)), alignment: 'end' },
      { ...column('sales', __('Sales'), 100, 3, (row) => amount(row.salesValue)), alignment: 'end' },
    ];
  }, [day, formatPrice, hasStatus]);
}

function Recipients({ campaign }: { campaign: BlastMarketingCampaign }) {
  const { filterValues, setFilters, setFilterValue, resetFilters } = useRecipientFilters();
  // The offset comes from the filters and may not be a usable number. NaN becomes 0, -20 becomes 0
  // and 20.7 becomes 20, so the request and the page number start from the same whole number.
  const offset = Math.max(Math.trunc(filterValues.offset) || 0, 0);
  const { sortBy, sortOrder, query, status } = filterValues;
  // The spread has to come first: the cleaned offset and the status below it replace the raw
  // filter values. An empty status is sent as undefined, which stands for no filter.
  const { data, lastData, error, isLoading, reload, retry } = useNewestRead(
    {
      ...filterValues,
      campaignId: campaign.id,
      offset,
      limit: RECIPIENTS_A_PAGE,
      status: status || undefined,
    },
    readRecipients,
  );
  // May be missing, in which case no row is a link. A recipient without a customerId gets no link
  // either.
  const clientUrl = useClientUrl();
  const columns = useColumns(campaign);
  // While the next page or search is loading, the previous rows stay in place, so the table
  // doesn't collapse into a skeleton each time.
  const shown = data ?? lastData;
  const table = useTableModel({ columns, data: shown?.recipients ?? [], getRowId });

  function list() {
    // The order of these checks matters. A failed read without data of its own is shown as a
    // failure, even if rows from an earlier read are still there. If there is data and an error,
    // the table stays and a notice with a reload stands above it.
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    // Reached without an error and without any rows so far, which is the first load.
    if (!shown) return <Skeleton height={480} css={{ borderRadius: 'l' }} />;
    // A total of 0 may belong to the previous search while a new one is running, so the empty
    // state waits until loading has ended.
    if (!shown.total && !isLoading)
      return (
        <EmptyState
          about="people"
          header={__('No recipients found')}
          description={__('Try adjusting your search criteria')}
          action={
            (query || status) && {
              text: __('Show all recipients'),
              // Clears just the two filters that can hide people and keeps the chosen sorting. The
              // button is offered only if one of them is set.
              onAction: () => resetFilters(['query', 'status']),
            }
          }
        />
      );
    // Pages count from 1 here while the request works with offsets: offset 40 is page floor(40 /
    // 20) + 1 = 3, and choosing page 3 sets the offset back to (3 - 1) * 20 = 40.
    return (
      <div>
        {Boolean(error) && <ReloadFailure onRetry={reload} />}
        <Table
          aria-label={__('Recipients')}
          qaType="recipients-list-table"
          table={table}
          loading={isLoading}
          sorting={[{ id: sortBy, desc: sortOrder === 'desc' }]}
          onSort={(id, direction) => setFilters({ sortBy: id, sortOrder: direction })}
          rowLink={
            clientUrl && (({ original: { customerId } }) => (customerId ? clientUrl(customerId) : undefined))
          }
        />
        <ListPaging
          page={Math.floor(offset / RECIPIENTS_A_PAGE) + 1}
          pageSize={RECIPIENTS_A_PAGE}
          total={shown.total}
          onPageChange={(page) => setFilterValue('offset', (page - 1) * RECIPIENTS_A_PAGE)}
        />
      </div>
    );
  }

  // The toolbar stays in place whatever list() returns, so a search without results can be
  // changed. The status filter is hidden until the campaign has gone out, as the status column
  // shows dashes until then.
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch
              {...binding}
              placeholder={
                campaign.channel === CHANNEL.SMS
                  ? __('Search by name or phone')
                  : __('Search by name or email')
              }
            />
            {!isStillToCome(campaign) && (
              <FilterSelect
                label={__('Status')}
                value={status}
                onChange={({ target }) => setFilterValue('status', target.value)}
              >
                <Select.Option value="">{__('All statuses')}</Select.Option>
                {Object.entries(RECIPIENT_STATUS_BADGES).map(([value, { label }]) => (
                  <Select.Option key={value} value={value}>
                    {label()}
                  </Select.Option>
                ))}
              </FilterSelect>
            )}
          </>
        }
      />
      {list()}
    </>
  );
}

/** Who got the message. Only for people who may see clients' names. */
export const CampaignRecipientsTab = ({ campaign }: { campaign: BlastMarketingCampaign }) => (
  <PermissionGate
    keys={['can_see_customer_details', 'can_see_customer_full_name', 'can_see_customer_contact_details']}
  >
    {(held) =>
      Object.values(held).every(Boolean) ? (
        <FiltersProvider
          ContextInstance={Context}
          prefix="recipients-list"
          defaultValues={DEFAULTS}
          persistentFilters={FIRST_PAGE}
          useQsImplementation
        >
          <Recipients campaign={campaign} />
        </FiltersProvider>
      ) : (
        <EmptyState
          about="forbidden"
          header={__('You can’t see who got this campaign')}
          description={__('Ask the owner to change your permissions.')}
        />
      )
    }
  </PermissionGate>
);
