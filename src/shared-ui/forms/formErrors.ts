/** Messages by field name, nested like the values. `_error` is for the whole form. */
export type Errors = Record<string, unknown>;

export const FORM_ERROR_KEY = '_error';
export const DISABLED_KEY = 'disabled';

const isGroup = (errors: unknown): errors is object =>
  typeof errors === 'object' && errors !== null && !('$$typeof' in errors);

/** Every message with the path of its field: "items.0.quantity". */
export function listErrors(errors: unknown, path = ''): [string, unknown][] {
  if (!isGroup(errors)) return errors ? [[path, errors]] : [];
  return Object.entries(errors).flatMap(([key, inner]) => listErrors(inner, path ? `${path}.${key}` : key));
}

export const firstFieldWithError = (errors: Errors) =>
  listErrors(errors).find(([name]) => name !== FORM_ERROR_KEY && name !== DISABLED_KEY)?.[0];

interface FieldState {
  error?: unknown;
  touched?: unknown;
  alwaysShowError?: boolean;
}

/** An error is shown once its field has been left or the form submitted. */
export function getFieldErrorState({ error, touched, alwaysShowError }: FieldState) {
  const message = touched || alwaysShowError ? (listErrors(error)[0]?.[1] as string | undefined) : undefined;
  return { hasError: Boolean(message), statusMessage: message };
}
