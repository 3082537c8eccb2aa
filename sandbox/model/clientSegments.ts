import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { PredefinedSegmentType, SegmentSettings } from '#src/clients/wire.ts';

export interface SegmentRule {
  metricId: string;
  conditionId: string;
  value?: string | null;
  value2?: string | null;
  values?: readonly string[] | null;
}

/** Clients who have something in common. The members are worked out, never stored. */
export interface ClientSegment {
  id: string;
  businessId: string;
  name: string;
  /** Its rules are made from these settings. */
  predefined: { type: PredefinedSegmentType; settings: SegmentSettings } | null;
  /** A member meets all rules of at least one group. */
  groups: readonly (readonly SegmentRule[])[];
  badgeName: string | null;
  badgeColor: string | null;
}

export function createTables() {
  const clientSegments = new Table<ClientSegment>('clientSegments');
  return { clientSegments, clientSegmentsOf: clientSegments.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
