/*
 * Reads and saves the timesheet settings, one record for each workspace, under the workspace's own
 * id. Saving demands the right and checks the distance before anything is stored, and reports the
 * change afterwards.
 */
import { changed } from '#sandbox/http/changed.ts';
import { invalid } from '#sandbox/http/answers.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { PROXIMITY_DISTANCE_OPTIONS, type TimesheetSettings } from '#src/team/wire.ts';

export default {
  Query: {
    providerSettings: (_, _args, { tables, workspace }) => tables.timesheetSettings.get(workspace.id),
  },
  Mutation: {
    updateProviderSettings: (_, { input }: { input: TimesheetSettings }, visit) => {
      visit.demand('MANAGE_TIMESHEETS_SETTINGS');
      if (!PROXIMITY_DISTANCE_OPTIONS.some((metres) => metres === input.proximityDistanceMeters))
        throw invalid('This distance isn’t an option.');
      const { id } = visit.workspace;
      // The id comes after the spread, so that an id in the input can't replace the workspace's.
      const providerSettings = visit.tables.timesheetSettings.add({ ...input, id });
      changed(visit, 'timesheetSettings', id);
      return { providerSettings };
    },
  },
  ProviderSettings: { providerId: ({ id }: { id: string }) => id },
} satisfies Resolvers;
