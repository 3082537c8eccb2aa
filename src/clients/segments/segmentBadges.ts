/*
 * Defines the badge colours for segments, maps stored colours onto them, and picks a client's
 * segments that have both a badge name and a colour.
 */
import { nodesOf } from '#src/core/graphql/answers.ts';

export const SEGMENTS_ACCESS = { keys: 'client_segments' } as const;

/** The colours are those of the design system's tags. */
export const SEGMENT_BADGE_COLORS = [
  'purple',
  'blue',
  'cyan',
  'teal',
  'green',
  'yellow',
  'orange',
  'coral',
  'pink',
] as const;
export type SegmentBadgeColor = (typeof SEGMENT_BADGE_COLORS)[number];

/**
 * An unknown, null or missing colour becomes the first in the list, `purple`. Reordering the list
 * would thus change the fallback.
 */
export const segmentBadgeColor = (color: string | null | undefined): SegmentBadgeColor =>
  SEGMENT_BADGE_COLORS.find((known) => known === color) ?? SEGMENT_BADGE_COLORS[0];

interface Membership {
  definition: { badgeName: string | null; badgeColor: string | null };
}

export const segmentsWithBadges = <Node extends Membership>(
  connection: { edges: readonly { node: Node }[] } | null | undefined,
) => nodesOf(connection).filter(({ definition }) => definition.badgeName && definition.badgeColor);
