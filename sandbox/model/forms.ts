import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type {
  AnswerValue,
  FormDefinitionStatus,
  FormRequestStatus,
  FormSettings,
  SignatureRecord,
  StoredQuestion,
} from '#src/clients/wire.ts';

export interface FormDefinition extends FormSettings {
  id: string;
  businessId: string;
  status: FormDefinitionStatus;
  /** Services that do without it, although it is for all. */
  detachedServiceIds: readonly string[];
  /** The newest. */
  versionId: string;
  createdAt: string;
}

export interface VersionSection {
  id: string;
  name: string;
  description: string;
  sectionType: string;
  questions: readonly StoredQuestion[];
}

/** A form as it was between two changes. It is never changed itself. */
export interface FormVersion {
  id: string;
  definitionId: string;
  name: string;
  signatureRequired: boolean;
  sections: readonly VersionSection[];
}

/** One form, asked of one client. */
export interface FormRequest {
  id: string;
  businessId: string;
  definitionId: string;
  /** Nobody for a walk-in. */
  clientId: string | null;
  appointmentId: string | null;
  /** Whether it was created for an appointment's services, not by a person. */
  isAutomatic: boolean;
  status: FormRequestStatus;
  /** The version that was answered. Without answers, the newest version is used. */
  versionId: string | null;
  answers: Readonly<Record<string, AnswerValue>>;
  signatures: readonly SignatureRecord[];
  createdAt: string;
  sentAt: string | null;
  /** The business's days on which reminders went out, one entry for each. */
  remindedOn: readonly string[];
  completedAt: string | null;
  /** Nobody when the client filled it in. */
  completedById: string | null;
  /** The link that opens this form for its client, and the address that it went to. */
  clientLink?: { token: string; sentTo: string };
}

export const newFormRequest = (
  known: Pick<FormRequest, 'id' | 'businessId' | 'definitionId' | 'clientId' | 'createdAt'> &
    Partial<FormRequest>,
): FormRequest => ({
  appointmentId: null,
  isAutomatic: false,
  status: 'not_completed',
  versionId: null,
  answers: {},
  signatures: [],
  sentAt: null,
  remindedOn: [],
  completedAt: null,
  completedById: null,
  ...known,
});

export const isOpen = ({ status }: FormRequest) => status === 'not_completed' || status === 'draft';

export function createTables() {
  const formDefinitions = new Table<FormDefinition>('formDefinitions');
  const formRequests = new Table<FormRequest>('formRequests');
  const orders = { 'created-at': ({ createdAt }: FormRequest) => Date.parse(createdAt) };
  return {
    formDefinitions,
    formDefinitionsOf: formDefinitions.by(ofBusiness),
    formVersions: new Table<FormVersion>('formVersions'),
    formRequests,
    formRequestList: formRequests.list({ group: ofBusiness, orders }),
    formRequestsOfClient: formRequests.by(({ clientId }) => clientId ?? ''),
    formRequestsOfAppointment: formRequests.by(({ appointmentId }) => appointmentId ?? ''),
    formRequestsOfDefinition: formRequests.by(({ definitionId }) => definitionId),
    /** Those that wait for answers before an appointment. */
    dueFormRequestsOf: formRequests.by((row) => (isOpen(row) && row.appointmentId ? row.businessId : '')),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
