/*
 * Registers the marketing area with the app's shared registries as a side effect of being
 * imported: features with their root URLs, marketing and settings pages, gallery utilities and the
 * service pictures component. It exports nothing, so the import itself is what makes it take
 * effect. Views come in through dynamic imports wrapped by lazyPage or loadableWithRetry, which
 * keeps their code out of this module. Names, labels and keywords written here are functions, so
 * their texts are looked up when somebody calls them and not while the module is being evaluated.
 */
import { LINK_GENERATOR_ROUTES, linkGeneratorRoute } from '#src/catalog/paths.ts';
import { registerServicePictures } from '#src/catalog/shared/servicePortfolio.ts';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { REFERRAL_PATHS } from '#src/engagement/paths.ts';
import { BILLING_PATHS, LOCATION_SETUP_PATHS, SERVICES_SETTINGS_PATH } from '#src/settings/paths.ts';
import {
  getMarketingPermissions,
  hasMarketingPage,
  marketingName,
  registerMarketingPage,
} from '#src/settings/shared/marketingPages.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { movedTo } from './frame/movedTo.tsx';
import {
  AUTOMATED_MESSAGES_PATHS,
  BLAST_CAMPAIGN_PATHS,
  DEAL_AGREEMENT_PATHS,
  MARKETING_DEALS_PATHS,
  MARKETING_PATHS,
  ONLINE_BOOKING_PATHS,
  ONLINE_BOOKING_SETTINGS_PATH,
} from './paths.ts';
import { __ } from './texts.ts';

moduleRegistry.registerFeature({
  name: marketingName,
  ROOT_URL: MARKETING_PATHS.ROOT,
  RootView: lazyPage(() => import('./frame/MarketingRoot.tsx')),
  navigationIcon: MegaphoneIcon,
  hasPage: hasMarketingPage,
  // Other areas add their pages before and after this one.
  get access() {
    // A plain property would call getMarketingPermissions once, at import, before the
    // registerMarketingPage calls further down have run. The getter calls it again on each read.
    return { keys: getMarketingPermissions(), any: true };
  },
});

// The two search entries name different access keys, so a person may qualify for one and not for
// the other.
moduleRegistry.registerFeature({
  name: () => __('Online booking'),
  ROOT_URL: ONLINE_BOOKING_PATHS.ROOT,
  RootView: lazyPage(() => import('./online-booking/OnlineBookingRoot.tsx')),
  navigationIcon: GlobeIcon,
  searchPages: [
    {
      label: () => __('Marketplace profile'),
      route: ONLINE_BOOKING_PATHS.ROOT,
      icon: GlobeIcon,
      breadcrumb: () => [__('Online booking')],
      keywords: () => [__('Public page'), __('Portfolio')],
      access: { keys: 'online_booking' },
    },
    {
      label: () => __('Online store'),
      route: ONLINE_BOOKING_PATHS.STORE,
      icon: GlobeIcon,
      breadcrumb: () => [__('Online booking')],
      keywords: () => [__('In-store pickup')],
      access: { keys: 'pannock_store' },
    },
  ],
});
// The optional step segment lets one root URL match both the bare wizard path and that path with
// one step after it.
moduleRegistry.registerFeature({
  ROOT_URL: `${LOCATION_SETUP_PATHS.MARKETPLACE_RETENTION}/:step?`,
  RootView: lazyPage(() => import('./marketplace-retention/RetentionWizard.tsx')),
});

registerSettingsPage({
  section: 'scheduling',
  order: 15,
  path: ONLINE_BOOKING_SETTINGS_PATH,
  name: () => __('Online booking'),
  keywords: () => [__('Upselling'), __('Booking window'), __('Important info')],
  view: lazyPage(() => import('./online-booking-settings/OnlineBookingSettingsPage.tsx')),
  permissions: ['business_settings'],
});

// Each pair holds a root URL to register and the path handed to movedTo for its view:
// SERVICES_SETTINGS_PATH, for example, gets a view built from ONLINE_BOOKING_SETTINGS_PATH. "as
// const" keeps the pairs as tuples, so destructuring gives two precisely typed paths.
for (const [ROOT_URL, today] of [
  [AUTOMATED_MESSAGES_PATHS.ROOT, AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT],
  [SERVICES_SETTINGS_PATH, ONLINE_BOOKING_SETTINGS_PATH],
  [LOYALTY_PATHS.ADD_ON, LOYALTY_PATHS.ROOT],
  // A business's agreement with the platform is now on its billing page.
  [DEAL_AGREEMENT_PATHS.ROOT, BILLING_PATHS.ROOT],
] as const)
  moduleRegistry.registerFeature({ ROOT_URL, RootView: movedTo(today) });

registerServicePictures(loadableWithRetry(() => import('./portfolio/ServicePictures.tsx')));

// The loaders are registered uncalled, so neither gallery module is fetched until someone calls
// its loader.
moduleRegistry.registerUtils({
  loadCampaignGalleryModal: () => import('./image-gallery/CampaignGalleryModal.tsx'),
  loadSelectedImagePreview: () => import('./image-gallery/SelectedImagePreview.tsx'),
});

// The order values in this module are 10, 40, 50 and 60, so a page from another area can take a
// number between them without renumbering these.
registerMarketingPage({
  path: BLAST_CAMPAIGN_PATHS.LIST,
  name: () => __('Blast campaigns'),
  keywords: () => [__('SMS')],
  view: lazyPage(() => import('./blast-campaigns/BlastCampaignsRoutes.tsx')),
  permissions: ['marketing'],
  order: 10,
});

registerMarketingPage({
  path: MARKETING_DEALS_PATHS.ROOT,
  name: () => __('Deals'),
  keywords: () => [__('Discounts')],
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

registerMarketingPage({
  path: MARKETING_PATHS.BUTTONS_AND_LINKS,
  name: () => __('Links and QR codes'),
  view: lazyPage(() => import('./link-generator/ButtonsAndLinksPage.tsx')),
  permissions: ['online_booking'],
  order: 60,
});

/**
 * Created once, outside the loop, so that the routes below share one component type instead of
 * getting a new one each.
 */
const LinkGeneratorPage = lazyPage(() => import('./link-generator/LinkGeneratorPage.tsx'));
// The generator gets its own routes plus three derived from other pages' paths. linkGeneratorRoute
// is handed straight to map, which also passes the index as a second argument, so an optional
// second parameter added to that function would be filled by accident.
for (const ROOT_URL of [
  ...Object.values(LINK_GENERATOR_ROUTES),
  ...[TEAM_PATHS.ROOT, MARKETING_PATHS.BUTTONS_AND_LINKS, ONLINE_BOOKING_PATHS.BUTTONS_AND_LINKS].map(
    linkGeneratorRoute,
  ),
])
  moduleRegistry.registerFeature({ ROOT_URL, RootView: LinkGeneratorPage });

moduleRegistry.registerFeature({
  ROOT_URL: REFERRAL_PATHS.ROOT,
  RootView: lazyPage(() => import('./referrals/ReferralRoutes.tsx')),
});
