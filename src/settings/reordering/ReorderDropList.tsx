/*
 * Lays out rows that can be sorted by dragging and reports each drop as an old and a new index.
 * ReorderDropList reads the ids and names from the props of its children, while DraggableOrderRow
 * registers itself under the same id, so both go through rowId and nameOf.
 */
import { Children, isValidElement, type ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';

const LIST_ID = 'change-order';
const rowId = (sortingId: number) => `${LIST_ID}-${sortingId}`;

const list = css({ display: 'flex', flexDirection: 'column', gap: '100' });
/**
 * Without minWidth '0' a flex child doesn't shrink below its content, and a long word could push
 * the handle out of the row.
 */
const content = css({ flexGrow: 1, minWidth: '0' });
const row = {
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '100',
  paddingInlineStart: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  background: 'background.elevated',
} as const;
// A mouse takes the row anywhere. A finger needs the rest of it to scroll.
const wholeRow = {
  '@media (hover: hover)': {
    position: 'static',
    '&::after': { content: '""', position: 'absolute', inset: '0' },
  },
} as const;

interface DraggableOrderRowProps {
  sortingId: number;
  index: number;
  /** The name that a screen reader announces; without one, the row's position. */
  name?: string;
  children: ReactNode;
}

/**
 * The index counts from 0 and the spoken position from 1, so an unnamed first row is '1'.
 */
const nameOf = ({ name, index }: Omit<DraggableOrderRowProps, 'children'>) => name ?? String(index + 1);

export const DraggableOrderRow = ({ children, ...place }: DraggableOrderRowProps) => (
  <SortableItem as="li" id={rowId(place.sortingId)} css={row}>
    <div className={content}>{children}</div>
    <DragHandle name={nameOf(place)} css={wholeRow} />
  </SortableItem>
);

interface ReorderDropListProps {
  onDragEnd: (move: { oldIndex: number; newIndex: number }) => void;
  /** `DraggableOrderRow`s. */
  children: ReactNode;
}

export function ReorderDropList({ onDragEnd, children }: ReorderDropListProps) {
  // The Map keeps the order of the children, so its keys serve as the ordered ids. Rows have to be
  // direct children, because a wrapper's props would lack the sortingId, and each sortingId must
  // be unique, or two rows would share one entry.
  const names = new Map(
    Children.toArray(children)
      .filter(isValidElement<DraggableOrderRowProps>)
      .map(({ props }) => [rowId(props.sortingId), nameOf(props)]),
  );
  return (
    <SortableArea
      layout="list"
      ids={[...names.keys()]}
      getLabel={(id) => names.get(id) ?? ''}
      onReorder={(_, { from, to }) => onDragEnd({ oldIndex: from, newIndex: to })}
    >
      <ul id={LIST_ID} className={list}>
        {children}
      </ul>
    </SortableArea>
  );
}
