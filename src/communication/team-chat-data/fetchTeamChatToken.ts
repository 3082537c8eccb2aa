import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { TEAM_CHAT_AREA } from './reportTeamChatError.ts';
import { PartnerConnect_generateAuthenticationToken } from './teamChatRequests.graphql.ts';

/** This token identifies the person to the chat's service. Only the caller keeps it; no cache does. */
export async function fetchTeamChatToken(): Promise<string> {
  const { data, error } = await queryAnew(PartnerConnect_generateAuthenticationToken, {});
  if (error) {
    reportError(error, {}, TEAM_CHAT_AREA);
    throw error;
  }
  const token = data?.PartnerConnect_generateAuthenticationToken?.authenticationToken;
  if (!token) throw new Error('Failed to generate Stream Chat authentication token');
  return token;
}
