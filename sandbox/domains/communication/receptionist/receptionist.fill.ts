/*
 * Gives two sandbox salons receptionists with a history of calls and one taught question. The fill
 * step adds a receptionist first and hands it to addCalls, which needs its id for the calls. Calls
 * are made from a fixed list of talks and the salon's own clients, both taken in turn, so nothing
 * is random and the times depend on the site's clock alone.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import {
  CALL_OUTCOME,
  RECEPTIONIST_MODE,
  TRANSFER_SCHEDULE,
  type CallOutcome,
} from '#src/communication/wire.ts';
import { newReceptionist, type CallLine, type Receptionist } from './model.ts';

const HOUR = 3_600_000;

const line = (speaker: CallLine['speaker'], text: string): CallLine => ({ speaker, text });
const GREETING = line('agent', 'Hello, I’m Jenny. How can I help?');

/**
 * Each entry is an outcome followed by the lines after the greeting, which addCalls puts in front.
 * The outcome also decides whether a call gets an appointment, a transfer number or a call back.
 */
const TALKS: readonly [CallOutcome, ...CallLine[]][] = [
  [
    CALL_OUTCOME.BOOKED,
    line('client', 'Do you have anything free this week?'),
    line('agent', 'Yes, we do. Which time works for you?'),
    line('client', 'The first one, please.'),
    line('agent', 'You’re booked. See you then!'),
  ],
  [
    CALL_OUTCOME.ANSWERED,
    line('client', 'What time do you close today?'),
    line('agent', 'We’re open today from 09:00 to 20:00.'),
  ],
  [
    CALL_OUTCOME.TRANSFERRED,
    line('client', 'Can I speak to the manager?'),
    line('agent', 'Of course. I’m transferring you now.'),
  ],
  [
    CALL_OUTCOME.ANSWERED,
    line('client', 'Do you sell gift cards?'),
    line('agent', 'Yes, at the front desk and online.'),
  ],
  [
    CALL_OUTCOME.MISSED,
    line('client', 'I’m allergic to some dyes. Who can advise me?'),
    line('agent', 'Nobody is available at the moment. I’ll ask someone to call you back.'),
  ],
];

/**
 * What a receptionist needs for the phone. One added without it keeps the nulls of
 * newReceptionist. The escalation number is repeated in addCalls as the number that callers were
 * put through to, so change both together.
 */
const ANSWERS_CALLS: Partial<Receptionist> = {
  externalAgentId: 'agent-jenny',
  phoneNumber: '+442079460701',
  escalationPhoneNumber: '+442079460118',
  escalationSchedule: TRANSFER_SCHEDULE.OPENING_HOURS,
};

const addAgent = ({ tables, business }: Site, agent: Partial<Receptionist>) =>
  tables.receptionists.add(
    newReceptionist({
      id: tables.receptionists.newId(business.id),
      businessId: business.id,
      isChatProvisioned: true,
      ...agent,
    }),
  );

/**
 * Expects the business to have a location, and throws without one. Clients without a mobile number
 * are left out, as each call needs a caller's number.
 */
function addCalls({ tables, business, clock }: Site, { id: agentId }: Receptionist, count: number) {
  const locationId = tables.locationsOf(business.id)[0]!.id;
  const callers = tables.clientsOf(business.id).filter(({ mobileNumber }) => mobileNumber);
  // Without callers the loop ends at once, which also keeps `index % callers.length` from dividing
  // by zero.
  for (let index = 0; index < count && callers.length; index++) {
    const [outcome, ...lines] = TALKS[index % TALKS.length]!;
    const { id: clientId, mobileNumber } = callers[index % callers.length]!;
    const isBooked = outcome === CALL_OUTCOME.BOOKED;
    // Calls lie 11 hours apart, the newest two hours ago: index 0 is 2 hours back, index 1 is 13
    // and index 7 is 79.
    const startedAt = clock.milliseconds - Math.round((index * 11 + 2) * HOUR);
    // Durations run from 25 to 184 seconds: index 5 gives 25 + 185 % 160 = 50. A booked call whose
    // client has no appointment gets null.
    tables.receptionistCalls.add({
      id: tables.receptionistCalls.newId(business.id),
      businessId: business.id,
      agentId,
      locationId,
      clientId,
      outcome,
      isCallBackDue: outcome === CALL_OUTCOME.MISSED,
      callerNumber: mobileNumber!,
      startedAt: Temporal.Instant.fromEpochMilliseconds(Math.round(startedAt)).toString(),
      durationInSeconds: 25 + ((index * 37) % 160),
      transferredTo: outcome === CALL_OUTCOME.TRANSFERRED ? '+442079460118' : null,
      appointmentId: isBooked ? (tables.latestAppointmentsOfClient(clientId).at(-1)?.id ?? null) : null,
      transcript: [GREETING, ...lines],
    });
  }
}

/** The main salon has one for the calls of its first location and one for the messages of its smallest. */
export default {
  tables: ['receptionists', 'receptionistCalls', 'knowledgeQuestions'],
  salons: ['main', 'busy'],
  fill(site) {
    const { tables, business, salon } = site;
    const teach = (question: string, answer: string) =>
      tables.knowledgeQuestions.add({
        id: tables.knowledgeQuestions.newId(business.id),
        businessId: business.id,
        question,
        answer,
      });
    teach('Do you offer gift cards?', 'Yes, at the front desk and online.');
    // The busy salon's one receptionist has no location, so it answers for all of them.
    if (salon !== 'main') {
      const enabledChannels = RECEPTIONIST_MODE.VOICE_AND_CHAT;
      return addCalls(site, addAgent(site, { ...ANSWERS_CALLS, enabledChannels }), 46);
    }
    // The main salon needs at least two locations that aren't deleted: the first takes the calls,
    // the last the messages.
    const [first, ...others] = tables.locationsOf(business.id).filter(({ deletedAt }) => !deletedAt);
    addAgent(site, { enabledChannels: RECEPTIONIST_MODE.CHAT, locationId: others.at(-1)!.id });
    const enabledChannels = RECEPTIONIST_MODE.VOICE;
    addCalls(site, addAgent(site, { ...ANSWERS_CALLS, enabledChannels, locationId: first!.id }), 8);
  },
} satisfies Filling;
