/*
 * Answers the queries and mutations for the calendar filters that a team member saves under a
 * name. Everything goes through ownPresets, which first demands access to a calendar and then
 * gives only the presets of whoever asks. Saving and deleting look for their preset in that list,
 * so nobody reaches those of a colleague.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { CalendarFilterPreset, CalendarFilters } from './model.ts';

function ownPresets({ tables, employee, demand }: Visit) {
  demand('OWN_CALENDAR', 'ALL_CALENDARS');
  return tables.calendarFilterPresetsOf(employee.id);
}

/**
 * Stored filters may lack keys. Spread beneath them, this makes each missing one null in the
 * answer.
 */
const NO_FILTERS: Required<CalendarFilters> = {
  statusLabelIds: null,
  employeeIds: null,
  serviceGroupIds: null,
  customerTagIds: null,
  customerSegmentIds: null,
};

export default {
  CalendarFilterPreset: { filters: ({ filters }: CalendarFilterPreset) => ({ ...NO_FILTERS, ...filters }) },
  Query: { calendarFilterPresets: (_, _args, visit) => ownPresets(visit) },
  Mutation: {
    saveCalendarFilterPreset: (
      _,
      { filters, ...given }: { name: string; filters: CalendarFilters },
      visit,
    ) => {
      const { tables, employee, workspace } = visit;
      const name = given.name.trim();
      // Names are compared without regard to case: saving "mine" when "Mine" exists changes that
      // preset, its spelling included, instead of adding a second.
      const known = ownPresets(visit).find((preset) => preset.name.toLowerCase() === name.toLowerCase());
      if (!name || name.length > 50) throw new Refusal(422, 'Enter a name of up to 50 characters.');
      return known
        ? tables.calendarFilterPresets.change(known.id, { name, filters })
        : tables.calendarFilterPresets.add({
            id: tables.calendarFilterPresets.newId(workspace.id),
            employeeId: employee.id,
            name,
            filters,
          });
    },
    deleteCalendarFilterPreset: (_, { id }: { id: string }, visit) => {
      // An id that is unknown or belongs to a colleague removes nothing and gives false.
      const isOwn = ownPresets(visit).some((preset) => preset.id === id);
      if (isOwn) visit.tables.calendarFilterPresets.remove(id);
      return isOwn;
    },
  },
} satisfies Resolvers;
