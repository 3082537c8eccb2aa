/*
 * Names single items of the query answers, so that blocked times of employees and of resources
 * share one type.
 */
import type {
  calendar_resourceBlockedTimesOccurrencesQuery,
  employeeWorkingDaysQuery,
} from '#src/core/graphql/types.ts';

export type TimeOffRecord = employeeWorkingDaysQuery['timesOffOccurrences'][number];
export type BlockedTimeRecord =
  | employeeWorkingDaysQuery['blockedTimeOccurrences'][number]
  | calendar_resourceBlockedTimesOccurrencesQuery['resourceBlockedTimeOccurrences'][number];
