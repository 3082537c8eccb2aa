export const GENERAL_PATHS = {
  DASHBOARD: '/dashboard',
  SEARCH: '/search',
  MAINTENANCE: '/maintenance',
  NOT_FOUND: '/not-found',
} as const;

/** Where the platform's own services begin. */
export const QUORVEL_ROOT = '/quorvel';

export const USER_PATHS = {
  SIGN_IN: '/users/sign-in',
  SIGN_IN_WITH_QUORVEL: '/users/sign-in-with-quorvel',
  RESET_PASSWORD_REQUEST: '/users/reset-password-request',
  RESET_PASSWORD: '/users/reset-password',
  ACCEPT_INVITATION: '/users/accept-invitation',
  VIEW_PIN: '/users/view-pin',
  ACCOUNT_TYPE: '/account-type',
  DISCONNECT_EXTERNAL_IDENTITY:
    '/external-identities/disconnect/:externalIdentityType(facebook|google|apple)',
  VERIFY_EMAIL: '/verifications/email',
} as const;

export const USER_ACCOUNT_PATHS = {
  ROOT: '/user-account',
  PROFILE: '/user-account/my-profile',
  PERSONAL_SETTINGS: '/user-account/personal-settings',
  PROFESSIONAL_PROFILE: '/user-account/professional-profile',
  WORKSPACES: '/user-account/workspaces',
} as const;

export const LANGUAGE_PATHS = { SELECTION: '/language-selection', SUGGESTED: '/suggested-language' } as const;

export const MOBILE_VERIFICATION_PATH = '/mobile-verification';
