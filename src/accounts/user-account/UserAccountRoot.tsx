/*
 * Maps the addresses of a person's own pages to components. Each render joins the fixed
 * `OWN_ROUTES` with the registered pages, then swaps the component of those that a PIN session may
 * not open. Until `userAccount` is there, the frame stays empty.
 */
import { useUserAccount } from '#src/accounts/access/UserAccountContext.tsx';
import { AccountPageFrame } from '#src/accounts/auth-layout/pageFrames.tsx';
import { ACCOUNT_ROUTES, opensByPin } from '#src/accounts/paths.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { AccountHomePage } from './AccountHomePage.tsx';
import { getAccountPages } from './accountPages.ts';
import { PersonalSettingsPage } from './PersonalSettingsPage.tsx';

const OWN_ROUTES = [
  { path: ACCOUNT_ROUTES.ROOT, Component: AccountHomePage },
  { path: ACCOUNT_ROUTES.PERSONAL_SETTINGS, Component: PersonalSettingsPage },
  { path: ACCOUNT_ROUTES.APPEARANCE, Component: lazyPage(() => import('./AppearancePage.tsx')) },
  {
    path: ACCOUNT_ROUTES.WORKSPACES,
    Component: lazyPage(() => import('#src/accounts/workspaces/WorkspacesPage.tsx')),
  },
  {
    path: ACCOUNT_ROUTES.WORKSPACE_SETTINGS,
    Component: lazyPage(() => import('#src/accounts/workspaces/WorkspaceSettingsPage.tsx')),
  },
  {
    path: ACCOUNT_ROUTES.WORKSPACE_DELETION_REQUESTED,
    Component: lazyPage(() => import('#src/accounts/delete-workspace/WorkspaceDeletionRequestedPage.tsx')),
  },
  {
    path: ACCOUNT_ROUTES.PERSONAL_DETAILS,
    Component: lazyPage(() => import('#src/accounts/personal-details/PersonalDetailsPage.tsx')),
  },
  {
    path: ACCOUNT_ROUTES.SECURITY,
    Component: lazyPage(() => import('#src/accounts/security/SecurityPage.tsx')),
  },
  {
    path: `${ACCOUNT_ROUTES.DELETE_ACCOUNT}/:step?`,
    Component: lazyPage(() => import('#src/accounts/delete-account/DeleteAccountRoute.tsx')),
  },
];

/**
 * Created once, outside the component: calling `lazyPage` during a render would give React a new
 * component type each time and remount the page.
 */
const SignInNeededPage = lazyPage(() => import('./SignInNeededPage.tsx'));

/** The signed-in person's own pages, independent of any workspace. */
export default function UserAccountRoot() {
  const { userAccount } = useUserAccount();
  // Read during the render, so that pages registered after this module loaded are included.
  const registered = getAccountPages().map(({ path, view }) => ({ path, Component: view }));
  const { isPinSession } = usePinSwitching();
  // `opensByPin` gets the route's pattern, not the current address: for deleting an account, that
  // includes `/:step?`. The copied route keeps its path, so the notice appears under the address
  // that was asked for.
  const routes = [...OWN_ROUTES, ...registered].map((route) =>
    isPinSession && !opensByPin(route.path) ? { ...route, Component: SignInNeededPage } : route,
  );
  return <AccountPageFrame>{userAccount && <SubRoutes routes={routes} />}</AccountPageFrame>;
}
