/*
 * The texts of the date range panel. They are getters so that `__` runs whenever one is read, not
 * once when the module loads.
 */
import { __ } from '#src/shared-ui/texts.ts';

export const DATE_RANGE_FILTER_TEXTS = {
  get customShortcutLabel() {
    return __('Custom');
  },
  get dateFromLabel() {
    return __('Starting');
  },
  get dateToLabel() {
    return __('Ending');
  },
  get invalidDateFromError() {
    return __('Invalid start date');
  },
  get invalidDateToError() {
    return __('Invalid end date');
  },
  get rangeLabel() {
    return __('Date range');
  },
  get typeLabel() {
    return __('Date type');
  },
};
