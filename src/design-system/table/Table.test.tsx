import { act } from 'react';
import { beforeAll, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { selectionColumn } from './selectionColumn.tsx';
import { Table } from './Table.tsx';
import { type TableColumnDef, useTableModel } from './tableModel.tsx';

const data = [{ name: 'Aisha' }, { name: 'Dina' }, { name: 'Elif' }];
const drawn = vi.fn<(name: string) => string>((name) => name);
const columns: TableColumnDef<{ name: string }>[] = [
  selectionColumn(({ name }) => name),
  { accessorKey: 'name', header: 'Client', cell: ({ row }) => drawn(row.original.name) },
];

beforeAll(() => {
  const watch = { observe() {}, unobserve() {}, disconnect() {} };
  vi.stubGlobal('ResizeObserver', function ResizeObserver() {
    return watch;
  });
});

function Clients() {
  const table = useTableModel({ columns, data });
  return <Table table={table} onRowAction={() => {}} />;
}

test('ticking a row draws that row anew, and no other', () => {
  const { container } = renderInTest(<Clients />);
  const checkbox = container.querySelector<HTMLInputElement>('[data-index="1"] input')!;
  drawn.mockClear();
  act(() => checkbox.click());
  expect(checkbox.checked).toBe(true);
  expect(drawn.mock.calls).toEqual([['Dina']]);
});
