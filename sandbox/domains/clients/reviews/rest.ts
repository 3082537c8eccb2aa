import { visibleAppointment } from '#sandbox/engines/sight.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  /** The id is the appointment's. */
  'GET /appointment-reviews-search/:id': (visit) => {
    const { tables, may } = visit;
    const appointment = visibleAppointment(visit, visit.params.id);
    return jsonApi(
      tables.reviewsOfAppointment(appointment.id).map(({ id, clientId, rating, text, createdAt }) => {
        const { firstName, lastName } = tables.clients.need(clientId);
        const customerLastName = may('CAN_SEE_CUSTOMER_FULL_NAME') ? lastName : '';
        return resource(
          'appointment-reviews-search',
          { id, rating, text, createdAt, customerFirstName: firstName, customerLastName },
          {
            appointment: link('appointments', appointment.id),
            booking: link('bookings', tables.bookingsOf(appointment.id)[0]!.id),
            customer: link('customers', clientId),
            location: link('locations', appointment.locationId),
          },
        );
      }),
    );
  },
});
