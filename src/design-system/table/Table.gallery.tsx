/*
 * Shows the table in typical uses with made-up clients: a list page with paging and selection,
 * narrow widths, a report with pinned columns, groups and a thousand rows. The client function
 * builds each row from its index, and the examples use slices of one long array. Each example
 * creates its own table model from columns and data and passes it to Table, so selection and
 * paging in one don't affect another. The default export maps titles to components.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Pagination } from '#src/design-system/pagination/Pagination.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { selectionColumn } from './selectionColumn.tsx';
import { Table } from './Table.tsx';
import { type TableColumnDef, useTableModel } from './tableModel.tsx';
import { TableTitle, TableToolbar } from './TableParts.tsx';

const FIRST = ['Aisha', 'Chloé', 'Dina', 'Elif', 'Farah', 'Grace', 'Helen', 'Joana', 'Layla', 'Maya'];
const LAST = ['Bello', 'Dubois', 'Sharif', 'Kaya', 'Aziz', 'Mbeki', 'Marsh', 'Costa', 'Mansour', 'Joseph'];

/**
 * Depends on nothing but the index, so the same clients appear on each load. The remainders make
 * the values repeat in cycles of different lengths, which gives varied rows.
 */
function client(index: number) {
  // The last name moves on by one after every ten clients, so the first hundred pairs all differ:
  // index 0 takes FIRST[0] and LAST[0], index 10 takes FIRST[0] and LAST[1].
  const [firstName, lastName] = [FIRST[index % 10]!, LAST[(index + Math.floor(index / 10)) % 10]!];
  return {
    number: index + 1,
    firstName,
    lastName,
    name: `${firstName} ${lastName}`,
    email: `${lastName.toLowerCase()}.${index + 1}@mail.example`,
    mobile: `07700 900 ${100 + (index % 900)}`,
    tag: ['Skin', 'Colour', ''][index % 3]!,
    city: ['London', 'Richmond upon Thames, Greater London'][index % 2]!,
    visits: (index * 7) % 40,
    sales: (index * 379) % 3000,
  };
}

/**
 * The client function never sets members; only the first entry of FAMILIES has them. As they are
 * optional, both kinds of row fit the same columns.
 */
type Client = ReturnType<typeof client> & { members?: Client[] };

const MANY: Client[] = Array.from({ length: 1000 }, (_, index) => client(index));
/**
 * The lists share their row objects with MANY, so nobody should change a client in place. The cast
 * states the number of lists, which the type of map doesn't keep.
 */
const [CLIENTS, SOME, FEW, NOBODY] = [95, 40, 3, 0].map((count) => MANY.slice(0, count)) as [
  Client[],
  Client[],
  Client[],
  Client[],
];
/**
 * One row with three members, the clients numbered 11 to 13, and one without, to show both next to
 * each other.
 */
const FAMILIES = [{ ...client(0), name: 'The Bellos', members: MANY.slice(10, 13) }, client(1)];
/**
 * Adds separators and at least two decimals: 1516 becomes £1,516.00.
 */
const pounds = (amount: number) => `£${amount.toLocaleString('en-GB', { minimumFractionDigits: 2 })}`;

/**
 * The columns with an importance are those that can give way in little room. Client and Sales have
 * none, as they are to stay.
 */
const LIST_COLUMNS: TableColumnDef<Client>[] = [
  selectionColumn(({ name }) => name),
  {
    accessorKey: 'name',
    header: 'Client',
    size: 300,
    // Reads the whole client instead of the cell's value, because the cell combines the avatar,
    // the name and the email address.
    cell: ({ row: { original } }) => (
      <Flex alignItems="center" gap="150">
        <Avatar firstName={original.firstName} lastName={original.lastName} />
        <div>
          <Text font="body-s-semibold">{original.name}</Text>
          <Text font="body-xs-regular" color="neutralFaded">
            {original.email}
          </Text>
        </div>
      </Flex>
    ),
  },
  { accessorKey: 'mobile', header: 'Mobile', size: 170, importance: 3, enableSorting: false },
  {
    accessorKey: 'tag',
    header: 'Tag',
    importance: 2,
    // Every third client has an empty tag, and its cell stays empty instead of showing a Tag
    // without text.
    cell: ({ row }) => row.original.tag && <Tag variant="lavender">{row.original.tag}</Tag>,
  },
  { accessorKey: 'visits', header: 'Visits', size: 100, importance: 1, alignment: 'end' },
  { accessorKey: 'sales', header: 'Sales', alignment: 'end', cell: ({ row }) => pounds(row.original.sales) },
];

