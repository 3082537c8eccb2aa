/*
 * Groups the reviews of a business once, by the employee of each appointment's first booking, and
 * returns a function that averages one person's ratings: 4 and 5 give 4.5, no reviews give null.
 */
import type { Tables } from '#sandbox/world/tables.ts';

/** What clients said of each person's visits. */
export function ratingsOf(tables: Tables, businessId: string) {
  const byEmployee = Map.groupBy(
    tables.reviews.where((review) => review.businessId === businessId),
    ({ appointmentId }) => tables.bookingsOf(appointmentId)[0]?.employeeId,
  );
  return (employeeId: string) => {
    const ratings = (byEmployee.get(employeeId) ?? []).map(({ rating }) => rating);
    const sum = ratings.reduce((total, rating) => total + rating, 0);
    return { rating: ratings.length ? sum / ratings.length : null, ratingCount: ratings.length };
  };
}
