import { useEffect, useState, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { useStore } from 'zustand';
import type { ChatStatus } from '#src/communication/connect/connectFeatures.ts';
import { ConnectDraftsProvider } from '#src/communication/data/drafts.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { settings } from '#src/core/startup/settings.ts';
import { createTeamChatClient } from './createTeamChatClient.ts';
import { TEAM_CHAT_AREA } from './reportTeamChatError.ts';
import { TeamChatClientContext } from './TeamChatClientContext.ts';
import { TeamChatConnectionProvider } from './TeamChatConnection.tsx';
import { PartnerConnect_generateAuthenticationToken } from './teamChatRequests.graphql.ts';
import { TeamChatStoreContextProvider, type TeamChatSession } from './TeamChatStores.tsx';
import { ThreadHighlightProvider } from './ThreadHighlight.tsx';
import { useTeamChatUnreadCount } from './useTeamChatUnreadCount.ts';

/** This token identifies the person to the chat's service. Only the caller keeps it; no cache does. */
async function fetchTeamChatToken(): Promise<string> {
  const { data, error } = await queryAnew(PartnerConnect_generateAuthenticationToken, {});
  if (error) {
    reportError(error, {}, TEAM_CHAT_AREA);
    throw error;
  }
  const token = data?.PartnerConnect_generateAuthenticationToken?.authenticationToken;
  if (!token) throw new Error('Failed to generate Stream Chat authentication token');
  return token;
}

function UnreadCount() {
  useTeamChatUnreadCount();
  return null;
}

function SignedInChat({
  address,
  providerId,
  userId,
  children,
}: Props & TeamChatSession & { address: string }) {
  const [client] = useState(() => createTeamChatClient({ address, userId, fetchToken: fetchTeamChatToken }));
  useEffect(() => client.connect(), [client]);
  const { status } = useStore(client.connection);
  return (
    <TeamChatClientContext value={client}>
      <TeamChatConnectionProvider status={status} reconnect={client.reconnect}>
        <TeamChatStoreContextProvider providerId={providerId} userId={userId}>
          <UnreadCount />
          <ConnectDraftsProvider>
            <ThreadHighlightProvider>{children}</ThreadHighlightProvider>
          </ConnectDraftsProvider>
        </TeamChatStoreContextProvider>
      </TeamChatConnectionProvider>
    </TeamChatClientContext>
  );
}

interface Props {
  children: ReactNode;
}

/** Provides the team's chat to people who may take part. Another person or business gets everything anew. */
export function TeamChatProviders({ teamChatStatus, children }: Props & { teamChatStatus: ChatStatus }) {
  const { activeProvider: providerId } = useActiveWorkspace();
  const userId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const address = settings.TEAM_CHAT_URL;
  if (teamChatStatus !== 'enabled' || !address || !providerId || !userId) return children;
  return (
    <SignedInChat key={`${providerId} ${userId}`} address={address} providerId={providerId} userId={userId}>
      {children}
    </SignedInChat>
  );
}
