/*
 * Serves the loyalty pages under one route and decides what to show from a single query: a
 * skeleton or a failure while there is no data, an invitation to start if the business has no
 * loyalty setting, and the tabs otherwise. The URL is the only place that holds the selected tab.
 * Choosing another one just navigates, and the next render finds the view by its slug.
 */
import { useEffect } from 'react';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { __, p__ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { LoyaltyProgramOverview, startLoyaltyProgram } from './loyaltyProgram.graphql.ts';
import { useProgramQuery, writeProgram } from './loyaltyProgram.ts';
import { OverviewSkeleton, useMayManage } from './overviewParts.tsx';
import { PointsTab } from './PointsTab.tsx';
import { ReferralsTab } from './ReferralsTab.tsx';
import { TiersTab } from './TiersTab.tsx';

/**
 * The slug is the last part of the tab's URL, its key in the rail and what `Tabs` searches for, so
 * it has to be unique. The order here is the order on the screen.
 */
const LOYALTY_TABS = [
  {
    slug: LOYALTY_PATHS.TABS.POINTS,
    // Titles are functions, so they are translated when the rail renders and not when the module
    // loads.
    title: () => p__("Label for the 'Points' tab in Loyalty page", 'Points'),
    View: PointsTab,
  },
  {
    slug: LOYALTY_PATHS.TABS.TIERS,
    title: () => p__("Label for the 'Tiers' tab in Loyalty page", 'Tiers'),
    View: TiersTab,
  },
  {
    slug: LOYALTY_PATHS.TABS.REFERRALS,
    title: () => p__("Label for the 'Referrals' tab in Loyalty page", 'Referrals'),
    View: ReferralsTab,
  },
] as const;

/** For a business without a program. */
function LoyaltyStart() {
  // `start` handles both outcomes with its texts. Its empty `catch` keeps a failed write from
  // ending as an unhandled rejection, as there is nothing left to do with the error here.
  const mayManage = useMayManage();
  const start = () =>
    withOutcome(writeProgram(startLoyaltyProgram, {}), {
      done: __('Your loyalty program is ready to set up'),
      failed: __('The program couldn’t be started. Please try again.'),
    }).catch(() => {});
  return (
    <EmptyState
      about="people"
      header={__('Reward clients for coming back')}
      description={__(
        'Clients earn points on what they buy, move up through tiers and refer friends. You choose the rewards.',
      )}
      action={{
        text: __('Start now'),
        qaType: 'loyalty-overview-page-start-now',
        onAction: permittedAction(mayManage, start),
      }}
    />
  );
}

function Tabs() {
  const slug = useRouteParams().tab;
  // The `tab` part is optional in the route, so `slug` can be missing as well as unknown. Both
  // cases find no tab.
  const tab = LOYALTY_TABS.find((one) => one.slug === slug);
  // `LOYALTY_PATHS.POINTS` has to lead to one of the listed tabs, otherwise the page would stay
  // empty after the redirect.
  useEffect(() => {
    if (!tab) redirectTo(LOYALTY_PATHS.POINTS);
  }, [tab]);
  if (!tab) return null;
  // The rail draws no panels of its own; the chosen view is rendered below it. Its keys are the
  // slugs, so a selected key can be put straight into the URL.
  return (
    <>
      <TabRail
        aria-label={__('Loyalty')}
        renderPanel="none"
        selectedKey={tab.slug}
        onSelectionChange={(key) => redirectTo(`${LOYALTY_PATHS.ROOT}/${key}`)}
      >
        {LOYALTY_TABS.map(({ slug: key, title }) => (
          <TabRail.Tab key={key} title={title()} />
        ))}
      </TabRail>
      <tab.View />
    </>
  );
}

function LoyaltyOverview() {
  const { data, hasFailed, retry } = useProgramQuery(LoyaltyProgramOverview);
  function content() {
    // Data is checked before the failure, so content that has already loaded stays on the screen
    // if a later request fails.
    if (!data) return hasFailed ? <LoadFailure onRetry={retry} /> : <OverviewSkeleton />;
    return data.loyaltyWorkspaceSetting ? <Tabs /> : <LoyaltyStart />;
  }
  return (
    <PageFrame qaType="loyalty-overview-page">
      <PageHead title={__('Client loyalty')} />
      {content()}
    </PageFrame>
  );
}
LoyaltyOverview.displayName = 'Loyalty.Overview';

/**
 * The question mark lets the bare root path match too. `Tabs` then redirects it to the points, but
 * only for a business that has a program; others see the start screen at that address.
 */
const ROUTES = [{ path: `${LOYALTY_PATHS.ROOT}/:tab?`, Component: LoyaltyOverview }];

/** The loyalty program: points, tiers and referrals. */
export default function LoyaltyPage() {
  return <SubRoutes routes={ROUTES} />;
}
