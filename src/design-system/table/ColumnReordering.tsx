/*
 * Makes table headers draggable by mouse, touch and keyboard, and hands the new column order to
 * the table model. During a drag, the strategy shifts the headers that were passed, the
 * announcements tell screen readers what happens, and the caller hears which column is being
 * dragged. The order itself changes only on a drop over another column, so a cancelled drag has
 * nothing to undo.
 */
import {
  type Announcements,
  closestCenter,
  DndContext,
  type DragEndEvent,
  type KeyboardCoordinateGetter,
  KeyboardSensor,
  type Modifier,
  MouseSensor,
  TouchSensor,
  type UniqueIdentifier,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import { arrayMove, SortableContext, type SortingStrategy } from '@dnd-kit/sortable';
import type { RowData } from '@tanstack/react-table';
import type { ReactNode } from 'react';
import { __ } from '#src/design-system/texts.ts';
import type { ModelColumn, TableModel } from './tableModel.tsx';

/**
 * A header that isn't a plain string can't be read out, so the column's id takes its place.
 */
export const columnName = <Data extends RowData>({ columnDef, id }: ModelColumn<Data>) =>
  typeof columnDef.header === 'string' ? columnDef.header : id;

const sidewaysOnly: Modifier[] = [({ transform }) => ({ ...transform, y: 0 })];

// The kit's own strategy and keys assume that the first column is the leftmost; these use the headers' real positions.
const makeRoom: SortingStrategy = ({ rects, activeIndex, overIndex, index }) => {
  const [active, own] = [rects[activeIndex], rects[index]];
  const isPassed = index >= Math.min(activeIndex, overIndex) && index <= Math.max(activeIndex, overIndex);
  if (!active || !own || !isPassed || index === activeIndex) return null;
  // A passed header moves by the dragged one's width, towards the place that became free. If a
  // header 100 px wide is dragged from the left over two others, both shift by -100; in
  // right-to-left text they lie on its other side and shift by +100.
  return { x: Math.sign(active.left - own.left) * active.width, y: 0, scaleX: 1, scaleY: 1 };
};

const toNextHeader: KeyboardCoordinateGetter = (event, { active, context, currentCoordinates }) => {
  const way = { ArrowLeft: -1, ArrowRight: 1 }[event.code];
  // Starts from the header that the dragged one is over, so that repeated presses go on from
  // there, and from the dragged column itself while it is over none.
  const from = context.droppableRects.get(context.over?.id ?? active);
  if (!way || !from || !context.collisionRect) return undefined;
  // Comes before the search for a neighbour, so that an arrow key doesn't scroll at the outermost
  // column either.
  event.preventDefault();
  // The nearest header in the direction of the key. From a left of 100 among 0, 100 and 250,
  // ArrowRight finds 250 and ArrowLeft finds 0; from 250, ArrowRight finds none.
  const [next] = [...context.droppableRects.values()]
    .filter(({ left }) => (left - from.left) * way > 0)
    .toSorted((a, b) => (a.left - b.left) * way);
  // Puts centre over centre, which is what closestCenter compares. For a header of 100 px over one
  // of 160 px at 200, x is 230.
  return next && { x: next.left + (next.width - context.collisionRect.width) / 2, y: currentCoordinates.y };
};

// A short press still sorts, and a swipe still scrolls.
const MOUSE = { activationConstraint: { distance: 6 } };
const TOUCH = { activationConstraint: { delay: 250, tolerance: 6 } };
const KEYBOARD = { coordinateGetter: toNextHeader, scrollBehavior: 'auto' as const };
const AUTO_SCROLL = { threshold: { x: 0.1, y: 0 } };

/**
 * onDraggedChange gets the column's id when a drag starts and undefined when it ends, by a drop or
 * a cancel.
 */
interface ColumnReorderingProps<Data extends RowData> {
  table: TableModel<Data>;
  onDraggedChange: (columnId: string | undefined) => void;
  children: ReactNode;
}

/** Lets people drag the headers inside. The new order goes to the model and its `onColumnOrderChange`. */
export function ColumnReordering<Data extends RowData>({
  table,
  onDraggedChange,
  children,
}: ColumnReorderingProps<Data>) {
  const sensors = useSensors(
    useSensor(MouseSensor, MOUSE),
    useSensor(TouchSensor, TOUCH),
    useSensor(KeyboardSensor, KEYBOARD),
  );
  const nameOf = ({ id }: { id: UniqueIdentifier }) => columnName(table.getColumn(String(id))!);

  const announcements: Announcements = {
    onDragStart: ({ active }) => __('Picked up column %{name}.', { name: nameOf(active) }),
    // A header over its own place hasn't moved anywhere, so nothing is announced.
    onDragOver: ({ active, over }) =>
      over && over.id !== active.id
        ? __('%{name} moved to where %{other} was.', { name: nameOf(active), other: nameOf(over) })
        : undefined,
    onDragEnd: ({ active }) => __('Dropped column %{name}.', { name: nameOf(active) }),
    onDragCancel: ({ active }) => __('Column %{name} wasn’t moved.', { name: nameOf(active) }),
  };
  const draggable = __(
    'Press Space to pick up the column, use the arrow keys to move it, then press Space to drop it.',
  );

  function drop({ active, over }: DragEndEvent) {
    // Comes before the early return, so that a drop without effect ends the dragged state, too.
    onDraggedChange(undefined);
    if (!over || over.id === active.id) return;
    // Takes all leaf columns, although only visible, unpinned ones can be sorted, so that the
    // others stay in the order. If b is hidden in a, b, c, d, dropping a on c gives b, c, a, d.
    const order = table.getAllLeafColumns().map(({ id }) => id);
    table.setColumnOrder(arrayMove(order, order.indexOf(String(active.id)), order.indexOf(String(over.id))));
  }

  return (
    <DndContext
      sensors={sensors}
      modifiers={sidewaysOnly}
      collisionDetection={closestCenter}
      autoScroll={AUTO_SCROLL}
      accessibility={{ announcements, screenReaderInstructions: { draggable } }}
      onDragStart={({ active }) => onDraggedChange(String(active.id))}
      onDragCancel={() => onDraggedChange(undefined)}
      onDragEnd={drop}
    >
      <SortableContext items={table.getCenterVisibleLeafColumns()} strategy={makeRoom}>
        {children}
      </SortableContext>
    </DndContext>
  );
}
