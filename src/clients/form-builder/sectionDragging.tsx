/*
 * Lets a team member build up a form by dragging: tiles for new sections go into drop areas, and
 * existing sections move within the list. Both kinds of drag share one context, and the data
 * attached to the dragged item tells them apart. The collision rule then offers each kind its own
 * targets. Dropping a tile calls back with the section type and position, whereas moving a section
 * dispatches straight to the builder's state.
 */
import {
  closestCenter,
  type CollisionDetection,
  DndContext,
  type DragEndEvent,
  DragOverlay,
  KeyboardSensor,
  MouseSensor,
  pointerWithin,
  TouchSensor,
  useDndContext,
  useDraggable,
  useDroppable,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import { SortableContext, sortableKeyboardCoordinates, verticalListSortingStrategy } from '@dnd-kit/sortable';
import { type ReactNode, useState } from 'react';
import { createPortal } from 'react-dom';
import { __ } from '#src/clients/texts.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { sortableAnnouncements, sortableInstructions } from '#src/design-system/sortable/sortableTexts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useBuilder } from './consultationFormBuilderStore.tsx';

export const SECTION_DRAG_TYPE = 'Section';

interface SectionTile {
  sectionType: string;
  name: string;
}

/**
 * A press becomes a drag once the pointer has moved more than 4 pixels. Below that it stays a
 * click, which the tiles need because pressing one adds its section.
 */
const POINTER = { activationConstraint: { distance: 4 } };
const KEYBOARD = { coordinateGetter: sortableKeyboardCoordinates };

type Dragged = { data: { current?: Record<string, unknown> } } | null;
const tileOf = (active: Dragged) =>
  active?.data.current?.type === SECTION_DRAG_TYPE ? (active.data.current.tile as SectionTile) : undefined;

/** A new section is dropped on the area under the pointer, an existing one on the nearest section. */
const findTarget: CollisionDetection = (drag) => {
  const isTile = Boolean(tileOf(drag.active));
  // Drop areas carry a `position` in their data and sections don't. A tile therefore meets just
  // the areas, and a section just the other sections.
  const droppableContainers = drag.droppableContainers.filter(
    ({ data }) => (data.current?.position !== undefined) === isTile,
  );
  // `closestCenter` finds a target however far away the pointer is. For a tile the pointer must
  // first be within some droppable, otherwise there is no target and letting go adds nothing.
  const isOverForm = !isTile || pointerWithin(drag).length > 0;
  return isOverForm ? closestCenter({ ...drag, droppableContainers }) : [];
};

interface DragAndDropProps {
  onDropTile: (sectionType: string, position: number) => void;
  children: ReactNode;
}

export function DragAndDropProvider({ onDropTile, children }: DragAndDropProps) {
  const { store, dispatch } = useBuilder();
  const ids = store.sectionPositions;
  const [tile, setTile] = useState<SectionTile>();
  const sensors = useSensors(
    useSensor(MouseSensor, POINTER),
    useSensor(TouchSensor, POINTER),
    useSensor(KeyboardSensor, KEYBOARD),
  );

  function drop({ active, over }: DragEndEvent) {
    // The `tile` read below is still the one from this render; setting the state doesn't change it
    // until the next.
    setTile(undefined);
    if (!over || over.id === active.id) return;
    // A tile can only have landed on a drop area, so `position` is there. For a section, the new
    // index is that of the section it was dropped on: with a, b, c, dropping a on c gives 2.
    if (tile) onDropTile(tile.sectionType, over.data.current?.position as number);
    else
      dispatch({
        type: 'CHANGE_SECTION_POSITION',
        payload: { id: `${active.id}`, newIndex: ids.indexOf(`${over.id}`) },
      });
  }

  const announcements = sortableAnnouncements(ids, (id) => store.sections[id]?.name ?? '');
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={findTarget}
      accessibility={{ announcements, screenReaderInstructions: sortableInstructions() }}
      onDragStart={({ active }) => setTile(tileOf(active))}
      onDragEnd={drop}
      onDragCancel={() => setTile(undefined)}
    >
      <SortableContext items={ids as string[]} strategy={verticalListSortingStrategy}>
        {children}
      </SortableContext>
      {tile &&
        createPortal(
          <DragOverlay zIndex={2 ** 31 - 1}>
            <div className={css(TILE, { boxShadow: 'elevated' })}>
              <PlusIcon />
              {tile.name}
            </div>
          </DragOverlay>,
          document.body,
        )}
    </DndContext>
  );
}

const TILE = {
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  width: 'fullWidth',
  paddingBlock: '150',
  paddingInline: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  background: 'background.base',
  textStyle: 'body.s.medium',
  textAlign: 'start',
} as const;
const tileButton = css(TILE, {
  cursor: 'grab',
  '&:enabled': { _hover: { background: 'background.baseHover' } },
  _disabled: { opacity: 'disabled', cursor: 'default' },
});

/**
 * Pressing it adds the section at the end, which also works by key and touch. With a mouse it can be dragged to its
 * place.
 */
export function DraggableTile({
  tile,
  isDisabled,
  onAction,
}: {
  tile: SectionTile;
  isDisabled: boolean;
  onAction: () => void;
}) {
  // Of the drag listeners, the button takes just the one for the mouse. Keys and touch thus remain
  // ordinary presses, and the keyboard sensor doesn't start a drag from here.
  const { setNodeRef, listeners } = useDraggable({
    id: `tile-${tile.sectionType}`,
    data: { type: SECTION_DRAG_TYPE, tile },
    disabled: isDisabled,
  });
  return (
    <button
      ref={setNodeRef}
      type="button"
      className={tileButton}
      disabled={isDisabled}
      onClick={onAction}
      onMouseDown={(event) => listeners?.onMouseDown?.(event)}
    >
      {isDisabled ? <CheckIcon /> : <PlusIcon />}
      {tile.name}
    </button>
  );
}

/**
 * The `position` in the data is what `findTarget` recognises a drop area by, and what `drop`
 * passes on.
 */
const useDropArea = (position: number) => useDroppable({ id: `place-${position}`, data: { position } });

/**
 * The background is clipped to the content box, so the visible line is thinner than the area that
 * accepts a drop.
 */
const gapLine = css({
  height: '200',
  paddingBlock: '[6px]',
  backgroundClip: 'content-box',
  '&[data-over]': { backgroundColor: 'background.accent' },
});

/** The drop area between two sections. */
export function SmallDropzone({ position }: { position: number }) {
  const { setNodeRef, isOver } = useDropArea(position);
  // React would write `false` out as data-over="false", which the `[data-over]` style also
  // matches. With `undefined` the attribute is left out.
  return <div ref={setNodeRef} className={gapLine} data-over={isOver || undefined} />;
}

const area = css({
  marginBlockStart: '200',
  padding: '400',
  border: '1px dashed var(--color-border-neutral)',
  borderRadius: 'l',
  textAlign: 'center',
  '&[data-over]': { background: 'background.accentFaded', borderColor: 'border.accent' },
});

export function Dropzone({ position }: { position: number }) {
  const { setNodeRef, isOver } = useDropArea(position);
  // True just while a new tile is dragged; moving an existing section leaves the text as it is,
  // since it can't be dropped here.
  const isDragging = Boolean(tileOf(useDndContext().active));
  return (
    <div ref={setNodeRef} className={area} data-over={isOver || undefined} data-qa="section-dropzone">
      {position === 0 && <Text font="header-xs-semibold">{__('Add your first section')}</Text>}
      <Text color="neutralFaded">
        {isDragging ? __('Drop the section here') : __('Select a section, or drag it here')}
      </Text>
    </div>
  );
}
