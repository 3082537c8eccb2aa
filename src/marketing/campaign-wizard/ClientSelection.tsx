/*
 * Lets the user tick single clients in a searchable, filtered and paged list. The parent owns the
 * selection and gets a new one through onChange; search text, page and filter live here. Each
 * change of those leads to a new read through readShownPage, and the rows that come back are
 * filtered against the current selection before they are shown.
 */
import { type ReactNode, useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { __, n__ } from '#src/marketing/texts.ts';
import type { AudienceSelection } from '#src/marketing/wire.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { ToolbarSearchField } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import {
  AUDIENCE_CLIENT_FILTER as FILTER,
  type AudienceClientFilter,
  countSelected,
  DEFAULT_AUDIENCE_SELECTION,
  filterAudienceClients,
  idsUnder,
  isSelected,
  withClient,
} from './audienceSelection.ts';

/**
 * Paging is kept as an offset: page 3 is offset 100, and offset 100 / 50 + 1 is page 3 again.
 */
const CLIENTS_A_PAGE = 50;
const TYPING_PAUSE = 300;

const FILTERS: [AudienceClientFilter, () => string][] = [
  [FILTER.ALL, () => __('All clients')],
  [FILTER.INCLUDED, () => __('Included clients')],
  [FILTER.EXCLUDED, () => __('Excluded clients')],
];

const block = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
const row = css({
  paddingBlock: '100',
  borderBlockEnd: '[1px solid {colors.border.neutralFaded}]',
});

interface ClientQuestion {
  query: string;
  offset: number;
  limit: number;
  /** Only these clients. */
  ids?: readonly string[];
}

/**
 * The total counts the matches on all pages, not just the clients returned, since it decides
 * whether paging is shown.
 */
type ReadPage<Client> = (question: ClientQuestion) => Promise<{ clients: readonly Client[]; total: number }>;

/** For named clients, reads only those on the page, however many there are. */
async function readShownPage<Client>(read: ReadPage<Client>, { ids, offset, ...search }: ClientQuestion) {
  if (!ids) return read({ ...search, offset });
  // With 120 ids and offset 100, the slice holds the last 20. The page is cut here, so the read
  // itself starts at offset 0.
  const named = ids.slice(offset, offset + search.limit);
  // An empty slice is answered without a request.
  const { clients } = named.length ? await read({ ...search, ids: named, offset: 0 }) : { clients: [] };
  return { clients, total: ids.length };
}

interface ClientSelectionProps<Client> {
  value: AudienceSelection;
  onChange: (selection: AudienceSelection) => void;
  readPage: ReadPage<Client>;
  renderClient: (client: Client) => ReactNode;
}

/** Selects single clients: all but some, or only some. */
export function ClientSelection<Client extends { id: string }>({
  value,
  onChange,
  readPage,
  renderClient,
}: ClientSelectionProps<Client>) {
  const [search, setSearch] = useState({ query: '', offset: 0 });
  const [filter, setFilter] = useState<AudienceClientFilter>(FILTER.ALL);
  // A typed search drops the ids and looks beyond the filtered clients; the filter is applied to
  // the rows afterwards.
  const ids = search.query ? undefined : idsUnder(filter, value);
  const { data, lastData, error, retry } = useNewestRead(
    { ...search, limit: CLIENTS_A_PAGE, ids },
    (question) => readShownPage(readPage, question),
    TYPING_PAUSE,
  );
  const [everybody, setEverybody] = useState<number>();
  // Remembers how many clients there are from a read without search or filter, since other totals
  // count only a part. Setting state while rendering is fine here because the comparison stops it
  // once both numbers agree.
  if (data && filter === FILTER.ALL && !search.query && data.total !== everybody) setEverybody(data.total);

  // While a new page is being read, the former rows stay visible and the list is marked busy.
  const shown = data ?? lastData;
  const rows = filterAudienceClients(shown?.clients ?? [], value, filter);
  // Drives the box that selects everybody: with 30 of 120 it is indeterminate and a click selects
  // all, with 120 of 120 it is checked and a click clears. Either click starts from the default
  // selection, so single picks are dropped. The 0 is never displayed, as the box waits for the
  // total.
  const count = countSelected(value, everybody ?? 0);

  function list() {
    // A failed read wins over older rows, which belong to another question.
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    if (!shown) return [0, 1, 2, 3, 4].map((line) => <Skeleton key={line} height={56} />);
    if (!rows.length)
      return (
        <EmptyState
          about="people"
          header={__('No clients found')}
          description={__('Try adjusting your search criteria')}
        />
      );
    return (
      <ul aria-busy={!data}>
        {rows.map((client) => (
          <li key={client.id} className={row}>
            <Checkbox
              qaType={`audience-client-${client.id}`}
              label={renderClient(client)}
              css={{ alignItems: 'center' }}
              isChecked={isSelected(value, client.id)}
              onChange={() => onChange(withClient(value, client.id))}
            />
          </li>
        ))}
      </ul>
    );
  }

  return (
    <div className={block}>
      <ListToolbar
        prefix={
          <>
            <ToolbarSearchField
              value={search.query}
              placeholder={__('Search clients')}
              onType={(query) => setSearch({ query, offset: 0 })}
            />
            <FilterSelect
              label={__('Clients')}
              value={filter}
              onChange={({ target }) => {
                setFilter(target.value as AudienceClientFilter);
                // Another filter can give a shorter list, in which the old offset may lie past the
                // end.
                setSearch((before) => ({ ...before, offset: 0 }));
              }}
            >
              {FILTERS.map(([key, label]) => (
                <Select.Option key={key} value={key}>
                  {label()}
                </Select.Option>
              ))}
            </FilterSelect>
          </>
        }
      />
      {everybody !== undefined && (
        <Checkbox
          qaType="select-all-clients"
          label={n__('%{count} client selected', '%{count} clients selected', count)}
          isChecked={count > 0 && count === everybody}
          isIndeterminate={count > 0 && count < everybody}
          onChange={() => onChange({ ...DEFAULT_AUDIENCE_SELECTION, allSelected: count < everybody })}
        />
      )}
      {list()}
      {shown && shown.total > CLIENTS_A_PAGE && (
        <ListPaging
          page={search.offset / CLIENTS_A_PAGE + 1}
          pageSize={CLIENTS_A_PAGE}
          total={shown.total}
          onPageChange={(page) => setSearch((before) => ({ ...before, offset: (page - 1) * CLIENTS_A_PAGE }))}
        />
      )}
    </div>
  );
}
