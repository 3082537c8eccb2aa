import { useState } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { isDragInProgress } from '#src/calendar/state/dragStateActions.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { isCoveredAt } from './columnSizes.ts';

/**
 * Whether there is room to scroll the columns out from under a drawer. A drag closes the drawer, but the room stays
 * until the box is dropped. Otherwise the columns would move and the box would be over another one.
 */
export function useIsCovered(): boolean {
  const isCovered = useLocationValue(({ pathname }) => isCoveredAt(pathname));
  const isDragging = useCalendar('drag', isDragInProgress);
  const [hasRoom, setHasRoom] = useState(isCovered);
  if (hasRoom !== isCovered && !isDragging) setHasRoom(isCovered);
  return hasRoom;
}
