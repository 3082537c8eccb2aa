/*
 * Sets the on and off states of flags, which satisfies checks against Flags.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  B2B_TEST_LANGUAGES_ENABLED: false,
  FANTROS_PIN_SWITCHING_EMPLOYEE_FORM_ENABLED: true,
  FANTROS_PIN_SWITCHING_ENABLED: true,
  HESMAR_USE_OTP_FOR_STEP_UP_AUTHENTICATION: true,
  VESKAR_FE_MULTIPLE_WORKSPACES: true,
} satisfies Flags;
