// The add-ons for Google and Meta. Their views load on demand.
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { BullseyeIcon } from '#src/design-icons/BullseyeIcon.tsx';
import { ChartUpIcon } from '#src/design-icons/ChartUpIcon.tsx';
import { FacebookIcon } from '#src/design-icons/FacebookIcon.tsx';
import { GoogleIcon } from '#src/design-icons/GoogleIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { registerAddOn, registerIntegration } from '#src/settings/shared/addOns.ts';
import { __ } from '#src/settings/texts.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/**
 * Spread into each registration below. `as const` keeps the literal types, so that `group` is
 * 'clients' and not just any string.
 */
const COMMON = { group: 'clients', permissions: ['business_settings'] } as const;
/**
 * Names and descriptions are functions, so that a text is looked up when it is needed and not
 * already when this module is evaluated.
 */
const details = () => __('Details');

/**
 * Each of these imports serves several views. The module is fetched on the first call and shared
 * afterwards, so opening the Google Analytics details also brings in the code for the Meta pixel.
 * The views below pick a named export and hand it over as `default`, the form in which lazy
 * components are expected.
 */
const tracking = () => import('./TrackingIdPage.tsx');
const disabling = () => import('./disableScreens.tsx');
const reserving = () => import('./GoogleReservePage.tsx');
const metaBookings = () => import('./MetaBookingsPage.tsx');
const ratingBoost = () => import('./GoogleRatingBoostPage.tsx');

// The tabs hold the view for the enabled state, `inactiveView` the introduction with the button to
// enable it, and `disableView` the screen to which the details link. The `order` values rise in
// steps of ten, which leaves room between neighbours.
registerIntegration({
  ...COMMON,
  id: 'GOOGLE_RESERVE',
  order: 10,
  name: () => __('Reserve with Google'),
  description: () => __('People can book with you from Google Search and Google Maps.'),
  icon: GoogleIcon,
  // Resolves to the reader function itself, without calling it. Loading the code and asking the
  // server are thus two separate steps.
  loadStatusReader: async () => (await import('./marketingApi.ts')).readGoogleReserveStatus,
  tabs: [
    {
      key: 'details',
      name: details,
      view: lazyPage(async () => ({ default: (await reserving()).GoogleReserveDetails })),
    },
  ],
  inactiveView: lazyPage(async () => ({ default: (await reserving()).GoogleReserveIntroduction })),
  disableView: lazyPage(async () => ({ default: (await disabling()).GoogleReserveDisableScreen })),
});

// Unlike the other registrations, this one has a `setupView`, because connecting leads away to
// Meta and back. `MetaBookingsSetup` handles that return.
registerIntegration({
  ...COMMON,
  id: 'FB_AND_IG_BOOKINGS',
  order: 20,
  name: () => __('Facebook and Instagram bookings'),
  description: () => __('Adds a “Book now” button to your Facebook and Instagram pages.'),
  icon: FacebookIcon,
  loadStatusReader: async () => (await import('./metaBookings.ts')).readMetaBookingsStatus,
  tabs: [
    {
      key: 'details',
      name: details,
      view: lazyPage(async () => ({ default: (await metaBookings()).MetaBookingsDetails })),
    },
  ],
  inactiveView: lazyPage(async () => ({ default: (await metaBookings()).MetaBookingsIntroduction })),
  setupView: lazyPage(async () => ({ default: (await metaBookings()).MetaBookingsSetup })),
  // The header for a finished connection; `MetaBookingsSetup` redirects to the `afterWizard`
  // address once the connection has succeeded.
  done: () => ({ header: __('Your page is connected') }),
  disableView: lazyPage(async () => ({ default: (await disabling()).MetaBookingsDisableScreen })),
});

registerIntegration({
  ...COMMON,
  id: 'GOOGLE_ANALYTICS',
  order: 30,
  name: () => 'Google Analytics',
  description: () => __('Shows how people find your booking page.'),
  icon: ChartUpIcon,
  // `readTrackingStatus` needs a provider, so a function that supplies it is returned instead of
  // the reader itself.
  loadStatusReader: async () => {
    const { readTrackingStatus } = await import('./marketingApi.ts');
    return () => readTrackingStatus('google');
  },
  tabs: [
    {
      key: 'details',
      name: details,
      view: lazyPage(async () => ({ default: (await tracking()).GoogleAnalyticsDetails })),
    },
  ],
  inactiveView: lazyPage(async () => ({ default: (await tracking()).GoogleAnalyticsIntroduction })),
  disableView: lazyPage(async () => ({ default: (await disabling()).GoogleAnalyticsDisableScreen })),
});

// Shares its modules with Google Analytics and differs by provider. The status reader and the
// three views all have to stand for 'facebook', or the page would show one service's state and
// change the other's.
registerIntegration({
  ...COMMON,
  id: 'META_PIXEL_ADS',
  order: 40,
  name: () => 'Meta pixel',
  description: () => __('Shows which ads on Facebook and Instagram lead to bookings.'),
  icon: BullseyeIcon,
  loadStatusReader: async () => {
    const { readTrackingStatus } = await import('./marketingApi.ts');
    return () => readTrackingStatus('facebook');
  },
  tabs: [
    {
      key: 'details',
      name: details,
      view: lazyPage(async () => ({ default: (await tracking()).MetaPixelDetails })),
    },
  ],
  inactiveView: lazyPage(async () => ({ default: (await tracking()).MetaPixelIntroduction })),
  disableView: lazyPage(async () => ({ default: (await disabling()).MetaPixelDisableScreen })),
});

// Registered as an add-on, not as an integration, and without a `disableView`: the details view
// disables the boost itself after a confirmation. The settings module is passed on whole, since
// its component is already the default export.
registerAddOn({
  ...COMMON,
  id: 'GOOGLE_RATING_BOOST',
  order: 50,
  name: () => __('Google rating boost'),
  description: () => __('Asks happy clients for a review on Google.'),
  icon: StarIcon,
  // The status comes from the `isEnabled` flag alone; the minimum rating has no influence on it.
  loadStatusReader: async () => (await import('./googleRatingBoost.ts')).readRatingBoostStatus,
  tabs: [
    {
      key: 'details',
      name: details,
      view: lazyPage(async () => ({ default: (await ratingBoost()).GoogleRatingBoostDetails })),
    },
  ],
  inactiveView: lazyPage(async () => ({ default: (await ratingBoost()).GoogleRatingBoostIntroduction })),
  settingsView: loadableWithRetry(() => import('./GoogleRatingBoostSettings.tsx')),
});
