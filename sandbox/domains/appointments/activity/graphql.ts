/*
 * Builds the activity list of an appointment and resolves its entries for GraphQL. The query first
 * finds the appointment through the access check, then storyOf merges stored entries with ones
 * made up on the spot from reviews and refunded deposits. All of them share the Entry shape, so
 * the field resolvers below needn't know where an entry came from. Ids of people and places stay
 * plain until a resolver looks them up.
 */
import { payerOf } from '#sandbox/engines/payments/depositOrigin.ts';
import { visibleAppointment } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { AppointmentActivity } from '#sandbox/model/appointmentActivity.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { ReviewReply } from '#sandbox/model/reviews.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { APPOINTMENT_ACTIVITY_CODES } from '#src/appointments/wire.ts';

/**
 * The ids of business and appointment are dropped because the entries belong to one known
 * appointment. Details are optional, and the details resolver fills the gaps.
 */
type Entry = Omit<AppointmentActivity, 'businessId' | 'appointmentId' | 'details'> & { details?: object };

/**
 * Spread beneath the details of an entry, so that a field its type doesn't use comes out as null.
 * A refund, for instance, sets only the amount.
 */
const NO_DETAILS = {
  previousStart: null,
  start: null,
  serviceName: null,
  previousEmployeeId: null,
  newEmployeeId: null,
  addedServices: null,
  removedServices: null,
  statusName: null,
  reason: null,
  reviewId: null,
  rating: null,
  text: null,
  reply: null,
  privateReplyAvailable: null,
  amount: null,
};

/**
 * Reviews and refunds are read from their own tables. The first entry comes from the appointment itself, because the
 * appointments that a salon starts with have no stored activity.
 */
function storyOf(tables: Tables, { id, clientId, locationId, createdAt, channel }: Appointment) {
  const stored = tables.activityOfAppointment(id);
  const base = { clientId, locationId, employeeId: null };
  // Ids of derived entries carry a prefix, such as created- or review-, which keeps them apart
  // from each other when the records behind them share an id.
  const beginning: Entry = {
    ...base,
    id: `created-${id}`,
    type: 'created',
    at: createdAt,
    triggeredBy: channel ? 'CUSTOMER' : 'EMPLOYEE',
  };
  const reviews = tables
    .reviewsOfAppointment(id)
    .map(({ id: reviewId, rating, text, createdAt: at }): Entry => ({
      ...base,
      id: `review-${reviewId}`,
      type: 'review_left',
      at,
      triggeredBy: 'CUSTOMER',
      details: {
        reviewId,
        rating,
        text,
        reply: tables.reviewReplies.get(reviewId),
        privateReplyAvailable: true,
      },
    }));
  const refunds = tables.depositsOf(id).flatMap((deposit): Entry[] => {
    const { refundedAt: at, amount } = deposit;
    // A deposit that hasn't been refunded adds no entry.
    if (!at) return [];
    // The payer may be somebody other than the client of the visit, so clientId is set after the
    // base has been spread and replaces its value.
    const payer = payerOf(tables, deposit);
    return [
      {
        ...base,
        id: `refund-${deposit.id}`,
        type: 'deposit_refunded',
        at,
        triggeredBy: 'SYSTEM',
        clientId: payer?.id ?? null,
        details: { amount },
      },
    ];
  });
  const first = stored.find(({ type }) => type === 'created') ?? beginning;
  // Compares by identity, so just the entry that was put first is left out here.
  const later = [...stored.filter((entry) => entry !== first), ...reviews, ...refunds];
  // The creation stays on top whatever its time is. The rest runs from oldest to newest, and
  // entries of the same moment keep the order stored, reviews, refunds.
  return [first, ...later.toSorted((a, b) => Date.parse(a.at) - Date.parse(b.at))];
}

export default {
  Query: {
    Appointments_appointmentActivity: (_, { appointmentId }: { appointmentId: string }, visit) =>
      storyOf(visit.tables, visibleAppointment(visit, appointmentId)),
  },

  Appointments_ActivityEntry: {
    timestamp: ({ at }: Entry) => at,
    code: ({ message }: Entry) => message && APPOINTMENT_ACTIVITY_CODES.CLIENT_NOTIFICATION_SENT,
    // Entries without a message have no metadata. Without the permission the reader still learns
    // the channel and the subject, but gets null as the recipient.
    metadata: ({ message }: Entry, _args, { may }) =>
      message && {
        channel: message.kind,
        subject: message.subject,
        recipient: may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? message.to : null,
      },
    employee: ({ employeeId }: Entry, _args, { tables }) => tables.employees.get(employeeId),
    customer: ({ clientId }: Entry, _args, { tables }) => tables.clients.get(clientId),
    location: ({ locationId }: Entry, _args, { tables }) => tables.locations.get(locationId),
    details: ({ details }: Entry) => ({ ...NO_DETAILS, ...details }),
  },

  Appointments_ActivityReply: {
    employee: ({ employeeId }: ReviewReply, _args, { tables }) => tables.employees.get(employeeId),
  },
} satisfies Resolvers;
