import type { CSSProperties } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { MINIMUM_TIME_STEP } from '#src/calendar/rules/daySeconds.ts';
import type { TimeRange } from '#src/calendar/state/Timeline.ts';

interface EventExtendHandleProps {
  event: TimeRange;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  style: CSSProperties;
}

export const isExtendHandle = (target: EventTarget) => (target as Element).matches('.event-extend-handle');

/** The handle that makes a box longer. The grid's own handlers react to the press. */
export function EventExtendHandle({ event, timelineInterval, style }: EventExtendHandleProps) {
  const length = event.endSeconds - event.startSeconds;
  const look = cx(
    'event-extend-handle',
    length <= MINIMUM_TIME_STEP && '--squeezed',
    length < 2 * timelineInterval && '--small',
  );
  return <div data-qa="event-extend-handle" className={look} style={style} />;
}
