// Which receptionist answers where, and whether it can.
import { Refusal } from '#sandbox/http/answers.ts';
import { openRangesOn } from '#sandbox/engines/work/workingDays.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { isAgentProvisioned } from '#src/communication/shared/isAgentProvisioned.ts';
import {
  answersCalls,
  answersChats,
  GREETING_VARIABLE_NAMES,
  RECEPTIONIST_REFUSAL,
  RECEPTIONIST_STATE,
  TRANSFER_SCHEDULE,
} from '#src/communication/wire.ts';
import { readVariables } from '#src/shared-ui/rich-text/textVariables.ts';
import { calledName, type Client } from '#sandbox/model/clients.ts';
import type { Receptionist, ReceptionistStanding } from './model.ts';
import { hasMessagesLeft, hasMinutesLeft } from './usage.ts';

export const isChatEnabled = ({ flags }: World) => flags.get('NOLVARA_AI_RECEPTIONIST_CHAT') !== false;

export const standingOf = (tables: Tables, businessId: string): ReceptionistStanding =>
  tables.receptionistStandings.get(businessId) ?? {
    id: businessId,
    status: tables.receptionistsOf(businessId).length
      ? RECEPTIONIST_STATE.ACTIVE
      : RECEPTIONIST_STATE.DISABLED,
    pausedAt: null,
    disabledAt: null,
  };

const isActive = ({ tables }: World, businessId: string) =>
  standingOf(tables, businessId).status === RECEPTIONIST_STATE.ACTIVE;

/** The location's own receptionists, then those for all locations. */
const receptionistsAt = ({ tables }: World, businessId: string, locationId: string) =>
  tables
    .receptionistsOf(businessId)
    .filter((one) => one.locationId === locationId || one.locationId === null)
    .toSorted((a, b) => Number(a.locationId === null) - Number(b.locationId === null));

/**
 * The receptionist who takes a call to a location; nobody while they are paused, aren't ready or have no minutes
 * left.
 */
export function whoTakesCall(world: World, businessId: string, locationId: string) {
  if (!isActive(world, businessId) || !hasMinutesLeft(world, businessId)) return undefined;
  return receptionistsAt(world, businessId, locationId).find(
    (one) => answersCalls(one.enabledChannels) && isAgentProvisioned(one, isChatEnabled(world)),
  );
}

/** Who answers a client's message. `anywhere` also takes one of another location. */
export function whoAnswersChat(world: World, businessId: string, locationId: string, anywhere = false) {
  if (!isChatEnabled(world) || !isActive(world, businessId) || !hasMessagesLeft(world, businessId))
    return undefined;
  const canAnswer = ({ enabledChannels, isChatProvisioned }: Receptionist) =>
    answersChats(enabledChannels) && isChatProvisioned;
  return (
    receptionistsAt(world, businessId, locationId).find(canAnswer) ??
    (anywhere ? world.tables.receptionistsOf(businessId).find(canAnswer) : undefined)
  );
}

/** Refuses a receptionist that isn't ready or doesn't take calls. */
export function demandVoice(world: World, agent: Receptionist) {
  if (answersCalls(agent.enabledChannels) && isAgentProvisioned(agent, isChatEnabled(world))) return;
  throw new Refusal(422, `${agent.name} can’t be called yet.`, { code: RECEPTIONIST_REFUSAL.NOT_READY });
}

/** Whether the receptionist may hand over to the team at this time. */
export function isTeamThere(
  { tables, clock }: World,
  locationId: string,
  { escalationSchedule }: Receptionist,
) {
  if (escalationSchedule !== TRANSFER_SCHEDULE.OPENING_HOURS)
    return escalationSchedule === TRANSFER_SCHEDULE.ALWAYS;
  const { timeZone } = tables.businesses.need(tables.locations.need(locationId).businessId);
  const now = clock.now().toZonedDateTimeISO(timeZone);
  const seconds = now.hour * 3600 + now.minute * 60;
  return openRangesOn(tables, locationId, now.toPlainDate().toString()).some(
    ({ start, end }) => toSeconds(start) <= seconds && seconds < toSeconds(end),
  );
}

/** How a receptionist speaks to this client: by name only if the name is known. */
export const speakingTo = (agent: Receptionist, client: Client): Receptionist =>
  calledName(client) ? agent : { ...agent, canAddressClientsByName: false };

/** The greeting as this client hears it. Names that aren't known are left out, with the space before them. */
export function greet({ tables }: World, agent: Receptionist, locationId: string, client?: Client): string {
  const { businessId, name, greetingText, canAddressClientsByName } = agent;
  const named = canAddressClientsByName ? client : undefined;
  const values: Record<string, string> = {
    locationName: tables.locations.need(locationId).name,
    providerName: tables.businesses.need(businessId).name,
    clientFirstName: named?.firstName ?? '',
    clientLastName: named?.lastName ?? '',
    agentName: name,
  } satisfies Record<(typeof GREETING_VARIABLE_NAMES)[number], string>;
  const getByName = (variable: string) =>
    Object.hasOwn(values, variable) ? { name: variable, isAvailable: true } : undefined;
  return readVariables(greetingText, { getByName })
    .reduce<string>((said, piece) => {
      if (typeof piece === 'string') return said + piece;
      const value = values[piece.name];
      return value ? said + value : said.replace(/ $/, '');
    }, '')
    .trim();
}
