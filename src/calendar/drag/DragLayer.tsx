/*
 * Draws the box that follows the pointer during a drag, on top of the grid's columns. The dragged
 * event comes from the drag state; its column on the current page gives the horizontal place, and
 * its times, corrected by the offsets for processing time, give the vertical one. The event is
 * then rewritten with times that count from the layer's own top, so the ordinary event drawing can
 * be used for it.
 */
import './drag.css';
import { cx } from '#src/design-system/foundations/css.ts';
import { readSegments } from '#src/calendar/data/calendarEvents.ts';
import { drawEvent } from '#src/calendar/event-box/drawEvent.tsx';
import { useFindOwnStatus } from '#src/calendar/event-box/useFindOwnStatus.ts';
import { stretchSegments } from '#src/calendar/rules/bookingSegments.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { findTimelineIndex } from '#src/calendar/rules/dragRules.ts';
import type { BoxEvent, DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { draggedTimeLabel } from './describeDragged.ts';
import { EventExtendHandle } from './EventExtendHandle.tsx';
import { useProcessingTimeDragOffsets } from './useProcessingTimeDragOffsets.ts';

interface DragLayerProps {
  timelines: TimelinePage;
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

/** The copy of the box that is being dragged. Only this copy is redrawn while it moves. */
export function DragLayer(props: DragLayerProps) {
  const dragged = useCalendar('drag', ({ draggingEvent }) => draggingEvent);
  // Stays -1 when nothing is dragged or when the event's column isn't on this page, and then no
  // copy is drawn.
  const column = dragged ? findTimelineIndex(props.timelines, dragged.timeline) : -1;
  return dragged && column >= 0 && <DraggedBox {...props} dragged={dragged} column={column} />;
}

/** The event as the copy shows it: placed at the top of the layer, because only the layer moves. */
function toCopy(dragged: DraggedEvent, top: number, bottom: number): BoxEvent {
  const { event, start, end } = dragged;
  const part = { startSeconds: 0, endSeconds: bottom - top };
  const copy = {
    ...part,
    key: `${event.key}-dragging`,
    startsHere: true,
    isRepeated: false,
    timeLabel: draggedTimeLabel(dragged),
  };
  if (event.type !== 'booking') return { ...event, ...copy };
  // The segments are stretched to the dragged length first, then placed relative to the top of the
  // copy. If the copy begins 900 seconds before the event's start, `start - top` is 900.
  const segments = readSegments(
    stretchSegments(event.record.bookingTimeSegments, end - start),
    start - top,
    part,
  );
  return { ...event, ...copy, segments, isHiddenByVisibilityFilters: false };
}

function DraggedBox({
  dragged,
  column,
  timelines,
  timelineInterval,
  scale,
}: DragLayerProps & { dragged: DraggedEvent; column: number }) {
  const findOwnStatus = useFindOwnStatus();
  const isDropped = useCalendar('drag', ({ dragIsPending }) => dragIsPending);
  const offsets = useProcessingTimeDragOffsets({
    draggingEvent: dragged,
    timelineHeight: DAY_SECONDS * scale,
  });
  // The offsets are in pixels, so dividing by the scale turns them into seconds: at 0.02 pixels a
  // second, an offset of -18 moves the top 900 seconds earlier. Both ends are kept within the day.
  const top = Math.max(dragged.start + offsets.dragAndDropOffset / scale, 0);
  const bottom = Math.min(dragged.end - offsets.extendHandleOffset / scale, DAY_SECONDS);
  const copy = toCopy(dragged, top, bottom);
  // The layer is exactly one column wide, so a shift of 100% is one column: with four columns,
  // column 2 is 25% wide and moves by 200%, which is half of the grid. Once dropped, the copy
  // loses its handle, because a pending drop can't be resized.
  return (
    <div
      aria-hidden
      className={cx('timeline-drag', isDropped && '--dropped')}
      style={{
        width: `${100 / timelines.length}%`,
        translate: `calc(${column * 100}% * var(--forward)) ${top * scale}px`,
      }}
    >
      {drawEvent(copy, {
        person: dragged.timeline.name,
        scale,
        slot: undefined,
        isToday: false,
        ownStatus: findOwnStatus(copy),
      })}
      {!isDropped && (
        <EventExtendHandle
          event={copy}
          timelineInterval={timelineInterval}
          style={{ top: copy.endSeconds * scale }}
        />
      )}
    </div>
  );
}
