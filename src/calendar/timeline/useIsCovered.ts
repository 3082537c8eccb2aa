import { useState } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { isDragInProgress } from '#src/calendar/state/dragStateActions.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { isCoveredAt } from './columnSizes.ts';

/**
 * Whether the columns have room to come out from under a drawer. A drag closes the drawer, but the room stays until the
 * box is let go: without it the columns would slide away, and the box would be over somebody else's.
 */
export function useIsCovered(): boolean {
  const isCovered = useLocationValue(({ pathname }) => isCoveredAt(pathname));
  const isDragging = useCalendar('drag', isDragInProgress);
  const [hasRoom, setHasRoom] = useState(isCovered);
  if (hasRoom !== isCovered && !isDragging) setHasRoom(isCovered);
  return hasRoom;
}
