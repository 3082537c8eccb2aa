/*
 * Changes channels on the person's behalf and tells them how it went. The operations pass their
 * work to attempt, which runs it, shows the success toast if there is a text for it, and reports
 * failures. The hooks bind these operations to the current client and session: one for the actions
 * on a given channel, one for opening direct messages, one for notification levels. Apart from
 * saving notification levels, a failure is thrown on only if the caller asks for it.
 */
import { useMemo } from 'react';
import type { TeamChannel, TeamChatClient } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { __ } from '#src/communication/texts.ts';
import { TEAM_CHANNEL_TYPE, type TeamChatLevel } from '#src/communication/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { openChannel } from './teamConnectAddresses.ts';

interface ActionOptions {
  /** For a caller that continues only if it has worked. */
  throwOnError?: boolean;
}

/** One toast for how it ended; the chat's own failures go to monitoring. */
async function attempt(
  work: () => Promise<unknown>,
  { done, failed }: { done?: string; failed: string },
  { throwOnError = false }: ActionOptions = {},
) {
  // The toast comes after the work has finished, so work has to return or await its promise;
  // otherwise success would be announced too early and a rejection would escape the catch.
  try {
    await work();
    if (done) toastService.addSuccessToast(done);
  } catch (error) {
    reportTeamChatError(error, failed);
    // Without this option the promise resolves after a failure too, so a caller that goes on only
    // after success has to pass throwOnError and catch the error.
    if (throwOnError) throw error;
  }
}

/** Removes the channel from the person's list until somebody writes there. */
export const hide = (channel: TeamChannel, options?: ActionOptions) =>
  attempt(
    async () => {
      // Hiding goes first: if it fails, the channel is still in the list and still watched for
      // changes.
      await channel.hide();
      await channel.stopWatching();
    },
    { done: __('Chat hidden'), failed: __('Failed to hide chat') },
    options,
  );

/**
 * Archiving is nothing but the frozen flag, which unarchive clears again; members and messages
 * aren't touched here.
 */
const archive = (channel: TeamChannel, options?: ActionOptions) =>
  attempt(
    () => channel.update({ frozen: true }),
    { done: __('Channel archived'), failed: __('The channel couldn’t be archived. Please try again.') },
    options,
  );

const unarchive = (channel: TeamChannel, options?: ActionOptions) =>
  attempt(
    () => channel.update({ frozen: false }),
    { done: __('Channel restored'), failed: __('The channel couldn’t be restored. Please try again.') },
    options,
  );

const deleteSoft = (channel: TeamChannel, options?: ActionOptions) =>
  attempt(
    () => channel.delete(),
    { done: __('Channel deleted'), failed: __('The channel couldn’t be deleted. Please try again.') },
    options,
  );

/** A muted channel doesn't count in any badge. */
export const setMuted = (channel: TeamChannel, isMuted: boolean) =>
  attempt(() => (isMuted ? channel.mute() : channel.unmute()), {
    done: isMuted ? __('Chat muted') : __('Chat unmuted'),
    failed: __('Failed to update notification settings'),
  });

/** What can be done with a channel. Each says how it ended. */
export function useChannelActions(channel: TeamChannel) {
  const { userId } = useTeamChatSession();
  // Keeps the same functions until the channel or the person changes, so they can stand in
  // dependency lists without setting off effects at each render.
  return useMemo(
    () => ({
      archive: (options?: ActionOptions) => archive(channel, options),
      unarchive: (options?: ActionOptions) => unarchive(channel, options),
      deleteSoft: (options?: ActionOptions) => deleteSoft(channel, options),
      hide: (options?: ActionOptions) => hide(channel, options),
      // Has no text for success, so joining shows a toast only when it fails.
      join: (options?: ActionOptions) =>
        attempt(
          () => channel.addMembers([userId]),
          { failed: __('We couldn’t add you to the channel. Please try again.') },
          options,
        ),
      // Removes only the person's own membership; the channel itself stays as it is for the
      // others.
      leave: (options?: ActionOptions) =>
        attempt(
          () => channel.removeMembers([userId]),
          {
            done: __('You left the channel'),
            failed: __('We couldn’t remove you from the channel. Please try again.'),
          },
          options,
        ),
    }),
    [channel, userId],
  );
}

/**
 * Names the channel by its members instead of an id, so both people have to be in the list.
 * Watching resolves to the channel that openDM goes on with.
 */
const directMessage = (client: TeamChatClient, team: string, userIds: readonly string[]) =>
  client.channel(TEAM_CHANNEL_TYPE.MESSAGING_DM, { members: userIds, team }).watch();

/** Opens the direct messages with somebody: an empty page the first time. */
export function useOpenDM() {
  const client = useTeamChatClient();
  const { providerId, userId } = useTeamChatSession();
  return {
    async openDM(otherUserId: string) {
      // Nobody writes to themselves: the own id ends here without a toast or a change of page.
      if (otherUserId === userId) return;
      await attempt(
        async () => {
          // The address changes last, after the channel is watched and shown. If either step
          // fails, the person stays where they are and gets the failure text.
          const channel = await directMessage(client, providerId, [userId, otherUserId]);
          // Brings the conversation back if the person had hidden it.
          await channel.show();
          openChannel(channel.cid);
        },
        { failed: __('Failed to create a chat') },
      );
    },
  };
}

export function useChannelNotificationSettings() {
  const client = useTeamChatClient();
  return {
    // Always throws on after reporting, so the caller can keep its form open, but must handle the
    // rejection. The level applies to this one channel, named by its cid.
    save: (channel: TeamChannel, level: TeamChatLevel) =>
      attempt(
        () => client.setPushPreferences([{ channel_cid: channel.cid, chat_level: level }]),
        {
          done: __('Notification settings updated'),
          failed: __('Failed to update notification settings'),
        },
        { throwOnError: true },
      ),
  };
}
