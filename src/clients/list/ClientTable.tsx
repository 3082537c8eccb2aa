/*
 * Draws the clients it is given as a table whose rows link to each client's drawer. The column
 * definitions are built from the business's day and money formats, then go with the clients and
 * the row selection into the table model that Table renders. The selection itself is owned by the
 * caller and only adapted here. A missing phone number, rating or sales total shows as a dash.
 */
import { useMemo } from 'react';
import type { CustomerV2SearchResult as Client } from '#src/clients/data/clientModels.ts';
import { ClientLine } from '#src/clients/shared/ClientLine.tsx';
import { clientName, shownContact } from '#src/clients/shared/clientWords.ts';
import { TagList } from '#src/clients/tags/TagList.tsx';
import { clientDrawerPath } from '#src/clients/paths.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { selectionColumn } from '#src/design-system/table/selectionColumn.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { MultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { useTableRowSelection } from '#src/shared-ui/row-selection/useTableRowSelection.ts';

const SHOWN_TAGS = 2;
const ONE_DECIMAL = { minimumFractionDigits: 1, maximumFractionDigits: 1 };
const NOTHING = '–';

const tagRow = css({ display: 'flex', gap: '50', overflow: 'hidden' });
/**
 * Rows are known by client id, not by position, so the row selection refers to clients and not to
 * places on the page.
 */
const getRowId = ({ id }: Client) => id;

function Tags({ tags }: Pick<Client, 'tags'>) {
  // Zero or negative when all tags fit, which leaves out both the badge and the title. Five tags
  // give 3: two tags and "+3" are shown, and the title lists all five names.
  const more = tags.length - SHOWN_TAGS;
  return (
    <div className={tagRow} title={more > 0 ? tags.map(({ name }) => name).join(comma()) : undefined}>
      <TagList tags={tags.slice(0, SHOWN_TAGS)} />
      {more > 0 && <Tag>{`+${formatNumber(more)}`}</Tag>}
    </div>
  );
}

function columnsWith({ day, money }: ReturnType<typeof useBusinessFormats>): TableColumnDef<Client>[] {
  // Builds an end-aligned text column. The writer gets the whole client and decides itself what
  // counts as missing: a rating of 0 becomes a dash like an absent one, while a sales total of 0
  // is written as money and only null becomes a dash.
  const figure = (
    id: string,
    header: string,
    size: number,
    importance: number | undefined,
    write: (client: Client) => string,
  ): TableColumnDef<Client> => ({
    id,
    header,
    size,
    importance,
    alignment: 'end',
    cell: ({ row }) => write(row.original),
  });
  return [
    selectionColumn<Client>(clientName),
    {
      id: 'client',
      header: __('Client'),
      size: 280,
      cell: ({ row }) => <ClientLine client={row.original} detail={shownContact(row.original).email ?? ''} />,
    },
    {
      id: 'mobile',
      header: __('Mobile'),
      size: 170,
      importance: 4,
      cell: ({ row }) => (
        <TextPhoneNumber>{shownContact(row.original).contactNumber ?? NOTHING}</TextPhoneNumber>
      ),
    },
    {
      id: 'tags',
      header: __('Tags'),
      size: 150,
      importance: 3,
      cell: ({ row }) => <Tags tags={row.original.tags} />,
    },
    figure('reviews', __('Reviews'), 120, 1, ({ averageRating }) =>
      averageRating ? formatNumber(averageRating, ONE_DECIMAL) : NOTHING,
    ),
    figure('sales', __('Sales'), 130, undefined, ({ totalSales }) =>
      totalSales === null ? NOTHING : money(totalSales),
    ),
    figure('created', __('Created'), 150, 2, ({ createdAt }) => day(createdAt)),
  ];
}

interface ClientTableProps {
  clients: Client[];
  selection: MultiSelection;
  isLoading: boolean;
}

export function ClientTable({ clients, selection, isLoading }: ClientTableProps) {
  const formats = useBusinessFormats();
  // The formats are the only input, so the columns keep their identity between renders until the
  // formats change.
  const columns = useMemo(() => columnsWith(formats), [formats]);
  const { rowSelection, onRowSelectionChange } = useTableRowSelection(selection);
  const table = useTableModel({
    columns,
    data: clients,
    getRowId,
    state: { rowSelection },
    onRowSelectionChange,
  });
  // The row links keep the query parameters, so the list's filters stay in the address while a
  // drawer is open.
  return (
    <Table
      aria-label={__('Clients')}
      table={table}
      stickyHeader
      stickyHeaderMode="js"
      loading={isLoading}
      rowLink={({ id }) => buildAppUrl(clientDrawerPath(id), { keepQueryParams: true })}
    />
  );
}
