/*
 * Sets up the requests to the consultation forms service and the tables their answers go to.
 * Importing the module registers the models first and then creates the actions from the
 * `RESOURCES` description and binds them to the store, so callers call an action directly and need
 * no dispatch. Selectors read the results from the tables. The resources cover building forms,
 * sending requests to clients, filling them in, and the client's own access through a link.
 */
import {
  ConsultationFormRequest,
  ConsultationFormSection,
  ConsultationFormVersion,
} from '#src/clients/form-filling/ConsultationFormRequest.ts';
import {
  ConsultationFormBuilderDefinitions,
  ConsultationFormBuilderPredefinedSections,
  ConsultationFormBuilderSections,
  ConsultationFormDefinitions,
} from '#src/clients/forms/ConsultationFormDefinitions.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { orm } from '#src/core/store/orm.ts';
import { store } from '#src/core/store/store.ts';
import { makeUrlWithId } from './replaceIdInPath.ts';

// Registered here and not at the start: only these actions fill the tables, and most pages never use them.
orm.register(
  ConsultationFormDefinitions,
  ConsultationFormBuilderDefinitions,
  ConsultationFormBuilderSections,
  ConsultationFormBuilderPredefinedSections,
  ConsultationFormRequest,
  ConsultationFormVersion,
  ConsultationFormSection,
);

/**
 * The query parameters that the list of requests accepts. A new filter has to be named here as
 * well as passed by the caller. `as const` keeps the names as literal types instead of plain
 * strings.
 */
const REQUEST_FILTERS = [
  'definitionId',
  'customerId',
  'appointmentId',
  'includes',
  'sortBy',
  'sortOrder',
  'status',
  'limit',
  'offset',
  'showWalkIns',
] as const;

/**
 * The answer type shared by the resources that return a request, whether it is listed, read,
 * filled in, sent or reminded of. They must agree on it, so that each answer is handled as the
 * same kind of record.
 */
const REQUEST = 'consultation-form-requests';

/**
 * Each key describes one address below the root URL. An operation is either a bare name, or a pair
 * of name and options. `actionName` sets the name of the resulting function, so changing it breaks
 * the callers. Where an address has `:id` in the middle, as in saving responses, `makeUrlWithId`
 * is given to place the id. The five `client-forms` actions carry `namesNoWorkspace`, as the
 * person opening the link has no session; another action for that link needs the flag too.
 */
const RESOURCES = {
  consultationForms: {
    url: 'definitions',
    answers: 'consultation-form-definitions',
    operations: [['list', { queryParams: ['status', 'requestTypes'] }], 'read'],
  },
  consultationFormRequestAnswers: { url: 'forms', answers: REQUEST, operations: ['read'] },
  consultationFormsRequests: {
    url: 'requests',
    answers: REQUEST,
    operations: [
      ['list', { queryParams: REQUEST_FILTERS, meta: 'page' }],
      ['create', { actionName: 'createConsultationFormRequest' }],
    ],
  },
  consultationFormRequestForEdit: { url: 'forms/:id/edit', answers: REQUEST, operations: ['read'] },
  consultationFormRequestSave: {
    url: 'forms/:id/responses',
    answers: REQUEST,
    operations: [['create', { actionName: 'fillConsultationFormRequest', makeUrl: makeUrlWithId }]],
  },
  consultationFormRequestAnswersV2: { url: 'v2/forms', answers: REQUEST, operations: ['read'] },
  fillConsultationFormRequestPartner: {
    url: 'v2/forms/:id/partner-responses',
    answers: REQUEST,
    operations: [['create', { actionName: 'fillConsultationFormRequestPartner', makeUrl: makeUrlWithId }]],
  },
  fillConsultationFormRequestClient: {
    url: 'v2/forms/:id/client-responses',
    answers: REQUEST,
    operations: [['create', { actionName: 'fillConsultationFormRequestClient', makeUrl: makeUrlWithId }]],
  },
  consultationFormsBuilderSettings: {
    url: 'builder/definitions',
    answers: 'consultation-form-builder-definitions',
    operations: [
      ['read', { queryParams: ['signature'] }],
      ['create', { actionName: 'createConsultationForm' }],
      ['update', { actionName: 'updateConsultationForm' }],
    ],
  },
  consultationFormsCompletedCount: {
    url: 'completed-requests-count/:id',
    answers: 'completed-requests-counts',
    operations: ['read'],
  },
  consultationFormsPredefinedSections: {
    url: 'builder/predefined-sections',
    answers: ['consultation-form-predefined-sections'],
    operations: ['single-read'],
  },
  consultationFormsDefinitionStatus: {
    url: 'definition-status',
    answers: 'consultation-form-definitions',
    operations: [['update', { queryParams: ['status', 'createFutureAppointmentRequests'] }]],
  },
  consultationFormsRequestReminder: {
    url: 'request-reminders/:id',
    answers: REQUEST,
    operations: [['update', { actionName: 'sendConsultationFormRequestReminder' }]],
  },
  consultationFormsRequestSend: {
    url: 'requests/:id/send',
    answers: REQUEST,
    operations: [['update', { actionName: 'sendConsultationFormRequest' }]],
  },
  request: { url: 'requests/:id', operations: [['delete', { actionName: 'deleteConsultationFormRequest' }]] },
  // By the link in a mail, without a session.
  clientForm: {
    url: 'client-forms/:formId/:token',
    answers: REQUEST,
    operations: [
      ['single-read', { actionName: 'readClientForm', namesNoWorkspace: true }],
      ['create', { actionName: 'sendClientForm', namesNoWorkspace: true }],
    ],
  },
  clientFormCode: {
    url: 'client-forms/:formId/:token/code',
    operations: [['create', { actionName: 'sendClientFormCode', namesNoWorkspace: true }]],
  },
  clientFormProof: {
    url: 'client-forms/:formId/:token/proof',
    operations: [['create', { actionName: 'proveClient', namesNoWorkspace: true }]],
  },
  clientFormSignature: {
    url: 'client-forms/:formId/:token/signature',
    answers: 'signature-presigns',
    operations: [['single-read', { actionName: 'presignClientSignature', namesNoWorkspace: true }]],
  },
  consultationFormPresignEsignatureCsv: {
    url: 'signature/presign',
    answers: 'signature-presigns',
    operations: [['single-read', { actionName: 'consultationFormPresignEsignatureCsv' }]],
  },
} as const;

/** The business's forms, and the requests and answers of clients. */
export const consultationFormsApi = bindApiActions(
  store,
  createApiActions(
    [[RESOURCES, { rootUrl: serviceAt('CONSULTATION_FORMS_API_URL'), adapter: 'jsonapi' }]],
    'consultation-forms-api',
  ),
);
