/*
 * Builds and sends the request to delete a user account, and turns a failed one into form errors.
 * deleteAccount shapes the answers into a command body and passes it to a create action bound to
 * the store. A caller that catches its failure can hand the error to toDeletionErrors, whose
 * pointers refer to attributes of that same body.
 */
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { __, p__ } from '#src/accounts/texts.ts';
import { ACCOUNT_ERRORS } from '#src/accounts/wire.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * The labels are functions, so they are translated when the form asks for them and not when the
 * module loads. The keys become the ids of the options.
 */
export const DELETE_ACCOUNT_REASONS = {
  do_not_need_account: () => p__('delete account', 'I no longer need my account'),
  want_to_create_business_account_using_email: () =>
    p__('delete account', 'I want to set up a business account using the same email'),
  difficult_to_use: () => p__('delete account', 'Quorvel is difficult to use'),
  other: () => p__('delete account', 'Other'),
};

/**
 * The checkbox control compares the number of ticked boxes with the length of this list, so an
 * entry added here must be ticked too.
 */
export const DELETE_ACCOUNT_CONSEQUENCES = [
  { value: '1', label: () => __('You’ll not be able to access your Quorvel account') },
  { value: '2', label: () => __('You’ll no longer have access to your profile, reviews, and settings') },
];

interface Deletion {
  email: string;
  password?: string | null;
  reason: string;
  description: string;
  twoFactorRunToken?: string;
}

/**
 * A missing password is still sent, as null, while a missing twoFactorRunToken adds no key at all,
 * because spreading undefined contributes nothing. The form's reason travels under the name
 * deleteReason.
 */
export const buildUserAccountDeleteRequest = ({
  email,
  password,
  reason,
  description,
  twoFactorRunToken,
}: Deletion) =>
  command('user-account-delete-requests', {
    email,
    password: password || null,
    deleteReason: reason,
    description,
    ...(twoFactorRunToken && { twoFactorRunToken }),
  });

/**
 * The name createAccountDeletion is derived from the operation create and the key accountDeletion,
 * so renaming either one breaks this destructuring.
 */
const { createAccountDeletion } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { accountDeletion: { url: 'user-account-delete-requests', operations: ['create'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'delete-account-api',
  ),
);

export const deleteAccount = (deletion: Deletion) =>
  createAccountDeletion(buildUserAccountDeleteRequest(deletion));

/** The reasons why an owner can't delete their account yet. */
export const describeOwnership = () => __('You still own a workspace. Transfer or delete it first.');

/**
 * The first two entries match on the place in the request body that the server complains about, so
 * their pointers must follow the attribute names used in buildUserAccountDeleteRequest. The
 * ownership entry matches on an error code instead and belongs to no field.
 */
export const toDeletionErrors = (error: unknown) =>
  mapApiErrorsToFormErrors(error, {
    fields: [
      {
        field: 'email',
        jsonPointer: '/data/attributes/email',
        message: __('This isn’t the email address for your account'),
      },
      {
        field: 'password',
        jsonPointer: '/data/attributes/password',
        message: __('This password is incorrect'),
      },
      {
        code: ACCOUNT_ERRORS.OWNS_WORKSPACE,
        message: describeOwnership(),
      },
    ],
  });
