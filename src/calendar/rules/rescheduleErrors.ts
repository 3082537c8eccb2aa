import type { JsonApiError } from '#src/core/json-api/jsonApiDocument.ts';
import type { ValueOf } from '#src/core/wire.ts';

export const RESCHEDULE_FIELDS = {
  SEND_RESCHEDULE_NOTIFICATION: 'send-reschedule-notification',
  UPDATE_TYPE: 'update-type',
  OTHER: 'other',
} as const;

export const RESCHEDULE_ERROR_KIND = {
  RESCHEDULE: 'reschedule',
  BLOCKED_TIME: 'blocked-time',
  OTHER: 'other',
} as const;

/** The questions that the server asks before it moves a booking. */
export interface RescheduleErrors {
  /** Missing when there is no question: the server has refused for good. */
  type?: ValueOf<typeof RESCHEDULE_ERROR_KIND>;
  /** The names of the fields that need an answer. */
  errors?: string[];
  rawErrors: JsonApiError[];
}

const QUESTIONS: readonly string[] = [
  RESCHEDULE_FIELDS.SEND_RESCHEDULE_NOTIFICATION,
  RESCHEDULE_FIELDS.UPDATE_TYPE,
];

export function parseRescheduleErrors(failure: unknown): RescheduleErrors {
  const answer = (failure as { response?: { body?: { errors?: JsonApiError[] } } } | undefined)?.response;
  const rawErrors = answer?.body?.errors ?? [];
  const errors = rawErrors
    .filter(({ code }) => code === 'required')
    .map(({ source }) => source?.pointer?.split('/').at(-1) ?? RESCHEDULE_FIELDS.OTHER);
  if (!errors.length) return { rawErrors };
  const isQuestion = errors.some((field) => QUESTIONS.includes(field));
  return { type: RESCHEDULE_ERROR_KIND[isQuestion ? 'RESCHEDULE' : 'OTHER'], errors, rawErrors };
}
