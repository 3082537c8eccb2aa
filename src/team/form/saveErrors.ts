/*
 * Reads a failed save in two ways: as changes that still need a confirmation, and as messages for
 * the form's fields. Both start from the same unknown error. Field errors are found by the JSON
 * pointer of each attribute, translated to the form's names and then cut down to the fields that
 * the given sections own.
 */
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { camelCaseDeep, kebabCase } from '#src/core/json-api/keyCase.ts';
import type { Errors } from '#src/shared-ui/forms/formErrors.ts';
import { __ } from '#src/team/texts.ts';
import { TEAM_MEMBER_ERRORS, type UnconfirmedChange } from '#src/team/wire.ts';
import { isOwned } from './formErrorList.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

/**
 * Each step is optional because the error can be anything, such as a lost connection;
 * `changesToConfirm` then gives an empty list.
 */
interface Refusal {
  response?: { body?: { errors?: readonly { code?: string; meta?: object }[] } };
}

/** The changes that the person has to confirm first. */
export const changesToConfirm = (error: unknown): UnconfirmedChange[] =>
  ((error as Refusal).response?.body?.errors ?? []).flatMap(({ code, meta }) =>
    code === TEAM_MEMBER_ERRORS.UNCONFIRMED ? camelCaseDeep<UnconfirmedChange>(meta) : [],
  );

/** Fields that have a different name in the form. */
const OTHER_NAMES = { photoId: 'photo', birthday: 'birthdayDay' };

const needsAllLocations = () =>
  __(
    'To change this, you’ll need access to all the locations they’re assigned to. Please contact your workspace admin.',
  );

/** The server's errors by field. Empty if none of them belongs to a section of the form. */
export function fieldErrors(
  error: unknown,
  values: TeamMemberValues,
  sections: Parameters<typeof isOwned>[1],
): Errors {
  // Attribute name to form field. Most map to themselves; the spread at the end adds the two that
  // differ.
  const names = { ...Object.fromEntries(Object.keys(values).map((name) => [name, name])), ...OTHER_NAMES };
  const errors = mapApiErrorsToFormErrors(error, {
    fields: [
      {
        field: 'email',
        code: TEAM_MEMBER_ERRORS.EMAIL_TAKEN,
        message: __('A colleague already has this email address'),
      },
      ...Object.entries(names).flatMap(([name, field]) => {
        // For `birthday`, the pointer is "/data/attributes/birthday" and the message lands on
        // `birthdayDay`. The rule with the access code stands before the general one for the same
        // pointer.
        const rule = { field, jsonPointer: `/data/attributes/${kebabCase(name)}` };
        const code = TEAM_MEMBER_ERRORS.NO_ACCESS_TO_LOCATIONS;
        return [{ ...rule, code, message: needsAllLocations() }, rule];
      }),
    ],
  });
  return Object.fromEntries(Object.entries(errors).filter(([name]) => isOwned(name, sections)));
}
