import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import {
  CLIENT_NUMBER_TYPE,
  TRANSFER_SCHEDULE,
  type CallOutcome,
  type ClientNumberType,
  type ReceptionistMode,
  type ReceptionistSkill,
  type ReceptionistState,
  type TransferSchedule,
} from '#src/communication/wire.ts';

/** Numbers are international: "+442079460018". */
export interface Receptionist extends Record<ReceptionistSkill, boolean> {
  id: string;
  businessId: string;
  /** Null for a receptionist that answers for all locations. */
  locationId: string | null;
  name: string;
  avatar: string;
  externalVoiceId: string;
  greetingText: string;
  enabledChannels: ReceptionistMode | null;
  /** Its id at the voice service, once that has made it. */
  externalAgentId: string | null;
  isChatProvisioned: boolean;
  phoneNumber: string | null;
  escalationPhoneNumber: string | null;
  escalationSchedule: TransferSchedule;
  /** When a call that it put through came back to a receptionist. */
  escalationLoopDetectedAt: string | null;
  clientNumberType: ClientNumberType;
  existingBusinessPhoneNumber: string | null;
}

/** Jenny, who does everything that a receptionist can do. */
export const newReceptionist = (
  known: Pick<Receptionist, 'id' | 'businessId'> & Partial<Receptionist>,
): Receptionist => ({
  locationId: null,
  name: 'Jenny',
  avatar: 'dawn',
  externalVoiceId: 'voice-jenny',
  greetingText: 'Hello -clientFirstName-, I’m -agentName- at -providerName-. How can I help?',
  enabledChannels: null,
  externalAgentId: null,
  isChatProvisioned: false,
  phoneNumber: null,
  escalationPhoneNumber: null,
  escalationSchedule: TRANSFER_SCHEDULE.NEVER,
  escalationLoopDetectedAt: null,
  clientNumberType: CLIENT_NUMBER_TYPE.OWN,
  existingBusinessPhoneNumber: null,
  canReschedule: true,
  canCancel: true,
  canAddToWaitlist: true,
  canAddressClientsByName: true,
  ...known,
});

export interface CallLine {
  speaker: 'agent' | 'client';
  text: string;
}

export interface ReceptionistCall {
  id: string;
  businessId: string;
  locationId: string;
  agentId: string;
  /** Nobody for a caller whom the salon doesn't know. */
  clientId: string | null;
  callerNumber: string;
  startedAt: string;
  durationInSeconds: number;
  outcome: CallOutcome;
  /** Whether the caller asked for the team and nobody was available. */
  isCallBackDue: boolean;
  /** Where a caller was put through to. */
  transferredTo: string | null;
  appointmentId: string | null;
  transcript: readonly CallLine[];
}

export interface KnowledgeQuestion {
  id: string;
  businessId: string;
  question: string;
  answer: string;
}

/** The id is the stored file's. */
export interface KnowledgeFile {
  id: string;
  businessId: string;
  fileName: string;
  fileType: string;
  uploadedAt: string;
}

/** Whether the receptionists of a business answer; the id is the business's. */
export interface ReceptionistStanding {
  id: string;
  status: ReceptionistState;
  pausedAt: string | null;
  disabledAt: string | null;
}

export function createTables() {
  const receptionists = new Table<Receptionist>('receptionists');
  const receptionistCalls = new Table<ReceptionistCall>('receptionistCalls');
  const knowledgeQuestions = new Table<KnowledgeQuestion>('knowledgeQuestions');
  const knowledgeFiles = new Table<KnowledgeFile>('knowledgeFiles');
  return {
    receptionists,
    receptionistsOf: receptionists.by(ofBusiness),
    receptionistStandings: new Table<ReceptionistStanding>('receptionistStandings'),
    receptionistCalls,
    receptionistCallsOf: receptionistCalls.by(ofBusiness),
    knowledgeQuestions,
    knowledgeQuestionsOf: knowledgeQuestions.by(ofBusiness),
    knowledgeFiles,
    knowledgeFilesOf: knowledgeFiles.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
