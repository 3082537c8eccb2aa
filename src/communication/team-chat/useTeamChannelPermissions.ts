/*
 * Derives what the person may do in the team chat from their general permissions. Creating depends
 * on those alone, while managing also depends on the type of the channel.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';

/** What the person may do in the team's chat, and with a channel of that type. */
export function useTeamChannelPermissions(channelType?: string) {
  const {
    canAccessPartnerConnect: canAccessConnect,
    canManagePartnerConnectPublicChannels: canCreatePublicChannel,
    canManagePartnerConnectPrivateChannels: canCreatePrivateChannel,
  } = usePermissions();
  // The right must match the type: somebody with only the public right can't manage a private
  // channel. Without a type, or with another one such as a direct message, this is false.
  const canManage =
    (channelType === TEAM_CHANNEL_TYPE.MESSAGING_PUBLIC && canCreatePublicChannel) ||
    (channelType === TEAM_CHANNEL_TYPE.MESSAGING_PRIVATE && canCreatePrivateChannel);
  return {
    canAccessConnect,
    canCreatePublicChannel,
    canCreatePrivateChannel,
    canCreateChannel: canCreatePublicChannel || canCreatePrivateChannel,
    canEditChannel: canManage,
    canRemoveChannelMembers: canManage,
    canArchiveChannel: canManage,
    canDeleteChannel: canManage,
  };
}
