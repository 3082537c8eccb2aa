/*
 * Shows the drop dialog while the drag state holds an open question, and starts loading its code
 * as soon as a drag begins, so that the question needn't wait for it after the drop.
 */
import { useEffect } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { isDragInProgress } from '#src/calendar/state/dragStateActions.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { calendarDragActions } from './calendarDragEngine.ts';

const DropDialog = loadableWithRetry(() => import('./DropDialog.tsx'));

/** The questions that a drop can raise. Their dialogs are preloaded while the box is being dragged. */
export function DropQuestions() {
  const isDragging = useCalendar('drag', isDragInProgress);
  const isAsking = useCalendar(
    'drag',
    (drag) =>
      drag.draggingShowConfirmationModal || drag.showPackageSplittingModal || !!drag.calendarRescheduleErrors,
  );
  useEffect(() => {
    if (isDragging) void DropDialog.preload();
  }, [isDragging]);
  // If the dialog fails, the drag is stopped, since nobody could answer the question that holds up
  // the drop.
  return (
    isAsking && (
      <AsideBoundary onFailure={calendarDragActions.stopDrag}>
        <DropDialog />
      </AsideBoundary>
    )
  );
}
