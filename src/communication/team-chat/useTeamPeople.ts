import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** Everybody else who takes part in the team's chat, by name; with a text those whose name has it. */
export function useTeamPeople(text = '') {
  const client = useTeamChatClient();
  const { userId } = useTeamChatSession();
  const found = useNewestRead(text.trim(), (wanted) => client.queryUsers(wanted || undefined), 200);
  const people = found.lastData?.filter(({ id }) => id !== userId);
  return { people, error: found.error, retry: found.retry };
}
