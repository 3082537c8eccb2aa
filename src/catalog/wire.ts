// The catalog's words, as they stand in the services' answers and requests.
import type { ValueOf } from '#src/core/wire.ts';

/** The kinds of time that a service is made of. */
export const TIME_SEGMENT_TYPE = {
  ProcessingTime: 'PROCESSING_TIME',
  BlockedTime: 'BLOCKED_TIME',
  ServicingTime: 'SERVICING_TIME',
} as const;
export type TimeSegmentType = ValueOf<typeof TIME_SEGMENT_TYPE>;
