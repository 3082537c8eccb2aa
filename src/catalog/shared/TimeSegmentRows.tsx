import { TimeSegmentRow } from '#src/catalog/service-editor/TimeSegmentRow.tsx';
import type { useServiceTimeSegments } from './serviceTimeSegments.ts';

interface TimeSegmentRowsProps {
  time: ReturnType<typeof useServiceTimeSegments>;
}

/** A row for each stretch of a service's time. */
export const TimeSegmentRows = ({ time }: TimeSegmentRowsProps) =>
  time.timeSegments.map((segment, index) => (
    <TimeSegmentRow
      key={segment.id}
      index={index}
      type={segment.durationType}
      duration={segment.durationInSeconds}
      isMain={segment.isMainServicingTime}
      isFirst={index === 0}
      isLast={index === time.timeSegments.length - 1}
      onTypeChange={(durationType) => time.updateTimeSegment(index, { durationType })}
      onDurationChange={(durationInSeconds) => time.updateTimeSegment(index, { durationInSeconds })}
      onMoveUp={() => time.moveTimeSegment(index, 'up')}
      onMoveDown={() => time.moveTimeSegment(index, 'down')}
      onRemove={() => time.removeTimeSegment(index)}
    />
  ));
