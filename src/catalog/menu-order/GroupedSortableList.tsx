/*
 * Draws lists that can be put in order by dragging, either groups with their items or plain rows.
 * The grouped list is flattened to a single run of rows, which allows it to be windowed, and a
 * drop is translated back into groups by applyDrop. Neither list keeps an order of its own: a drop
 * only calls onReorder, and the new order appears when the parent passes it in again.
 */
import { arrayMove } from '@dnd-kit/sortable';
import { type ReactNode, useMemo } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SortableArea, type SortableMove } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { applyDrop, headerIdOf, type OrderedGroup } from './groupedOrder.ts';

const spaced = css({ paddingBlockEnd: '100' });
const head = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '700',
  paddingInlineEnd: '[9px]',
});

interface GroupedSortableListProps<Group extends OrderedGroup> {
  groups: readonly Group[];
  /**
   * When false, only the group rows are drawn. The items remain in their groups and move along
   * with them.
   */
  showItems?: boolean;
  /**
   * Not called when a drop changes nothing. For a moved group, movedId is its row id with the
   * header prefix, not the plain group id.
   */
  onReorder: (groups: Group[], movedId: string) => void;
  /** Rendered after the drag handle in a group's row. */
  renderGroup: (group: Group) => ReactNode;
  /**
   * Has to place the handle itself; otherwise the item has nothing to be dragged by.
   */
  renderItem: (item: Group['items'][number], group: Group, handle: ReactNode) => ReactNode;
  /** Below a group without items. */
  nothing?: ReactNode;
}

/**
 * Groups with their items in one list of any length. Items can be dragged to other groups, and groups can be reordered.
 */
export function GroupedSortableList<Group extends OrderedGroup>({
  groups,
  showItems = true,
  onReorder,
  renderGroup,
  renderItem,
  nothing,
}: GroupedSortableListProps<Group>) {
  // Group A with items x and y, followed by an empty group B, gives header-A, x, y, header-B. The
  // prefix keeps a group apart from an item with the same id. Item ids have to be unique across
  // all groups, since a row is found by its id alone.
  const rows = useMemo(
    () =>
      groups.flatMap((group) => [
        { id: headerIdOf(group), name: group.name, group, item: undefined },
        ...(showItems ? group.items.map((item) => ({ id: item.id, name: item.name, group, item })) : []),
      ]),
    [groups, showItems],
  );
  // Has the same order as the rows, so an index in one is valid in the other.
  const ids = useMemo(() => rows.map(({ id }) => id), [rows]);
  function drop(_ids: string[], { id, to }: SortableMove<string>) {
    // The index counts headers too, so it isn't a place within a group and is turned into the id
    // of the row there. In header-A, x, y, header-B, dropping x at index 3 means header-B, and x
    // becomes the first item of B.
    const order = applyDrop(groups, id, ids[to]!);
    if (order) onReorder(order, id);
  }
  return (
    <SortableArea
      layout="list"
      ids={ids}
      getLabel={(id) => rows[ids.indexOf(id)]?.name ?? ''}
      onReorder={drop}
    >
      <WindowedRows rows={rows} rowHeight={64} keyOf={({ id }) => id}>
        {({ id, name, group, item }) => (
          <div className={spaced}>
            <SortableItem id={id}>
              {item ? (
                renderItem(item, group, <DragHandle name={name} />)
              ) : (
                <div className={head}>
                  <DragHandle name={name} />
                  {renderGroup(group)}
                </div>
              )}
            </SortableItem>
            {!item && showItems && !group.items.length && nothing}
          </div>
        )}
      </WindowedRows>
    </SortableArea>
  );
}

interface SortableRowsProps<Row> {
  rows: readonly Row[];
  idOf: (row: Row) => string;
  nameOf: (row: Row) => string;
  onReorder: (rows: Row[]) => void;
  /**
   * The handle is passed in for the row to place, as its dragging starts there.
   */
  children: (row: Row, handle: ReactNode) => ReactNode;
}

/** A flat list inside a form. */
export function SortableRows<Row>({ rows, idOf, nameOf, onReorder, children }: SortableRowsProps<Row>) {
  // Ids follow the order of the rows, so the from and to of a move apply to the rows directly:
  // from 0 to 2 turns a, b, c into b, c, a. The rows are copied first, and the array passed in
  // isn't changed.
  const ids = rows.map(idOf);
  return (
    <SortableArea
      layout="list"
      ids={ids}
      getLabel={(id) => nameOf(rows[ids.indexOf(id)]!)}
      onReorder={(_ids, { from, to }) => onReorder(arrayMove([...rows], from, to))}
    >
      <Flex direction="vertical" gap="100">
        {rows.map((row) => (
          <SortableItem key={idOf(row)} id={idOf(row)}>
            {children(row, <DragHandle name={nameOf(row)} />)}
          </SortableItem>
        ))}
      </Flex>
    </SortableArea>
  );
}
