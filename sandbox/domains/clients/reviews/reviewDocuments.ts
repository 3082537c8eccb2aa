/*
 * Turns reviews and replies into JSON:API documents, and picks the page of reviews that a query
 * asks for. `reviewPage` filters and cuts the list, then hands it to `reviewsAnswer`, which builds
 * each review with `reviewResource` and includes the replies built by `replyResource`. A review
 * holds only ids and its own words, so names, location and status are looked up in the tables for
 * each answer. Reply and review share one id, which is how each finds the other.
 */
import { seesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Answer } from '#sandbox/http/answers.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Review, ReviewReply } from '#sandbox/model/reviews.ts';
import { REVIEW_STATUS } from '#src/clients/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { WireMeta } from '#src/core/wire.ts';

const LARGEST_PAGE = 100;

/**
 * A review has no location of its own; it is that of its appointment.
 */
export const locationOfReview = ({ tables }: Visit, { appointmentId }: Review) =>
  tables.locations.need(tables.appointments.need(appointmentId).locationId);

/**
 * Gives undefined for an employee who isn't found, so callers read the name with `?.` and the
 * document can still be built.
 */
function employeeNamed({ tables }: Visit, id: string | null | undefined) {
  const employee = tables.employees.get(id);
  return employee && { id: employee.id, name: fullNameOf(employee) };
}

/**
 * Worked out from whether a reply exists, so saving or removing one changes the status with no
 * write to the review.
 */
const statusOf = ({ tables }: Visit, { id }: Review) =>
  tables.reviewReplies.get(id) ? REVIEW_STATUS.REPLIED : REVIEW_STATUS.NOT_REPLIED;

export function replyResource(visit: Visit, reply: ReviewReply) {
  // `businessId` is kept out of the document, and `employeeId` gives way to an employee with a
  // name.
  const { businessId: _, employeeId, ...said } = reply;
  const { id, name } = locationOfReview(visit, visit.tables.reviews.need(reply.id));
  return resource(
    'appointment-review-reply',
    { ...said, employee: employeeNamed(visit, employeeId), location: { id, name } },
    { review: link('appointment-reviews-search', reply.id) },
  );
}

export function reviewResource(visit: Visit, review: Review) {
  const { tables, may } = visit;
  const { id, appointmentId, clientId, rating, text, createdAt } = review;
  const { firstName, lastName } = tables.clients.need(clientId);
  // The first booking stands for the whole appointment: its service, employee and location are the
  // ones shown. A reviewed appointment must therefore have at least one booking.
  const booking = tables.bookingsOf(appointmentId)[0]!;
  return resource(
    'appointment-reviews-search',
    {
      id,
      rating,
      text,
      createdAt,
      status: statusOf(visit, review),
      privateReplyAvailable: true,
      customerFirstName: firstName,
      customerLastName: may('CAN_SEE_CUSTOMER_FULL_NAME') ? lastName : '',
      serviceName: tables.services.get(tables.pricingLevels.get(booking.pricingLevelId)?.serviceId)?.name,
      employeeName: employeeNamed(visit, booking.employeeId)?.name,
    },
    {
      appointment: link('appointments', appointmentId),
      booking: seesAppointment(visit, appointmentId) ? link('bookings', booking.id) : null,
      customer: link('customers', clientId),
      location: link('locations', booking.locationId),
    },
  );
}

/** Reviews, and their replies beside them. */
export const reviewsAnswer = (visit: Visit, reviews: readonly Review[], meta?: WireMeta['reviews']) =>
  jsonApi(
    reviews.map((review) => reviewResource(visit, review)),
    {
      included: reviews
        .flatMap(({ id }) => visit.tables.reviewReplies.get(id) ?? [])
        .map((reply) => replyResource(visit, reply)),
      meta,
    },
  );

/** The page of these reviews that the query asks for. The ratings are added up before stars and status narrow them. */
export function reviewPage(visit: Visit, newestFirst: readonly Review[]): Answer {
  const { tables, query } = visit;
  const [locationId, employeeId, rating, status] = ['locationId', 'employeeId', 'rating', 'status'].map(
    (name) => query.get(name),
  );
  // The figures in the meta come from this list and the page from the next one. Choosing five
  // stars thus shortens the page but leaves the average and the count of each rating as they were.
  const rated = newestFirst.filter(
    (review) =>
      (!locationId || locationOfReview(visit, review).id === locationId) &&
      (!employeeId ||
        tables.bookingsOf(review.appointmentId).some((booking) => booking.employeeId === employeeId)),
  );
  const found = rated.filter(
    (review) =>
      (!rating || review.rating === Number(rating)) && (!status || statusOf(visit, review) === status),
  );
  // A missing or unreadable offset becomes 0, and so does a negative one.
  const offset = Math.max(Number(query.get('offset')) || 0, 0);
  // A missing limit, or 0, gives 20 reviews; 500 is cut to 100.
  const limit = Math.min(Number(query.get('limit')) || 20, LARGEST_PAGE);
  // Ratings of 5, 4, 4 and 2 give an average of 3.75 and the counts [0, 1, 0, 2, 1], from one star
  // to five. Without ratings the average is null, which avoids a division by zero.
  return reviewsAnswer(visit, found.slice(offset, offset + limit), {
    total: found.length,
    totalRatings: rated.length,
    averageRating: rated.length ? rated.reduce((sum, review) => sum + review.rating, 0) / rated.length : null,
    ratingCounts: [1, 2, 3, 4, 5].map((stars) => rated.filter((review) => review.rating === stars).length),
  });
}
