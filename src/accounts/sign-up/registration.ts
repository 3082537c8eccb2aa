/*
 * Holds the requests behind sign-up: reading the business types, creating the person's account and
 * registering their business. The two that create something are built to be tried again after a
 * lost answer. The account relies on the session to show what happened, while the business relies
 * on an idempotency key that stays the same between attempts.
 */
import { useRef } from 'react';
import { firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import {
  type AccountValues,
  type BusinessRegion,
  buildProviderRegistrationRequest,
} from '#src/accounts/auth-flow/requestBodies.ts';
import { type RegisterTarget, send, sendCommand, usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import { INVITATION_TOKEN_ERRORS, REFERRAL_CODE_COOKIE, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';
import { getCookie } from '#src/core/browser/cookies.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { getLanguageHeaders } from '#src/core/rest/plainRequests.ts';
import { store } from '#src/core/store/store.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';

export interface BusinessType {
  id: string;
  name: string;
}

export async function readBusinessTypes(): Promise<BusinessType[]> {
  type Types = JsonApiDocument<JsonApiResource<{ name: string }>[]>;
  const { body } = await send<Types>(
    'GET',
    'new-business-types?new-types=true',
    undefined,
    getLanguageHeaders(),
  );
  return body.data.map(({ id, attributes }) => ({ id, name: attributes!.name }));
}

const signedInAddress = () => userAccountSelectors.getUserAccountProfile(store.getState())?.email;

/**
 * Creates the account and opens its session. If an answer was lost, now or during an earlier attempt, the session shows
 * whether the account was created.
 */
export async function registerAccount(target: RegisterTarget, values: AccountValues & { email?: string }) {
  // Remembered before the request, so that a session that was already open isn't mistaken for the
  // new account's.
  const before = signedInAddress();
  try {
    await usersApi.createExternalIdentityRegister(target, values);
  } catch (error) {
    const code = firstErrorCode(error);
    const isRepeat = code === SIGN_UP_ERRORS.EMAIL_TAKEN || code === INVITATION_TOKEN_ERRORS.ALREADY_ACCEPTED;
    // Only a status below 500 is a definite refusal. An error without a status counts as 500,
    // because the account may exist although no answer arrived.
    const isRefused = error instanceof ApiRequestError && (error.status ?? 500) < 500;
    // A 422 with another code is thrown at once, while a 503 or a taken address leads on to the
    // session check.
    if (isRefused && !isRepeat) throw error;
    // A failure here is ignored so that the caller gets the registration error, not this one.
    await readSession().catch(() => undefined);
    const now = signedInAddress();
    // Success needs an address that has changed and equals the submitted one in lower case.
    if (now === before || now !== values.email?.toLowerCase()) throw error;
  }
}

/** Returns the function that registers the signed-in person's business. Repeated attempts never create a second one. */
export function useBusinessRegistration() {
  // Kept in a ref so that the key and the request outlive renders and failed attempts.
  const first = useRef<{
    key: string;
    region?: BusinessRegion;
    request: ReturnType<typeof buildProviderRegistrationRequest>;
  }>(undefined);
  return async (meta: { lang: string }, region?: BusinessRegion) => {
    // Somebody who has chosen another country after a failure wants the business there.
    if (!deepEqual(first.current?.region, region)) first.current = undefined;
    // Repeated calls with an equal region reuse the whole request, including the language and page
    // address of the first call, so one key always goes with one body.
    first.current ??= {
      key: crypto.randomUUID(),
      region,
      request: buildProviderRegistrationRequest(
        { ...meta, 'signup-url': location.href },
        getCookie(REFERRAL_CODE_COOKIE),
        region,
      ),
    };
    const { key, request } = first.current;
    const { body } = await sendCommand<JsonApiDocument<JsonApiResource>>(request, { 'Idempotency-Key': key });
    moduleRegistry.eventBus.emit('user-registered', {
      provider: body.data,
      employee: body.included?.find(({ type }) => type === 'employees'),
    });
  };
}
