// What stands below the messages: where one writes, or why one can't.
import { type ReactNode, useMemo } from 'react';
import type { TeamChannel, TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { NavProductsIcon } from '#src/design-icons/NavProductsIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { keepToastsAbove } from '#src/design-system/toasts/toastFloor.ts';
import { useChannelActions } from './channelOperations.ts';
import { TeamComposer } from './TeamComposer.tsx';
import {
  useChannelFrozen,
  useChannelMembers,
  useIsChannelMember,
  useIsDMPartnerDeactivated,
} from './useChannelState.ts';
import { useChannelTitle } from './useChannelTitle.ts';

/**
 * minmax(0, 1fr) lets the column become narrower than its content, so a long unbroken word can't
 * widen the foot. The bottom padding is 12px plus the inset that the device reserves.
 */
const foot = css({
  flex: 'none',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  padding: '[8px 16px calc(12px + var(--env-safe-area-inset-bottom))]',
});
/**
 * Used by the archive notices and by the offer to join, where wrapping lets the button move below
 * a long title.
 */
const banner = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '150',
  padding: '200',
  borderRadius: 'l',
  background: 'background.neutralFaded',
  textAlign: 'center',
});

/** Below the messages, as high as what it holds. */
export const ChannelFoot = ({ children }: { children: ReactNode }) => (
  <div ref={keepToastsAbove} className={foot}>
    {children}
  </div>
);

const ArchiveNotice = ({ children }: { children: ReactNode }) => (
  <div className={banner}>
    <NavProductsIcon color="neutralFaded" />
    <Text>{children}</Text>
  </div>
);

const DeactivatedAccountBanner = () => (
  <ArchiveNotice>{__('You are viewing the archives of a deactivated account')}</ArchiveNotice>
);

const ArchivedChannelBanner = () => (
  <ArchiveNotice>
    {__('This channel is archived. You can read its messages, but not write new ones.')}
  </ArchiveNotice>
);

/** For people who read a public channel without being in it. */
function JoinChannelBanner({ channel }: { channel: TeamChannel }) {
  // join is called below without arguments, so nothing that the button may pass on can be taken
  // for its options.
  const { join } = useChannelActions(channel);
  return (
    <div className={banner}>
      <Text font="body-s-semibold">{useChannelTitle(channel)}</Text>
      <Button onAction={() => join()}>{__('Join channel')}</Button>
    </div>
  );
}

/** The people who can be mentioned in a channel: everybody else in it. */
export function useMentionable(channel: TeamChannel): readonly TeamChatUser[] {
  const members = useChannelMembers(channel);
  const { userId } = useTeamChatSession();
  // flatMap filters and unwraps in one pass: an entry without a user, the person themselves and
  // deactivated accounts become empty arrays and vanish. If the members are the person, Bo and a
  // deactivated Cy, only Bo is left. The list stays the same object until the members or the
  // person change.
  return useMemo(
    () =>
      Object.values(members).flatMap(({ user }) =>
        user && user.id !== userId && !user.deactivated_at ? user : [],
      ),
    [members, userId],
  );
}

interface ComposerProps {
  channel: TeamChannel;
  /** The message whose thread is being answered. */
  parentId?: string;
}

/**
 * Serves a channel and its threads alike: parentId decides the draft, the label and where the
 * message is sent.
 */
function ChannelComposer({ channel, parentId }: ComposerProps) {
  const title = useChannelTitle(channel);
  const list = parentId ? channel.thread(parentId) : channel.messages;
  // Each thread has a draft apart from its channel's. For the cid “a:7” the key is “team:a:7”, and
  // for its thread “m1” it is “thread:a:7:m1”. send is handed over detached from its list, so it
  // must not rely on being called as the list's method.
  return (
    <TeamComposer
      draftKey={parentId ? `thread:${channel.cid}:${parentId}` : `team:${channel.cid}`}
      label={parentId ? __('Reply in thread') : __('Message to %{name}', { name: title })}
      people={useMentionable(channel)}
      onSend={list.send}
    />
  );
}

export function ChannelMessageArea({ channel }: { channel: TeamChannel }) {
  const isArchived = useChannelFrozen(channel);
  const isMember = useIsChannelMember(channel);
  const isDeactivated = useIsDMPartnerDeactivated(channel);
  // The conditions exclude one another, so exactly one of the four is shown. Archived comes first,
  // then not being a member, then a deactivated partner: someone outside an archived channel sees
  // the archive notice and no offer to join. A new case must be excluded from the others as well.
  return (
    <ChannelFoot>
      {isArchived && <ArchivedChannelBanner />}
      {!isArchived && !isMember && <JoinChannelBanner channel={channel} />}
      {!isArchived && isMember && isDeactivated && <DeactivatedAccountBanner />}
      {!isArchived && isMember && !isDeactivated && <ChannelComposer channel={channel} />}
    </ChannelFoot>
  );
}

/** Renders nothing where nobody may answer. */
export function ThreadMessageInput({ channel, parentId }: Required<ComposerProps>) {
  const isArchived = useChannelFrozen(channel);
  const isMember = useIsChannelMember(channel);
  const isDeactivated = useIsDMPartnerDeactivated(channel);
  // These are the same three conditions that keep the composer out of ChannelMessageArea, so a
  // change to one belongs in both. The return stands after the hooks, because React needs them to
  // run in the same order on each render.
  if (isArchived || !isMember || isDeactivated) return null;
  return (
    <ChannelFoot>
      <ChannelComposer channel={channel} parentId={parentId} />
    </ChannelFoot>
  );
}
