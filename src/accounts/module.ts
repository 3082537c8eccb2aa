/*
 * Runs for its side effects when imported: it hands the account area's models, settings, pages and
 * cards to the shared registries and exports nothing. Features with a root address of their own go
 * to moduleRegistry, while pages inside the account area go through registerAccountPage and
 * workspace cards through registerWorkspaceSettingsCard. Every view is given as a function around
 * a dynamic import, so registering a page doesn't load its code.
 */
import { WORKSPACES_PATH } from '#src/accounts/access/routeTable.ts';
import { UserAccountAvatar } from '#src/accounts/access/UserAccountAvatar.ts';
import { ProfileReview } from '#src/accounts/professional-profile/ProfileReview.ts';
import { LinkedIdentity } from '#src/accounts/security/LinkedIdentity.ts';
import {
  hasAccountPage,
  registerAccountPage,
  registerWorkspaceSettingsCard,
} from '#src/accounts/user-account/accountPages.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { orm } from '#src/core/store/orm.ts';
import { BuildingsIcon } from '#src/design-icons/BuildingsIcon.tsx';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { ACCOUNT_ROUTES, LANGUAGE_PATHS, USER_ACCOUNT_ROOT } from './paths.ts';
import { __ } from './texts.ts';

orm.register(UserAccountAvatar, LinkedIdentity, ProfileReview);

/**
 * Only these two settings are picked out, and they are registered under the same names.
 */
const { QUORVEL_SPA_URL, PROFESSIONAL_PROFILE_INSTAGRAM_OAUTH_EMBED_URL } = settings;
moduleRegistry.registerEnvs({ QUORVEL_SPA_URL, PROFESSIONAL_PROFILE_INSTAGRAM_OAUTH_EMBED_URL });

moduleRegistry.registerFeature({
  ROOT_URL: LANGUAGE_PATHS.SELECTION,
  RootView: loadableWithRetry(() => import('./language/LanguageSelectionPage.tsx')),
});

moduleRegistry.registerFeature({
  ROOT_URL: LANGUAGE_PATHS.SUGGESTED,
  RootView: loadableWithRetry(() => import('./language/SuggestedLanguagePage.tsx')),
});

/**
 * A function rather than a string, so the text is looked up on each call and not while this module
 * loads. It serves both as a label and as the breadcrumb of the pages below it.
 */
const accountSettings = () => __('Account settings');

// hasAccountPage is passed on without being called, because the account pages are registered
// further down. In searchPages, the inner list holds the pages that belong under the account
// settings: map gives each of them the same icon and a breadcrumb.
moduleRegistry.registerFeature({
  ROOT_URL: USER_ACCOUNT_ROOT,
  RootView: loadableWithRetry(() => import('./user-account/UserAccountRoot.tsx')),
  hasPage: hasAccountPage,
  searchPages: [
    { label: () => __('My profile'), route: ACCOUNT_ROUTES.PROFILE, icon: UserIcon },
    { label: () => __('Workspaces'), route: WORKSPACES_PATH, icon: BuildingsIcon },
    { label: accountSettings, route: ACCOUNT_ROUTES.PERSONAL_SETTINGS, icon: UserIcon },
    ...[
      { label: () => __('Personal details'), route: ACCOUNT_ROUTES.PERSONAL_DETAILS },
      {
        label: () => __('Sign-in and security'),
        route: ACCOUNT_ROUTES.SECURITY,
        // A further term for this page, as its label doesn't contain the word.
        keywords: () => [__('Password')],
      },
      { label: () => __('Appearance'), route: ACCOUNT_ROUTES.APPEARANCE },
      { label: () => __('Language'), route: LANGUAGE_PATHS.SELECTION },
      { label: () => __('Calendar sync'), route: ACCOUNT_ROUTES.CALENDAR_SYNC },
    ].map((page) => ({ ...page, icon: UserIcon, breadcrumb: () => [accountSettings()] })),
  ],
});

// These pages need only an address and a view. `as const` keeps each pair a tuple, so path and
// load get their own types in the loop. The wizards end in `/:step?`, which makes the step
// optional: the address matches with or without it.
for (const [path, load] of [
  [ACCOUNT_ROUTES.PROFILE, () => import('./professional-profile/MyProfilePage.tsx')],
  [
    ACCOUNT_ROUTES.PROFESSIONAL_PROFILE,
    () => import('./professional-profile/ProfessionalProfileStartPage.tsx'),
  ],
  [`${ACCOUNT_ROUTES.BASICS_WIZARD}/:step?`, () => import('./professional-basics/BasicsWizard.tsx')],
  [`${ACCOUNT_ROUTES.PORTFOLIO_WIZARD}/:step?`, () => import('./professional-portfolio/PortfolioWizard.tsx')],
  [
    ACCOUNT_ROUTES.INSTAGRAM_RETURN,
    () => import('./professional-instagram/InstagramLoginRedirectNativePage.tsx'),
  ],
  [
    ACCOUNT_ROUTES.INSTAGRAM_DISCONNECT_STATUS,
    () => import('./professional-instagram/InstagramDisconnectStatusPage.tsx'),
  ],
] as const)
  registerAccountPage({ path, view: lazyPage(load) });

// Registered outside the loop because it also brings a card, for which the pairs above have no
// place.
registerAccountPage({
  path: ACCOUNT_ROUTES.CALENDAR_SYNC,
  view: lazyPage(() => import('./calendar-sync/CalendarSyncRoot.tsx')),
  card: {
    title: () => __('Calendar sync'),
    description: () => __('See your appointments in your own calendar.'),
    icon: CalendarIcon,
    order: 50,
  },
});

registerAccountPage({
  path: ACCOUNT_ROUTES.REPORTS,
  view: lazyPage(() => import('./reports/PersonalReportsPage.tsx')),
});

registerWorkspaceSettingsCard({
  id: 'calendar-sync',
  view: loadableWithRetry(() => import('./calendar-sync/WorkspaceCalendarSyncCard.tsx')),
  order: 30,
});

// The order is given by number and not by the sequence of calls: this card has 50, and the PIN
// card registered after it has 40.
registerWorkspaceSettingsCard({
  id: 'merchant-agreement',
  view: loadableWithRetry(() => import('./merchant-agreement/MerchantAgreementCard.tsx')),
  order: 50,
});

registerWorkspaceSettingsCard({
  id: 'pin-code',
  view: loadableWithRetry(() => import('./pin-code/WorkspacePinCard.tsx')),
  order: 40,
});
