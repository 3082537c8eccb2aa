import { offlineText } from '#src/core/rest/offline.ts';
import { camelizeKeysDeep } from '#src/core/startup/keys.ts';
import { fillPlaceholders, type TextParams } from '#src/localisation/texts/placeholders.ts';
import { defaultErrorText, JSON_API_ERROR_MESSAGES, STATUS_MESSAGES } from './errorTexts.ts';
import { isJSONObject, type JsonApiError } from './jsonApiDocument.ts';

type Meta = Record<string, unknown>;

/** Decides which errors belong to a field: everything that the rule names must match. */
export interface FieldRule {
  /** May be a path, "address.postcode". Without one the message is for the whole form. */
  field?: string;
  message?: string;
  jsonPointer?: string | RegExp;
  detail?: string;
  code?: string;
}

export interface ErrorMapping {
  fields?: readonly FieldRule[];
  /** Values for the message's placeholders. */
  params?: TextParams | ((meta: Meta) => TextParams) | null;
  /** Each value becomes {`message`, `meta`}. */
  metaAsObject?: boolean;
  globalMessage?: string | null;
}

/** A message for each field; `_error` holds the one for the whole form. */
interface FormErrors {
  _error?: string;
  [field: string]: unknown;
}

function matches({ jsonPointer, detail, code }: FieldRule, error: JsonApiError): boolean {
  const pointer = error.source?.pointer;
  const checks: boolean[] = [];
  if (pointer && typeof pointer === 'string' && jsonPointer) {
    checks.push(typeof jsonPointer === 'string' ? jsonPointer === pointer : pointer.search(jsonPointer) >= 0);
  }
  if (detail) checks.push(detail === error.detail);
  if (code !== undefined) checks.push(code === error.code);
  return checks.length > 0 && !checks.includes(false);
}

/**
 * The field's place in the errors; a dotted name leads into nested ones. A group can't have both its own message and
 * those of its fields: the fields keep theirs, and the group's goes to the whole form.
 */
function setIn(errors: FormErrors, field: string, value: unknown, groups: Set<unknown>) {
  const tellWholeForm = (message: unknown) => void (errors._error ??= message as string | undefined);
  const names = field.split('.');
  const last = names.pop()!;
  let parent: Record<string, unknown> = errors;
  for (const name of names) {
    if (!groups.has(parent[name])) {
      if (Object.hasOwn(parent, name)) tellWholeForm(parent[name]);
      groups.add((parent[name] = {}));
    }
    parent = parent[name] as Record<string, unknown>;
  }
  if (groups.has(parent[last])) tellWholeForm(value);
  else parent[last] = value;
}

const messageOf = (code: unknown) =>
  typeof code === 'string' && Object.hasOwn(JSON_API_ERROR_MESSAGES, code)
    ? JSON_API_ERROR_MESSAGES[code]
    : undefined;

export function mapJsonApiErrors(
  errors: readonly JsonApiError[],
  { fields = [], params = null, metaAsObject = false, globalMessage }: ErrorMapping = {},
): FormErrors {
  const formErrors: FormErrors = {};
  const groups = new Set<unknown>();
  for (const error of errors.filter(Boolean)) {
    const rule = fields.find((known) => matches(known, error));
    const text = rule?.message || messageOf(error.code) || globalMessage || defaultErrorText();
    const meta = error.meta && camelizeKeysDeep<Meta>(error.meta);
    const message = fillPlaceholders(text, typeof params === 'function' ? params(meta ?? {}) : params);
    setIn(formErrors, rule?.field ?? '_error', metaAsObject ? { message, meta } : message, groups);
  }
  return formErrors;
}

interface FailedRequest extends Error {
  response?: { status?: number; body?: unknown };
}

const isErrorList = (value: unknown): value is JsonApiError[] =>
  Array.isArray(value) &&
  value.some((error) => isJSONObject(error) && ('code' in error || 'detail' in error));

/**
 * What a form shows after a failed save: messages at its fields, and under `_error` those that fit no field. Takes the
 * failed request, the body of its answer, or finished errors.
 */
export function mapApiErrorsToFormErrors(failure: unknown, mapping: ErrorMapping = {}): FormErrors {
  const offline = offlineText(failure);
  if (offline) return { _error: offline };
  const { fields = [], globalMessage } = mapping;
  const response = failure instanceof Error ? (failure as FailedRequest).response : undefined;
  const body = failure instanceof Error ? response?.body : failure;
  const statusMessage = STATUS_MESSAGES[response?.status ?? 0];
  const forWholeForm = { _error: globalMessage || statusMessage || defaultErrorText() };

  if (typeof body !== 'object' || body === null) return forWholeForm;
  const isJsonApi = 'jsonapi' in body;
  if (!isJsonApi && statusMessage) return forWholeForm;

  const { errors } = body as { errors?: unknown };
  if (isJsonApi || isErrorList(errors)) {
    const formErrors = mapJsonApiErrors(Array.isArray(errors) ? (errors as JsonApiError[]) : [], mapping);
    return Object.keys(formErrors).length ? formErrors : forWholeForm;
  }
  // Some services answer with messages by field. Without such a field in this form, nobody would see the message.
  const isShown = !response || fields.some(({ field }) => field && field in body);
  return isShown ? { ...body } : { ...forWholeForm, ...body };
}

interface RefusedQuery {
  graphQLErrors?: readonly { extensions?: unknown }[];
}

/** Over GraphQL, the error's extensions contain what REST sends as its body. */
const errorsWithCode = (failure: unknown, code: string) => {
  const { response, graphQLErrors } = (failure ?? {}) as FailedRequest & RefusedQuery;
  const body = (graphQLErrors?.[0]?.extensions ?? response?.body) as { errors?: JsonApiError[] } | undefined;
  return body?.errors?.filter?.((error) => error?.code === code) ?? [];
};

export const hasApiErrorCode = (failure: unknown, code: string): boolean =>
  errorsWithCode(failure, code).length > 0;

/** The details of each error with that code, with member names such as `2FaRequired`. */
export const getApiErrorMetas = <Details = Meta>(failure: unknown, code: string): Details[] =>
  errorsWithCode(failure, code).flatMap(({ meta }) => (meta ? camelizeKeysDeep<Details>(meta) : []));

/** The same, for an error that can only come once. */
export const getApiErrorMeta = <Details = Meta>(failure: unknown, code: string): Details | undefined =>
  getApiErrorMetas<Details>(failure, code)[0];
