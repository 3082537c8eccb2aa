/*
 * Answers the GraphQL queries and changes for the receptionist: its agents, calls, usage,
 * knowledge and trial conversations. Nearly all resolvers pass through one wrapper that demands
 * the settings permission before their own code runs, and the few without it check access
 * themselves. Changes to an agent share one path that finds the row, stores the change and
 * publishes it. Calls are stored in full, and the field resolvers decide for each visitor which
 * numbers and appointments are shown.
 */
import { randomUUID } from 'node:crypto';
import { demandSight } from '#sandbox/domains/communication/conversations/graphql.ts';
import { disableAutomaticTopUp } from '#sandbox/engines/platform/messageTopUps.ts';
import { clientNames, reachableRow, reaches, seesAppointment } from '#sandbox/engines/access/sight.ts';
import { clientsCallingFrom } from '#sandbox/engines/clients/duplicates.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { digitsOf } from '#sandbox/model/clients.ts';
import {
  RECEPTIONIST_AGENT_TYPE,
  CALL_OUTCOME,
  RECEPTIONIST_STATE,
  TRANSFER_SCHEDULE,
  type ReceptionistState,
} from '#src/communication/wire.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { demandVoice, greet, standingOf } from './agents.ts';
import { addFile, knowledgeBaseOf, prepareFile, publishKnowledge, saveQuestion } from './knowledge.ts';
import { newReceptionist, type Receptionist, type ReceptionistCall } from './model.ts';
import {
  enableVoice,
  publishAgents,
  readLook,
  readSkills,
  readTransfer,
  setUp,
  type LookInput,
  type SetUpInput,
  type Skills,
  type TransferInput,
} from './setUp.ts';
import { giveTicket, VOICE_PATH } from './tokens.ts';
import { accountBehind, balanceOf, dailyUseOf } from './usage.ts';
import { soundOf, SOUND_TYPE, VOICES } from './voices.ts';

type Input<Fields> = { input: Fields };

/**
 * Upper limit for the days of usage in one request; the lower one is 1, so 0 becomes 1 and 365
 * becomes 90.
 */
const MOST_DAYS = 90;

/**
 * Both the default and the maximum: asking for 200 calls gives 50, asking for 20 gives 20.
 */
const PAGE_SIZE = 50;

/**
 * Wraps a resolver so that the permission is demanded before any of its code runs. The parent
 * value is dropped, which suits only queries and mutations, not the fields of a type.
 */
const settingsOnly =
  <Args, Result>(answer: (args: Args, visit: Visit) => Result) =>
  (_: unknown, args: Args, visit: Visit) => {
    visit.demand('BUSINESS_SETTINGS');
    return answer(args, visit);
  };

const friendly = (number: string | null) => number && formatPhoneNumber(number);

/**
 * A call keeps no client if the caller was never stored, for example after only asking for the
 * opening hours. The name is then an empty string.
 */
const callerName = (visit: Visit, { clientId }: ReceptionistCall) => {
  const client = visit.tables.clients.get(clientId);
  return client ? clientNames(visit)(client) : '';
};

/**
 * Without an agent, a demo receptionist is tried out; the caller's number decides which client it
 * greets.
 */
interface TokenInput {
  agentId?: string | null;
  locationId?: string | null;
  callerNumber?: string | null;
}

/**
 * A filter that is missing, null or an empty list doesn't narrow the calls.
 */
interface CallFilter {
  search?: string | null;
  outcomes?: string[] | null;
  locationIds?: string[] | null;
}

/**
 * Only people who pay the bills see the account's balance; the others learn whether it is enough for another month.
 */
function balanceFor({ world, workspace, may }: Visit) {
  const balance = { ...balanceOf(world, workspace.id), ...accountBehind(world, workspace.id) };
  if (may('EDIT_BILLING_INFO')) return balance;
  // The paid amounts are cut off at what a month includes: with 100 minutes included, 700 paid
  // ones read as 100, while 40 stay 40.
  return {
    ...balance,
    accountBalance: null,
    paidMinutes: Math.min(balance.paidMinutes, balance.includedMinutes),
    paidMessages: Math.min(balance.paidMessages, balance.includedMessages),
    isToppedUpAutomatically: null,
  };
}

