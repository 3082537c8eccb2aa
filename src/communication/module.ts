/*
 * Registers the area's pages, navigation button, settings, marketing entries and modals as a side
 * effect of being imported. Views are passed as dynamic imports, so registering them doesn't load
 * their code. Names and keywords are functions, so they are translated when asked for and not at
 * import, and conditions such as `visible` and `hasPage` are likewise evaluated only when called.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { RECEPTIONIST_FLAGS } from '#src/communication/receptionist/flags.ts';
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { AUTOMATED_MESSAGES_PATHS, MARKETING_PATHS } from '#src/marketing/paths.ts';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { registerAddOnList } from '#src/settings/shared/addOnLists.ts';
import { registerMarketingPage } from '#src/settings/shared/marketingPages.ts';
import {
  registerSettingsPage,
  SECTION_GATES,
  settingsSectionPath,
} from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import {
  CONNECT_PATHS,
  CUSTOMER_CONNECT_ROUTES,
  RECEPTIONIST_MODALS,
  RECEPTIONIST_PATHS,
  RECEPTIONIST_SETTINGS_PATHS,
  ZERO_BALANCE_WARNING,
} from './paths.ts';
import { __ } from './texts.ts';

// The prefix test in `hasPage` also covers the draft address and its variant with the profile
// toggled, as both begin with the address for a new conversation. Other addresses pass without the
// permission being looked up.
moduleRegistry.registerFeature({
  ROOT_URL: CONNECT_PATHS.ROOT,
  RootView: lazyPage(() => import('./connect/ClientMessagingPage.tsx')),
  fillsWindow: true,
  // People who may only read have nothing to write.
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
  // Without an address for the team chat, the page stays hidden.
  visible: () => Boolean(settings.TEAM_CHAT_URL),
});

registerMarketingPage({
  path: AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT,
  name: () => __('Automated messages'),
  keywords: () => [__('SMS')],
  view: lazyPage(() => import('./automated-messages/AutomatedMessagesRoutes.tsx')),
  permissions: ['notifications'],
  order: 20,
});

// The step is optional, so the bare address opens the same page.
moduleRegistry.registerFeature({
  ROOT_URL: `${AUTOMATED_MESSAGES_PATHS.TOP_UPS}:step?`,
  RootView: lazyPage(() => import('./top-ups/TopUpPage.tsx')),
});

// Has modal words in place of a `ROOT_URL`, because it belongs to no page of its own.
moduleRegistry.registerFeature({
  Modals: loadableWithRetry(() => import('./zero-balance-warning/ZeroBalanceWarning.tsx')),
  modalWords: [ZERO_BALANCE_WARNING],
});

registerSettingsPage({
  section: 'billing',
  order: 50,
  path: BILLING_PATHS.COMMUNICATION_BALANCE,
  name: () => __('Communication balance'),
  keywords: () => [__('Text messages'), __('SMS'), __('Top-ups')],
  view: lazyPage(() => import('./balance/CommunicationBalancePage.tsx')),
  permissions: ['edit_billing_info'],
});

registerMarketingPage({
  path: MARKETING_PATHS.NOTIFICATIONS,
  name: () => __('Sent messages'),
  view: lazyPage(() => import('./automated-messages/SentMessagesPage.tsx')),
  permissions: ['notifications', 'can_see_customer_contact_details'],
  order: 30,
});

/**
 * A function, so the flag is read each time visibility is asked for and isn't fixed at import.
 */
const hasReceptionist = () => isFlagOn(RECEPTIONIST_FLAGS.RECEPTIONIST);

registerAddOnList(() => import('./receptionist-add-on/signInReceptionist.ts'));

// The flag isn't consulted here; only the settings pages below take `hasReceptionist`.
moduleRegistry.registerFeature({
  ROOT_URL: RECEPTIONIST_PATHS.ROOT,
  RootView: lazyPage(() => import('./receptionist/ReceptionistModule.tsx')),
});

/**
 * Spread into both settings pages, so that section, permission and flag stay the same for the two.
 * The section must also match the key in `SECTION_GATES` below.
 */
const RECEPTIONIST_SETTINGS = {
  section: 'di-vezavoriz',
  permissions: ['business_settings'],
  visible: hasReceptionist,
} as const;

registerSettingsPage({
  ...RECEPTIONIST_SETTINGS,
  order: 10,
  path: RECEPTIONIST_SETTINGS_PATHS.CALLS,
  name: () => __('Calls'),
  // The last keyword stands outside `__`, so it is the same in every language.
  keywords: () => [__('Call forwarding'), __('Call transfers'), 'DI Vezavoriz'],
  view: lazyPage(() => import('./receptionist-settings/CallSettingsPage.tsx')),
});
registerSettingsPage({
  ...RECEPTIONIST_SETTINGS,
  order: 20,
  path: RECEPTIONIST_SETTINGS_PATHS.KNOWLEDGE_BASE,
  name: () => __('Knowledge base'),
  keywords: () => [__('Questions'), 'DI Vezavoriz'],
  view: lazyPage(() => import('./receptionist-settings/KnowledgeBasePage.tsx')),
});
// Set by section id, so it concerns the section and not one page. Another assignment to the same
// key would replace it.
SECTION_GATES['di-vezavoriz'] = lazyPage(
  () => import('./receptionist-settings/ReceptionistSettingsGate.tsx'),
);

// Takes all the values of `RECEPTIONIST_MODALS`, so a word added there is registered without a
// change here, but `ReceptionistModals` has to know what to show for it.
moduleRegistry.registerFeature({
  Modals: loadableWithRetry(() => import('./receptionist-warnings/ReceptionistModals.tsx')),
  modalWords: Object.values(RECEPTIONIST_MODALS),
});
