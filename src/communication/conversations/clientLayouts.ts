/*
 * Maps the customer routes to the panels they show on four device sizes. Two small builders make
 * the single-panel and the list-plus-panel configurations, and the table of routes combines them,
 * with the conversation and draft routes sharing the same objects. Because of that sharing,
 * withoutProfileOfDemo builds a new configuration instead of changing the one it receives.
 */
import type { ConnectLayoutConfig, ConnectLayouts } from '#src/communication/connect/ConnectLayout.tsx';
import type { CUSTOMER_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { isDemoConversation } from '#src/communication/data/demoConversation.ts';
import { ClientConnectRootPanel as list } from './ClientConnectRootPanel.tsx';
import { ClientProfilePanel as profile } from './ClientProfilePanel.tsx';
import { CustomersConversation as conversation } from './CustomersConversation.tsx';
import { CustomersNewConversationPicker as picker } from './CustomersNewConversationPicker.tsx';
import { NoConversationPanel as nothing } from './NoConversationPanel.tsx';
import { NoPermissionPanel } from './NoPermissionPanel.tsx';

/**
 * The parts of a layout name stand for the panels it carries: m for main, msl for
 * main_sidebar_left and msr for main_sidebar_right. Name and panels therefore have to change
 * together.
 */
type Panels = ConnectLayoutConfig['panels'];
const alone = (main: Panels['main']): ConnectLayoutConfig => ({ layout: 'm', panels: { main } });
const besideList = (main: Panels['main']): ConnectLayoutConfig => ({
  layout: 'msl_m',
  panels: { main_sidebar_left: list, main },
});

const withProfile: ConnectLayoutConfig = {
  layout: 'msl_m_msr',
  panels: { main_sidebar_left: list, main: conversation, main_sidebar_right: profile },
};
const withoutProfile = besideList(conversation);

// A phone has room for one panel, so the conversation draws the profile over itself; a tablet has room for two. Only a
// desktop shows the profile without being asked.
const conversationLayouts = {
  mobile: alone(conversation),
  tablet: withoutProfile,
  laptop: withoutProfile,
  desktop: withProfile,
};
/**
 * Toggled means the opposite of the default and not "open": a laptop gains the profile while a
 * desktop loses it. A tablet stays at two panels by giving up the list.
 */
const toggledLayouts = {
  mobile: alone(conversation),
  tablet: { layout: 'm_msr', panels: { main: conversation, main_sidebar_right: profile } },
  laptop: withProfile,
  desktop: withoutProfile,
} as const;

/**
 * With one argument all four sizes get the same configuration; a layout with a list passes a
 * one-panel version for mobile.
 */
const everywhere = (layout: ConnectLayoutConfig, mobile = layout) => ({
  mobile,
  tablet: layout,
  laptop: layout,
  desktop: layout,
});

export const CLIENT_LAYOUTS: ConnectLayouts<keyof typeof CUSTOMER_CONNECT_ROUTES> = {
  customers_root: everywhere(besideList(nothing), alone(list)),
  customers_conversation: conversationLayouts,
  customers_conversation_profile_toggled: toggledLayouts,
  customers_new_conversation: everywhere(besideList(picker), alone(picker)),
  customers_new_conversation_draft: conversationLayouts,
  customers_new_conversation_draft_profile_toggled: toggledLayouts,
  customers_no_permission: everywhere(alone(NoPermissionPanel)),
};

/** The example has no client whose profile could be shown. */
export function withoutProfileOfDemo(
  config: ConnectLayoutConfig,
  conversationId: string | undefined,
): ConnectLayoutConfig {
  if (!isDemoConversation(conversationId)) return config;
  const { main_sidebar_right: _profile, ...panels } = config.panels;
  // Dropping the right panel turns msl_m_msr into msl_m and m_msr into m; a layout without that
  // panel comes back as the same object.
  if (config.layout === 'msl_m_msr') return { ...config, layout: 'msl_m', panels };
  return config.layout === 'm_msr' ? { ...config, layout: 'm', panels } : config;
}
