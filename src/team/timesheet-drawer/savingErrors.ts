import { CombinedError } from '@urql/core';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { __ } from '#src/team/texts.ts';
import { describeDay } from '#src/team/timesheets/timesheetTexts.tsx';
import { TIMESHEET_ERRORS } from '#src/team/wire.ts';

/** The reasons why a timesheet can't be saved, with the form's texts. */
const KNOWN_ERRORS: Record<string, (name: string, day: string) => string> = {
  [TIMESHEET_ERRORS.ACTIVE_EXISTS]: (name, day) =>
    name
      ? __('%{name} already has an open timesheet from %{day}. Clock them out of that one first.', {
          name,
          day,
        })
      : __('This team member already has an open timesheet from %{day}. Clock them out of that one first.', {
          day,
        }),
  [TIMESHEET_ERRORS.OVERLAPS]: (name, day) =>
    name
      ? __('%{name} already has a timesheet on %{day} that overlaps with this one.', { name, day })
      : __('This team member already has a timesheet on %{day} that overlaps with this one.', { day }),
};

export interface OtherTimesheet {
  timesheetId: string;
  locationId: string;
  date: string;
}

/** The timesheet that is in the way: it is still open, or already includes part of the time. */
export function otherTimesheet(error: unknown) {
  const errors = error instanceof CombinedError ? error.graphQLErrors : [];
  const known = errors.find(({ message }) => message in KNOWN_ERRORS);
  return known?.extensions as OtherTimesheet | undefined;
}

/** The text for the banner above the fields, which keep their values. */
export function describeSavingError(error: unknown, firstName = '') {
  const messages = error instanceof CombinedError ? error.graphQLErrors.map(({ message }) => message) : [];
  const known = messages.map((message) => KNOWN_ERRORS[message]).find(Boolean);
  return known
    ? { _error: known(firstName, describeDay(otherTimesheet(error)?.date)) }
    : mapApiErrorsToFormErrors(error, { fields: [] });
}
