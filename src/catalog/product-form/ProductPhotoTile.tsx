/*
 * Shows a product photo as a tile that can be reordered, edited and deleted, and provides the area
 * in which such tiles are sorted. The picture itself is the drag handle, while the buttons below
 * it stay outside the handle. The area reports a finished move by photo keys; the tile's buttons
 * report its index. Neither changes the list: the parent does so and passes the new order back.
 */
import { useSortable } from '@dnd-kit/sortable';
import type { ReactNode } from 'react';
import { cropStyle } from '#src/catalog/inventory/ProductLine.tsx';
import { __ } from '#src/catalog/texts.ts';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { SORTABLE_TRANSITION, translationOf } from '#src/design-system/sortable/sortableMovement.ts';
import { sortableRole } from '#src/design-system/sortable/sortableTexts.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import type { FileWithMeta } from './productForm.ts';

const TOUCH_DELAY = 200;

/**
 * The raised z-index keeps a dragged tile above its neighbours while it passes over them.
 */
const tile = css({
  position: 'relative',
  display: 'grid',
  gap: '50',
  '&[data-dragging=true]': { zIndex: 1, opacity: '[0.8]' },
});
/**
 * The outline marks the tile under the dragged one. The dragged tile itself is left out, although
 * it can count as being over its own place.
 */
const handle = css({
  position: 'relative',
  display: 'block',
  borderRadius: 'l',
  cursor: 'grab',
  touchAction: 'manipulation',
  '&[data-over=true]': { outline: '2px solid var(--color-foreground-accent)' },
});
/**
 * The tag lies on top of the handle, so it lets pointer events through; otherwise a drag couldn't
 * start at that corner.
 */
const mark = css({
  position: 'absolute',
  insetBlockStart: '100',
  insetInlineStart: '100',
  pointerEvents: 'none',
});
const actions = css({ display: 'flex', justifyContent: 'center' });
/**
 * Also used for the preview in PhotoCropDialog, so both show the same square. Covering it cuts off
 * only the longer side, which is why the crop moves along a single axis.
 */
export const squarePhoto = css({
  display: 'block',
  width: 'fullWidth',
  aspectRatio: '[1]',
  objectFit: 'cover',
  borderRadius: 'l',
  background: 'background.neutralFaded',
});

/**
 * Positions are counted from 1 for people: index 0 reads as 'Photo 1'. The name belongs to the
 * place, so it changes when a photo moves.
 */
const nameAt = (index: number) => __('Photo %{number}', { number: index + 1 });

interface TouchDragDropProviderProps {
  /**
   * Must be in the order in which the tiles are shown, since both labels and drop positions are
   * looked up by index.
   */
  keys: readonly string[];
  /**
   * The drop index is translated into the key at that place: with keys a, b and c, moving a to
   * index 2 calls this with a and c.
   */
  onDragEnd: (draggedKey: string, targetKey: string) => void;
  children: ReactNode;
}

/** Lets the tiles in it be dragged: by mouse, by keyboard, and by a finger that has rested on one. */
export const TouchDragDropProvider = ({ keys, onDragEnd, children }: TouchDragDropProviderProps) => (
  <SortableArea
    ids={keys}
    touchDelay={TOUCH_DELAY}
    getLabel={(key) => nameAt(keys.indexOf(key))}
    onReorder={(_, { id, to }) => onDragEnd(id, keys[to]!)}
  >
    {children}
  </SortableArea>
);

interface ProductPhotoTileProps {
  fileWithMeta: FileWithMeta;
  /**
   * Index 0 makes this the main photo and shows the tag.
   */
  index: number;
  onDelete: (index: number) => void;
  onEdit: (index: number) => void;
}

export function ProductPhotoTile({
  fileWithMeta: { key, url, crop },
  index,
  onDelete,
  onEdit,
}: ProductPhotoTileProps) {
  const name = nameAt(index);
  // The id must be the same key that the surrounding area lists. The two refs split the roles: the
  // whole tile moves, but only the picture button starts a drag.
  const {
    attributes,
    listeners,
    setNodeRef,
    setActivatorNodeRef,
    transform,
    transition,
    isDragging,
    isOver,
  } = useSortable({
    id: key,
    data: { type: 'product-photo', name: key },
    transition: SORTABLE_TRANSITION,
    attributes: sortableRole(),
  });
  return (
    <div
      ref={setNodeRef}
      data-qa="product-photo"
      data-dragging={isDragging}
      className={tile}
      style={{ transform: translationOf(transform), transition }}
    >
      <button
        type="button"
        {...attributes}
        {...listeners}
        ref={setActivatorNodeRef}
        aria-label={__('Reorder %{name}', { name })}
        data-over={isOver && !isDragging}
        className={handle}
        // A long press starts dragging and must not open the browser's menu.
        onContextMenu={(event) => event.preventDefault()}
      >
        <img src={url} alt="" draggable={false} className={squarePhoto} style={cropStyle(crop)} />
      </button>
      {index === 0 && <Tag className={mark}>{__('Main photo')}</Tag>}
      <div className={actions}>
        <Button variant="tertiary" isLabelHidden icon={EditIcon} onAction={() => onEdit(index)}>
          {__('Edit %{name}', { name })}
        </Button>
        <Button variant="tertiary" isLabelHidden icon={TrashIcon} onAction={() => onDelete(index)}>
          {__('Delete %{name}', { name })}
        </Button>
      </div>
    </div>
  );
}
