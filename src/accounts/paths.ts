import { fillPattern } from '#src/core/routing/patterns.ts';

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

/** Where people who already have a business create one in another country, or in the right one. */
export const ANOTHER_BUSINESS_PATH = `${USER_PATHS.ACCOUNT_TYPE}?another=true`;

/** While a client holds the device, every other address leads here. */
export const CLIENT_MODE_PATH = '/clients/client-mode/:id';

export const LANGUAGE_PATHS = { SELECTION: '/language-selection', SUGGESTED: '/suggested-language' } as const;

export const REQUESTS_TO_JOIN_PATHS = {
  /** The page where a person asks to join; the id of the chosen business follows it. */
  NEW: '/request-to-join',
  /** Where the business answers: the address in its email, and the one over the team's list. */
  REQUEST: '/requests-to-join/:id',
  TEAM_REQUEST: '/team/requests-to-join/:id',
} as const;

export const requestToJoinPath = (id: string) => fillPattern(REQUESTS_TO_JOIN_PATHS.REQUEST, { id });
export const teamRequestToJoinPath = (id: string) => fillPattern(REQUESTS_TO_JOIN_PATHS.TEAM_REQUEST, { id });

export const MOBILE_VERIFICATION_PATH = '/mobile-verification';

export const USER_ACCOUNT_PATHS = {
  ROOT: '/user-account',
  PROFILE: '/user-account/my-profile',
  PERSONAL_SETTINGS: '/user-account/personal-settings',
  PROFESSIONAL_PROFILE: '/user-account/professional-profile',
  WORKSPACES: '/user-account/workspaces',
} as const;

export const USER_ACCOUNT_ROOT = USER_ACCOUNT_PATHS.ROOT;
export const WORKSPACE_SETTINGS_ROUTE = '/workspaces/:workspaceId/settings';

const WORKSPACE_SETTINGS = `${USER_ACCOUNT_ROOT}${WORKSPACE_SETTINGS_ROUTE}`;

/** The addresses of a person's own pages. Check `moduleRegistry.hasPage` before linking to one. */
export const ACCOUNT_ROUTES = {
  ...USER_ACCOUNT_PATHS,
  APPEARANCE: `${USER_ACCOUNT_ROOT}/appearance`,
  PERSONAL_DETAILS: `${USER_ACCOUNT_ROOT}/personal-details`,
  SECURITY: `${USER_ACCOUNT_ROOT}/security`,
  DELETE_ACCOUNT: `${USER_ACCOUNT_ROOT}/delete-account`,
  BASICS_WIZARD: `${USER_ACCOUNT_PATHS.PROFESSIONAL_PROFILE}/basics`,
  PORTFOLIO_WIZARD: `${USER_ACCOUNT_PATHS.PROFESSIONAL_PROFILE}/portfolio`,
  INSTAGRAM_RETURN: `${USER_ACCOUNT_ROOT}/instagram/return`,
  INSTAGRAM_DISCONNECT_STATUS: `${USER_ACCOUNT_ROOT}/instagram/disconnect-status`,
  WORKSPACE_SETTINGS,
  TRANSFER_OWNERSHIP: `${WORKSPACE_SETTINGS}/transfer-ownership`,
  WORKSPACE_DELETION_REQUESTED: `${WORKSPACE_SETTINGS}/deletion-requested`,
  CALENDAR_SYNC: `${USER_ACCOUNT_ROOT}/calendar-sync`,
  REPORTS: `${USER_ACCOUNT_ROOT}/reports`,
  PAYMENTS_REPORT: `${USER_ACCOUNT_ROOT}/reports/payments`,
  FEES: `${USER_ACCOUNT_ROOT}/reports/fees`,
} as const;

export const workspaceRoute = (workspaceId: string, route: string = WORKSPACE_SETTINGS) =>
  fillPattern(route, { workspaceId });

const OPEN_TO_A_PIN = [
  ACCOUNT_ROUTES.PERSONAL_SETTINGS,
  ACCOUNT_ROUTES.APPEARANCE,
  ACCOUNT_ROUTES.WORKSPACES,
  ACCOUNT_ROUTES.CALENDAR_SYNC,
  ACCOUNT_ROUTES.REPORTS,
];

/** A PIN gives access to one workspace and the person's settings there, but not to their account. */
export const opensByPin = (path: string) =>
  !path.startsWith(`${USER_ACCOUNT_ROOT}/`) ||
  (path !== ACCOUNT_ROUTES.WORKSPACE_DELETION_REQUESTED &&
    OPEN_TO_A_PIN.some((start) => path.startsWith(start)));
