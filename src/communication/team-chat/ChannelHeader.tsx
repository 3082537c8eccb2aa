/*
 * Draws the bar above an open channel in one of two shapes: a direct message shows the partner,
 * any other channel its sign, name, description and member count. ChannelHeader picks the shape,
 * hands both the same props and keeps the notification dialog's state. The two shapes share the
 * menu entries for a person's own settings, and the second adds more by permission and membership.
 * A search started here is limited to the open channel.
 */
import { useState } from 'react';
import { useConnectDevice } from '#src/communication/connect/useConnectDevice.ts';
import { useConnectSearchContext } from '#src/communication/connect/ConnectSearchContext.tsx';
import { PanelTitle } from '#src/communication/connect/PanelTitle.tsx';
import { BackButton } from '#src/communication/conversations/ConversationHeader.tsx';
import { useChannelValue } from '#src/communication/team-chat-data/channelValues.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __, n__ } from '#src/communication/texts.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { BellIcon } from '#src/design-icons/BellIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { MoonIcon } from '#src/design-icons/MoonIcon.tsx';
import { NavProductsIcon } from '#src/design-icons/NavProductsIcon.tsx';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { SignOutIcon } from '#src/design-icons/SignOutIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import type { MenuActions } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { ChannelSign } from './ChannelSign.tsx';
import { setMuted, useChannelActions } from './channelOperations.ts';
import { getDMPartner, isDirectMessage } from './channelRules.ts';
import { NotificationSettingsDialog } from './NotificationSettingsDialog.tsx';
import { TeamAvatar } from './TeamAvatar.tsx';
import { goToTeamConnectRoot, profilePath } from './teamConnectAddresses.ts';
import { useChannelFrozen, useChannelMuted, useIsChannelMember } from './useChannelState.ts';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';

