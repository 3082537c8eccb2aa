import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { camelCaseDeep, kebabCase } from '#src/core/json-api/keyCase.ts';
import type { Errors } from '#src/shared-ui/forms/formErrors.ts';
import { __ } from '#src/team/texts.ts';
import { TEAM_MEMBER_ERRORS, type UnconfirmedChange } from '#src/team/wire.ts';
import { isOwned } from './formErrorList.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

interface Refusal {
  response?: { body?: { errors?: readonly { code?: string; meta?: object }[] } };
}

/** What the person has to say yes to first. */
export const changesToConfirm = (error: unknown): UnconfirmedChange[] =>
  ((error as Refusal).response?.body?.errors ?? []).flatMap(({ code, meta }) =>
    code === TEAM_MEMBER_ERRORS.UNCONFIRMED ? camelCaseDeep<UnconfirmedChange>(meta) : [],
  );

/** The form calls some things by other names. */
const OTHER_NAMES = { photoId: 'photo', birthday: 'birthdayDay' };

/** By field, as far as a section of the form has it. Empty when nothing here could be mended. */
export function fieldErrors(
  error: unknown,
  values: TeamMemberValues,
  sections: Parameters<typeof isOwned>[1],
): Errors {
  const names = { ...Object.fromEntries(Object.keys(values).map((name) => [name, name])), ...OTHER_NAMES };
  const errors = mapApiErrorsToFormErrors(error, {
    fields: [
      {
        field: 'email',
        code: TEAM_MEMBER_ERRORS.EMAIL_TAKEN,
        message: __('A colleague already has this email address'),
      },
      ...Object.entries(names).map(([name, field]) => ({
        field,
        jsonPointer: `/data/attributes/${kebabCase(name)}`,
      })),
    ],
  });
  return Object.fromEntries(Object.entries(errors).filter(([name]) => isOwned(name, sections)));
}
