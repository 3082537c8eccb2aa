/*
 * Calculates how long a service takes, in total and for the client, and gives forms the functions
 * that edit its segments. The hook holds no list of its own: each change builds a new array from
 * the one passed in and hands it to the setter. Only the id counter is shared.
 */
import { TIME_SEGMENT_TYPE, type TimeSegmentType } from '#src/catalog/wire.ts';

/** A part of a service's time. Each service has exactly one main part. */
export interface ServiceTimeSegment {
  id: string;
  durationType: TimeSegmentType;
  durationInSeconds: number;
  isMainServicingTime: boolean;
}

/** In seconds. */
export interface SegmentDurations {
  totalTime: number;
  /** The length that clients are told. */
  clientTime: number;
}

type Stretch = Pick<ServiceTimeSegment, 'durationType' | 'durationInSeconds'>;

const NEW_SEGMENT_SECONDS = 600;

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);
const lengthOf = (segments: readonly Stretch[]) => sum(segments.map((segment) => segment.durationInSeconds));
const isSeenByClient = ({ durationType }: Stretch) => durationType !== TIME_SEGMENT_TYPE.BlockedTime;

/** Blocked time at the start and end isn't part of the client's visit; in between it is. */
export function calculateSegmentDurations(segments: readonly Stretch[]): SegmentDurations {
  // Cuts from the first to the last segment that isn't blocked: 600 blocked, 1800 servicing and
  // 300 blocked leave 1800. With only blocked time both searches give -1, so the slice runs from 0
  // to 0 and the length is 0.
  const visit = segments.slice(
    Math.max(segments.findIndex(isSeenByClient), 0),
    segments.findLastIndex(isSeenByClient) + 1,
  );
  return { totalTime: lengthOf(segments), clientTime: lengthOf(visit) };
}

/**
 * Trims each list by itself before adding up, so blocked time where two lists meet isn't counted
 * for the client.
 */
export function calculateDurationsOfLists(lists: readonly (readonly Stretch[])[]): SegmentDurations {
  const durations = lists.map(calculateSegmentDurations);
  return {
    totalTime: sum(durations.map(({ totalTime }) => totalTime)),
    clientTime: sum(durations.map(({ clientTime }) => clientTime)),
  };
}

/**
 * Shared by all forms on the page, so segments added in different forms don't get the same id.
 */
let lastId = 0;

/** The changes that a form can make to its list of segments. */
export function useServiceTimeSegments({
  serviceTimeSegments: segments,
  setServiceTimeSegments: setSegments,
}: {
  serviceTimeSegments: readonly ServiceTimeSegment[];
  setServiceTimeSegments: (segments: ServiceTimeSegment[]) => void;
}) {
  return {
    timeSegments: segments,
    addTimeSegment(durationType: TimeSegmentType) {
      const id = `timeSegment-${++lastId}`;
      setSegments([
        ...segments,
        { id, durationType, durationInSeconds: NEW_SEGMENT_SECONDS, isMainServicingTime: false },
      ]);
    },
    // An index outside the list changes no segment, but the setter still gets a new array.
    updateTimeSegment: (index: number, changes: Partial<ServiceTimeSegment>) =>
      setSegments(segments.map((segment, at) => (at === index ? { ...segment, ...changes } : segment))),
    removeTimeSegment: (index: number) => setSegments(segments.filter((_, at) => at !== index)),
    moveTimeSegment(index: number, direction: 'up' | 'down') {
      const target = index + (direction === 'up' ? -1 : 1);
      const [moved, other] = [segments[index], segments[target]];
      // At either end there is no neighbour, and the order stays. The check is needed because
      // `with(-1)` would write to the last place and `with(length)` would throw.
      setSegments(moved && other ? segments.with(index, other).with(target, moved) : [...segments]);
    },
    calculateDurations: calculateSegmentDurations,
  };
}