/**
 * A call has to pass all the filters and be at a location within the visitor's reach. The search
 * then looks at the caller's number, the name and each line of the transcript, and the newest call
 * comes first.
 */
function callsFor(visit: Visit, { search, outcomes, locationIds }: CallFilter) {
  const words = search?.trim() ?? '';
  const matches = matcherOf(words);
  // Without the permission to see contact details the digits stay empty, so a search can't confirm
  // a number that is hidden in the results. With it, at least three digits are needed before
  // numbers are compared.
  const digits = visit.may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? digitsOf(words) : '';
  const isFound = (call: ReceptionistCall) =>
    !words ||
    (digits.length > 2 && digitsOf(call.callerNumber).includes(digits)) ||
    [callerName(visit, call), ...call.transcript.map(({ text }) => text)].some(matches);
  const isIn = (wanted: string[] | null | undefined, value: string) =>
    !wanted?.length || wanted.includes(value);
  // A call that booked something can still be waiting for a call back. It keeps its own outcome,
  // so the missed ones have to include it through `isCallBackDue`.
  return visit.tables
    .receptionistCallsOf(visit.workspace.id)
    .filter(
      (call) =>
        (isIn(outcomes, call.outcome) || (call.isCallBackDue && isIn(outcomes, CALL_OUTCOME.MISSED))) &&
        isIn(locationIds, call.locationId) &&
        reaches(visit, call.locationId) &&
        isFound(call),
    )
    .toSorted((a, b) => Date.parse(b.startedAt) - Date.parse(a.startedAt));
}

function stand({ world, tables, workspace }: Visit, status: ReceptionistState) {
  const standing = standingOf(tables, workspace.id);
  if (standing.status === RECEPTIONIST_STATE.DISABLED)
    throw new Refusal(422, 'There’s no receptionist yet.', { code: 'NOT_SET_UP' });
  // Pausing again keeps the time of the first pause, and resuming clears it.
  const isPaused = status === RECEPTIONIST_STATE.PAUSED;
  const pausedAt = isPaused ? (standing.pausedAt ?? world.clock.now().toString()) : null;
  const addOnStatus = tables.receptionistStandings.add({ ...standing, status, pausedAt });
  return { addOnStatus };
}

/** The location for a colleague's trial conversation: the receptionist's own, or the first one. */
function placeToTry({ tables, workspace, own }: Visit, agent: Receptionist, asked?: string | null) {
  // A receptionist tied to a location is tried out there, even if another one was asked for.
  const id = agent.locationId ?? asked;
  return id
    ? own(tables.locations, id)
    : tables.locationsOf(workspace.id).find(({ deletedAt }) => !deletedAt)!;
}

/**
 * The id is resolved within the visitor's reach before anything is written, and the agent is
 * published as it is after the change.
 */
function changeAgent(visit: Visit, agentId: string, changes: Partial<Receptionist>) {
  const { world, tables, workspace } = visit;
  const agent = tables.receptionists.change(reachableRow(visit, tables.receptionists, agentId).id, changes);
  publishAgents(world, workspace.id, [agent]);
  return agent;
}

