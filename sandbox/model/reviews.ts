/*
 * Holds clients' reviews and the business's replies in two tables, with reviews also reachable by
 * appointment, by client, or as a list per business in order of creation.
 */
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { REVIEW_REPLY_DISPLAY_AS, REVIEW_REPLY_VISIBLE_FOR } from '#src/clients/wire.ts';
import type { ValueOf } from '#src/core/wire.ts';

/** What a client said of a visit. */
export interface Review {
  id: string;
  businessId: string;
  appointmentId: string;
  clientId: string;
  /** 1 to 5. */
  rating: number;
  text: string;
  createdAt: string;
}

/** What the business answered. A review has one at most, so its id is the review's. */
export interface ReviewReply {
  id: string;
  businessId: string;
  employeeId: string;
  text: string;
  displayAs: ValueOf<typeof REVIEW_REPLY_DISPLAY_AS>;
  visibleFor: ValueOf<typeof REVIEW_REPLY_VISIBLE_FOR>;
  createdAt: string;
  updatedAt: string | null;
}

/**
 * The list sorts by the milliseconds of `createdAt`, not by its text; one that can't be parsed
 * gives NaN.
 */
export function createTables() {
  const reviews = new Table<Review>('reviews');
  return {
    reviews,
    reviewsOfAppointment: reviews.by((review) => review.appointmentId),
    reviewsOfClient: reviews.by((review) => review.clientId),
    reviewList: reviews.list({
      group: ofBusiness,
      orders: { createdAt: ({ createdAt }) => Date.parse(createdAt) },
    }),
    reviewReplies: new Table<ReviewReply>('reviewReplies'),
  };
}

/**
 * Merges the keys returned above into the shared `Tables` type, so renaming one there renames it
 * for every user of `Tables`.
 */
declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
