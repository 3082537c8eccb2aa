import { connection, type Paging } from '#sandbox/domains/clients/connection.ts';
import { todayAt } from '#sandbox/domains/clients/resources.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

interface Asked extends Paging {
  customerId: string;
  statusLabel?: { status: string };
  onlyPast?: boolean;
  order?: { direction: 'ASC' | 'DESC' };
}

export default {
  Query: {
    Appointments_appointments: (_, { customerId, statusLabel, onlyPast, order, ...paging }: Asked, visit) => {
      const { tables, demand, own } = visit;
      demand('CAN_SEE_CUSTOMER_DETAILS', 'ALL_CALENDARS');
      const today = todayAt(visit);
      const visits = tables
        .appointmentsOfClient(own(tables.clients, customerId).id)
        .filter(({ status }) => !statusLabel || status === statusLabel.status)
        .map((appointment) => ({ appointment, first: tables.bookingsOf(appointment.id)[0]! }))
        .filter(({ first }) => !onlyPast || first.date <= today)
        .toSorted(
          ({ first: a }, { first: b }) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds,
        )
        .map(({ appointment }) => appointment);
      return connection(order?.direction === 'DESC' ? visits.toReversed() : visits, paging);
    },
  },
} satisfies Resolvers;