export default {
  Query: {
    Receptionist_agents(_, _args, visit) {
      // The settings permission is enough by itself; everybody else has to pass the check for
      // conversations.
      if (!visit.may('BUSINESS_SETTINGS')) demandSight(visit);
      return visit.tables.receptionistsOf(visit.workspace.id);
    },
    Receptionist_voices: settingsOnly((_args, { words }) =>
      VOICES.map((voice) => ({ ...voice, description: words.say(voice.description) })),
    ),
    /** Whoever sets a payment policy, or applies one to an appointment, reads whose bookings it is for. */
    Receptionist_addOnStatus(_, _args, { demand, tables, workspace }) {
      demand('BUSINESS_SETTINGS', 'PAYMENTS', 'CAN_BOOK_APPOINTMENTS');
      return standingOf(tables, workspace.id);
    },
    Receptionist_usage: settingsOnly(({ days }: { days: number }, visit) => ({
      days: dailyUseOf(visit.world, visit.workspace.id, Math.max(1, Math.min(days, MOST_DAYS))),
      balance: balanceFor(visit),
    })),
    Receptionist_calls: settingsOnly(({ filter, first, after }: Paging & { filter: CallFilter }, visit) =>
      connection(callsFor(visit, filter), { first: Math.min(first ?? PAGE_SIZE, PAGE_SIZE), after }),
    ),
    Receptionist_call: settingsOnly(({ id }: { id: string }, visit) => {
      // A call of another business or at a location out of reach gives null, just as an unknown id
      // does, so the answer doesn't reveal that it exists.
      const call = visit.tables.receptionistCalls.get(id);
      return call?.businessId === visit.workspace.id && reaches(visit, call.locationId) ? call : null;
    }),
    Receptionist_knowledgeBase: settingsOnly((_args, visit) => knowledgeBaseOf(visit)),
  },

  Receptionist_Agent: {
    agentType: () => RECEPTIONIST_AGENT_TYPE,
    phoneNumber: ({ phoneNumber }: Receptionist) =>
      phoneNumber && { phoneNumberE164: phoneNumber, phoneNumberFriendly: friendly(phoneNumber) },
    escalationPhoneNumberFriendly: ({ escalationPhoneNumber }: Receptionist) =>
      friendly(escalationPhoneNumber),
  },

  Receptionist_Call: {
    // Calls outlast their receptionist in the list: if its row is gone, the name is empty.
    agentName: ({ agentId }: ReceptionistCall, _args, { tables }) =>
      tables.receptionists.get(agentId)?.name ?? '',
    callerName: (call: ReceptionistCall, _args, visit) => callerName(visit, call),
    // The stored number is withheld here, on reading, so the same call can show it to one visitor
    // and not to another.
    callerNumber: ({ callerNumber }: ReceptionistCall, _args, { may }) =>
      may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? friendly(callerNumber) : null,
    transferredTo: ({ transferredTo }: ReceptionistCall) => friendly(transferredTo),
    // The call stays visible to somebody who may not see the appointment it led to; only the link
    // to it is left out.
    appointmentId: ({ appointmentId }: ReceptionistCall, _args, visit) =>
      appointmentId && seesAppointment(visit, appointmentId) ? appointmentId : null,
    // Leads to the first booking of the appointment, and relies on each appointment having at
    // least one.
    bookingId: ({ appointmentId }: ReceptionistCall, _args, visit) =>
      appointmentId && seesAppointment(visit, appointmentId)
        ? visit.tables.bookingsOf(appointmentId)[0]!.id
        : null,
  },

  Mutation: {
    Receptionist_setUp: settingsOnly(({ input }: Input<SetUpInput>, visit) => ({
      agents: setUp(visit, input),
    })),
    Receptionist_enableVoice: settingsOnly(
      ({ input }: Input<{ agentId: string; externalVoiceId: string; transfer: TransferInput }>, visit) => ({
        agent: enableVoice(visit, input),
      }),
    ),
    Receptionist_updateAgentVoice: settingsOnly(
      ({ input: { agentId, ...look } }: Input<LookInput & { agentId: string }>, visit) => ({
        agent: changeAgent(visit, agentId, readLook(look)),
      }),
    ),
    Receptionist_updateSkills: settingsOnly(
      ({ input }: Input<{ agentId: string; skills: Skills }>, visit) => ({
        agent: changeAgent(visit, input.agentId, readSkills(input.skills)),
      }),
    ),
    Receptionist_updateCallTransfers: settingsOnly(
      ({ input }: Input<{ transfers: { agentId: string; transfer: TransferInput }[] }>, visit) => {
        // All are read before the first one is written.
        const read = input.transfers.map(({ agentId, transfer }) => ({
          agent: reachableRow(visit, visit.tables.receptionists, agentId),
          transfer: readTransfer(visit, transfer),
        }));
        return {
          agents: read.map(({ agent, transfer }) => {
            // The mark for a loop was set for the old number, so a different number clears it.
            // Saving the same number, perhaps with another schedule, keeps it, as the calls would
            // still come back.
            const isSame = agent.escalationPhoneNumber === transfer.escalationPhoneNumber;
            return changeAgent(visit, agent.id, {
              ...transfer,
              escalationLoopDetectedAt: isSame ? agent.escalationLoopDetectedAt : null,
            });
          }),
        };
      },
    ),
    Receptionist_previewVoice: settingsOnly(({ input }: Input<{ externalVoiceId: string }>) => {
      const audio = soundOf(input.externalVoiceId);
      if (!audio) throw new Refusal(404, 'This voice doesn’t exist.');
      return { audio, contentType: SOUND_TYPE };
    }),

    Receptionist_generateConversationToken: settingsOnly(({ input }: Input<TokenInput>, visit) => {
      const { world, tables, workspace, employee, own } = visit;
      // The demo receptionist is built on the spot and belongs to no row, which is why only a
      // stored one has to pass the check for a voice below.
      const agent = input.agentId
        ? own(tables.receptionists, input.agentId)
        : newReceptionist({ id: 'demo', businessId: workspace.id });
      if (input.agentId) demandVoice(world, agent);
      const location = placeToTry(visit, agent, input.locationId);
      // If several clients share the number, the first one is greeted. If there is none, the
      // customer's variables below are empty strings.
      const [caller] = clientsCallingFrom(tables, workspace.id, input.callerNumber ?? null);
      const address = new URL(world.addressOf(VOICE_PATH));
      address.protocol = 'ws:';
      // The ticket takes the agent itself instead of its id, so the demo receptionist, which can't
      // be looked up, works in the same way.
      address.searchParams.set('ticket', giveTicket(world, { agent, locationId: location.id }));
      // In a trial, `callerId` is the employee who is trying it out, while the customer's
      // variables describe the client whose number was entered.
      return {
        signedUrl: address.href,
        conversationConfigOverride: {
          agent: { firstMessage: greet(world, agent, location.id, caller), language: '' },
        },
        dynamicVariables: {
          businessName: workspace.name,
          callContext: 'PREVIEW',
          callSessionId: randomUUID(),
          callerId: employee.id,
          customerFirstName: caller?.firstName ?? '',
          customerId: caller?.id ?? '',
          customerLastName: caller?.lastName ?? '',
          isEscalationEnabled: agent.escalationSchedule !== TRANSFER_SCHEDULE.NEVER,
          locationId: location.id,
          locationName: location.name,
          providerId: workspace.id,
          sessionToken: randomUUID(),
        },
      };
    }),

    Receptionist_pauseReceptionist: settingsOnly((_args, visit) => stand(visit, RECEPTIONIST_STATE.PAUSED)),
    Receptionist_resumeReceptionist: settingsOnly((_args, visit) => stand(visit, RECEPTIONIST_STATE.ACTIVE)),

    // This concerns payment, so it demands the billing permission instead of the one for settings,
    // and doesn't use the wrapper.
    Receptionist_disableReceptionistAutoTopUp(_, _args, { world, workspace, demand }) {
      demand('EDIT_BILLING_INFO');
      return { autoTopUpConfiguration: disableAutomaticTopUp(world, workspace.id) };
    },

    Receptionist_saveQuestion: settingsOnly(
      ({ input }: Input<{ id?: string | null; question: string; answer: string }>, visit) => {
        saveQuestion(visit, input);
        return knowledgeBaseOf(visit);
      },
    ),
    Receptionist_deleteQuestion: settingsOnly(({ input }: Input<{ id: string }>, visit) => {
      // The id is looked up among the business's own questions before it is removed. Publishing
      // and reading come afterwards, so that the returned knowledge base no longer has the
      // question.
      visit.tables.knowledgeQuestions.remove(visit.own(visit.tables.knowledgeQuestions, input.id).id);
      publishKnowledge(visit, input.id);
      return knowledgeBaseOf(visit);
    }),
    Receptionist_prepareFile: settingsOnly(({ input }: Input<{ type: string; size: number }>, visit) =>
      prepareFile(visit, input),
    ),
    Receptionist_addFile: settingsOnly(({ input }: Input<{ uploadId: string }>, visit) => {
      addFile(visit, input.uploadId);
      return knowledgeBaseOf(visit);
    }),
    Receptionist_deleteFile: settingsOnly(({ input }: Input<{ id: string }>, visit) => {
      // The entry in the knowledge base and the stored file share one id, so both rows are removed
      // with it. Removing only the first would leave the file behind with nothing that lists it.
      const { id } = visit.own(visit.tables.knowledgeFiles, input.id);
      visit.tables.knowledgeFiles.remove(id);
      visit.tables.files.remove(id);
      publishKnowledge(visit, id);
      return knowledgeBaseOf(visit);
    }),
  },
} satisfies Resolvers;
