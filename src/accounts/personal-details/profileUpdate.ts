import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { kebabCase } from '#src/core/json-api/keyCase.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

const DETAILS = ['firstName', 'lastName', 'email', 'mobileNumber', 'about'] as const;

export type AccountDetails = Record<(typeof DETAILS)[number], string>;

export function buildProfileUpdateRequest(values: Partial<AccountDetails>, twoFactorRunToken?: string) {
  const held = DETAILS.filter((name) => name in values).map((name) => [name, values[name]] as const);
  return command('profile-update-requests', {
    ...Object.fromEntries(held),
    ...(twoFactorRunToken && { twoFactorRunToken }),
  });
}

const { createProfileUpdate } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { profileUpdate: { url: 'profile-update-requests', operations: ['create'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'profile-update-api',
  ),
);

/** The answer lands in the tables, so the whole application shows the new details. */
export const saveAccountDetails = (values: Partial<AccountDetails>, twoFactorRunToken?: string) =>
  createProfileUpdate(buildProfileUpdateRequest(values, twoFactorRunToken));

export const toDetailErrors = (error: unknown) =>
  mapApiErrorsToFormErrors(error, {
    fields: DETAILS.map((field) => ({ field, jsonPointer: `/data/attributes/${kebabCase(field)}` })),
  });
