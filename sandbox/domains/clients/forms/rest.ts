/*
 * Serves the REST endpoints with which a business lists, builds, edits and switches its form
 * definitions, and reads how their requests are doing. Creating and editing share one path: the
 * body is checked, turned into settings, saved and announced, and the presence of a former
 * definition decides between the two. Statistics are not stored but counted from the request rows
 * whenever an answer needs them. Most of the work on one definition starts with a shared guard
 * that asks for the managing right and then fetches the definition.
 */
import { PREDEFINED_SECTIONS } from '#sandbox/engines/forms/predefinedSections.ts';
import { expireRequests, requestFromBooked } from '#sandbox/engines/forms/requestForms.ts';
import { saveForm } from '#sandbox/engines/forms/versions.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { isOpen, type FormDefinition } from '#sandbox/model/forms.ts';
import {
  FORM_CLIENT_GROUP,
  FORM_FREQUENCY,
  FORM_SENDING,
  type FormSettings,
  type FormStatistics,
  type SentSection,
} from '#src/clients/wire.ts';
import { builderDocument, definitionResource, FORMS_SERVICE, predefinedResource } from './resources.ts';

/**
 * Expiry runs first because the counts go by status, and the rows must be up to date before they
 * are read. What is neither completed nor open is found by subtraction: of 10 requests with 6
 * completed and 3 open, 1 is not completed. This needs isOpen to be false for completed requests,
 * or they would be subtracted twice.
 */
function statisticsOf(visit: Visit, definitionId: string): FormStatistics {
  expireRequests(visit);
  const requests = visit.tables.formRequestsOfDefinition(definitionId);
  const completed = requests.filter(({ status }) => status === 'completed').length;
  const toBeCompleted = requests.filter(isOpen).length;
  const sentTo = requests.length;
  return { sentTo, completed, toBeCompleted, notCompleted: sentTo - completed - toBeCompleted };
}

/**
 * Compares with the values of the record, not its keys: for the status below, "active" passes and
 * "on" is refused. A missing field matches nothing, so it is refused too.
 */
function oneOf<Word extends string>(words: Record<string, Word>, sent: unknown, field: string): Word {
  const word = Object.values(words).find((known) => known === sent);
  if (!word) throw refusedForm([{ code: 'invalid', field }]);
  return word;
}

/**
 * Creates a definition when there is no former one, and otherwise changes that one. The checks all
 * come before saveForm, so a refused body leaves the tables as they were.
 */
function write(request: RestRequest, former?: FormDefinition) {
  const { world, tables, workspace, body, own } = request;
  const sent = attributesOf<FormSettings & { sections: SentSection[]; versionId?: string }>(body);
  // Somebody who edited an older version gets a 409 instead of overwriting newer work. A body
  // without a versionId skips this comparison.
  if (former && sent.versionId && sent.versionId !== former.versionId)
    throw refusedForm([{ code: 'outdated', field: 'versionId' }], 409);
  const name = sent.name?.trim();
  if (!name) throw refusedForm([{ code: 'blank', field: 'name' }]);
  const allServicesIncluded = Boolean(sent.allServicesIncluded);
  // With all services included, any ids that were sent are dropped, so the two settings can’t
  // contradict each other. Otherwise each id has to pass the lookup with own.
  const settings: FormSettings = {
    name,
    allServicesIncluded,
    servicesIds: allServicesIncluded ? [] : (sent.servicesIds ?? []).map((id) => own(tables.services, id).id),
    requestType: oneOf(FORM_SENDING, sent.requestType, 'requestType'),
    clientGroup: oneOf(FORM_CLIENT_GROUP, sent.clientGroup, 'clientGroup'),
    frequency: oneOf(FORM_FREQUENCY, sent.frequency, 'frequency'),
    signatureRequired: Boolean(sent.signatureRequired),
  };
  // An edit keeps the id, business and creation time. The settings are spread over the former
  // definition, so whatever they don’t mention, such as the status, carries over.
  const known = former ?? {
    id: tables.formDefinitions.newId(workspace.id),
    businessId: workspace.id,
    createdAt: world.clock.now().toString(),
  };
  const form = saveForm(tables, { ...known, ...settings }, sent.sections ?? []);
  world.publish({ table: 'formDefinitions', businessId: workspace.id, ids: [form.id] });
  return form;
}

/**
 * The right is demanded before the lookup, so that a person without it learns nothing about the
 * id.
 */
function managedForm({ tables, params, own, demand }: RestRequest) {
  demand('MANAGE_CONSULTATION_FORMS');
  return own(tables.formDefinitions, params.id);
}

export default restDomain(
  {
    // Blank forms contain nothing about anybody, so everyone who works here may see them.
    'GET /definitions': ({ tables, workspace, query }) => {
      // Accepts repeated names, names with brackets and lists with commas, also mixed:
      // "status=active&status[]=inactive" asks for both. A filter that isn’t in the query lets
      // everything through.
      const isAsked = (name: string, value: string) => {
        const asked = [...query.getAll(name), ...query.getAll(`${name}[]`)];
        return !asked.length || asked.join(',').split(',').includes(value);
      };
      return jsonApi(
        tables
          .formDefinitionsOf(workspace.id)
          .filter(
            ({ status, requestType }) => isAsked('status', status) && isAsked('requestTypes', requestType),
          )
          .map((form) => definitionResource(form)),
      );
    },

    'GET /builder/definitions/:id': (request) =>
      builderDocument(request, request.own(request.tables.formDefinitions, request.params.id)),

    'GET /builder/predefined-sections': (request) => {
      request.admit();
      return jsonApi(PREDEFINED_SECTIONS.map(predefinedResource(request.words)));
    },

    'GET /definitions/:id': (request) => {
      const form = managedForm(request);
      return jsonApi(definitionResource(form, { statistics: statisticsOf(request, form.id) }));
    },

    'GET /completed-requests-count/:id': (request) => {
      const { id } = managedForm(request);
      return jsonApi(
        resource('completed-requests-counts', { id, count: statisticsOf(request, id).completed }),
      );
    },

    'POST /builder/definitions': (request) => {
      request.demand('MANAGE_CONSULTATION_FORMS');
      return builderDocument(request, write(request), 201);
    },

    'PUT /builder/definitions/:id': (request) =>
      builderDocument(request, write(request, managedForm(request))),

    'PUT /definition-status/:id': (request) => {
      const { tables, query } = request;
      const { id } = managedForm(request);
      const status = oneOf({ on: 'active', off: 'inactive' } as const, query.get('status'), 'status');
      const form = tables.formDefinitions.change(id, { status });
      // Runs after the status change, as it is handed the changed form. The statistics are counted
      // after it, so that they include any requests it adds.
      if (query.get('createFutureAppointmentRequests') === 'true') requestFromBooked(request, form);
      return jsonApi(definitionResource(form, { statistics: statisticsOf(request, id) }));
    },
  },
  FORMS_SERVICE,
);
