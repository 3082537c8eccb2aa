import { clientNames } from '#sandbox/engines/sight.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    'GET /v2/customers/:id': (visit) => {
      const { tables, params, demand, may, own } = visit;
      demand('CUSTOMERS', 'OWN_CALENDAR', 'ALL_CALENDARS', 'CAN_CHECKOUT_SALES');
      const client = own(tables.clients, params.id);
      const { id, firstName, lastName, email, mobileNumber, blocked, createdAt } = client;
      const seesContact = may('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
      return jsonApi(
        resource('customers', {
          id,
          name: clientNames(visit)(client),
          firstName,
          lastName: may('CAN_SEE_CUSTOMER_FULL_NAME') ? lastName : '',
          email: seesContact ? email : null,
          contactNumber: seesContact ? mobileNumber : null,
          blocked,
          createdAt,
        }),
      );
    },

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
