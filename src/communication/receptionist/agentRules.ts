import { RECEPTIONIST_AGENT_TYPE } from '#src/communication/wire.ts';
import type { ReceptionistAgent, ReceptionistVoice } from './agents.ts';

type AgentPlace = Pick<ReceptionistAgent, 'id' | 'agentType' | 'locationId' | 'phoneNumber'>;

/** Which receptionist answers at which location, and by which number. Empty until both lists have loaded. */
export function getLocationAgentAssignments(
  agents: readonly AgentPlace[] | null | undefined,
  locations: readonly unknown[] | null | undefined,
) {
  const placed = agents && locations ? agents : [];
  const atLocations = placed.flatMap(({ id: agentId, agentType, locationId, phoneNumber }) =>
    agentType === RECEPTIONIST_AGENT_TYPE && locationId ? [{ agentId, locationId, phoneNumber }] : [],
  );
  return {
    locationAgents: atLocations.map(({ agentId, locationId }) => ({ agentId, locationId })),
    locationPhoneAssignments: atLocations.flatMap(({ locationId, phoneNumber }) =>
      phoneNumber
        ? [
            {
              locationId,
              phoneNumber: phoneNumber.phoneNumberE164,
              phoneNumberFriendly: phoneNumber.phoneNumberFriendly,
            },
          ]
        : [],
    ),
  };
}

/** "Ben" for these voices, which are male, otherwise "Jenny". */
export const getDefaultAgentName = (
  voiceId: string | null | undefined,
  voices: readonly Pick<ReceptionistVoice, 'externalVoiceId'>[],
) => (voiceId && voices.some(({ externalVoiceId }) => externalVoiceId === voiceId) ? 'Ben' : 'Jenny');

/** The digits in groups, for reading aloud: "+442079460701" gives "442 0794 60701". */
export function groupPhoneDigits(number: string): string {
  const digits = number.replace(/^\+/, '');
  return [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)].filter(Boolean).join(' ');
}

interface StreetAddress {
  streetAddress?: string | null;
  cityName?: string | null;
  postalCode?: string | null;
}

/** In one line: "14 Luxborough Street, London, W1U 5BQ". */
export const formatStreetAddress = ({ streetAddress, cityName, postalCode }: StreetAddress) =>
  [streetAddress, cityName, postalCode].filter(Boolean).join(', ');

type LoopAgent = Pick<ReceptionistAgent, 'escalationLoopDetectedAt' | 'escalationPhoneNumberFriendly'>;

/** Whether callers who were put through came back, and through which number most recently. */
export function detectEscalationLoop(agents: readonly LoopAgent[] | null | undefined): {
  hasLoop: boolean;
  transferNumber?: string;
} {
  const [latest] = (agents ?? [])
    .flatMap(({ escalationLoopDetectedAt: at, escalationPhoneNumberFriendly: number }) =>
      at && number ? [{ at, number }] : [],
    )
    .toSorted((a, b) => Number(a.at < b.at) - Number(a.at > b.at));
  return latest ? { hasLoop: true, transferNumber: latest.number } : { hasLoop: false };
}
