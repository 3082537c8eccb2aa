/*
 * Maps the referral addresses to their pages and guards them with one permission. The details page
 * is loaded when needed, while the invite page comes with the routes.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { REFERRAL_PATHS } from '#src/engagement/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { ReferralInvitePage } from './ReferralInvitePage.tsx';

/**
 * Kept outside the component: arrow functions made on each render would be new component types,
 * and React would mount the page afresh every time.
 */
const ROUTES = [
  { path: `${REFERRAL_PATHS.INVITE}/link`, Component: () => <ReferralInvitePage onInviteScreen /> },
  { path: REFERRAL_PATHS.INVITE, Component: () => <ReferralInvitePage onInviteScreen={false} /> },
  { path: REFERRAL_PATHS.DETAILS, Component: lazyPage(() => import('./ReferralDetailsPage.tsx')) },
];

/** For people who manage the business's bills. Everybody else is led to their own start page. */
export default function ReferralRoutes() {
  const { editBillingInfo } = usePermissions();
  // Serves both people without the permission and addresses that match no route.
  const home = <Redirect to="/" />;
  return editBillingInfo ? <SubRoutes routes={ROUTES} fallback={home} /> : home;
}
