/*
 * Lists the free times of one day as buttons, grouped into morning, afternoon and evening. The
 * groups come from the start text, while the start in seconds marks the appointment's current time
 * and is formatted for display. A click passes the whole slot on. The skeleton uses the same
 * layout while the times load.
 */
import type { Slot } from '#src/appointments/availability/availableSlots.ts';
import { __ } from '#src/appointments/texts.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, type StyleObject } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useClock } from './useClock.ts';

const part = css({ display: 'grid', gap: '100' });
const grid = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fill, minmax(92px, 1fr))]',
  gap: '100',
});
const time: StyleObject = { paddingInline: '50' };
const chosen: StyleObject = { ...time, background: 'background.accentFaded', borderColor: 'border.accent' };

/**
 * Compares text, which needs zero-padded hours: "09:30" sorts before "12", while "12:00" sorts
 * after it as the longer text and so falls in the afternoon. "17:00" is already evening.
 */
function partOfDay({ startTime }: Slot) {
  if (startTime < '12') return __('Morning');
  return startTime < '17' ? __('Afternoon') : __('Evening');
}

interface DayTimesProps {
  slots: readonly Slot[];
  /** The appointment's current start, if it is on this day. */
  currentStart?: number;
  onSelect: (slot: Slot) => void;
}

export function DayTimes({ slots, currentStart, onSelect }: DayTimesProps) {
  const { formatTime } = useClock();
  // Groups keep the order in which their first slot comes, so the slots must be in time order for
  // the morning to lead. A part of the day without slots gets no heading.
  return [...Map.groupBy(slots, partOfDay)].map(([name, ofPart]) => (
    <fieldset key={name} aria-label={name} className={part}>
      <Text font="body-xs-medium" color="neutralFaded" aria-hidden>
        {name}
      </Text>
      <div className={grid}>
        {ofPart.map((slot) => {
          const start = hmsToSeconds(slot.startTime);
          // Without a current start, no slot equals it and no button is marked.
          const isCurrent = start === currentStart;
          return (
            <Button
              key={start}
              variant="secondary"
              qaType="time-slot"
              aria-current={isCurrent || undefined}
              css={isCurrent ? chosen : time}
              onAction={() => onSelect(slot)}
            >
              {formatTime(start)}
            </Button>
          );
        })}
      </div>
    </fieldset>
  ));
}

export const DayTimesSkeleton = () => (
  <div className={part} aria-busy>
    <Skeleton width={64} height={20} />
    <div className={grid}>
      {Array.from({ length: 12 }, (_, index) => (
        <Skeleton key={index} height={40} />
      ))}
    </div>
  </div>
);
