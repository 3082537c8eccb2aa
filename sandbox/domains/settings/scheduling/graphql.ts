/*
 * Saves, deletes and reorders the labels that a business puts on its appointments. Each mutation
 * demands BUSINESS_SETTINGS before it looks up the label, changes the tables and then reports the
 * touched rows through changed. Built-in labels, those with a systemStatus, can be recoloured and
 * moved but neither renamed nor deleted.
 */
import { changed } from '#sandbox/http/changed.ts';
import { invalid } from '#sandbox/http/answers.ts';
import { moveInOrder, nextSortingId } from '#sandbox/http/moveInOrder.ts';
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StatusLabel } from '#sandbox/model/appointments.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import { authorOf } from '#sandbox/world/author.ts';

function labelsToChange({ tables, workspace, demand }: Visit) {
  demand('BUSINESS_SETTINGS');
  return tables.statusLabels.where(({ businessId }) => businessId === workspace.id);
}

export default {
  Mutation: {
    Appointments_saveAppointmentStatusLabel: (
      _,
      { id, input }: { id?: string | null; input: StatusLabel },
      visit,
    ) => {
      // Called before own, so that a person without the permission is turned away before the id is
      // looked up.
      const labels = labelsToChange(visit);
      const { statusLabels } = visit.tables;
      const known = id ? visit.own(statusLabels, id) : undefined;
      // For a built-in label the name that was sent is ignored without an error, while its colour
      // and icon are still taken over.
      const name = known?.systemStatus ? known.name : input.name.trim();
      // Names are compared without regard to case, so "late" clashes with "Late". The label's own
      // row is skipped by object identity, which relies on where and own handing out the same
      // object.
      if (!name || labels.some((label) => label !== known && label.name.toLowerCase() === name.toLowerCase()))
        throw invalid('Each status needs its own name.');
      const fields = { name, color: input.color, icon: input.icon };
      const businessId = visit.workspace.id;
      const label = known
        ? statusLabels.change(known.id, fields)
        : statusLabels.add({
            ...fields,
            id: statusLabels.newId(businessId),
            businessId,
            sortingId: nextSortingId(labels),
            systemStatus: null,
          });
      changed(visit, 'statusLabels', label.id);
      return label;
    },

    Appointments_deleteAppointmentStatusLabel: (_, { id }: { id: string }, visit) => {
      const { tables, workspace, own, demand } = visit;
      demand('BUSINESS_SETTINGS');
      if (own(tables.statusLabels, id).systemStatus) throw invalid('You can’t delete a built-in status.');
      // Collected before the loop, because each revision changes the very field that is searched
      // for. The list is needed again at the end to report the appointments.
      const labelled = tables.appointments.where(({ statusLabelId }) => statusLabelId === id);
      for (const { id: appointmentId, status } of labelled) {
        // Each appointment falls back to the label for its own status. This happens before the
        // removal, so that no appointment points to a label that is gone.
        const statusLabelId = labelFor(tables, workspace.id, status);
        reviseAppointment(authorOf(visit), appointmentId, { statusLabelId });
      }
      tables.statusLabels.remove(id);
      return changed(visit, 'appointments', ...labelled.map((appointment) => appointment.id));
    },

    Appointments_moveAppointmentStatusLabel: (_, { id, sortingId }: StatusLabel, visit) => {
      const { statusLabels } = visit.tables;
      moveInOrder(statusLabels, labelsToChange(visit), visit.own(statusLabels, id), sortingId);
      return changed(visit, 'statusLabels', id);
    },
  },
} satisfies Resolvers;
