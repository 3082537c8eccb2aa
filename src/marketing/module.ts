import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import {
  getMarketingPermissions,
  hasMarketingPage,
  marketingName,
  registerMarketingPage,
} from '#src/settings/shared/marketingPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { BLAST_CAMPAIGN_PATHS, MARKETING_DEALS_PATHS, MARKETING_PATHS } from './paths.ts';
import { __ } from './texts.ts';

moduleRegistry.registerFeature({
  name: marketingName,
  ROOT_URL: MARKETING_PATHS.ROOT,
  RootView: lazyPage(() => import('./frame/MarketingRoot.tsx')),
  navigationIcon: MegaphoneIcon,
  hasPage: hasMarketingPage,
  // Areas sign their pages in before and after this one.
  get access() {
    return { keys: getMarketingPermissions(), any: true };
  },
});

moduleRegistry.registerUtils({
  loadCampaignGalleryModal: () => import('./image-gallery/CampaignGalleryModal.tsx'),
  loadSelectedImagePreview: () => import('./image-gallery/SelectedImagePreview.tsx'),
});

registerMarketingPage({
  path: BLAST_CAMPAIGN_PATHS.LIST,
  name: () => __('Blast campaigns'),
  view: lazyPage(() => import('./blast-campaigns/BlastCampaignsRoutes.tsx')),
  permissions: ['marketing'],
  order: 10,
});

registerMarketingPage({
  path: MARKETING_DEALS_PATHS.ROOT,
  name: () => __('Deals'),
  view: lazyPage(() => import('./deals/DealsRoutes.tsx')),
  permissions: ['deals_view'],
  order: 40,
});

registerMarketingPage({
  path: MARKETING_DEALS_PATHS.PEAK_PRICING,
  name: () => __('Peak pricing'),
  view: lazyPage(() => import('./peak-pricing/PeakPricingRoutes.tsx')),
  permissions: ['smart_pricing_management'],
  order: 50,
});
