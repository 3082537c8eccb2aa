/*
 * Reads the kinds of break from the staff service. The providerId is part of the read's input and
 * also goes with the request as __pid.
 */
import type { breakTypesQuery } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { askStaffService } from '#src/team/data/staffServices.ts';
import * as documents from './timesheetRecords.graphql.ts';

/**
 * The element type of the list in the query's result.
 */
export type BreakType = breakTypesQuery['breakTypes'][number];

/** The kinds of break in the current workspace or another one. */
export const useBreakTypes = (providerId?: string) =>
  useNewestRead({ providerId }, async () => {
    const answer = await askStaffService('timesheets', documents.breakTypes, {}, { __pid: providerId });
    return answer.breakTypes;
  });
