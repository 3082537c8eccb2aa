interface Segment {
  type: string;
  totalDurationInSeconds: number;
}

const lengthOf = (segments: readonly Segment[]) =>
  segments.reduce((sum, { totalDurationInSeconds }) => sum + totalDurationInSeconds, 0);

const isOther = ({ type }: Segment) => type !== 'PROCESSING';

/** The seconds of processing time with which a booking begins and ends. */
export function getOuterProcessing(segments: readonly Segment[]) {
  const first = segments.findIndex(isOther);
  if (first < 0) return { leading: 0, trailing: 0 };
  return {
    leading: lengthOf(segments.slice(0, first)),
    trailing: lengthOf(segments.slice(segments.findLastIndex(isOther) + 1)),
  };
}

type RankedSegment = Segment & { baseDurationInSeconds: number; isMainServicingTime: boolean };

const findMain = (segments: readonly RankedSegment[]) =>
  segments.find(({ isMainServicingTime }) => isMainServicingTime) ?? segments.find(isOther) ?? segments[0];

/** The seconds that don't change when a booking is made longer or shorter: its other segments, and its add-ons. */
export const getFixedLength = (segments: readonly RankedSegment[]) =>
  lengthOf(segments) - (findMain(segments)?.baseDurationInSeconds ?? 0);

/** The segments of a booking of that length in seconds. Only the main servicing time changes. */
export function stretchSegments<Given extends RankedSegment>(
  segments: readonly Given[],
  length: number,
): Given[] {
  const main = findMain(segments);
  const more = length - lengthOf(segments);
  return segments.map((segment) =>
    segment === main
      ? {
          ...segment,
          totalDurationInSeconds: segment.totalDurationInSeconds + more,
          baseDurationInSeconds: segment.baseDurationInSeconds + more,
        }
      : segment,
  );
}
