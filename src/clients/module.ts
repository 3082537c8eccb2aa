import { CLIENTS_PATHS } from '#src/core/paths/clientsPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { registerSettingsPage, settingsSectionPath } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { AppointmentReviewReply, AppointmentReviewSearchResult } from './shared/AppointmentReview.ts';
import { CLIENT_MODELS } from './shared/clientModels.ts';
import { __ } from './texts.ts';

orm.register(...CLIENT_MODELS, AppointmentReviewSearchResult, AppointmentReviewReply);

const name = () => __('Clients');

moduleRegistry.registerFeature({
  name,
  ROOT_URL: CLIENTS_PATHS.ROOT,
  RootView: lazyPage(() => import('./list/ClientsRoot.tsx')),
  navigationIcon: UsersIcon,
  hasPage: (path) => /^\/clients(\/list)?\/?([?#]|$)/.test(path),
  searchPages: [{ label: name, route: CLIENTS_PATHS.LIST, icon: UsersIcon, access: { keys: 'customers' } }],
});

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