const bar = css({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minHeight: '[72px]',
  paddingBlock: '100',
  paddingInline: '[16px 8px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
/**
 * Without minWidth 0 a flex item won't shrink below its content's width, and a long title would
 * push the buttons aside instead of ending in an ellipsis.
 */
const words = css({ flex: '1 1 0', minWidth: '0' });
const person = css({
  flex: '1 1 0',
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minWidth: '0',
  borderRadius: 'm',
  color: 'foreground.neutral',
});

/**
 * Both headers accept this one set, so ChannelHeader can render either through the same variable.
 * Each reads only the props that it needs.
 */
interface HeaderProps {
  channel: TeamChannel;
  /**
   * Passed on a phone only; where it is undefined, no back button is shown.
   */
  onBack?: () => void;
  onEdit: () => void;
  onMembersEdit: () => void;
  onNotificationSettings: () => void;
  /** Called with the channel's name in the search. */
  onSearch: (name: string) => void;
}

const SearchButton = ({ onAction }: { onAction: () => void }) => (
  <Button variant="tertiary" icon={SearchIcon} isLabelHidden onAction={onAction}>
    {__('Search')}
  </Button>
);

/** What every member can do with a conversation. */
function useOwnActions(channel: TeamChannel, onNotificationSettings: () => void): MenuActions {
  const isMuted = useChannelMuted(channel);
  const { hide } = useChannelActions(channel);
  return [
    { label: __('Notifications'), icon: BellIcon, onAction: onNotificationSettings },
    {
      label: isMuted ? __('Unmute') : __('Mute'),
      icon: MoonIcon,
      // The label and the action come from the same value: a muted channel offers “Unmute” and
      // passes false.
      onAction: () => setMuted(channel, !isMuted),
    },
    { label: __('Hide chat'), icon: EyeSlashIcon, onAction: () => hide() },
  ];
}

function DirectMessageHeader({ channel, onBack, onNotificationSettings, onSearch }: HeaderProps) {
  const { userId: ownId } = useTeamChatSession();
  const state = useChannelValue(channel, (snapshot) => snapshot.state);
  // getDMPartner gets a bare object around the snapshot's state instead of the channel, so the
  // partner is worked out from the very value that the hook returned. Should no partner's id be
  // found, the link below leads to the person's own profile.
  const { name, image, isOnline, userId } = getDMPartner({ state }, ownId);
  const actions = useOwnActions(channel, onNotificationSettings);
  return (
    <header className={bar}>
      {onBack && <BackButton onAction={onBack} />}
      <BaseAnchor linkTo={profilePath(userId ?? ownId)} className={person}>
        <TeamAvatar hasPresence user={{ id: userId, name, image, online: isOnline }} />
        <PanelTitle overflow="ellipsis">{name}</PanelTitle>
      </BaseAnchor>
      <SearchButton onAction={() => onSearch(name)} />
      <ActionsMenu label={name} actions={actions} />
    </header>
  );
}

function SharedChannelHeader({
  channel,
  onBack,
  onEdit,
  onMembersEdit,
  onNotificationSettings,
  onSearch,
}: HeaderProps) {
  // The title, the dialogs, the menu's label and the search need a string, so a missing name
  // becomes an empty one.
  const { name = '', description, member_count: memberCount } = useChannelValue(channel, ({ data }) => data);
  const isArchived = useChannelFrozen(channel);
  const isMember = useIsChannelMember(channel);
  // Permissions are asked for by the channel's type, whereas membership and the archived state are
  // read from the channel itself.
  const { canEditChannel, canArchiveChannel, canDeleteChannel } = useTeamChannelPermissions(channel.type);
  const { archive, unarchive, deleteSoft, leave } = useChannelActions(channel);
  const own = useOwnActions(channel, onNotificationSettings);

  // Only archiving asks first; restoring acts at once from the same menu entry. As in the two
  // dialogs below, the action's result is returned to confirm, and throwOnError is set so that a
  // failure can reach it. Entries that act without a dialog leave the option out.
  const askToArchive = () =>
    confirm({
      title: __('Archive %{name}?', { name }),
      content: __('No one will be able to write in this channel anymore. You can restore it at any time.'),
      ctaLabel: __('Archive'),
      onConfirm: () => archive({ throwOnError: true }),
    });
  // Used for the private type alone, where one can't come back without being added. Other channels
  // are left at once, since the area below the messages then offers to join again.
  const askToLeave = () =>
    confirm({
      title: __('Leave %{name}?', { name }),
      content: __('Only current members can add you back.'),
      ctaLabel: __('Leave'),
      onConfirm: () => leave({ throwOnError: true }),
    });
  // Archiving can be undone from the menu, but no entry there undoes a deletion, so both the
  // dialog and its entry are marked as destructive.
  const askToDelete = () =>
    confirm({
      title: __('Delete %{name}?', { name }),
      content: __('Its messages will be deleted for everyone.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      onConfirm: () => deleteSoft({ throwOnError: true }),
    });

  // An entry whose condition fails stays in the list as false, so ActionsMenu has to accept such
  // gaps. A member with none of the three permissions sees Members, Notifications, Mute or Unmute,
  // Hide chat and Leave channel; someone outside the channel sees Members alone. The members
  // button shows a bare number, so its aria-label says what is counted, in the singular for 1.
  return (
    <header className={bar}>
      {onBack && <BackButton onAction={onBack} />}
      <ChannelSign type={channel.type} frozen={isArchived} />
      <div className={words}>
        <PanelTitle overflow="ellipsis">{name}</PanelTitle>
        {description && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
            {description}
          </Text>
        )}
      </div>
      <Button
        variant="tertiary"
        icon={UsersIcon}
        iconPosition="left"
        aria-label={n__('%{memberCount} team member', '%{memberCount} team members', memberCount, {
          memberCount,
        })}
        onAction={onMembersEdit}
      >
        {memberCount}
      </Button>
      <SearchButton onAction={() => onSearch(name)} />
      <ActionsMenu
        label={name}
        actions={[
          canEditChannel && { label: __('Edit channel'), icon: EditIcon, onAction: onEdit },
          { label: __('Members'), icon: UsersIcon, onAction: onMembersEdit },
          ...(isMember ? own : []),
          canArchiveChannel && {
            label: isArchived ? __('Restore channel') : __('Archive channel'),
            icon: NavProductsIcon,
            onAction: isArchived ? () => unarchive() : askToArchive,
          },
          isMember && {
            label: __('Leave channel'),
            icon: SignOutIcon,
            onAction: channel.type === TEAM_CHANNEL_TYPE.MESSAGING_PRIVATE ? askToLeave : () => leave(),
          },
          canDeleteChannel && {
            label: __('Delete channel'),
            icon: TrashIcon,
            isDestructive: true,
            onAction: askToDelete,
          },
        ]}
      />
    </header>
  );
}

/**
 * Editing the channel and its members is left to the parent, while the notification settings are
 * handled here.
 */
interface ChannelHeaderProps {
  channel: TeamChannel;
  onChannelEdit: () => void;
  onChannelMembersEdit: () => void;
}

/** The open channel's name and actions. */
export function ChannelHeader({ channel, onChannelEdit, onChannelMembersEdit }: ChannelHeaderProps) {
  const isPhone = useConnectDevice() === 'mobile';
  const { setChannelFilter, openSearch } = useConnectSearchContext();
  // The dialog is mounted only while this is true, so each opening starts with fresh state inside
  // it.
  const [hasSettings, setHasSettings] = useState(false);
  // The two are different component types, so going from a direct message to a shared channel
  // mounts a new header instead of updating the old one. Each can therefore call its own hooks.
  const Header = isDirectMessage(channel) ? DirectMessageHeader : SharedChannelHeader;
  // The header supplies the name, because a direct message is searched under its partner's name.
  // The filter is set before the search is opened, so that it starts out limited to this channel.
  function searchInside(name: string) {
    setChannelFilter({ cid: channel.cid, type: channel.type, name });
    openSearch();
  }
  return (
    <>
      <Header
        channel={channel}
        onBack={isPhone ? goToTeamConnectRoot : undefined}
        onEdit={onChannelEdit}
        onMembersEdit={onChannelMembersEdit}
        onNotificationSettings={() => setHasSettings(true)}
        onSearch={searchInside}
      />
      {hasSettings && <NotificationSettingsDialog channel={channel} onClose={() => setHasSettings(false)} />}
    </>
  );
}
