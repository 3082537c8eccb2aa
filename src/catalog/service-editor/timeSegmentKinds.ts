import { __ } from '#src/catalog/texts.ts';
import { TIME_SEGMENT_TYPE } from '#src/catalog/wire.ts';

/** The kinds of extra time, in the order in which they are offered. */
export const getTimeSegmentKinds = () => [
  {
    type: TIME_SEGMENT_TYPE.ProcessingTime,
    qaType: 'processing-time',
    title: __('Processing time'),
    description: __(
      'Team member becomes available during processing time. Included in durations shown to clients.',
    ),
  },
  {
    type: TIME_SEGMENT_TYPE.BlockedTime,
    qaType: 'blocked-time',
    title: __('Blocked time'),
    description: __(
      'Team member remains occupied during blocked time. Excluded from durations shown to clients.',
    ),
  },
  {
    type: TIME_SEGMENT_TYPE.ServicingTime,
    qaType: 'servicing-time',
    title: __('Extra servicing time'),
    description: __(
      'Team member remains occupied during servicing time. Included in durations shown to clients.',
    ),
  },
];