/**
 * With "satisfies", each accessorKey keeps its literal type, which PlainTable needs to look up
 * row[accessorKey]. A type annotation would widen it.
 */
const PLAIN_COLUMNS = [
  { accessorKey: 'number', header: 'No.', size: 90, footer: 'Total' },
  { accessorKey: 'name', header: 'Client', size: 180 },
  { accessorKey: 'email', header: 'Email', size: 260 },
  { accessorKey: 'mobile', header: 'Mobile', size: 170 },
  { accessorKey: 'city', header: 'City', size: 180, footer: '2 cities' },
  { accessorKey: 'tag', header: 'Tag' },
  { accessorKey: 'visits', header: 'Visits', size: 120, alignment: 'end' },
  { accessorKey: 'sales', header: 'Sales', size: 110, alignment: 'end' },
] satisfies TableColumnDef<Client>[];

/**
 * Swaps the last plain column for one with links and a total, so Sales must stay last in
 * PLAIN_COLUMNS. The total is the sum over SOME and is only right for a table with exactly those
 * rows.
 */
const REPORT_COLUMNS: TableColumnDef<Client>[] = [
  ...PLAIN_COLUMNS.slice(0, -1),
  {
    accessorKey: 'sales',
    header: 'Sales',
    size: 130,
    alignment: 'end',
    type: 'linkDotted',
    cell: ({ row }) => (
      <Table.LinkDotted linkTo="/dev/gallery/table">{pounds(row.original.sales)}</Table.LinkDotted>
    ),
    footer: pounds(SOME.reduce((sum, { sales }) => sum + sales, 0)),
  },
];

function ListPage({ data }: { data: Client[] }) {
  const [opened, setOpened] = useState('nobody');
  const [isLoading, setIsLoading] = useState(false);
  const table = useTableModel({
    columns: LIST_COLUMNS,
    data,
    initialState: { pagination: { pageIndex: 0, pageSize: 25 } },
  });
  // The model counts pages from 0 and Pagination from 1, hence the + 1 and the - 1 below.
  const { pageIndex, pageSize } = table.state.pagination;
  // In this example each action does nothing but empty the selection, which also hides the bar
  // with the actions.
  const actions = ['Assign tags', 'Block', 'Delete'].map((name) => (
    <Button key={name} variant="tertiary" isCompact onAction={() => table.resetRowSelection(true)}>
      {name}
    </Button>
  ));

  return (
    <div>
      <TableTitle titleAs="h3" title="Clients" description={`Opened: ${opened}`} />
      <TableToolbar
        css={{ marginBlockEnd: '200' }}
        prefixSlot={
          <Button variant="secondary" isSelected={isLoading} onAction={() => setIsLoading(!isLoading)}>
            Loading
          </Button>
        }
        suffixSlot={<Button>Add client</Button>}
      />
      <Table
        aria-label="Clients"
        table={table}
        loading={isLoading}
        emptyContent={<Text color="neutralFaded">No clients yet</Text>}
        onRowAction={(row) => setOpened(row.original.name)}
        selectionActions={{ suffixSlot: actions }}
      />
      <Pagination
        hasBorder={false}
        buttonDisplay="responsive"
        currentPage={pageIndex + 1}
        resultsPerPage={pageSize}
        totalResults={data.length}
        onPageChange={(page) => table.setPageIndex(page - 1)}
        pageSizeOptions={{
          // Goes back to the first page, as the old one may no longer exist: 95 clients fill four
          // pages of 25, but only two of 50.
          onPageSizeChange: (size) => table.setPagination({ pageIndex: 0, pageSize: size }),
        }}
      />
    </div>
  );
}

