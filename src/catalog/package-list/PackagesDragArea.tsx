/*
 * Provides the drag and drop around the package list: sensors, collision detection, screen reader
 * announcements, the floating label and a zone for cancelling. The drag state holds the dragged id
 * and the place chosen by keyboard. Arrow keys change that place in coordinateGetter, and
 * findCollisions reports it as the target, while pointer drags use packagesCollisionDetection. On
 * release the state is cleared, and the dragged id and target id go to onDrop, which decides what
 * the drop means.
 */
import {
  type Announcements,
  type CollisionDetection,
  DndContext,
  type KeyboardCoordinateGetter,
  KeyboardSensor,
  MouseSensor,
  TouchSensor,
  type UniqueIdentifier,
  useDroppable,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import { type ReactNode, useState } from 'react';
import { createPortal } from 'react-dom';
import { __ } from '#src/catalog/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { DragIcon } from '#src/design-icons/DragIcon.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { SortableDragOverlay } from '#src/design-system/sortable/SortableDragOverlay.tsx';
import { sortableInstructions } from '#src/design-system/sortable/sortableTexts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  applyPackageDrop,
  CANCEL_ZONE_ID,
  groupHolding,
  keyboardPlacesFor,
  PACKAGES_SORTABLE_CONSTANTS,
  packagesCollisionDetection,
  toSortablePackageId,
} from './packageOrder.ts';
import type { PackageGroup } from './usePackageGroups.ts';

const { ACTIVATION_DISTANCE, CANCEL_ZONE_Z_INDEX, OVERLAY_Z_INDEX, DROP_ANIMATION_MS } =
  PACKAGES_SORTABLE_CONSTANTS;
/**
 * A drag starts only after the pointer has moved this far, so plain clicks and taps on the rows
 * still work.
 */
const POINTER = { activationConstraint: { distance: ACTIVATION_DISTANCE } };
/**
 * Maps a key code to a step in the list of places. Other keys have no entry and so no step.
 */
const STEPS: Partial<Record<string, number>> = { ArrowUp: -1, ArrowDown: 1 };

const floating = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  height: 'fullHeight',
  paddingInline: '300',
  borderRadius: 'l',
  background: 'background.elevated',
});
const zone = recipe({
  base: {
    position: 'fixed',
    insetBlockEnd: '300',
    insetInline: '0',
    display: 'flex',
    alignItems: 'center',
    gap: '100',
    width: 'fit-content',
    marginInline: 'auto',
    paddingBlock: '200',
    paddingInline: '300',
    border: '1px dashed var(--color-border-neutral)',
    borderRadius: 'rounded',
    background: 'background.elevated',
    boxShadow: 'elevated',
  },
  variants: { isOver: { true: { borderColor: 'border.danger', background: 'background.dangerFaded' } } },
});

/**
 * Registers itself as a drop target, so it has to be rendered inside the DndContext. It is mounted
 * only during a drag.
 */
function CancelZone() {
  const { setNodeRef, isOver } = useDroppable({ id: CANCEL_ZONE_ID });
  return (
    <div
      ref={setNodeRef}
      data-qa={CANCEL_ZONE_ID}
      className={zone({ isOver })}
      style={{ zIndex: CANCEL_ZONE_Z_INDEX }}
    >
      <CloseIcon />
      <Text font="body-s-semibold">{__('Drop here to cancel')}</Text>
    </div>
  );
}

/**
 * The id may belong to a package or a category. A package with this id is looked for in the group
 * first; if none matches, the id is the category's own and the group's name is used. An unknown id
 * gives an empty string.
 */
function nameOf(groups: readonly PackageGroup[], id: string) {
  const group = groupHolding(groups, id);
  return (
    (group?.packages.find(({ templateId }) => toSortablePackageId(templateId) === id) ?? group)?.name ?? ''
  );
}

/**
 * Builds the texts read out during a drag. They describe where the item would land, although the
 * groups themselves don't change until the drop.
 */
