/*
 * Serves the team's side of form requests: listing, making, mailing, reminding, answering and
 * removing them. Routes that work on one existing request find it through `namedRequest`, which
 * first lets outdated requests expire, so that they act on its present status. Filling in and
 * reading are separate rights: `fillsForms` guards the first, `readAnswers` asks for the second,
 * and answers to a submission leave out what was written. The form's own rules are kept by the
 * engines, while these routes check rights and targets and shape the result.
 */
import {
  clientsOfRequests,
  definitionResource,
  FORMS_SERVICE,
  requestDocument,
  requestResource,
} from '#sandbox/domains/clients/forms/resources.ts';
import {
  canBeMailed,
  dayOfAppointment,
  expireRequests,
  mailRequest,
} from '#sandbox/engines/forms/requestForms.ts';
import { refuseUnlessOpen, takeAnswers } from '#sandbox/engines/forms/takeAnswers.ts';
import { visibleAppointment, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { isOpen, newFormRequest } from '#sandbox/model/forms.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { FORM_ERROR_CODES } from '#src/clients/wire.ts';

const REMINDERS_A_DAY = 5;
const LARGEST_SIGNATURE = 2 * 2 ** 20;

/**
 * Callers ignore the result, so it protects them only by throwing. They run it before they look up
 * a request or change anything.
 */
const fillsForms = ({ demand }: Visit) => demand('EDIT_CLIENT_RESPONSES', 'MANAGE_CONSULTATION_FORMS');

function namedRequest(visit: RestRequest) {
  // Has to precede the lookup, since it can close the request or hand it to another visit. A row
  // read earlier would still look open.
  expireRequests(visit);
  return visit.own(visit.tables.formRequests, visit.params.id);
}

/**
 * Shared by sending and reminding. The right is checked first, then that the request is open, and
 * last that it can be mailed, so a closed request is refused as closed even if an address is
 * missing too.
 */
function mailableRequest(visit: RestRequest) {
  fillsForms(visit);
  const request = refuseUnlessOpen(namedRequest(visit));
  if (!canBeMailed(visit, request)) throw refusedForm([{ code: FORM_ERROR_CODES.NO_EMAIL }]);
  return request;
}

function readAnswers(visit: RestRequest) {
  visit.demand('DISPLAY_CLIENT_RESPONSES');
  return requestDocument(visit, namedRequest(visit));
}

/**
 * Who answers is settled by the route and not by the body. For `client` the employee is null
 * although the team's session sends it, so no member of the team is recorded as having filled it
 * in.
 */
const respond = (by: 'team' | 'client') => (visit: RestRequest) => {
  fillsForms(visit);
  const employeeId = by === 'client' ? null : visit.employee.id;
  return jsonApi(requestResource(visit, takeAnswers(visit, namedRequest(visit), visit.body, employeeId)));
};

interface Target {
  type: 'appointment' | 'customer';
  id: string;
  locationId?: string;
}

function readTarget(visit: Visit, target: Target | undefined) {
  if (target?.type === 'appointment') {
    // The client is taken from the appointment itself, so a request can't name one person's visit
    // and another's record.
    const { id, clientId } = visibleAppointment(visit, target.id);
    return { appointmentId: id, clientId };
  }
  // A missing target ends here too, as does any type other than the two known ones.
  if (target?.type !== 'customer') throw refusedForm([{ code: 'invalid', field: 'target' }]);
  // The location is only checked for being visible. It isn't part of what is returned.
  if (target.locationId) visibleLocation(visit, target.locationId);
  // A customer target without an id is a walk-in: the request then has neither a visit nor a
  // client.
  return { appointmentId: null, clientId: target.id ? visit.own(visit.tables.clients, target.id).id : null };
}

export default restDomain(
  {
    'GET /requests': (visit) => {
      const { tables, workspace, query } = visit;
      const appointmentId = query.get('appointmentId');
      const withClients = query.get('includes') === 'customer';
      // People who may see an appointment may also see whether its forms are done.
      if (appointmentId) visibleAppointment(visit, appointmentId);
      // The list of one appointment's forms needs no further right, but the clients' records, or a
      // list across appointments, do.
      if (!appointmentId || withClients) visit.demand('CUSTOMERS', 'MANAGE_CONSULTATION_FORMS');
      expireRequests(visit);

      // Each filter may list several values: `status=draft,completed` matches either. Different
      // filters must all match. Parameters that aren't given leave no filter behind.
      const filters = Object.entries({
        appointmentId: 'appointmentId',
        customerId: 'clientId',
        definitionId: 'definitionId',
        status: 'status',
      } as const).flatMap(([name, field]) =>
        query.has(name) ? [{ field, values: query.get(name)!.split(',') }] : [],
      );
      // Requests without a client stay out of the list unless this is exactly `true`.
      const withWalkIns = query.get('showWalkIns') === 'true';
      const { rows, total } = tables.formRequestList(workspace.id, {
        where: (request) =>
          (withWalkIns || request.clientId !== null) &&
          filters.every(({ field, values }) => values.includes(request[field] ?? '')),
        descending: query.get('sortOrder') === 'desc',
        offset: Number(query.get('offset')),
        limit: Math.min(Number(query.get('limit')) || 100, 100),
      });
      // Several rows can share a form, so each definition is included once.
      const definitions = [...new Set(rows.map(({ definitionId }) => definitionId))].map((id) =>
        definitionResource(tables.formDefinitions.need(id)),
      );
      return jsonApi(
        rows.map((request) => requestResource(visit, request)),
        {
          included: [...definitions, ...(withClients ? clientsOfRequests(visit, rows) : [])],
          meta: { total },
        },
      );
    },

    'POST /requests': (visit) => {
      const { world, tables, workspace, body, own } = visit;
      fillsForms(visit);
      const sent = attributesOf<{ definitionId: string; target: Target }>(body);
      const form = own(tables.formDefinitions, sent.definitionId);
      const target = readTarget(visit, sent.target);
      if (form.status !== 'active') throw new Refusal(422, 'This form isn’t active.');
      // Dates are compared as text. Without an appointment the `'9'` sorts after any date that
      // begins with 2, so such a request isn't refused. A visit today passes as well, and one from
      // yesterday doesn't.
      if ((dayOfAppointment(tables, target.appointmentId) ?? '9') < todayAt(visit))
        throw refusedForm([{ code: FORM_ERROR_CODES.EXPIRED }]);
      // This only stores the request. Mailing it is a step of its own, `PUT /requests/:id/send`.
      const request = tables.formRequests.add(
        newFormRequest({
          ...target,
          id: tables.formRequests.newId(workspace.id),
          businessId: workspace.id,
          definitionId: form.id,
          createdAt: world.clock.now().toString(),
        }),
      );
      return jsonApi(requestResource(visit, request), { included: [definitionResource(form)] }, 201);
    },

    'DELETE /requests/:id': (visit) => {
      fillsForms(visit);
      const request = namedRequest(visit);
      // An expired request is turned away rather than removed, while open and completed ones can
      // be removed.
      if (request.status === 'expired') refuseUnlessOpen(request);
      visit.tables.formRequests.remove(request.id);
      return noContent();
    },

    'PUT /requests/:id/send': (visit) =>
      jsonApi(requestResource(visit, mailRequest(visit, mailableRequest(visit)))),

    'PUT /request-reminders/:id': (visit) => {
      const { id, remindedOn } = mailableRequest(visit);
      const today = todayAt(visit);
      // Earlier days are left out here and so vanish from the row with the next reminder. With two
      // entries from yesterday and one from today, one counts, and two are stored afterwards.
      const sentToday = remindedOn.filter((day) => day === today);
      // The fifth reminder of a day still goes out, and the sixth is refused. The row never holds
      // more than five days.
      if (sentToday.length >= REMINDERS_A_DAY) throw refusedForm([{ code: FORM_ERROR_CODES.QUOTA_EXCEEDED }]);
      const request = visit.tables.formRequests.change(id, { remindedOn: [...sentToday, today] });
      return jsonApi(requestResource(visit, mailRequest(visit, request, true)));
    },

    'GET /forms/:id': readAnswers,
    'GET /v2/forms/:id': readAnswers,

    'GET /forms/:id/edit': (visit) => {
      fillsForms(visit);
      const request = namedRequest(visit);
      // Filling in a form doesn't include reading it later: once closed, it comes without its answers.
      return isOpen(request) ? requestDocument(visit, request) : jsonApi(requestResource(visit, request));
    },

    'POST /forms/:id/responses': respond('team'),
    'POST /v2/forms/:id/partner-responses': respond('team'),
    'POST /v2/forms/:id/client-responses': respond('client'),

    'GET /signature/presign': (visit) =>
      jsonApi(resource('signature-presigns', presign(visit, LARGEST_SIGNATURE))),
  },
  FORMS_SERVICE,
);
