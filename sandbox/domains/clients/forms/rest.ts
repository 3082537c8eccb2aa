import { visibleAppointment } from '#sandbox/engines/sight.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    'GET /requests': (visit) => {
      const { tables, workspace, query } = visit;
      const appointmentId = query.get('appointmentId');
      // Who may see an appointment may see whether its forms are done.
      if (appointmentId) visibleAppointment(visit, appointmentId);
      else visit.demand('CUSTOMERS');

      const fits = (name: string, value: string | null) => !query.has(name) || query.get(name) === value;
      const requests = tables
        .formRequestsOf(workspace.id)
        .filter(({ clientId }) => clientId !== null || query.get('showWalkIns') === 'true')
        .filter(
          (request) =>
            fits('appointmentId', request.appointmentId) &&
            fits('customerId', request.clientId) &&
            fits('definitionId', request.definitionId) &&
            fits('status', request.status),
        );
      const definitionIds = [...new Set(requests.map(({ definitionId }) => definitionId))];
      return jsonApi(
        requests.map(({ id, status, clientId, definitionId }) =>
          resource(
            'consultation-form-requests',
            { id, status },
            {
              customer: clientId ? link('customers', clientId) : null,
              definition: link('consultation-form-definitions', definitionId),
            },
          ),
        ),
        {
          included: definitionIds.map((id) =>
            resource('consultation-form-definitions', { id, name: tables.formDefinitions.need(id).name }),
          ),
        },
      );
    },
  },
  '/services/consultation-forms',
);
