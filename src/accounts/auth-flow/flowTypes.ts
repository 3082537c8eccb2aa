/*
 * Names the flows and steps that lead to a session, and derives the flow from the token in the
 * address. The types come from these constants, so a new step widens `AuthStepId` by itself.
 */
import { useState } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';

export const AUTH_FLOW_TYPES = {
  AUTHENTICATION: 'authentication',
  INVITATION: 'invitation',
  MAGIC_LINK: 'magic_link',
  REGISTRATION: 'registration',
} as const;

/** The address parameter with the token for somebody's social account. */
export const REGISTRATION_TOKEN = 'registration_token';

export const AUTH_FLOW_STEPS = {
  LOGIN: 'login',
  SIGN_UP: 'sign_up',
  VERIFY_OTP: 'verify_otp',
  MAGIC_LINK: 'magic_link',
  INVITATION: 'invitation',
  REGISTRATION: 'registration',
} as const;
export type AuthStepId = (typeof AUTH_FLOW_STEPS)[keyof typeof AUTH_FLOW_STEPS];

export function flowTypeOf(search: string) {
  // A parameter that is empty or blank counts as absent.
  const has = (name: string) => Boolean(new URLSearchParams(search).get(name)?.trim());
  // The order decides when there are several tokens: `?magic_token=a&token=b` is a magic link,
  // because `token` is looked at last.
  if (has('magic_token')) return AUTH_FLOW_TYPES.MAGIC_LINK;
  if (has(REGISTRATION_TOKEN)) return AUTH_FLOW_TYPES.REGISTRATION;
  return has('token') ? AUTH_FLOW_TYPES.INVITATION : AUTH_FLOW_TYPES.AUTHENTICATION;
}

/** Determined once, because a step may remove the token from the address. */
export function useAuthFlowType() {
  const [flowType] = useState(() => flowTypeOf(currentHistory().location.search));
  return flowType;
}
