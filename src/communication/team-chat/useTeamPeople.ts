import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** Everybody else in the team's chat, by name. With a text, only people whose name contains it. */
export function useTeamPeople(text = '') {
  const client = useTeamChatClient();
  const { userId } = useTeamChatSession();
  const found = useNewestRead(text.trim(), (wanted) => client.queryUsers(wanted || undefined), 200);
  const people = found.lastData?.filter(({ id }) => id !== userId);
  return { people, error: found.error, retry: found.retry };
}
