import { MOBILE_VERIFICATION_PATH, REQUESTS_TO_JOIN_PATHS, USER_PATHS } from './paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';

// Pages without the frame. Those that need a session check for it themselves.
for (const [ROOT_URL, load] of [
  [USER_PATHS.SIGN_IN, () => import('./users/SignInPage.tsx')],
  [`${USER_PATHS.SIGN_IN_WITH_QUORVEL}/:step?`, () => import('./users/SignInWithQuorvelPage.tsx')],
  [USER_PATHS.RESET_PASSWORD_REQUEST, () => import('./password-reset/ResetPasswordRequestPage.tsx')],
  [USER_PATHS.RESET_PASSWORD, () => import('./password-reset/ResetPasswordPage.tsx')],
  [USER_PATHS.ACCEPT_INVITATION, () => import('./invitation/AcceptInvitationPage.tsx')],
  [USER_PATHS.ACCOUNT_TYPE, () => import('./sign-up/AccountTypePage.tsx')],
  [`${REQUESTS_TO_JOIN_PATHS.NEW}/:providerId?`, () => import('./request-to-join/RequestToJoinPage.tsx')],
  [USER_PATHS.VERIFY_EMAIL, () => import('./verification/EmailVerificationPage.tsx')],
  [MOBILE_VERIFICATION_PATH, () => import('./verification/MobileVerificationPage.tsx')],
  [USER_PATHS.DISCONNECT_EXTERNAL_IDENTITY, () => import('./social/ExternalIdentityDisconnectPage.tsx')],
  [USER_PATHS.VIEW_PIN, () => import('./pin-code/ViewPinPage.tsx')],
] as const)
  moduleRegistry.registerFeature({ ROOT_URL, RootView: loadableWithRetry(load), isPublic: true });
