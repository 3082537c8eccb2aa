/*
 * Checks two promises of the table: ticking a row redraws only that row, and a row with a link
 * behaves like a link. The first test counts calls of a mocked cell renderer. The second sends
 * clicks to the link and to the row around it, and looks at who handles them: the browser,
 * window.open or the app's navigateTo.
 */
import { act, type ComponentProps } from 'react';
import { beforeAll, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { DSNavigationProvider } from '#src/design-system/navigation/DSNavigationProvider.tsx';
import { selectionColumn } from './selectionColumn.tsx';
import { Table } from './Table.tsx';
import { type TableColumnDef, useTableModel } from './tableModel.tsx';

const data = [{ name: 'Aisha' }, { name: 'Dina' }, { name: 'Elif' }];
/**
 * Returns the name unchanged, so the cells look normal while the calls record which rows were
 * drawn.
 */
const drawn = vi.fn<(name: string) => string>((name) => name);
const columns: TableColumnDef<{ name: string }>[] = [
  selectionColumn(({ name }) => name),
  { accessorKey: 'name', header: 'Client', cell: ({ row }) => drawn(row.original.name) },
];

beforeAll(() => {
  const watch = { observe() {}, unobserve() {}, disconnect() {} };
  // An ordinary function, since an arrow function can't be called with "new". The object it
  // returns replaces the new instance, and its empty methods mean that no size is ever reported.
  vi.stubGlobal('ResizeObserver', function ResizeObserver() {
    return watch;
  });
});

function Clients(props: Pick<ComponentProps<typeof Table<{ name: string }>>, 'rowLink' | 'onRowAction'>) {
  const table = useTableModel({ columns, data });
  return <Table table={table} {...props} />;
}

test('ticking a row draws that row anew, and no other', () => {
  const { container } = renderInTest(<Clients onRowAction={() => {}} />);
  const checkbox = container.querySelector<HTMLInputElement>('[data-index="1"] input')!;
  // Forgets the first drawing of all three rows, so that only what the tick causes is counted.
  drawn.mockClear();
  act(() => checkbox.click());
  expect(checkbox.checked).toBe(true);
  expect(drawn.mock.calls).toEqual([['Dina']]);
});

test('a row that leads to a page opens it, or a new tab with Ctrl', () => {
  const navigateTo = vi.fn();
  const openTab = vi.spyOn(window, 'open').mockReturnValue(null);
  const { container } = renderInTest(
    <DSNavigationProvider
      envPhoneShell=""
      navigateTo={navigateTo}
      redirectTo={vi.fn()}
      navigateBack={vi.fn()}
    >
      <Clients rowLink={({ original }) => `/clients/${original.name}`} />
    </DSNavigationProvider>,
  );
  const link = container.querySelector('[data-index="1"] a')!;
  // Returns whether the click's default was prevented: true means that the app took it over, false
  // that the browser follows the link.
  const press = (element: Element, ctrlKey = false) => {
    const click = new MouseEvent('click', { bubbles: true, cancelable: true, ctrlKey });
    act(() => void element.dispatchEvent(click));
    return click.defaultPrevented;
  };
  expect(link.getAttribute('href')).toBe('/clients/Dina');
  // The browser itself opens the tab for the link.
  expect(press(link, true)).toBe(false);
  expect(navigateTo).not.toHaveBeenCalled();
  // Outside the link, the browser has nothing to open, so the table calls window.open itself.
  // "Exactly once" also proves that the Ctrl click on the link before didn't open a second tab
  // through the row.
  press(link.closest('tr')!, true);
  expect(openTab).toHaveBeenCalledExactlyOnceWith('/clients/Dina', '_blank', 'noopener');

  // A plain click stays in the app. It bubbles from the link to the row, and the single call shows
  // that they don't both navigate.
  expect(press(link)).toBe(true);
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith({ pathname: '/clients/Dina' });
});
