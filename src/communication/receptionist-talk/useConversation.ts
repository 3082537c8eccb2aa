import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { pinSessionStore } from '#src/accounts/pin-switching/pinSession.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { receptionistShared_generateConversationToken } from './talk.graphql.ts';
import { createVoiceAgent } from './voiceAgent.ts';
import { toVoiceSessionOptions } from './voiceSessionOptions.ts';

interface Partner {
  /** Missing for the demo. */
  agentId?: string;
  locationId?: string | null;
  /** The number of the client that the receptionist believes is calling. */
  callerNumber?: string;
}

/** A conversation with a receptionist, by voice or in writing. It ends with the view, and with the page. */
export function useConversation(
  { agentId, locationId, callerNumber }: Partner,
  options: { isTyped?: boolean } = {},
) {
  const [agent] = useState(() => createVoiceAgent(options));
  useEffect(() => {
    const leave = () => agent.leave();
    addEventListener('pagehide', leave);
    // The lock screen covers the page, which stays mounted below it.
    const unfollow = pinSessionStore.subscribe(({ isLocked }) => isLocked && leave());
    return () => {
      unfollow();
      removeEventListener('pagehide', leave);
      leave();
    };
  }, [agent]);

  // The answer holds credentials. It goes from here to the service, and nowhere else.
  async function open() {
    const { generateConversationToken: token } = dataOf(
      await mainGraphqlClient.mutation(receptionistShared_generateConversationToken, {
        input: { agentId, locationId, callerNumber },
      }),
    );
    return { signedUrl: token.signedUrl, options: toVoiceSessionOptions(token) };
  }
  return {
    ...useStore(agent.state),
    join: () => agent.join(open),
    leave: agent.leave,
    say: agent.say,
    getLevel: agent.getLevel,
  };
}