function announcementsFor(groups: readonly PackageGroup[]): Announcements {
  function describePlace(activeId: string, overId: UniqueIdentifier) {
    const name = nameOf(groups, activeId);
    if (overId === CANCEL_ZONE_ID) return __('%{name} wasn’t moved.', { name });
    // Tries the drop out on the groups to learn the resulting place. If it changes nothing, the
    // current groups already give the right answer.
    const after = applyPackageDrop(groups, activeId, String(overId))?.groups ?? groups;
    const group = groupHolding(after, activeId);
    if (!group) return undefined;
    // Stays -1 when a category is dragged, because no package carries its id. A package found at
    // index 1 is read out as position 2 in its category, while a category at index 1 of the groups
    // is at position 2 of the list.
    const place = group.packages.findIndex(({ templateId }) => toSortablePackageId(templateId) === activeId);
    return place < 0
      ? __('%{name} is at position %{position}.', { name, position: after.indexOf(group) + 1 })
      : __('%{name} is at position %{position} in %{category}.', {
          name,
          position: place + 1,
          category: group.name,
        });
  }
  return {
    onDragStart: ({ active }) => describePlace(String(active.id), active.id),
    // Being over nothing is read out like the cancel zone, which matches onDragEnd: without a
    // target no drop is reported.
    onDragOver: ({ active, over }) => describePlace(String(active.id), over?.id ?? CANCEL_ZONE_ID),
    onDragEnd: ({ active }) => __('Dropped %{name}.', { name: nameOf(groups, String(active.id)) }),
    onDragCancel: ({ active }) => describePlace(String(active.id), CANCEL_ZONE_ID),
  };
}

interface PackagesDragAreaProps {
  groups: readonly PackageGroup[];
  onDrop: (activeId: string, overId: string) => void;
  children: ReactNode;
}

/** Packages and categories in it are dragged by mouse, finger and keyboard. */
export function PackagesDragArea({ groups, onDrop, children }: PackagesDragAreaProps) {
  // Categories surround their packages, so the arrow keys go through a list of places instead of looking for the
  // nearest one.
  const [drag, setDrag] = useState<{ id: string; keyboardPlace: string }>();

  // Moves a keyboard drag by one place per key press and returns the coordinates to which the
  // dragged item goes.
  const coordinateGetter = useStableCallback<
    Parameters<KeyboardCoordinateGetter>,
    ReturnType<KeyboardCoordinateGetter>
  >((event, { context }) => {
    const step = STEPS[event.code];
    if (!step || !drag) return undefined;
    // Keeps the arrow key from also scrolling the page.
    event.preventDefault();
    const places = keyboardPlacesFor(groups, drag.id);
    // With places a, b and c and the item at b, ArrowDown reads index 2 and gives c. Pressing it
    // again reads index 3, finds nothing and leaves the item where it is. ArrowUp at a reads index
    // -1 with the same effect.
    const keyboardPlace = places[places.indexOf(drag.keyboardPlace) + step];
    if (!keyboardPlace) return undefined;
    // Remembered here because findCollisions takes the keyboard target from this state and not
    // from the coordinates.
    setDrag({ ...drag, keyboardPlace });
    const rect = context.droppableRects.get(keyboardPlace);
    return rect && { x: rect.left, y: rect.top };
  });
  const sensors = useSensors(
    useSensor(MouseSensor, POINTER),
    useSensor(TouchSensor, POINTER),
    useSensor(KeyboardSensor, { coordinateGetter, scrollBehavior: 'auto' }),
  );
  // Keyboard drags have no pointer coordinates. Their target is the remembered place, or the
  // dragged item itself until a place is known, so that nothing moves.
  const findCollisions: CollisionDetection = (args) =>
    args.pointerCoordinates
      ? packagesCollisionDetection(args)
      : [{ id: drag?.keyboardPlace ?? args.active.id }];

  // The cancel zone and the overlay are drawn into document.body, out of reach of clipping by the
  // list's containers. In the React tree they remain children of the DndContext, which their hooks
  // depend on.
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={findCollisions}
      accessibility={{
        announcements: announcementsFor(groups),
        screenReaderInstructions: sortableInstructions(),
      }}
      onDragStart={({ active }) => setDrag({ id: String(active.id), keyboardPlace: String(active.id) })}
      onDragCancel={() => setDrag(undefined)}
      onDragEnd={({ active, over }) => {
        setDrag(undefined);
        // The id of the cancel zone is passed on like any other target, so onDrop has to cope with
        // ids that are neither a package nor a category.
        if (over) onDrop(String(active.id), String(over.id));
      }}
    >
      {children}
      {createPortal(
        <>
          {drag && <CancelZone />}
          <SortableDragOverlay
            zIndex={OVERLAY_Z_INDEX}
            dropAnimation={{ duration: DROP_ANIMATION_MS }}
            style={{ height: 64 }}
          >
            {drag && (
              <div className={floating}>
                <DragIcon />
                <Text font="body-s-semibold" overflow="ellipsis">
                  {nameOf(groups, drag.id)}
                </Text>
              </div>
            )}
          </SortableDragOverlay>
        </>,
        document.body,
      )}
    </DndContext>
  );
}
