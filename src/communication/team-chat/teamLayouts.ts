/*
 * Maps each Team Connect route to the panels shown for it on a phone, a tablet, a laptop and a
 * desktop. Apart from the page for people without access, the routes share one builder that puts
 * the channel list beside the main panel wherever there is room.
 */
import type { ConnectLayoutConfig, ConnectLayouts } from '#src/communication/connect/ConnectLayout.tsx';
import type { TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { TeamChannelPage as channel } from './TeamChannelPage.tsx';
import { TeamChatPanel as channels } from './TeamChatPanel.tsx';
import { TeamChatSidebar as sidebar } from './TeamChatSidebar.tsx';
import { TeamComposeView as compose } from './TeamComposeView.tsx';
import { TeamConnectRoot as root } from './TeamConnectRoot.tsx';
import { TeamNoPermissionPanel } from './TeamNoPermissionPanel.tsx';
import { TeamProfilePage as profile } from './TeamProfilePage.tsx';

type Main = ConnectLayoutConfig['panels']['main'];

/** A phone shows one panel at a time, starting with the list: otherwise "Back" would lead nowhere. */
function besideChannels(main: Main, mobile = main) {
  // One object serves tablet, laptop and desktop, so a change here reaches all three.
  const wide: ConnectLayoutConfig = {
    layout: 'msl_m',
    modifiers: { main_sidebar_left: { size: 's' } },
    panels: { main_sidebar_left: channels, main },
  };
  // On a phone the main panel stands alone. Only the root route passes a different one for it, the
  // list, because its wide layout already shows that list at the side.
  const alone: ConnectLayoutConfig = { layout: 'm', panels: { main: mobile } };
  return { mobile: alone, tablet: wide, laptop: wide, desktop: wide };
}

const withoutAccess: ConnectLayoutConfig = { layout: 'm', panels: { main: TeamNoPermissionPanel } };

export const TEAM_LAYOUTS: ConnectLayouts<keyof typeof TEAM_CONNECT_ROUTES> = {
  team_connect_root: besideChannels(root, sidebar),
  team_connect_channel: besideChannels(channel),
  team_connect_compose: besideChannels(compose),
  team_connect_profile: besideChannels(profile),
  team_connect_no_permission: {
    mobile: withoutAccess,
    tablet: withoutAccess,
    laptop: withoutAccess,
    desktop: withoutAccess,
  },
};
