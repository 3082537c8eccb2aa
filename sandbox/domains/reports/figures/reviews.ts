/*
 * Offers a workspace's reviews as a source of report rows. The appointment behind each review
 * lends it a location and an employee, which `partiesIn` turns into groupings and filters. The
 * average rating is the ratio of the two other measures, so reviews of 5 and 4 stars give 9 / 2 =
 * 4.5.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Review } from '#sandbox/model/reviews.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { partiesIn } from './common.ts';
import type { Source } from './Source.ts';

/** What clients said of their visits. */
export function reviews(visit: Visit): Source<Review> {
  const { tables, workspace } = visit;
  const dayOf = dayOnClock(visit.workspace);
  const locationOf = ({ appointmentId }: Review) => tables.appointments.need(appointmentId).locationId;
  // A visit with several bookings counts for the employee of its first one. Without bookings, the
  // review has no employee.
  const employeeOf = ({ appointmentId }: Review) => tables.bookingsOf(appointmentId)[0]?.employeeId ?? null;
  const parties = partiesIn<Review>(visit, { locationOf, employeeOf });
  return {
    changedBy: ['reviews'],
    rows: () => tables.reviews.where(({ businessId }) => businessId === workspace.id),
    locationOf,
    employeeOf,
    dates: { written: { title: 'Date', dayOf: ({ createdAt }) => dayOf(createdAt) } },
    momentOf: ({ createdAt }) => createdAt,
    groupings: {
      ...parties.groupings,
      stars: {
        title: 'Rating',
        type: 'INTEGER',
        keyOf: ({ rating }) => String(rating),
        nameOf: ({ rating }) => rating,
      },
    },
    filters: parties.filters,
    measures: {
      reviews: { title: 'Reviews', type: 'INTEGER', count: ({ id }) => id },
      stars: { title: 'Stars', type: 'INTEGER', sum: ({ rating }) => rating },
      rating: { title: 'Rating', type: 'INTEGER', ratio: ['stars', 'reviews'] },
    },
  };
}
