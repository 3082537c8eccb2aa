/*
 * Supplies the time zone, time format and locations by which a timesheet is shown. It compares the
 * timesheet's workspace with the active one, then takes the values from the store or asks the
 * staff service under the other workspace's id. Callers get the same shape either way, with the
 * state of the request beside it.
 */
import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { askStaffService } from '#src/team/data/staffServices.ts';
import { timesheetWorkspace } from './timesheetRecords.graphql.ts';

/**
 * The time zone and locations of a timesheet's workspace. Those of the current one are known. Others are loaded, with
 * `isLoading` true until then.
 */
export function useTimesheetWorkspace(providerId: string | undefined) {
  const { activeProvider } = useActiveWorkspace();
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  // Without the flag, or without an id, the timesheet is treated as the current workspace's.
  const isOther = hasWorkspaces && providerId !== undefined && providerId !== activeProvider;
  const { data, error, isLoading, retry } = useNewestRead(isOther ? { providerId } : undefined, async () => {
    const answer = await askStaffService('timesheets', timesheetWorkspace, {}, { __pid: providerId });
    return answer.timesheetWorkspace;
  });
  const own = {
    timeZone: useSelector(providerSelectors.getProvider)?.timeZone ?? 'UTC',
    timeFormat: useSelector(providerSelectors.isProviderTimeFormat24h) ? '24h' : '12h',
    locations: useSelector(locationSelectors.getLocationList).map((location) => ({
      id: location.id,
      name: teamNameOf(location),
    })),
  } as const;
  // Until `data` is there, the current workspace's values stand in for another's, so check
  // `isLoading` and `error` before relying on them.
  const { timeZone, locations } = data ?? own;
  return {
    isOther,
    error,
    isLoading,
    retry,
    timeZone,
    locations,
    timeFormat: (data ?? own).timeFormat === '24h' ? ('24h' as const) : ('12h' as const),
    // An id that isn't among the locations gives an empty name.
    nameOfLocation: (id: string) => locations.find((location) => location.id === id)?.name ?? '',
  };
}

export type TimesheetWorkspace = ReturnType<typeof useTimesheetWorkspace>;
