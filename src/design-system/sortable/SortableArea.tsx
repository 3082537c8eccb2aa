import {
  closestCenter,
  DndContext,
  type DragEndEvent,
  KeyboardSensor,
  type Modifier,
  MouseSensor,
  TouchSensor,
  type UniqueIdentifier,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import {
  arrayMove,
  rectSortingStrategy,
  SortableContext,
  sortableKeyboardCoordinates,
  verticalListSortingStrategy,
} from '@dnd-kit/sortable';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { SortableDragOverlay } from './SortableDragOverlay.tsx';
import { sortableAnnouncements, sortableInstructions } from './sortableTexts.ts';

const MOUSE = { activationConstraint: { distance: 4 } };
const KEYBOARD = { coordinateGetter: sortableKeyboardCoordinates };
const upAndDownOnly: Modifier = ({ transform }) => ({ ...transform, x: 0 });

interface DragStart {
  id: UniqueIdentifier;
  scrollTop: number;
  /** Of the item, from the top of the window, in px. */
  top: number;
  /** From the item's lower edge to the end of what scrolls, in px. */
  room: number;
}

/** An item dragged past the end would lengthen what scrolls, which would then scroll on without end. */
function useStayInside(): Modifier {
  const start = useRef<DragStart>(undefined);
  return useCallback(({ active, draggingNodeRect, scrollableAncestors: [scroller], transform }) => {
    if (!active || !draggingNodeRect || !scroller) {
      start.current = undefined;
      return transform;
    }
    const { scrollTop, scrollHeight } = scroller;
    if (start.current?.id !== active.id) {
      const edge = scroller === document.scrollingElement ? 0 : scroller.getBoundingClientRect().top;
      const room = Math.max(0, edge + scrollHeight - scrollTop - draggingNodeRect.bottom);
      start.current = { id: active.id, scrollTop, top: draggingNodeRect.top, room };
    }
    // When rows come into a long list, the kit measures the item anew, and counts what was scrolled until then itself.
    const counted = start.current.top - draggingNodeRect.top;
    const scrolled = scrollTop - start.current.scrollTop - counted;
    return { ...transform, y: Math.min(transform.y, start.current.room - scrolled) };
  }, []);
}

const LAYOUTS = {
  // The whole cell is the handle, so a swipe has to be distinguished from a drag.
  grid: {
    strategy: rectSortingStrategy,
    modifiers: [],
    touch: { activationConstraint: { delay: 250, tolerance: 8 } },
  },
  list: { strategy: verticalListSortingStrategy, modifiers: [upAndDownOnly], touch: MOUSE },
};

// Above every drawer and dialog.
const OVERLAY_Z_INDEX = 2 ** 31 - 1;

// Otherwise a drawer or dialog would react to Escape. The drag kit checks the key's code, the layers its name.
function keepEscapeForDrag(event: KeyboardEvent) {
  if (event.key !== 'Escape') return;
  event.preventDefault();
  event.stopPropagation();
  document.dispatchEvent(new KeyboardEvent('keydown', { code: 'Escape' }));
}

export interface SortableMove<Id> {
  id: Id;
  from: number;
  to: number;
}

interface SortableAreaProps<Id extends UniqueIdentifier> {
  ids: readonly Id[];
  /** Only when the order has changed. */
  onReorder: (ids: Id[], move: SortableMove<Id>) => void;
  /** The item's name in the screen reader's announcements. */
  getLabel: (id: Id) => string;
  /** "grid" contains `SortableGridItem`s, "list" contains `SortableItem`s with a `DragHandle` each. */
  layout?: keyof typeof LAYOUTS;
  /** The copy that follows the pointer; by default the item itself moves. */
  renderOverlay?: (id: Id) => ReactNode;
  /** How long a finger has to rest before dragging starts; by default the layout decides. */
  touchDelay?: number;
  children: ReactNode;
}

/** Lets people reorder the items inside by mouse, finger and keyboard. The caller stores the order. */
export function SortableArea<Id extends UniqueIdentifier>({
  ids,
  onReorder,
  getLabel,
  layout = 'grid',
  renderOverlay,
  touchDelay,
  children,
}: SortableAreaProps<Id>) {
  const { strategy, modifiers, touch } = LAYOUTS[layout];
  const [activeId, setActiveId] = useState<Id>();
  const stayInside = useStayInside();
  const sensors = useSensors(
    useSensor(MouseSensor, MOUSE),
    useSensor(
      TouchSensor,
      touchDelay ? { activationConstraint: { delay: touchDelay, tolerance: 8 } } : touch,
    ),
    useSensor(KeyboardSensor, KEYBOARD),
  );

  useEffect(() => {
    if (activeId === undefined) return undefined;
    window.addEventListener('keydown', keepEscapeForDrag, true);
    return () => window.removeEventListener('keydown', keepEscapeForDrag, true);
  }, [activeId]);

  function drop({ active, over }: DragEndEvent) {
    setActiveId(undefined);
    const id = active.id as Id;
    const [from, to] = [ids.indexOf(id), ids.indexOf(over?.id as Id)];
    if (from >= 0 && to >= 0 && from !== to) onReorder(arrayMove([...ids], from, to), { id, from, to });
  }

  return (
    <DndContext
      sensors={sensors}
      modifiers={[...modifiers, stayInside]}
      collisionDetection={closestCenter}
      accessibility={{
        announcements: sortableAnnouncements(ids, getLabel),
        screenReaderInstructions: sortableInstructions(),
      }}
      onDragStart={({ active }) => setActiveId(active.id as Id)}
      onDragEnd={drop}
      onDragCancel={() => setActiveId(undefined)}
    >
      <SortableContext items={ids as Id[]} strategy={strategy}>
        {children}
      </SortableContext>
      {renderOverlay &&
        createPortal(
          <SortableDragOverlay zIndex={OVERLAY_Z_INDEX}>
            {activeId !== undefined && renderOverlay(activeId)}
          </SortableDragOverlay>,
          document.body,
        )}
    </DndContext>
  );
}
SortableArea.displayName = 'Quorvel.DesignSystem.SortableArea';
