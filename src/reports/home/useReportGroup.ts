import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { REPORT_GROUP_PARAM } from '#src/reports/paths.ts';

/** The group that the list shows; empty for all groups. */
export const useReportGroup = () =>
  useLocationValue(({ search }) => new URLSearchParams(search).get(REPORT_GROUP_PARAM) ?? '');
