import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    'GET /customer-avatars': ({ world, tables, workspace, query, demand }) => {
      demand('CUSTOMERS', 'OWN_CALENDAR', 'ALL_CALENDARS', 'CAN_CHECKOUT_SALES');
      const ids = new Set(query.getAll('customerIds[]'));
      const clients = [...ids].flatMap((id) => tables.clients.get(id) ?? []);
      return jsonApi(
        clients
          .filter(({ businessId }) => businessId === workspace.id)
          .map(({ id, firstName, blocked }) =>
            resource('customer-avatars', {
              id,
              avatar: null,
              firstName,
              customerBlocked: blocked,
              // Cards on file come with the payments.
              paymentMethodDefined: false,
              fetchedTimestamp: world.clock.now().toString(),
            }),
          ),
      );
    },
  },
  '/services/customers',
);
