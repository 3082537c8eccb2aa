/*
 * Draws one editable row for each entry of `time.timeSegments` and, from two entries on, a line
 * with two totals. It keeps no state of its own: the caller passes in the result of
 * `useServiceTimeSegments`, and every edit, move or removal goes back to that object with the
 * row's index. Indexes therefore have to refer to the same list that was rendered.
 */
import { TimeSegmentRow } from '#src/catalog/service-editor/TimeSegmentRow.tsx';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { useServiceTimeSegments } from './serviceTimeSegments.ts';

interface TimeSegmentRowsProps {
  time: ReturnType<typeof useServiceTimeSegments>;
  /** The extra time for booked add-ons. */
  addOnSeconds?: number;
}

/** A row for each part of a service's time, then the totals for the calendar and for clients. */
export function TimeSegmentRows({ time, addOnSeconds = 0 }: TimeSegmentRowsProps) {
  // Both totals come from the list that the rows show, and the add-on time is added to each later.
  // With totals of 3600 and 2700 and 600 for add-ons, the line shows 4200 and 3300 seconds as
  // durations.
  const { totalTime, clientTime } = time.calculateDurations(time.timeSegments);
  return (
    <>
      {time.timeSegments.map((segment, index) => (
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
      ))}
      {time.timeSegments.length > 1 && (
        <Text as="output" font="body-xs-regular" color="neutralFaded" qaType="segments-total">
          {__('Total time: %{total}. Clients see %{duration}.', {
            total: formatDuration({ seconds: totalTime + addOnSeconds }),
            duration: formatDuration({ seconds: clientTime + addOnSeconds }),
          })}
        </Text>
      )}
    </>
  );
}
