/*
 * Lets a client review a completed visit to the home business, and sets off what follows from a
 * review. The review is stored first because the loyalty, Google review and team notification
 * steps all work from it.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { asReached } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { askForGoogleReview } from '#sandbox/engines/messages/marketingIntegrations.ts';
import { earnWithReview } from '#sandbox/engines/loyalty/earning.ts';
import { json } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { teller } from '#sandbox/world/tellTeam.ts';
import { writerOf } from '#sandbox/world/author.ts';

export default restDomain(
  {
    'POST /reviews': ({ world, tables, body }) => {
      // An empty command gives five stars without a text.
      const { rating = 5, text = '' } = readCommand(body, 'rating text') as {
        rating?: number;
        text?: string;
      };
      // Takes the last completed appointment in the table that has a client and no review yet, so
      // sending the command again moves on to an earlier one.
      const visit = tables.appointments
        .where(
          ({ businessId, status, clientId }) =>
            businessId === world.home && status === 'COMPLETED' && !!clientId,
        )
        .findLast(({ id }) => !tables.reviewsOfAppointment(id).length)!;
      const { id: appointmentId, businessId, locationId, clientId } = visit;
      const review = tables.reviews.add({
        businessId,
        appointmentId,
        clientId: clientId!,
        rating,
        text,
        id: tables.reviews.newId(businessId),
        createdAt: world.clock.now().toString(),
      });
      earnWithReview(writerOf(world), review);
      askForGoogleReview(world, review, asReached(tables, tables.clients.need(clientId), visit));
      // Bookings without an employee add nothing to the list.
      const employeeIds = tables.bookingsOf(appointmentId).flatMap(({ employeeId }) => employeeId ?? []);
      // Carries the ids of the review and the appointment, from which the list of notifications
      // later looks up the rating, the text and the booking.
      teller(
        world,
        null,
      )({
        type: 'review_received',
        businessId,
        locationId,
        clientId,
        appointmentId,
        employeeIds,
        reviewId: review.id,
      });
      return json(review);
    },
  },
  '/__sandbox',
);
