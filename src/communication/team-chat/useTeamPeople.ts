/*
 * Reads the chat's users and leaves out the person who is signed in, for views that offer
 * colleagues to choose from.
 */
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** Everybody else in the team's chat, by name. */
export function useTeamPeople() {
  const client = useTeamChatClient();
  const { userId } = useTeamChatSession();
  const found = useNewestRead(userId, () => client.queryUsers());
  // `people` stays undefined until there is data, which lets callers tell "still loading" from an
  // empty team.
  const people = found.lastData?.filter(({ id }) => id !== userId);
  return { people, error: found.error, retry: found.retry };
}
