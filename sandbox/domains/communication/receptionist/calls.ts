// A client calls a location. The call follows a script, and books what it says.
import { clientsCallingFrom } from '#sandbox/engines/clients/duplicates.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { NAMELESS, newClient, type Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import { CALL_OUTCOME, type CallOutcome, CLIENT_NUMBER_TYPE } from '#src/communication/wire.ts';
import { formatPhoneNumber, isSamePhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { greet, isTeamThere, speakingTo, whoTakesCall } from './agents.ts';
import { askToCallBack } from './chat.ts';
import type { CallLine, Receptionist, ReceptionistCall } from './model.ts';
import { replyToChoice, spoken } from './reply.ts';
import type { Reply, Talk } from './talk.ts';
import { replyTo } from './replyTo.ts';
import { minutesOf, payFor } from './usage.ts';
import { keepClient } from './visits.ts';

const TRANSFER = 'I’m transferring you now.';
const CALL_BACK = 'Nobody is available at the moment. I’ll ask someone to call you back.';

const SECONDS_A_LINE = 6;
/** Ends calls that are forwarded in a loop. */
const MOST_LINES = 14;

export interface Caller {
  locationId: string;
  number: string;
  /** The caller's first lines. After those, the caller accepts the first option each time. */
  says: readonly string[];
}

/** Stored once they agree on something: who only asks for the opening hours leaves no record. */
const newCaller = ({ tables, clock }: World, businessId: string, number: string): Client =>
  newClient({
    id: tables.clients.newId(businessId),
    businessId,
    ...NAMELESS,
    mobileNumber: formatPhoneNumber(number),
    createdAt: clock.now().toString(),
  });

/**
 * Whether a call put through to the team's number would come back, because that number belongs to a receptionist or
 * is forwarded to one.
 */
function leadsBack({ tables }: World, { businessId, escalationPhoneNumber }: Receptionist) {
  const { countryCode } = tables.businesses.need(businessId);
  const isIt = (number: string | null) =>
    Boolean(number && escalationPhoneNumber && isSamePhoneNumber(number, escalationPhoneNumber, countryCode));
  return tables
    .receptionistsOf(businessId)
    .some(
      ({ phoneNumber, clientNumberType, existingBusinessPhoneNumber }) =>
        isIt(phoneNumber) ||
        (clientNumberType === CLIENT_NUMBER_TYPE.EXISTING && isIt(existingBusinessPhoneNumber)),
    );
}

/** The number to which a call is put through, if it reaches the team there. */
function teamsNumber(world: World, agent: Receptionist, locationId: string): string | null {
  const { tables, clock } = world;
  if (!agent.escalationPhoneNumber || !isTeamThere(world, locationId, agent)) return null;
  if (!leadsBack(world, agent)) return agent.escalationPhoneNumber;
  tables.receptionists.change(agent.id, { escalationLoopDetectedAt: clock.now().toString() });
  return null;
}

/** The outcome of a call stays the same, whatever is asked afterwards. */
const isAgreed = (outcome: CallOutcome) =>
  ![CALL_OUTCOME.ANSWERED, CALL_OUTCOME.TRANSFERRED, CALL_OUTCOME.MISSED].includes(outcome as never);

type Outcome = Pick<ReceptionistCall, 'outcome' | 'appointmentId'> & { isHandedOver: boolean };

function talkThrough(talk: Talk, says: readonly string[]) {
  const transcript: CallLine[] = [
    { speaker: 'agent', text: greet(talk.world, talk.agent, talk.locationId, talk.client) },
  ];
  const result: Outcome = { outcome: CALL_OUTCOME.ANSWERED, appointmentId: null, isHandedOver: false };

  /** Returns the option that the caller accepts, if any. A price has none to accept. */
  function take(reply: Reply) {
    const { type, options, outcome, appointmentId, isHandedOver } = reply;
    transcript.push({ speaker: 'agent', text: spoken(reply) });
    if (outcome && (isAgreed(outcome) || !isAgreed(result.outcome))) result.outcome = outcome;
    if (appointmentId) result.appointmentId = appointmentId;
    if (isHandedOver) result.isHandedOver = true;
    return type === 'price_quote' ? undefined : options?.[0];
  }
  for (const text of says) {
    if (result.isHandedOver) break;
    transcript.push({ speaker: 'client', text });
    let choice = take(replyTo(talk, text));
    while (choice && transcript.length < MOST_LINES) {
      transcript.push({ speaker: 'client', text: `${choice.label}, please.` });
      choice = take(replyToChoice(talk, choice.id));
    }
  }
  return { transcript, ...result };
}

/**
 * Returns the call as it is in the list. Without a receptionist, and for a blocked client, the team's phone rings,
 * and nothing is listed.
 */
export function call(world: World, { locationId, number, says }: Caller): ReceptionistCall | undefined {
  const { tables, clock } = world;
  const { businessId } = tables.locations.need(locationId);
  if (!says.length) throw new Refusal(400, 'Enter what the caller says.');
  const agent = whoTakesCall(world, businessId, locationId);
  const sharing = clientsCallingFrom(tables, businessId, number);
  if (!agent || sharing.some(({ blocked }) => blocked)) return undefined;

  const caller = sharing[0] ?? newCaller(world, businessId, number);
  const isShared = sharing.length > 1;
  const speaking = isShared ? { ...agent, canAddressClientsByName: false } : speakingTo(agent, caller);
  const talk = {
    world,
    agent: speaking,
    locationId,
    client: caller,
    address: number,
    isShared,
    isCall: true,
  };
  const { transcript, isHandedOver, ...result } = talkThrough(talk, says);
  const client = tables.clients.get(tables.appointments.get(result.appointmentId)?.clientId) ?? caller;
  const transferredTo = isHandedOver ? teamsNumber(world, agent, locationId) : null;
  const isCallBackDue = isHandedOver && !transferredTo;
  if (isCallBackDue) {
    keepClient(world, client);
    const said = transcript.findLast(({ speaker }) => speaker === 'client')!.text;
    askToCallBack(world, agent, { client, locationId, said });
  }
  if (isHandedOver) transcript.push({ speaker: 'agent', text: transferredTo ? TRANSFER : CALL_BACK });
  const durationInSeconds = transcript.length * SECONDS_A_LINE;
  payFor(world, businessId, 'minutes', minutesOf(durationInSeconds));
  const made = tables.receptionistCalls.add({
    id: tables.receptionistCalls.newId(businessId),
    businessId,
    locationId,
    agentId: agent.id,
    callerNumber: number,
    clientId: tables.clients.get(client.id)?.id ?? null,
    startedAt: clock.now().toString(),
    durationInSeconds,
    transcript,
    appointmentId: result.appointmentId,
    outcome: isCallBackDue && !isAgreed(result.outcome) ? CALL_OUTCOME.MISSED : result.outcome,
    isCallBackDue,
    transferredTo,
  });
  return made;
}
