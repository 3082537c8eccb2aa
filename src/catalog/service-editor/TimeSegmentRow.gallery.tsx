/*
 * Shows the rows for a service's time in the gallery, together with the menu that adds extra time.
 * The segments are held in local state and changed through the same hook that supplies
 * addTimeSegment, so the example can be edited without a service form.
 */
import { useState } from 'react';
import { AddExtraTimeMenu } from '#src/catalog/shared/AddExtraTimeMenu.tsx';
import { type ServiceTimeSegment, useServiceTimeSegments } from '#src/catalog/shared/serviceTimeSegments.ts';
import { TimeSegmentRows } from '#src/catalog/shared/TimeSegmentRows.tsx';
import { TIME_SEGMENT_TYPE } from '#src/catalog/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';

const { BlockedTime, ProcessingTime, ServicingTime } = TIME_SEGMENT_TYPE;

/**
 * The parts last 10, 30, 15 and 5 minutes, an hour in all. Exactly one of them is the main
 * servicing time.
 */
const COLOUR: ServiceTimeSegment[] = [
  { id: 'mix', durationType: BlockedTime, durationInSeconds: 600, isMainServicingTime: false },
  { id: 'apply', durationType: ServicingTime, durationInSeconds: 1800, isMainServicingTime: true },
  { id: 'develop', durationType: ProcessingTime, durationInSeconds: 900, isMainServicingTime: false },
  { id: 'tidy', durationType: BlockedTime, durationInSeconds: 300, isMainServicingTime: false },
];

const rows = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '150',
  width: 'fullWidth',
  maxWidth: '[720px]',
});

function ServiceTime() {
  const [serviceTimeSegments, setServiceTimeSegments] = useState(COLOUR);
  const time = useServiceTimeSegments({ serviceTimeSegments, setServiceTimeSegments });
  return (
    <div className={rows}>
      <TimeSegmentRows time={time} />
      <AddExtraTimeMenu onAdd={time.addTimeSegment} />
    </div>
  );
}

export default { ServiceTime };
