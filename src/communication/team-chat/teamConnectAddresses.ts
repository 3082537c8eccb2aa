import { TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import type { TeamChatClient } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { navigateTo, type NavigationOptions } from '#src/core/routing/navigation.ts';
import { fillPattern, matchRoutePattern } from '#src/core/routing/patterns.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { channelRouteParams } from './channelRouteParams.ts';

const { team_connect_root, team_connect_channel, team_connect_profile } = TEAM_CONNECT_ROUTES;

/** Parameters in a channel's address: the message whose thread is open, and the one that was searched for. */
export const THREAD_PARAM = 'thread';
export const MESSAGE_PARAM = 'message';

export const goToTeamConnectRoot = () => navigateTo(team_connect_root);

export const getChannelPath = (cid: string) =>
  fillPattern(team_connect_channel, { channelId: channelRouteParams.toHashFromStringParams(cid) });

export const openChannel = (cid: string, options?: NavigationOptions) =>
  navigateTo(getChannelPath(cid), options);

/** Opens a channel even if the person has hidden it. */
export async function openChannelIncludingHidden(client: TeamChatClient, cid: string, team: string) {
  const [channel] = await client.queryChannels({ cid, team, hidden: 'any' }, undefined, { limit: 1 });
  if (!channel) throw new Error('Channel not found');
  openChannel(cid);
}

function cidOf(pathname: string) {
  const hash = matchRoutePattern(team_connect_channel, deriveLocationRoutePath(pathname))?.params.channelId;
  return hash ? channelRouteParams.toStringParams(hash) : null;
}

/** The channel on the screen. */
export const useOpenChannelCid = () => useLocationValue(({ pathname }) => cidOf(pathname));

const USER_PARAM = 'user';

export const profilePath = (userId: string) =>
  `${team_connect_profile}?${new URLSearchParams({ [USER_PARAM]: userId })}`;

/** Whose profile is open; without a name in the address, the person's own. */
export const useProfileUserId = () =>
  useLocationValue(({ search }) => new URLSearchParams(search).get(USER_PARAM));
