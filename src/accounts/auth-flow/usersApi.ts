/*
 * Sends the requests for signing in, registering and connecting social accounts. Most methods pass
 * a body to `sendCommand`, which takes the path from the body's type, and `send` adds the API
 * address and wraps the answer as `{ body }`. The sign-ins without a password share `openSession`,
 * which adds the platform and the meta. Nothing is caught here, so a failed request rejects and
 * the calling screen has to handle it.
 */
import { readSession } from '#src/accounts/session/sessionApi.ts';
import {
  appleSignInService,
  facebookSignInService,
  googleSignInService,
} from '#src/accounts/social/signInServices.ts';
import type { SocialProviderId } from '#src/accounts/wire.ts';
import { getClientPlatform } from '#src/core/browser/deviceDetails.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { sendRequest } from '#src/core/rest/sendRequest.ts';
import { settings } from '#src/core/startup/settings.ts';
import {
  type AccountValues,
  type ExternalIdentityInput,
  buildEmailVerificationRequest,
  buildExternalIdentityProfileRequest,
  buildExternalIdentityRegisterRequest,
  buildSignInRequest,
  command,
  signInMeta,
} from './requestBodies.ts';

/**
 * Each value is the last segment of a registration address, so it has to match a path on the
 * server.
 */
export const EXTERNAL_IDENTITY_REGISTER_TARGETS = {
  EMPLOYEE: 'employee',
  VALIDATE_EMPLOYEE: 'validate-employee',
  PROVIDER: 'provider',
  USER_ACCOUNT: 'user-account',
  VALIDATE_USER_ACCOUNT: 'validate-user-account',
} as const;
export type RegisterTarget =
  (typeof EXTERNAL_IDENTITY_REGISTER_TARGETS)[keyof typeof EXTERNAL_IDENTITY_REGISTER_TARGETS];

type Answer<Attributes> = JsonApiDocument<JsonApiResource<Attributes>>;
export interface SignInResponse {
  body: Answer<{ extras?: object }>;
}

/** A social account's details about a person. */
export interface ExternalProfileResponse {
  body: Answer<{
    accountConnected: boolean;
    identityProvider: SocialProviderId;
    /** Identifies the social account in a registration. */
    quorvelIdToken: string;
    email: string;
    firstName?: string;
    lastName?: string;
    avatar?: { url: string };
  }>;
}

// Bypasses the tables and the shared handling of a 401: nobody is signed in yet, so it must not sign anybody out.
export async function send<Body>(
  method: string,
  path: string,
  body?: unknown,
  headers?: Record<string, string>,
) {
  // `Body` is the caller's description of the answer: the cast checks nothing at run time.
  const answer = await sendRequest({ url: `${settings.API_URL}/${path}`, method, body, headers }, 'jsonapi');
  return { body: answer as Body };
}

/** Each type of command has its own address. */
export const sendCommand = <Body = unknown>(
  body: { data: { type: string } },
  headers?: Record<string, string>,
) => send<Body>('POST', body.data.type, body, headers);

/**
 * A one-time code, for example, is posted to `otp-sign-in-requests` with the code and platform as
 * attributes and the meta beside `data`. The platform is spread last, so it replaces one among the
 * attributes.
 */
function openSession(type: string, attributes: object) {
  const body = { ...command(type, { ...attributes, platform: getClientPlatform() }), meta: signInMeta() };
  return sendCommand<SignInResponse['body']>(body);
}

export const usersApi = {
  identity: { facebook: facebookSignInService, google: googleSignInService, apple: appleSignInService },

  /** The data is missing for an unknown address. */
  lookUpIdentity: (email: string, recaptchaToken?: string) =>
    sendCommand<JsonApiDocument<JsonApiResource | null>>(
      command('identity-lookup-requests', { email, recaptchaToken }),
    ),

  // Takes its parameters from `buildSignInRequest`, so one added there is accepted here too. That
  // builder already adds the platform and meta, which is why `openSession` isn't needed.
  signIn: (...values: Parameters<typeof buildSignInRequest>) =>
    sendCommand<SignInResponse['body']>(buildSignInRequest(...values)),

  signInWithOtp: (values: {
    flowId?: string;
    code: string;
    runToken?: string;
    runId?: string;
    recaptchaToken?: string;
  }) => openSession('otp-sign-in-requests', values),

  signInWithMagicLink: (signInToken: string) => openSession('magic-link-sign-in-requests', { signInToken }),

  createExternalIdentityProfile: (input: ExternalIdentityInput) =>
    sendCommand<ExternalProfileResponse['body']>(buildExternalIdentityProfileRequest(input)),

  // Uses `send` because the type alone doesn't give the address: `employee` goes to
  // `external-identity-register-requests/employee`, while the type in the body is the same for
  // every target.
  createExternalIdentityRegister: (target: RegisterTarget, values: AccountValues) =>
    send(
      'POST',
      `external-identity-register-requests/${target}`,
      buildExternalIdentityRegisterRequest(values),
    ),

  createExternalIdentityMerge: (values: {
    quorvelIdToken: string;
    confirmedBy: { token: string; identityProvider: SocialProviderId };
  }) => sendCommand(command('external-identity-merge-requests', values)),

  async loginUserAndReadWorkspaces(values: {
    externalIdentityType: SocialProviderId;
  }): Promise<SignInResponse> {
    const response = await openSession('external-identity-sign-in-requests', values);
    // Awaited before returning, so a caller that continues afterwards finds the session read. If
    // this fails, the method rejects although the sign-in request itself has succeeded.
    await readSession();
    return response;
  },

  /** A 403 means that the address has already been confirmed. */
  createUserEmailVerificationStatus: (token: string) => sendCommand(buildEmailVerificationRequest(token)),

  // The type says everything, so the attributes are empty.
  skipMobileVerification: () => sendCommand(command('mobile-verification-skip-requests', {})),

  // The type is part of the path and the id part of the query, so each is encoded in its own way:
  // a slash in the type can't add a segment, nor an `&` in the id a parameter.
  readExternalIdentityDisconnectStatus: (type: string, id: string) =>
    send<Answer<{ isDisconnected: boolean }>>(
      'GET',
      `external-identity-disconnect-statuses/${encodeURIComponent(type)}?${new URLSearchParams({ 'external-identity-id': id })}`,
    ),

  readExternalIdentities: () => send<JsonApiDocument<JsonApiResource[]>>('GET', 'external-identities'),
};

/**
 * Returns the same object on every render, so it can be a dependency of an effect without running
 * it again.
 */
export const useUsersApi = () => usersApi;
