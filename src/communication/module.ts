import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { registerMarketingPage } from '#src/settings/shared/marketingPages.ts';
import { registerSettingsPage, settingsSectionPath } from '#src/settings/shared/settingsPages.ts';
import { AUTOMATED_MESSAGES_PATHS, MARKETING_PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CONNECT_PATHS, CUSTOMER_CONNECT_ROUTES } from './paths.ts';
import { __ } from './texts.ts';

moduleRegistry.registerFeature({
  ROOT_URL: CONNECT_PATHS.ROOT,
  RootView: lazyPage(() => import('./connect/ClientMessagingPage.tsx')),
  fillsWindow: true,
  // Who may only read has nothing to write.
  hasPage: (path) =>
    !path.startsWith(CUSTOMER_CONNECT_ROUTES.customers_new_conversation) ||
    getCurrentWorkspacePermissions().manage_customer_connect,
});

moduleRegistry.registerComponent(
  'ConnectNavigationButton',
  loadableWithRetry(() => import('./unread-badge/QuorvelConnectButton.tsx')),
);

registerSettingsPage({
  section: 'clients',
  path: `${settingsSectionPath('clients')}/client-messages`,
  name: () => __('Client messages'),
  view: lazyPage(() => import('./client-messages-settings/ClientMessagesSettings.tsx')),
  permissions: ['client_settings'],
});

registerSettingsPage({
  section: 'team-connect',
  path: `${settingsSectionPath('team-connect')}/channels`,
  name: () => __('Channels'),
  view: lazyPage(() => import('./team-connect-settings/TeamConnectSettingsPage.tsx')),
  permissions: ['can_manage_partner_connect_public_channels'],
  visible: () => Boolean(settings.TEAM_CHAT_URL),
});

registerMarketingPage({
  path: AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT,
  name: () => __('Automated messages'),
  view: lazyPage(() => import('./automated-messages/AutomatedMessagesRoutes.tsx')),
  permissions: ['notifications'],
  order: 20,
});

registerMarketingPage({
  path: MARKETING_PATHS.NOTIFICATIONS,
  name: () => __('Sent messages'),
  view: lazyPage(() => import('./automated-messages/SentMessagesPage.tsx')),
  permissions: ['notifications'],
  order: 30,
});
