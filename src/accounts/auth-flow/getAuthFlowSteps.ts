import type { ComponentType } from 'react';
import { LoginStep } from '#src/accounts/users/LoginStep.tsx';
import {
  MagicLinkStep,
  RegistrationTokenStep,
  SignUpStep,
  VerifyOtpStep,
} from '#src/accounts/users/onDemand.tsx';
import { AUTH_FLOW_STEPS, AUTH_FLOW_TYPES, type AuthStepId } from './flowTypes.ts';

const { LOGIN, SIGN_UP, VERIFY_OTP, MAGIC_LINK, REGISTRATION } = AUTH_FLOW_STEPS;

const ORDERS = new Map<string, AuthStepId[]>([
  [AUTH_FLOW_TYPES.AUTHENTICATION, [LOGIN, SIGN_UP, VERIFY_OTP]],
  [AUTH_FLOW_TYPES.INVITATION, [LOGIN, SIGN_UP, VERIFY_OTP]],
  [AUTH_FLOW_TYPES.MAGIC_LINK, [MAGIC_LINK, SIGN_UP, VERIFY_OTP, LOGIN]],
  [AUTH_FLOW_TYPES.REGISTRATION, [REGISTRATION, SIGN_UP, VERIFY_OTP, LOGIN]],
]);

export type StepScreens = Partial<Record<AuthStepId, ComponentType>>;

// All except the first screen load on demand.
const SCREENS: StepScreens = {
  [LOGIN]: LoginStep,
  [SIGN_UP]: SignUpStep,
  [VERIFY_OTP]: VerifyOtpStep,
  [MAGIC_LINK]: MagicLinkStep,
  [REGISTRATION]: RegistrationTokenStep,
};

/** The steps of a flow, starting with the first. A step without a screen is left out. */
export const getAuthFlowSteps = (flowType: string) =>
  (ORDERS.get(flowType) ?? []).map((id) => ({ id, Screen: SCREENS[id] }));
