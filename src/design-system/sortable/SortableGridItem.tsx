import './sortable.css';
import type { UniqueIdentifier } from '@dnd-kit/core';
import { useSortable } from '@dnd-kit/sortable';
import { Children } from 'react';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { GridLayout, type GridLayoutItemProps } from '#src/design-system/layout/GridLayout.tsx';
import { SORTABLE_TRANSITION, translationOf } from './sortableMovement.ts';
import { sortableRole } from './sortableTexts.ts';

interface SortableGridItemProps extends GridLayoutItemProps {
  /** Without an id, the cell can't be dragged. */
  id?: UniqueIdentifier;
  isDraggable?: boolean;
  unsafeStyle?: InlineStyle;
}

/** A cell of a `GridLayout` in a `SortableArea`. The whole cell is its handle. */
export function SortableGridItem({ id, isDraggable, unsafeStyle, ...rest }: SortableGridItemProps) {
  if (id === undefined) return <GridLayout.Item {...rest} />;
  return <Cell {...rest} id={id} isDraggable={isDraggable} unsafeStyle={unsafeStyle} />;
}
SortableGridItem.displayName = 'Quorvel.DesignSystem.SortableGridItem';

function Cell({
  id,
  isDraggable,
  unsafeStyle,
  children,
  ...rest
}: SortableGridItemProps & { id: UniqueIdentifier }) {
  const { attributes, listeners, setNodeRef, setActivatorNodeRef, transform, transition, isDragging } =
    useSortable({
      id,
      disabled: !isDraggable,
      transition: SORTABLE_TRANSITION,
      attributes: sortableRole(),
    });
  const setElement = (element: HTMLElement | null) => {
    setNodeRef(element);
    // Lets Space on a button inside the cell press that button instead of starting a drag.
    setActivatorNodeRef(element);
  };

  return (
    <GridLayout.Item {...rest}>
      <div
        {...(isDraggable && { ...attributes, ...listeners })}
        ref={setElement}
        className={cx('s-grdd__item', isDragging && '--is-dragging')}
        style={{ transform: translationOf(transform), transition, ...unsafeStyle }}
      >
        {Children.only(children)}
      </div>
    </GridLayout.Item>
  );
}
