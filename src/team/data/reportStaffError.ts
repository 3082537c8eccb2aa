/*
 * Reports an error and shows the text under the area 'staff'; tags are spread last, so a caller
 * can override the area.
 */
import type { ErrorTags } from '#src/core/monitoring/reportError.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';

export const reportStaffError = (error: unknown, text: string, tags?: ErrorTags) =>
  reportAndToastError(error, text, { area: 'staff', ...tags });
