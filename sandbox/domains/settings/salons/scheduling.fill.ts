import type { Filling } from '#sandbox/salons/Filling.ts';

const REASONS = ['Client not available', 'Duplicate appointment', 'Appointment made by mistake'];
const LEAVE = ['Annual leave', 'Sick leave', 'Training', 'Other'];

export default {
  tables: ['cancellationReasons', 'timeOffTypes'],
  fill({ tables: { cancellationReasons, timeOffTypes }, business: { id: businessId } }) {
    for (const [index, name] of REASONS.entries())
      cancellationReasons.add({
        id: cancellationReasons.newId(businessId),
        businessId,
        name,
        sortingId: index + 1,
      });
    for (const [index, name] of LEAVE.entries())
      timeOffTypes.add({ id: timeOffTypes.newId(businessId), businessId, name, sortingId: index + 1 });
  },
} satisfies Filling;
