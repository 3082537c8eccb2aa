// Consultation forms as the services return them.
import type {
  AnswerValue,
  FormDefinitionStatus,
  FormRequestStatus,
  FormSettings,
  FormStatistics,
  PredefinedQuestion,
  SignatureRecord,
  StoredQuestion,
} from '#src/clients/wire.ts';

interface FormDefinition extends FormSettings {
  status: FormDefinitionStatus;
  createdOnUtc: string;
}

declare module '#src/core/wire.ts' {
  interface WireRecords {
    /** A form that the business has drawn up. */
    'consultation-form-definitions': FormDefinition & {
      /** Included only when a single form is requested. */
      statistics?: FormStatistics;
    };
    'signature-presigns': WireRecords['presigns'];
    'completed-requests-counts': { count: number };

    /** The same form with the questions of its newest version. */
    'consultation-form-builder-definitions': FormDefinition & { versionId: string };
    'consultation-form-builder-sections': {
      name: string;
      description: string;
      position: number;
      questions: readonly StoredQuestion[];
    };
    /** A section that the service offers ready-made. */
    'consultation-form-predefined-sections': {
      /** In snake case. */
      sectionType: string;
      name: string;
      description: string;
      predefinedQuestions: readonly PredefinedQuestion[];
    };

    /** One form, sent to a client or filled in for them. */
    'consultation-form-requests': {
      status: FormRequestStatus;
      appointmentId: string | null;
      /** The date in the business's time zone. */
      appointmentDate: string | null;
      createdOnUtc: string;
      sentOnUtc: string | null;
      completedOnUtc: string | null;
      /** The team member who filled it in; null if the client did. */
      completedBy: string | null;
      /** Where the link went with which somebody has filled it in who may not be the client. */
      unconfirmedEmail: string | null;
      /** The client has an e-mail address. */
      canBeSent: boolean;
    };
    /** A form as it was sent to a client, with their answers. */
    'consultation-form-versions': {
      versionId: string;
      name: string;
      signatureRequired: boolean;
      /** Signed with a checkbox, before signatures were stored as pictures. */
      formSignedUsingLegacySignature: boolean;
      signatures: readonly (Omit<SignatureRecord, 'presignId'> & { id: string; url: string })[];
    };
    'consultation-form-sections': {
      name: string;
      description: string;
      position: number;
      questions: readonly (StoredQuestion & { name: string; value: AnswerValue | null })[];
    };
  }

  interface WireRelationships {
    'consultation-form-builder-definitions': { sections: 'consultation-form-builder-sections'[] };
    'consultation-form-builder-sections': {
      predefinedSection: 'consultation-form-predefined-sections' | null;
    };
    'consultation-form-requests': {
      /** Null for a walk-in. */
      customer: 'customers' | null;
      definition: 'consultation-form-definitions';
      /** Included only when a single request is requested. */
      consultationFormVersion?: 'consultation-form-versions'[];
    };
    'consultation-form-versions': { sections: 'consultation-form-sections'[] };
  }
}
