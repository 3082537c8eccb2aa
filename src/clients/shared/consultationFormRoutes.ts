/*
 * Holds the paths of the consultation form pages, both for registering routes and for linking to
 * them. Entries with an id in their path also have a `build` function that fills it in; the others
 * have just a path.
 */
import { CLIENT_MODE_PATH } from '#src/accounts/paths.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

export const FORMS_SETTINGS_URL = '/setup/forms';
export const FORM_SEGMENT = 'form';

const FORM = `${FORMS_SETTINGS_URL}/${FORM_SEGMENT}`;

/**
 * Keeps the pattern and its builder together, so they can't drift apart: for `editForm`, build(7)
 * gives /setup/forms/form/7/edit.
 */
const withId = (path: string) => ({
  path,
  // The template literal turns a number into a string before it is filled in.
  build: (id: string | number) => fillPattern(path, { id: `${id}` }),
});

export const CONSULTATION_FORM_ROUTES = {
  formTemplates: { path: `${FORMS_SETTINGS_URL}/form-templates` },
  formDetails: withId(`${FORM}/:id/details`),
  formPreview: withId(`${FORM}/:id/preview`),
  editForm: withId(`${FORM}/:id/edit`),
  createForm: { path: `${FORM}/create` },
  formActivated: { path: `${FORM}/activated` },
  fillRequest: withId('/clients/request/:id/fill'),
  /** Takes `customerId`, `appointmentId` and `locationId` in the query, `redirectFrom` in the state. */
  formSelection: { path: '/clients/form-selection' },
  clientMode: withId(CLIENT_MODE_PATH),
  addResponses: withId('/clients/add-responses-to-request/:id'),
  requestAnswers: withId('/clients/request/:id/answers'),
};
