import {
  type CollisionDetection,
  type Modifier,
  MouseSensor,
  pointerWithin,
  rectIntersection,
  type UniqueIdentifier,
} from '@dnd-kit/core';
import { createContext, type MouseEvent, useCallback, useRef } from 'react';
import type { KnownBlockType } from './emailDocument.ts';

/** The places where a block can be dropped, beside the blocks themselves. */
export const DROP_PLACES = { CANVAS: 'content', REMOVAL: 'thrash' } as const;
const { CANVAS, REMOVAL } = DROP_PLACES;

interface DragState {
  /** The tile or block that is dragged. */
  active: { id: UniqueIdentifier; type?: KnownBlockType } | null;
  /** The block under the pointer, and whether the pointer is over its lower half. */
  over: { id: UniqueIdentifier; isBelow: boolean } | null;
  isDragging: boolean;
}

export const AT_REST: DragState = { active: null, over: null, isDragging: false };
export const DragStateContext = createContext(AT_REST);
DragStateContext.displayName = 'DragStateContext';

// A short text, such as a button's, is only written in once it has the focus. Until then, it moves its block.
const isWrittenIn = (element: HTMLElement) =>
  element.isContentEditable &&
  (element.contentEditable !== 'plaintext-only' || element === document.activeElement);

const isTaken = (target: EventTarget | null) =>
  (target instanceof HTMLElement && isWrittenIn(target)) ||
  (target instanceof Element && target.closest('input, textarea, select, [role=toolbar]') !== null);

/** Where somebody writes, moving the mouse marks words and drags nothing. */
export class BlockDragSensor extends MouseSensor {
  static override activators: typeof MouseSensor.activators = [
    {
      eventName: 'onMouseDown',
      handler: ({ nativeEvent }: MouseEvent) => nativeEvent.button !== 2 && !isTaken(nativeEvent.target),
    },
  ];
}
export const blockDragSensor = { activationConstraint: { distance: 8 } };

export const snapCenterToCursor: Modifier = ({ activatorEvent, draggingNodeRect, transform }) => {
  if (!draggingNodeRect || !(activatorEvent instanceof globalThis.MouseEvent)) return transform;
  const { left, top, width, height } = draggingNodeRect;
  return {
    ...transform,
    x: transform.x + activatorEvent.clientX - left - width / 2,
    y: transform.y + activatorEvent.clientY - top - height / 2,
  };
};

/** In the gaps between blocks the last block stays the target. */
export function useStickyCollisionDetection(): CollisionDetection {
  const last = useRef<UniqueIdentifier>(undefined);
  return useCallback((question) => {
    const { droppableRects, pointerCoordinates: pointer } = question;
    const [first] = [...pointerWithin(question), ...rectIntersection(question)];
    // It may have been removed since.
    const known = last.current !== undefined && droppableRects.has(last.current) ? last.current : undefined;
    const isGap = first?.id === CANVAS && known !== undefined && known !== REMOVAL;
    const id = first && !isGap ? first.id : known;
    last.current = id;
    if (id === undefined) return [];
    const place = droppableRects.get(id);
    const isBelow = Boolean(place && pointer && pointer.y > place.top + place.height / 2);
    return [{ id, data: { isBelow } }];
  }, []);
}

/** The place in the mail where a tile lands. */
export function dropIndex(ids: readonly string[], over: DragState['over']) {
  const index = ids.indexOf(String(over?.id));
  return index < 0 ? ids.length : index + Number(over!.isBelow);
}