/**
 * The limit is on the element around the table, so several widths can be compared in one window.
 */
function InRoom({ width }: { width: number }) {
  const table = useTableModel({ columns: LIST_COLUMNS, data: FEW });
  return (
    <div style={{ maxWidth: width }}>
      <Text font="body-xs-regular" color="neutralFaded" mb="50">{`${width} px`}</Text>
      <Table aria-label={`Clients in ${width} px`} table={table} onRowAction={() => {}} />
    </div>
  );
}

/** The same columns wherever the table is used: the least important ones disappear first; name and amount stay. */
const LittleRoom = () => (
  <Flex direction="vertical" gap="300">
    {[920, 700, 520].map((width) => (
      <InRoom key={width} width={width} />
    ))}
  </Flex>
);

function Report({ mode }: { mode: 'css' | 'js' }) {
  // ColumnReordering sorts only unpinned columns, so "number" and "sales" keep their places at the
  // two ends.
  const table = useTableModel({
    columns: REPORT_COLUMNS,
    data: SOME,
    initialState: { columnPinning: { start: ['number'], end: ['sales'] } },
  });
  // Only the "css" mode limits the height, so that the table scrolls within itself. In the "js"
  // mode it grows to its full height and the page scrolls.
  return (
    <Table
      aria-label="Sales by client"
      table={table}
      rowHeight="s"
      stickyHeader
      stickyHeaderMode={mode}
      enableColumnReordering
      forceHasRowHoverState
      css={{ maxWidth: '[1000px]', maxHeight: mode === 'css' ? '[400px]' : undefined }}
    />
  );
}

function Groups() {
  const table = useTableModel<Client>({
    columns: GROUP_COLUMNS,
    data: FAMILIES,
    // Gives undefined for a client without members, who then has no rows below.
    getSubRows: ({ members }) => members,
  });
  return <Table aria-label="Families" table={table} rowHeight="s" />;
}
/**
 * The name and email columns. Groups reads this only when it renders, so the constant may follow
 * the function.
 */
const GROUP_COLUMNS = PLAIN_COLUMNS.slice(1, 3);

function LongTable() {
  const table = useTableModel({ columns: PLAIN_COLUMNS, data: MANY });
  return <Table aria-label="All clients" table={table} rowHeight="s" stickyHeader stickyHeaderMode="js" />;
}

/** A plain table, to compare the speed of the long one with. */
const PlainTable = () => (
  <table>
    <tbody>
      {MANY.map((row) => (
        <tr key={row.number}>
          {PLAIN_COLUMNS.map(({ accessorKey }) => (
            <td key={accessorKey}>{row[accessorKey]}</td>
          ))}
        </tr>
      ))}
    </tbody>
  </table>
);

function Long() {
  // Neither table is there at first, so a press on a button mounts all its rows from nothing.
  // Changing from one to the other removes the first, and the two never share the page.
  const [shown, setShown] = useState<'ours' | 'plain'>();
  return (
    <Flex direction="vertical" gap="200">
      <Flex gap="100" wrap="wrap">
        <Button variant="secondary" onAction={() => setShown('ours')}>
          Open
        </Button>
        <Button variant="secondary" onAction={() => setShown('plain')}>
          Plain table
        </Button>
        <Button variant="tertiary" onAction={() => setShown(undefined)}>
          Close
        </Button>
      </Flex>
      {shown === 'ours' && <LongTable />}
      {shown === 'plain' && <PlainTable />}
    </Flex>
  );
}

/**
 * Examples that need props are wrapped in a function; the others are the components themselves.
 */
export default {
  'List page': () => <ListPage data={CLIENTS} />,
  'Little room': LittleRoom,
  // The same page without rows, which makes the table show its emptyContent.
  Empty: () => <ListPage data={NOBODY} />,
  'Scrolls itself': () => <Report mode="css" />,
  'Scrolls with the page': () => <Report mode="js" />,
  Groups,
  'A thousand rows': Long,
};
