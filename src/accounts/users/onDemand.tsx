/*
 * Wraps screens in loaders that import their modules on demand, which keeps them out of the code
 * loaded at first. The steps show a page spinner while they load.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

// Code that the first screen doesn't need: the form library, the phone numbers' data, the dialogs.
const WAITING = { fallback: <PageSpinner /> };

export const PasswordScreen = loadableWithRetry(() => import('./PasswordScreen.tsx'), WAITING);
export const VerifyOtpStep = loadableWithRetry(() => import('./VerifyOtpStep.tsx'), WAITING);
export const SignUpStep = loadableWithRetry(() => import('#src/accounts/sign-up/SignUpStep.tsx'), WAITING);
export const MagicLinkStep = loadableWithRetry(
  () => import('#src/accounts/magic-link/MagicLinkStep.tsx'),
  WAITING,
);
export const RegistrationTokenStep = loadableWithRetry(
  () => import('#src/accounts/sign-up/RegistrationTokenStep.tsx'),
  WAITING,
);
/**
 * Passes no options, so the page spinner isn't shown while this one loads.
 */
export const EmailDomainPills = loadableWithRetry(() => import('./EmailDomainPills.tsx'));
