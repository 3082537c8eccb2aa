import { useMemo } from 'react';
import { calendarProviderSettingsStore } from '#src/calendar/data/calendarProviderSettingsStore.ts';
import { getOuterProcessing } from '#src/calendar/rules/bookingSegments.ts';
import { getDayFraction } from '#src/calendar/rules/daySeconds.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';

interface Dragged {
  draggingEvent: Pick<DraggedEvent, 'event'>;
  /** The height of the whole day, in pixels. */
  timelineHeight: number;
}

/** By how many pixels a box starts later and ends sooner than its booking while processing time is hidden. */
export function useProcessingTimeDragOffsets({ draggingEvent: { event }, timelineHeight }: Dragged) {
  const isShown = calendarProviderSettingsStore((settings) => settings.displayProcessingTimeSegments);
  return useMemo(() => {
    const hidden = !isShown && event.type === 'booking' ? event.record.bookingTimeSegments : [];
    const { leading, trailing } = getOuterProcessing(hidden);
    return {
      dragAndDropOffset: getDayFraction(leading) * timelineHeight,
      extendHandleOffset: getDayFraction(trailing) * timelineHeight,
    };
  }, [event, isShown, timelineHeight]);
}
