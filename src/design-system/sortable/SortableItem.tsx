/*
 * Makes list rows sortable by a handle instead of by their whole surface. The row registers itself
 * with the drag kit and moves with the transform it gets back. It passes the same result down
 * through a context, from which the handle takes the listeners that start a drag. The handle may
 * therefore sit at any depth in the row, but not outside one.
 */
import type { UniqueIdentifier } from '@dnd-kit/core';
import { useSortable } from '@dnd-kit/sortable';
import { createContext, use } from 'react';
import { DragIcon } from '#src/design-icons/DragIcon.tsx';
import {
  type AnyElementProps,
  type CommonProps,
  getHtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { IconSize } from '#src/design-system/icon/Icon.tsx';
import { __ } from '#src/design-system/texts.ts';
import { SORTABLE_TRANSITION, translationOf } from './sortableMovement.ts';
import { sortableRole } from './sortableTexts.ts';

/**
 * Null means that there is no row around, which DragHandle treats as an error.
 */
const RowContext = createContext<ReturnType<typeof useSortable> | null>(null);

/**
 * The lifted row needs a background and a zIndex because it slides over its neighbours.
 */
const row = recipe({
  base: { position: 'relative', borderRadius: 'l' },
  variants: { isDragging: { true: { zIndex: 1, background: 'background.elevated', boxShadow: 'elevated' } } },
});

/**
 * No ref for callers: the row's ref belongs to the drag kit, which measures the element through
 * it.
 */
type SortableItemProps = Omit<
  AnyElementProps<{
    id: UniqueIdentifier;
    /** False pins the row: it can't be dragged, and nothing can be dropped in its place. */
    isDraggable?: boolean;
  }>,
  'ref'
>;

/** A row of a `SortableArea` with the layout "list". People drag it by its `DragHandle`, so it may contain buttons. */
export function SortableItem({
  as: Element = 'div',
  id,
  isDraggable = true,
  children,
  ...rest
}: SortableItemProps) {
  const sortable = useSortable({
    id,
    disabled: { draggable: !isDraggable, droppable: !isDraggable },
    transition: SORTABLE_TRANSITION,
    attributes: sortableRole(),
  });
  // Only the node ref is used here. The listeners are left to the handle, so pressing elsewhere in
  // the row starts nothing.
  const { setNodeRef, transform, transition, isDragging } = sortable;
  // The style is taken out so that it can be merged after the movement; a transform from the
  // caller would replace the one that moves the row.
  const { style, ...attributes } = getHtmlProps(rest, row({ isDragging }));

  return (
    <Element
      {...attributes}
      ref={setNodeRef}
      style={{ transform: translationOf(transform), transition, ...style }}
    >
      <RowContext value={sortable}>{children}</RowContext>
    </Element>
  );
}
SortableItem.displayName = 'Quorvel.DesignSystem.SortableItem';

/**
 * Without touchAction none, a finger on the handle could scroll the page instead of dragging.
 */
const handle = recipe({
  base: {
    position: 'relative',
    display: 'inline-flex',
    alignItems: 'center',
    justifyContent: 'center',
    flex: 'none',
    width: '500',
    height: '500',
    borderRadius: 'm',
    color: 'foreground.neutralFaded',
    cursor: 'grab',
    touchAction: 'none',
    '&:enabled': { _hover: { background: 'background.transparentHover' } },
    '&[aria-pressed=true]': { cursor: 'grabbing' },
    _disabled: { opacity: 'disabled', cursor: 'default' },
  },
});

/** The handle for dragging a `SortableItem`. `name` is the name of its row. */
export function DragHandle({ name, size = 'm', ...rest }: CommonProps & { name: string; size?: IconSize }) {
  const sortable = use(RowContext);
  if (!sortable) throw new Error('A DragHandle must stand in a SortableItem.');
  // The activator ref marks the button as the place where a keyboard drag starts. For a pinned
  // row, aria-disabled is true and also disables the button itself.
  const { attributes, listeners, setActivatorNodeRef } = sortable;
  return (
    <button
      type="button"
      aria-label={__('Reorder %{name}', { name })}
      disabled={attributes['aria-disabled']}
      {...attributes}
      {...listeners}
      {...getHtmlProps(rest, handle())}
      ref={setActivatorNodeRef}
    >
      <DragIcon size={size} />
    </button>
  );
}
DragHandle.displayName = 'Quorvel.DesignSystem.DragHandle';
