import type { AnswerValue, FormRequestStatus, SignatureRecord, StoredQuestion } from '#src/clients/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** One form, sent to a client or filled in for them. */
export interface ConsultationFormRequest {
  id: string;
  status: FormRequestStatus;
  /** Nobody for a walk-in. */
  customer: string | null;
  definition: string;
  appointmentId: string | null;
  /** The business's day. */
  appointmentDate: string | null;
  createdOnUtc: string;
  sentOnUtc: string | null;
  completedOnUtc: string | null;
  /** The team member who filled it in; nobody when the client did. */
  completedBy: string | null;
  /** The client has an e-mail address. */
  canBeSent: boolean;
  /** Only once the request has been read by itself. */
  consultationFormVersion?: readonly string[];
}

export const ConsultationFormRequest = new ApiModel<ConsultationFormRequest>({
  modelName: 'ConsultationFormRequest',
  jsonApiType: 'consultation-form-requests',
  fields: {
    customer: relation('customers'),
    definition: relation('consultation-form-definitions'),
    consultationFormVersion: relation('consultation-form-versions'),
  },
});

interface GivenSignature extends Omit<SignatureRecord, 'presignId'> {
  id: string;
  url: string;
}

/** The form as it was put to one client, with what they gave. */
export interface ConsultationFormVersion {
  id: string;
  versionId?: string;
  name: string;
  signatureRequired: boolean;
  /** Signed by a tick, before there were pictures of signatures. */
  formSignedUsingLegacySignature: boolean;
  sections: readonly string[];
  signatures: readonly GivenSignature[];
}

export const ConsultationFormVersion = new ApiModel<ConsultationFormVersion>({
  modelName: 'ConsultationFormVersion',
  jsonApiType: 'consultation-form-versions',
  fields: { sections: relation('consultation-form-sections') },
});

export interface ConsultationFormSection {
  id: string;
  name: string;
  description: string;
  position: number;
  questions: readonly (StoredQuestion & { name: string; value?: AnswerValue | null })[];
}

export const ConsultationFormSection = new ApiModel<ConsultationFormSection>({
  modelName: 'ConsultationFormSection',
  jsonApiType: 'consultation-form-sections',
});
