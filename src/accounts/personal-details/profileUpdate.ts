/*
 * Moves a person's account details between the stored account and a form. Reading refreshes the
 * session and flattens the account into plain strings; saving turns form values into a create call
 * on `profile-update-requests`. One list of field names drives the type, the request and the
 * mapping of API errors back to fields, so a field added there reaches all three. Saving details
 * and giving up a pending contact change share the same action, bound to the store.
 */
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import type { UserAccount } from '#src/core/entities/UserAccount.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { kebabCase } from '#src/core/json-api/keyCase.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

const DETAILS = ['firstName', 'lastName', 'email', 'mobileNumber', 'about'] as const;

export type AccountDetails = Record<(typeof DETAILS)[number], string>;

export const toAccountDetails = (account: Pick<UserAccount, (typeof DETAILS)[number]>): AccountDetails => ({
  firstName: account.firstName,
  lastName: account.lastName ?? '',
  email: account.email,
  mobileNumber: account.mobileNumber ?? '',
  about: account.about ?? '',
});

/** The current values, because the person may have changed them in another window. */
export async function readAccountDetails() {
  // The selector reads the store synchronously, so this await has to come first. Otherwise the
  // form would start from the values held before the refresh.
  await readSession();
  const account = userAccountSelectors.getUserAccount(store.getState());
  if (!account) throw GONE;
  return toAccountDetails(account);
}

export function buildProfileUpdateRequest(values: Partial<AccountDetails>, twoFactorRunToken?: string) {
  // Tests for presence, not for a truthy value, so a cleared field is still sent. `{ about: '' }`
  // gives `[['about', '']]`, and the four absent fields stay out of the request.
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

/** The answer updates the tables, so the whole application shows the new details. */
export const saveAccountDetails = (values: Partial<AccountDetails>, twoFactorRunToken?: string) =>
  createProfileUpdate(buildProfileUpdateRequest(values, twoFactorRunToken));

/** Gives up a new address or number that hasn't been confirmed. */
export const keepContact = (change: 'emailToConfirm' | 'numberToConfirm') =>
  createProfileUpdate(command('profile-update-requests', { [change]: null }));

/**
 * The attribute names in the answer are in kebab case, so `mobileNumber` is matched through
 * `/data/attributes/mobile-number`.
 */
export const toDetailErrors = (error: unknown) =>
  mapApiErrorsToFormErrors(error, {
    fields: DETAILS.map((field) => ({ field, jsonPointer: `/data/attributes/${kebabCase(field)}` })),
  });
