// Makes receptionists, and changes them.
import { reachableRow, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  answersCalls,
  answersChats,
  CLIENT_NUMBER_TYPE,
  RECEPTIONIST_AVATARS,
  RECEPTIONIST_LIMITS,
  RECEPTIONIST_MODE,
  RECEPTIONIST_REFUSAL,
  RECEPTIONIST_SKILLS,
  RECEPTIONIST_STATE,
  TRANSFER_SCHEDULE,
  type ClientNumberType,
  type ReceptionistMode,
  type ReceptionistSkill,
  type TransferSchedule,
} from '#src/communication/wire.ts';
import { isSamePhoneNumber, wholePhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import type { Receptionist } from './model.ts';
import { VOICES } from './voices.ts';

/** The voice service takes its time. */
const MAKING_MS = 3000;

/**
 * Holds plain strings as they were sent. `readTransfer` checks them against the known values
 * before they are stored.
 */
export interface TransferInput {
  clientNumberType: string;
  existingBusinessPhoneNumber?: string | null;
  escalationSchedule: string;
  escalationPhoneNumber?: string | null;
}

export type Skills = Record<ReceptionistSkill, boolean>;

export interface LookInput {
  name: string;
  externalVoiceId: string;
  avatar: string;
  greetingText: string;
}

export interface SetUpInput {
  enabledChannels: ReceptionistMode;
  skills: Skills;
  agents: (LookInput & { locationId?: string | null; transfer: TransferInput })[];
}

/**
 * Throws instead of returning a result, so whatever follows a call can rely on the condition.
 * TypeScript doesn’t learn this from it, which is why `whole` needs its exclamation mark below.
 */
function demandThat(isSo: unknown, message: string, code = 'INVALID') {
  if (!isSo) throw new Refusal(422, message, { code });
}

/**
 * Compares with the values of the constant, not with its keys.
 */
const isOneOf = (known: object, value: string) => Object.values(known).includes(value);

export function readTransfer({ tables, workspace }: Visit, input: TransferInput) {
  const { clientNumberType, escalationSchedule } = input;
  demandThat(isOneOf(CLIENT_NUMBER_TYPE, clientNumberType), 'Choose which number clients call.');
  demandThat(isOneOf(TRANSFER_SCHEDULE, escalationSchedule), 'Choose when callers are transferred.');
  // A number is read only if the choice made above asks for it. Otherwise it becomes null, even if
  // one was sent, so a row never keeps a number that its settings don’t use.
  const read = (number: string | null | undefined, isAsked: boolean) => {
    if (!isAsked) return null;
    const whole = wholePhoneNumber(number ?? '', workspace.countryCode);
    demandThat(whole, 'This isn’t a valid phone number.');
    return whole!;
  };
  const existing = read(input.existingBusinessPhoneNumber, clientNumberType === CLIENT_NUMBER_TYPE.EXISTING);
  const target = read(input.escalationPhoneNumber, escalationSchedule !== TRANSFER_SCHEDULE.NEVER);
  // These are the numbers of all receptionists of the business, since a transfer to another one
  // would also end at a receptionist.
  const ownNumbers = tables.receptionistsOf(workspace.id).map(({ phoneNumber }) => phoneNumber);
  // A caller who is transferred to the number they came from would go round in a loop. Without a
  // target there is nothing to compare, and the test passes.
  demandThat(
    !target ||
      ![existing, ...ownNumbers].some((one) => one && isSamePhoneNumber(one, target, workspace.countryCode)),
    'Choose another number. This one leads back to the receptionist.',
    RECEPTIONIST_REFUSAL.SAME_NUMBER,
  );
  return {
    clientNumberType: clientNumberType as ClientNumberType,
    escalationSchedule: escalationSchedule as TransferSchedule,
    existingBusinessPhoneNumber: existing,
    escalationPhoneNumber: target,
  };
}

/**
 * Lengths are measured as typed, with outer spaces. The name is then stored trimmed, and the
 * greeting as it was written.
 */
export function readLook({ name, externalVoiceId, avatar, greetingText }: LookInput) {
  const { NAME_LENGTH, GREETING_LENGTH } = RECEPTIONIST_LIMITS;
  demandThat(name.trim() && name.length <= NAME_LENGTH, 'Enter a name for the receptionist.');
  demandThat(greetingText.trim() && greetingText.length <= GREETING_LENGTH, 'Write a greeting.');
  demandThat(
    VOICES.some((voice) => voice.externalVoiceId === externalVoiceId),
    'This voice doesn’t exist.',
  );
  demandThat((RECEPTIONIST_AVATARS as readonly string[]).includes(avatar), 'This picture doesn’t exist.');
  return { name: name.trim(), externalVoiceId, avatar, greetingText };
}

/**
 * Copies the known skills and nothing else. The result is spread into a row, where an additional
 * key from the input could overwrite another column.
 */
export const readSkills = (skills: Skills) =>
  Object.fromEntries(RECEPTIONIST_SKILLS.map((skill) => [skill, skills[skill]])) as Skills;

/** Numbers that nobody has: Ofcom keeps them for films. */
const newNumber = (id: string) => `+442079460${String(700 + (Number(id) % 300)).padStart(3, '0')}`;

export const publishAgents = (world: World, businessId: string, agents: readonly Receptionist[]) =>
  world.publish({ table: 'receptionists', businessId, ids: agents.map(({ id }) => id) });

/** Sets up, after a while, whatever its channels still need. */
export function provisionLater(world: World, { id }: Receptionist) {
  // The row is read again after the wait, because it may be gone or have other channels by then.
  // What is set depends only on the current channels, so running this twice, as after a restart,
  // gives the same row.
  world.clock.after(MAKING_MS, () => {
    const agent = world.tables.receptionists.get(id);
    if (!agent) return;
    const made = world.tables.receptionists.change(id, {
      isChatProvisioned: answersChats(agent.enabledChannels),
      externalAgentId: answersCalls(agent.enabledChannels) ? `agent-${id}` : null,
    });
    publishAgents(world, agent.businessId, [made]);
  });
}

export function setUp(visit: Visit, { enabledChannels, skills, agents }: SetUpInput): Receptionist[] {
  const { world, tables, workspace } = visit;
  const { id: businessId } = workspace;
  demandThat(agents.length, 'Choose at least one location.');
  // Every entry is checked before the first row is added, so one bad entry leaves nothing half set
  // up.
  const read = agents.map(({ locationId, transfer, ...look }) => ({
    ...readLook(look),
    ...readTransfer(visit, transfer),
    locationId: locationId ? visibleLocation(visit, locationId).id : null,
  }));
  // Existing and new places are counted together: an existing A with a new A makes two places but
  // one distinct, and is refused. Null counts as a place as well, so a business can have one
  // receptionist without a location.
  const places = [...tables.receptionistsOf(businessId), ...read].map(({ locationId }) => locationId);
  demandThat(
    new Set(places).size === places.length,
    'A location can only have one receptionist.',
    'ALREADY_SET_UP',
  );
  // A number is given at once if calls are answered, but the voice agent and the chat stay unset
  // until `provisionLater` has run.
  const made = read.map((agent) => {
    const id = tables.receptionists.newId(businessId);
    return tables.receptionists.add({
      id,
      businessId,
      enabledChannels,
      ...agent,
      ...readSkills(skills),
      externalAgentId: null,
      isChatProvisioned: false,
      phoneNumber: answersCalls(enabledChannels) ? newNumber(id) : null,
      escalationLoopDetectedAt: null,
    });
  });
  // The standing belongs to the business and has its id. It isn’t kept for each receptionist.
  tables.receptionistStandings.add({
    id: businessId,
    status: RECEPTIONIST_STATE.ACTIVE,
    pausedAt: null,
    disabledAt: null,
  });
  // Clients of this data hear of the rows twice: now, while they are unfinished, and again when
  // each has been provisioned.
  for (const agent of made) provisionLater(world, agent);
  publishAgents(world, businessId, made);
  return made;
}

export function enableVoice(
  visit: Visit,
  {
    agentId,
    externalVoiceId,
    transfer,
  }: { agentId: string; externalVoiceId: string; transfer: TransferInput },
) {
  const { world, tables, workspace } = visit;
  const agent = reachableRow(visit, tables.receptionists, agentId);
  // The stored name, greeting and picture are checked again together with the new voice. A number
  // that the receptionist already has is kept, and only a missing one is made.
  const changed = tables.receptionists.change(agent.id, {
    ...readLook({ ...agent, externalVoiceId }),
    ...readTransfer(visit, transfer),
    enabledChannels: RECEPTIONIST_MODE.VOICE_AND_CHAT,
    phoneNumber: agent.phoneNumber ?? newNumber(agent.id),
  });
  provisionLater(world, changed);
  publishAgents(world, workspace.id, [changed]);
  return changed;
}
