/*
 * Lets clients' appointments be joined into a group, and answers queries about such groups.
 * Membership is stored on each appointment as its `groupId`; the group itself holds only its
 * business and its organizer. Writes go through join and leave, which keep the two in step: the
 * first sets the organizer, the second removes a group that has become empty. Each operation first
 * calls goBy with the record it is about, since the workspace used afterwards depends on it.
 */
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { changeAppointment } from '#sandbox/engines/protection/endAppointment.ts';
import { changeableAppointment, seesBooking, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, AppointmentGroup } from '#sandbox/model/appointments.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Membership {
  appointmentId: string;
  groupId: string;
}

/**
 * One visible booking is enough to make the whole appointment visible.
 */
const visibleMembers = (visit: Visit, { id }: AppointmentGroup) =>
  visit.tables
    .appointmentsOfGroup(id)
    .filter((member) => visit.tables.bookingsOf(member.id).some((booking) => seesBooking(visit, booking)));

/** Anybody who may see one of its appointments may see the group. */
function findGroup(visit: Visit, id: string): AppointmentGroup | undefined {
  const group = visit.tables.appointmentGroups.get(id);
  // Has to come before the comparison with `visit.workspace`, because a group is found by its own
  // business even when the session has moved to another.
  visit.goBy(group);
  // A group of another business or without members counts as not found. One that exists, but of
  // which the person sees nothing, is refused with 403 instead.
  if (group?.businessId !== visit.workspace.id || !visit.tables.appointmentsOfGroup(id).length)
    return undefined;
  if (!visibleMembers(visit, group).length) throw new Refusal(403, 'You don’t have access to this group.');
  return group;
}

function needGroup(visit: Visit, id: string): AppointmentGroup {
  const group = findGroup(visit, id);
  if (!group) throw new Refusal(404, 'Not found');
  return group;
}

function refuseIfGrouped({ groupId }: Appointment) {
  if (groupId) throw new Refusal(422, 'This appointment belongs to another group.');
}

/** The first client who joins organizes it. */
function join(visit: Visit, { id, clientId }: Appointment, groupId: string) {
  const { appointmentGroups } = visit.tables;
  changeAppointment(authorOf(visit), id, { groupId });
  // As long as there is no organizer, each one who joins is tried, so a member without a client
  // leaves the place to the next.
  if (!appointmentGroups.need(groupId).organiserId)
    appointmentGroups.change(groupId, { organiserId: clientId });
}

function leave(visit: Visit, members: readonly Appointment[], groupId: string) {
  const { tables } = visit;
  for (const { id } of members) changeAppointment(authorOf(visit), id, { groupId: null });
  // Checked after all members have left. A group that still has others stays.
  if (!tables.appointmentsOfGroup(groupId).length) tables.appointmentGroups.remove(groupId);
}

export default {
  Query: { appointmentGroup: (_, { id }: { id: string }, visit) => findGroup(visit, id) },

  Mutation: {
    createGroup: (
      _,
      { appointmentIds, locationId }: { appointmentIds: string[]; locationId: string },
      visit,
    ) => {
      visit.goBy(visit.tables.locations.get(locationId));
      // Read after goBy, so that `workspace` is that of the location.
      const { tables, workspace, demand } = visit;
      demand('CAN_BOOK_APPOINTMENTS');
      visibleLocation(visit, locationId);
      // Repeated ids count once, and every appointment is checked before anything is written.
      const members = [...new Set(appointmentIds)].map((id) => changeableAppointment(visit, id));
      if (!members.length) throw new Refusal(422, 'A group needs at least one appointment.');
      const known = tables.appointmentGroups.get(members[0]!.groupId);
      // Sending the same request again returns the existing group. This also holds if the group
      // has further members that weren't named.
      if (known && members.every(({ groupId }) => groupId === known.id)) return known;
      // Refuses before the group is added, so that a refusal leaves no empty group behind.
      members.forEach(refuseIfGrouped);

      const id = tables.appointmentGroups.newId(workspace.id);
      tables.appointmentGroups.add({ id, businessId: workspace.id, organiserId: null });
      for (const member of members) join(visit, member, id);
      // Read again, because join may have set the organizer since the group was added.
      return tables.appointmentGroups.need(id);
    },

    addAppointmentToGroup: (_, { appointmentId, groupId }: Membership, visit) => {
      visit.goBy(visit.tables.appointments.get(appointmentId));
      const appointment = changeableAppointment(visit, appointmentId);
      needGroup(visit, groupId);
      // Adding a member that is already in this group succeeds without a change; only membership
      // of another group is refused.
      if (appointment.groupId !== groupId) {
        refuseIfGrouped(appointment);
        join(visit, appointment, groupId);
      }
      return { success: true };
    },

    removeAppointmentFromGroup: (_, { appointmentId, groupId }: Membership, visit) => {
      visit.goBy(visit.tables.appointments.get(appointmentId));
      const appointment = changeableAppointment(visit, appointmentId);
      // An appointment that isn't in this group is left alone, and the answer is still a success.
      if (appointment.groupId === groupId) leave(visit, [appointment], groupId);
      return { success: true };
    },

    deleteGroup: (_, { id }: { id: string }, visit) => {
      visit.goBy(visit.tables.appointmentGroups.get(id));
      visit.demand('CAN_BOOK_APPOINTMENTS');
      const members = visit.tables.appointmentsOfGroup(needGroup(visit, id).id);
      // The members are all checked while the arguments are built, before leave changes the first
      // one. One that may not be changed therefore keeps the whole group as it was.
      leave(
        visit,
        members.map((member) => changeableAppointment(visit, member.id)),
        id,
      );
      return { success: true };
    },
  },

  GroupAppointments_Group: {
    provider: (_, _args, { workspace }) => workspace,
    organizedBy: ({ organiserId }: AppointmentGroup, _args, { tables }) => tables.clients.get(organiserId),
    appointments: (group: AppointmentGroup, _args, visit) =>
      visibleMembers(visit, group).toSorted((a, b) =>
        Temporal.ZonedDateTime.compare(startOf(visit.tables, a), startOf(visit.tables, b)),
      ),
    // Counts all members, including those the person may not see, so it can be larger than the
    // list of appointments.
    size: ({ id }: AppointmentGroup, _args, { tables }) => tables.appointmentsOfGroup(id).length,
  },

  Appointments_Appointment: {
    purchaseOrderPrice: (appointment: Appointment, _args, { tables }) =>
      priceCart(cartOfAppointment(tables, appointment)),
  },
} satisfies Resolvers;
