/*
 * Edits one weekday's time ranges in a routed modal, on a local draft. The route's index finds the
 * day through getDayData, and its ranges seed the state. Apply sorts the draft, passes it to
 * onApply and closes the modal, while Cancel closes it and drops the draft.
 */
import { useState } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { ScheduleDay } from './resourceFormValues.ts';
import {
  rangeAfter,
  getTimeRangeErrors,
  timeValueToMinutes,
  totalAvailabilityTime,
} from './resourceTimes.ts';
import { TimeRangeRows } from './TimeRangeRows.tsx';
import { useResourceTimeOptions } from './useResourceTimeOptions.ts';

interface DayProps {
  getDayData: (index: number) => ScheduleDay | undefined;
  onApply: (index: number, day: ScheduleDay) => void;
}

function DayEditor({ getDayData, onApply, match, closeModal }: DayProps & RoutedModalProps) {
  const index = Number(match.params.dayIndex);
  const day = getDayData(index);
  const { startTimeOptions, endTimeOptions } = useResourceTimeOptions();
  // A disabled day starts with no rows, although its timeRanges may still hold hours. The seed is
  // read on the first render only, so a later change to the day doesn't reach the draft.
  const [ranges, setRanges] = useState(day?.enabled ? day.timeRanges : []);
  if (!day) return null;

  const errors = getTimeRangeErrors(ranges);
  const isSound = !errors.some(Boolean);
  const next = rangeAfter(ranges);
  // Overlapping or reversed ranges would give a misleading sum, so they are left out and the
  // header asks for a check instead.
  const total = formatDuration(totalAvailabilityTime(isSound ? ranges : []), { style: 'long' });

  function apply() {
    // Sorting goes by minutes because the markers don't sort as text: START_OF_DAY would land
    // after "09:00".
    const inOrder = ranges.toSorted(
      (a, b) => timeValueToMinutes(a.startTime) - timeValueToMinutes(b.startTime),
    );
    // Removing every range disables the day but keeps its former hours, so timeRanges isn't
    // emptied here. toResourceInput sends no hours for a disabled day.
    onApply(index, {
      ...day!,
      enabled: ranges.length > 0,
      timeRanges: ranges.length ? inOrder : day!.timeRanges,
    });
    closeModal();
  }

  return (
    <Modal isOpen title={day.dayNamePlural} mobileHeight="hug" onClose={closeModal}>
      <Modal.Header
        description={!ranges.length ? __('Unavailable') : isSound ? total : __('Check the times')}
      />
      <Modal.Body>
        <Modal.Body.Section>
          <Flex direction="vertical" gap="150">
            <TimeRangeRows
              ranges={ranges}
              options={{ startTime: startTimeOptions, endTime: endTimeOptions }}
              onChange={setRanges}
            />
            <div>
              <Button
                variant="secondary"
                icon={PlusIcon}
                iconPosition="left"
                isDisabled={!next}
                onAction={() => next && setRanges([...ranges, next])}
              >
                {__('Add time range')}
              </Button>
            </div>
          </Flex>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={() => closeModal()}>
          {__('Cancel')}
        </Button>
        <Button isDisabled={!isSound} onAction={apply}>
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

/** The hours of one weekday. `index` 0 is Sunday. */
export const WeeklyScheduleDayModal = createModalRoute<DayProps>(
  DayEditor,
  'weekly-schedule-day',
  'dayIndex',
);
