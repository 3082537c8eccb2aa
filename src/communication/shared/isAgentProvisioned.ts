import { answersCalls, answersChats } from '#src/communication/wire.ts';

export interface ProvisionedAgent {
  enabledChannels?: string | null;
  externalAgentId?: string | null;
  isChatProvisioned?: boolean | null;
}

/** Whether a receptionist is ready for all the channels that it is meant for. */
export function isAgentProvisioned(agent: ProvisionedAgent, isChatEnabled: boolean): boolean {
  const { enabledChannels, externalAgentId, isChatProvisioned } = agent;
  if (!isChatEnabled) return Boolean(externalAgentId);
  if (!enabledChannels) return false;
  if (answersCalls(enabledChannels) && !externalAgentId) return false;
  return !answersChats(enabledChannels) || isChatProvisioned === true;
}
