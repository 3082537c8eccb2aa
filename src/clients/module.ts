/*
 * Announces the clients area to the rest of the app: its models, pages, search entries, dialogs,
 * drawer and settings pages. Everything happens as a side effect of importing the module, so it
 * has to be imported before the registries are used. The views are given as dynamic imports, which
 * keeps their code out of the initial load.
 */
import '#src/clients/forms/offerFormsToServices.ts';
import { CLIENT_MODELS } from '#src/clients/data/clientModels.ts';
import { DEFAULT_LANGUAGE_OPTION_VALUE } from '#src/clients/form/defaultLanguageOption.ts';
import { CustomerMergeGroup, CustomerMergeIdentity } from '#src/clients/merge/mergeModels.ts';
import {
  AppointmentReviewReply,
  AppointmentReviewSearchResult,
} from '#src/clients/shared/AppointmentReview.ts';
import { CustomerPaidPlanEntry } from '#src/clients/shared/CustomerPaidPlanEntry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { orm } from '#src/core/store/orm.ts';
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { MARKETING_PATHS } from '#src/marketing/paths.ts';
import { registerMarketingPage } from '#src/settings/shared/marketingPages.ts';
import { registerSettingsPage, settingsSectionPath } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CLIENT_SEGMENTS_PATH, CLIENTS_PATHS, LOYALTY_PATHS, REPLY_MODAL_KEYS } from './paths.ts';
import { __ } from './texts.ts';

orm.register(...CLIENT_MODELS, CustomerPaidPlanEntry, AppointmentReviewSearchResult, AppointmentReviewReply);

orm.register(CustomerMergeGroup, CustomerMergeIdentity);

/**
 * A function, so the text is translated when it is needed and not at import. The feature, its
 * search group and the page of the client list share it.
 */
const name = () => __('Clients');

moduleRegistry.registerFeature({
  name,
  ROOT_URL: CLIENTS_PATHS.ROOT,
  RootView: lazyPage(() => import('./list/ClientsRoot.tsx')),
  navigationIcon: UsersIcon,
  // Deeper paths are accepted only below list/merge, import and loyalty. So /clients,
  // /clients/list/merge/group/7 and /clients/segments?a=1 match, but /clients/list/7 and
  // /clients/segments/7 don't. A new page under /clients has to be added here or be registered as
  // a feature of its own, like the form pages at the end.
  hasPage: (path) =>
    /^\/clients(\/list(\/merge\/[^?#]+)?|\/segments|\/(import|loyalty)(\/[^?#]+)?)?\/?([?#]|$)/.test(path),
  searchGroup: {
    label: name,
    access: { keys: ['customers', 'can_see_customer_details'], any: true },
    order: 10,
    load: () => import('./picker/searchClients.tsx'),
  },
  searchPages: [
    { label: name, route: CLIENTS_PATHS.LIST, icon: UsersIcon, access: { keys: 'customers' } },
    {
      label: () => __('Client segments'),
      route: CLIENT_SEGMENTS_PATH,
      icon: UsersIcon,
      access: { keys: 'client_segments' },
    },
    {
      label: () => __('Client loyalty'),
      route: LOYALTY_PATHS.ROOT,
      icon: MedalIcon,
      access: { keys: 'view_loyalty_settings' },
    },
  ],
});

registerMarketingPage({
  path: MARKETING_PATHS.REVIEWS,
  name: () => __('Reviews'),
  view: lazyPage(() => import('./reviews/ReviewsPage.tsx')),
  // People who may answer reviews also need to find them.
  permissions: ['marketing', 'appointment_review_reply'],
  order: 90,
});
// A feature without an address of its own, which only brings dialogs. The words are taken from all
// values of REPLY_MODAL_KEYS, so a key added there is registered without a change here.
moduleRegistry.registerFeature({
  Modals: loadableWithRetry(() => import('./reviews/ReviewReplyModals.tsx')),
  modalWords: Object.values(REPLY_MODAL_KEYS),
});

moduleRegistry.registerRoute(
  CLIENTS_PATHS.DRAWER,
  loadableWithRetry(() => import('./drawer/CustomerDrawer.tsx'), { isOpenedNext: true }),
  'drawer',
  'client',
);

moduleRegistry.registerModule('customers', ['base']);
moduleRegistry.registerEnvs({ GMAPS_API_KEY: settings.GMAPS_API_KEY, DEFAULT_LANGUAGE_OPTION_VALUE });
moduleRegistry.registerActions({
  // The loaders are imported at the first call, and later calls reuse the loaded module. Callers
  // get a promise in either case.
  readEmployeesWithRegistry: async (id: string, fetchedTimestamp?: number | string) =>
    (await import('#src/core/entities/avatarLoaders.ts')).loadEmployee(id, fetchedTimestamp),
});

// The section is named twice, once for the registry and once for the path. Both have to change
// together.
registerSettingsPage({
  section: 'clients',
  path: `${settingsSectionPath('clients')}/client-sources`,
  name: () => __('Client sources'),
  view: lazyPage(() => import('./setup/ClientSourcesSettings.tsx')),
  permissions: ['client_settings'],
});

registerSettingsPage({
  section: 'clients',
  path: `${settingsSectionPath('clients')}/client-tags`,
  name: () => __('Client tags'),
  view: lazyPage(() => import('./setup/ClientTagsSettings.tsx')),
  permissions: ['client_settings'],
});

// The loyalty entry of the page search above asks for the same permission. If only one of them
// changes, people could find a page that they can't open, or the reverse.
registerSettingsPage({
  section: 'loyalty',
  path: LOYALTY_PATHS.SETTINGS,
  name: () => __('Client loyalty'),
  view: lazyPage(() => import('./loyalty-settings/LoyaltySettingsPage.tsx')),
  permissions: ['view_loyalty_settings'],
});

registerSettingsPage({
  section: 'forms',
  path: '/setup/forms/form-templates',
  name: () => __('Form templates'),
  view: lazyPage(() => import('./forms/FormsSettingsPage.tsx')),
  permissions: ['manage_consultation_forms'],
});

/**
 * Created once, outside the loop, so that all the addresses share one component. A lazy page for
 * each address would be a different component type to React, which would rebuild the page when
 * moving between them.
 */
const FormPages = lazyPage(() => import('./forms/FormPages.tsx'));
// The addresses under /clients are outside the hasPage pattern above: /clients/request, for
// example, fits none of its branches. This way the client list doesn't claim them too.
for (const ROOT_URL of [
  '/setup/forms/form',
  '/clients/form-selection',
  '/clients/request',
  '/clients/add-responses-to-request',
])
  moduleRegistry.registerFeature({ ROOT_URL, RootView: FormPages });
