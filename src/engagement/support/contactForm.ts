// The form for messages to the specialists. The service decides which fields it has.
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { SupportFormField } from '#src/engagement/wire.ts';

/**
 * All three actions share one root address and the raw adapter. Once bound to the store they are
 * called like plain async functions.
 */
const { fetchHubspotFormFields, submitToHubspot, readCurrentUserData } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          fetchHubspotFormFields: {
            url: 'fetch-hubspot-form',
            operations: [['single-read', { actionName: 'fetchHubspotFormFields' }]],
          },
          submitToHubspot: {
            url: 'submit-hubspot-form',
            operations: [['create', { actionName: 'submitToHubspot' }]],
          },
          readCurrentUserData: {
            url: 'user-look-up',
            operations: [['single-read', { actionName: 'readCurrentUserData' }]],
          },
        },
        { rootUrl: serviceAt('PREMIUM_SUPPORT_API_URL'), adapter: 'raw' },
      ],
    ],
    'premium-support-api',
  ),
);

export type ContactValues = Record<string, string>;

/**
 * Passed with every call here, because the callers read the answers from the returned promises.
 */
const NOT_STORED = { updateStore: false };

/** The form, with the values that the service already knows. */
export async function readContactForm() {
  // Both requests start together. Only the look-up of the person has a catch, so a form that can't
  // be read rejects the whole call.
  const [form, person] = await Promise.all([
    fetchHubspotFormFields<{ fields: readonly SupportFormField[] }>(NOT_STORED),
    // If this fails, the person types their address.
    readCurrentUserData<ContactValues>(NOT_STORED).catch(() => undefined),
  ]);
  const { fields } = form.body;
  const known: Record<string, string | undefined> = person?.body ?? {};
  // The form's fields decide the keys: with fields "email" and "topic" and a known { email: "a@b",
  // city: "X" }, the result is { email: "a@b", topic: "" }. Unknown values become empty strings,
  // never undefined.
  const values: ContactValues = Object.fromEntries(fields.map(({ name }) => [name, known[name] ?? '']));
  return { fields, values };
}

/**
 * The caller makes the key, so a repeated attempt at the same message can carry the same one.
 */
export const sendContactForm = (fields: ContactValues, idempotencyKey: string) =>
  submitToHubspot({ fields, idempotencyKey }, NOT_STORED);
