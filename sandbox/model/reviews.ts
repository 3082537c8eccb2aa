import { Table } from '#sandbox/world/Table.ts';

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

export function createTables() {
  const reviews = new Table<Review>('reviews');
  return {
    reviews,
    reviewsOfAppointment: reviews.by((review) => review.appointmentId),
    reviewsOfClient: reviews.by((review) => review.clientId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
