/*
 * Maps the paths of blast campaigns to their pages and hands the table to `SubRoutes`.
 */
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { BLAST_CAMPAIGN_CREATE_PATH, BLAST_CAMPAIGN_PATHS as PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { BlastCampaignsHome } from './BlastCampaignsHome.tsx';

/**
 * The list is imported directly, so it arrives together with the routes. The other pages sit
 * behind a dynamic `import()` and load on demand; a static import of one of them here would pull
 * it into this bundle.
 */
const ROUTES = [
  { path: PATHS.LIST, Component: BlastCampaignsHome },
  {
    path: PATHS.OVERVIEW,
    Component: lazyPage(() => import('#src/marketing/campaign-overview/BlastCampaignOverviewPage.tsx')),
  },
  {
    path: PATHS.FOLLOW_UP,
    Component: lazyPage(() => import('#src/marketing/follow-ups/ImproveCampaignPerformancePage.tsx')),
  },
  {
    path: PATHS.RETARGETING,
    Component: lazyPage(() => import('#src/marketing/follow-ups/BlastCampaignRetargetingWizard.tsx')),
  },
  {
    path: BLAST_CAMPAIGN_CREATE_PATH,
    Component: lazyPage(() => import('#src/marketing/campaign-wizard/SelectBlastCampaignChannel.tsx')),
  },
  {
    path: PATHS.WIZARD,
    Component: lazyPage(() => import('#src/marketing/campaign-wizard/CampaignWizardPage.tsx')),
  },
];

export default function BlastCampaignsRoutes() {
  return <SubRoutes routes={ROUTES} />;
}
