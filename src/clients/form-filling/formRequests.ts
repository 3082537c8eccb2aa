// Requests about a client's forms, which also keep the table up to date.
import {
  type AnswerValue,
  FORM_REQUEST_STATUS,
  type FormAnswers,
  type SignatureRecord,
} from '#src/clients/wire.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';
import { ConsultationFormRequest } from './ConsultationFormRequest.ts';

export type FormValues = Record<string, AnswerValue | undefined>;

interface RequestTarget {
  locationId?: string;
  appointmentId?: string;
  customerId?: string;
}

/**
 * An appointment takes precedence, and the client and location are then left out: appointment 7
 * with client 8 sends just appointment 7. Without an appointment the target is a customer, whose
 * id is an empty text if none is known.
 */
export const formRequestCreateBody = ({
  locationId,
  definitionId,
  appointmentId,
  customerId,
}: RequestTarget & { definitionId: string }) => ({
  data: {
    type: 'consultation-forms-create-request-request',
    attributes: {
      definitionId,
      target: appointmentId
        ? { type: 'appointment', id: appointmentId }
        : { id: customerId ?? '', type: 'customer', locationId },
    },
  },
});

interface GivenAnswers {
  formValues: Record<string, AnswerValue | 0 | undefined>;
  versionId: string | number;
  isDraft?: boolean;
  signaturesArray?: readonly SignatureRecord[];
}

/**
 * False, 0 and undefined are sent as an empty text, but an empty list is truthy and stays a list.
 * A version id of `'12'` becomes the number 12. The `signatures` key is absent when no list is
 * given and present, though empty, for an empty list. Signatures are copied field by field, so
 * other properties of a record are not sent.
 */
export const formAnswersBody = ({
  formValues,
  versionId,
  isDraft = false,
  signaturesArray,
}: GivenAnswers): FormAnswers => ({
  answers: Object.entries(formValues).map(([questionId, value]) => ({ questionId, value: value || '' })),
  isDraft,
  versionId: Number(versionId),
  ...(signaturesArray && {
    signatures: signaturesArray.map(
      ({ hash, presignId, signatoryName, signatoryTitle, platform, userAgent, appVersion }) => ({
        hash,
        presignId,
        signatoryName,
        signatoryTitle,
        platform,
        userAgent,
        appVersion,
      }),
    ),
  }),
});

/** Updates only the local table, after the service has confirmed the change. */
export const formRequestEntityActions = bindDispatchers(
  store,
  createOrmActions({
    deleteRequest: (session, id: string) => session.delete(ConsultationFormRequest, id),
    // These two change the status alone and leave the row's other fields out of the update.
    updateStatusToDraft: (session, id: string) =>
      session.update(ConsultationFormRequest, id, { status: FORM_REQUEST_STATUS.DRAFT }),
    updateStatusToCompleted: (session, id: string) =>
      session.update(ConsultationFormRequest, id, { status: FORM_REQUEST_STATUS.COMPLETED }),
  }),
);

/** The service's code for why it refused. */
export const formErrorCode = (error: unknown) =>
  (error as { response?: { body?: { errors?: { code?: string }[] } } } | undefined)?.response?.body
    ?.errors?.[0]?.code;

/**
 * A draft is still open, so both a request nobody has begun and one saved halfway pass this check.
 */
export const isOpenRequest = ({ status }: Pick<ConsultationFormRequest, 'status'>) =>
  status === FORM_REQUEST_STATUS.NOT_COMPLETED || status === FORM_REQUEST_STATUS.DRAFT;
