import { dependent } from '#sandbox/http/dependents.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** Without this tag or source, a segment that leaves out its clients would include them. */
export function segmentsWith(
  tables: Tables,
  metric: 'TAG' | 'SOURCE',
  { id, businessId }: { id: string; businessId: string },
) {
  const names = tables
    .clientSegmentsOf(businessId)
    .filter(({ groups }) =>
      groups.flat().some(({ metricId, values }) => metricId === metric && values?.includes(id)),
    )
    .map(({ name }) => name);
  return dependent('CLIENT_SEGMENTS', names.length, { isBlocking: true, names });
}
