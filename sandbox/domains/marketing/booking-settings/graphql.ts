/*
 * Reads and changes the current workspace's settings for reassigning appointments and for
 * upselling packages. Each resolver demands BUSINESS_SETTINGS before it touches a table. A
 * mutation lays its input over the settings already known, stores the result, publishes a change
 * and returns what was stored.
 */
import { refusedField } from '#sandbox/http/sentFields.ts';
import { reassignmentOf, upsellingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { StoredReassignment } from '#sandbox/model/onlinePresence.ts';
import { REASSIGNMENT_LEAD_TIMES } from '#src/marketing/wire.ts';

/**
 * The choices are added to the answer only and are not stored. The mutation checks against the
 * same list, so what is offered is exactly what is accepted.
 */
const withChoices = (settings: StoredReassignment) => ({
  ...settings,
  allowedLeadTimeMinutes: REASSIGNMENT_LEAD_TIMES,
});

export default {
  Query: {
    Availability_dynamicReassignmentSettings: (_, _args, { tables, workspace, demand }) => {
      demand('BUSINESS_SETTINGS');
      return withChoices(reassignmentOf(tables, workspace.id));
    },
    Partners_packagesUpsellingSettings: (_, _args, { tables, workspace, demand }) => {
      demand('BUSINESS_SETTINGS');
      return upsellingOf(tables, workspace.id);
    },
  },

  Mutation: {
    Availability_upsertDynamicReassignmentSettings: (
      _,
      { input }: { input: Omit<StoredReassignment, 'id'> },
      { world, tables, workspace, demand },
    ) => {
      demand('BUSINESS_SETTINGS');
      if (!REASSIGNMENT_LEAD_TIMES.includes(input.leadTimeMinutes)) throw refusedField('leadTimeMinutes');
      const { id } = workspace;
      // The known settings supply the id and whatever the input leaves out; the input comes last
      // and wins.
      const settings = tables.reassignmentSettings.add({ ...reassignmentOf(tables, id), ...input });
      // The event names onlineBookingSettings although the row went to reassignmentSettings.
      // Whoever listens for this change has to listen under that name.
      world.publish({ table: 'onlineBookingSettings', businessId: id, ids: [id] });
      return { dynamicReassignmentSettings: withChoices(settings) };
    },

    Partners_updatePackagesUpsellingSettings: (
      _,
      { input }: { input: { packagesUpsellingEnabled: boolean } },
      { world, tables, workspace, demand },
    ) => {
      demand('BUSINESS_SETTINGS');
      const { id } = workspace;
      // PATCH /services-settings in rest.ts writes to the same table, so its fields must be
      // carried over here or they would be lost.
      const packagesUpsellingSettings = tables.upsellingSettings.add({
        ...upsellingOf(tables, id),
        ...input,
      });
      world.publish({ table: 'onlineBookingSettings', businessId: id, ids: [id] });
      return { packagesUpsellingSettings };
    },
  },
} satisfies Resolvers;
