/*
 * Holds the form values of the set-up and the rules that turn them into the request. `newSetup`
 * makes the first values, the wizard's steps edit them, and `toSetUpInput` converts them at the
 * end. In between, `agentsOf` decides which receptionists count, both for the forms and for the
 * request, so that what is shown and what is sent agree.
 */
import { getDefaultAgentName } from '#src/communication/receptionist/agentRules.ts';
import type { ReceptionistVoice } from '#src/communication/receptionist/agents.ts';
import {
  type CallTransferValues,
  NEW_TRANSFER,
  toTransferInput,
} from '#src/communication/receptionist/callTransfers.ts';
import { defaultGreeting } from '#src/communication/receptionist/greetingVariables.ts';
import {
  answersCalls,
  RECEPTIONIST_AVATARS,
  RECEPTIONIST_MODE,
  RECEPTIONIST_SKILLS,
  type ReceptionistMode,
  type ReceptionistSkill,
  TRANSFER_SCHEDULE,
} from '#src/communication/wire.ts';
import type { Receptionist_SetUpInput, Receptionist_SkillsInput } from '#src/core/graphql/types.ts';

export const LOCATION_MODE = { SHARED: 'SHARED', INDIVIDUAL: 'INDIVIDUAL' } as const;

export interface SetupLocation {
  id: string;
  name: string;
  address: string;
}

export interface AgentValues {
  /** Null for the receptionist that answers for every location. */
  location: SetupLocation | null;
  name: string;
  externalVoiceId: string;
  avatar: string;
  greetingText: string;
  transfer: CallTransferValues;
}

/** Which locations get which receptionist. */
export interface AgentAnswers {
  locationMode: keyof typeof LOCATION_MODE;
  /** The locations that get a receptionist of their own. */
  locationIds: string[];
  /** Both are kept, so that changing one's mind loses nothing. */
  shared: AgentValues;
  /**
   * One for each location, in the order of the locations. `agentsOf` numbers the entries before it
   * filters them, so paths point into this full list: with locations 1 and 2 and only 2 chosen,
   * the path is `individual.1`. Removing or reordering entries would make the paths point
   * elsewhere.
   */
  individual: AgentValues[];
}

/**
 * The skills lie at the top level, one boolean each, beside the other answers.
 */
export interface SetupValues extends AgentAnswers, Record<ReceptionistSkill, boolean> {
  enabledChannels: ReceptionistMode;
}

/**
 * `place` goes round the avatars: if there were four, place 5 would get the one at index 1. The
 * `!` holds as long as the list of avatars isn't empty.
 */
const newAgent = (location: SetupLocation | null, voiceId: string, place: number): AgentValues => ({
  location,
  name: getDefaultAgentName(undefined, []),
  externalVoiceId: voiceId,
  avatar: RECEPTIONIST_AVATARS[place % RECEPTIONIST_AVATARS.length]!,
  greetingText: defaultGreeting(),
  transfer: NEW_TRANSFER,
});

interface Known {
  locations: readonly SetupLocation[];
  voices: readonly ReceptionistVoice[];
  isChatEnabled: boolean;
}

export function newSetup({ locations, voices, isChatEnabled }: Known): SetupValues {
  const voiceId = voices[0]?.externalVoiceId ?? '';
  // With a single location the shared receptionist is tied to it, so its id is sent. With two or
  // more it has no location, and null is sent.
  const [only, ...others] = locations;
  return {
    enabledChannels: isChatEnabled ? RECEPTIONIST_MODE.VOICE_AND_CHAT : RECEPTIONIST_MODE.VOICE,
    locationMode: LOCATION_MODE.SHARED,
    locationIds: locations.map(({ id }) => id),
    shared: newAgent(others.length ? null : (only ?? null), voiceId, 0),
    individual: locations.map((location, place) => newAgent(location, voiceId, place)),
    canReschedule: true,
    canCancel: true,
    canAddToWaitlist: true,
    canAddressClientsByName: true,
  };
}

/** Those that will be made, each with the path of its fields. */
export const agentsOf = ({ locationMode, locationIds, shared, individual }: AgentAnswers) =>
  locationMode === LOCATION_MODE.INDIVIDUAL
    ? individual
        .map((agent, index) => ({ agent, path: `individual.${index}` as const }))
        .filter(({ agent }) => locationIds.includes(agent.location!.id))
    : [{ agent: shared, path: 'shared' as const }];

export type AgentPath = ReturnType<typeof agentsOf>[number]['path'];

/**
 * Copies only the known skills, so that no other form value slips into the input.
 * `Object.fromEntries` loses the names of the keys, hence the cast.
 */
const toSkills = (values: Record<ReceptionistSkill, boolean>) =>
  Object.fromEntries(RECEPTIONIST_SKILLS.map((skill) => [skill, values[skill]])) as Receptionist_SkillsInput;

/**
 * `location` and `transfer` are taken out because the request needs them in another form. The
 * remaining fields are passed on as they are, so a field added to `AgentValues` would be sent too.
 * The caller adds the idempotency key.
 */
export const toSetUpInput = (values: SetupValues): Omit<Receptionist_SetUpInput, 'idempotencyKey'> => ({
  enabledChannels: values.enabledChannels,
  skills: toSkills(values),
  agents: agentsOf(values).map(({ agent: { location, transfer, ...agent } }) => ({
    ...agent,
    locationId: location?.id ?? null,
    // Without calls there is nothing to put through.
    transfer: toTransferInput(
      answersCalls(values.enabledChannels)
        ? transfer
        : { ...NEW_TRANSFER, schedule: TRANSFER_SCHEDULE.NEVER },
    ),
  })),
});

export type SetupVariant =
  | 'demo_multi_location'
  | 'demo'
  | 'multi_location_individual'
  | 'multi_location_shared'
  | 'single_location';

/** Which way through the set-up this is. */
export function getSetupVariant(
  flow: string | null | undefined,
  hasSeveralLocations: boolean,
  locationMode?: string,
): SetupVariant {
  if (flow === 'demo' || flow === 'demo-continuation')
    return hasSeveralLocations ? 'demo_multi_location' : 'demo';
  // With one location there is no mode to choose, so `locationMode` is ignored.
  if (!hasSeveralLocations) return 'single_location';
  // A missing mode counts as shared.
  return locationMode === LOCATION_MODE.INDIVIDUAL ? 'multi_location_individual' : 'multi_location_shared';
}
