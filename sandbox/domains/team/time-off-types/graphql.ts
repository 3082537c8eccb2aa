/*
 * Lists, creates, renames, reorders and deletes the workspace's types of time off. Reading is
 * open, while every change demands ROSTER first and ends by reporting the id through `changed`.
 * Names go through readName both on creation and on renaming, so the same rules hold for both.
 */
import { changed } from '#sandbox/http/changed.ts';
import { invalid } from '#sandbox/http/answers.ts';
import { inOrder, moveInOrder, nextSortingId } from '#sandbox/http/moveInOrder.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

interface Change {
  name?: string | null;
  sortingId?: number | null;
}

/**
 * Returns the trimmed name or throws. The id is that of the type being renamed, which is left out
 * of the comparison so that it can keep its name or change only its capitals.
 */
function readName({ tables, workspace }: Visit, sent: string, id?: string) {
  const name = sent.trim();
  if (!name) throw invalid('Enter a name for the type.');
  if (tables.timeOffTypesOf(workspace.id).some((one) => one.id !== id && fold(one.name) === fold(name)))
    throw invalid('Another type has this name.');
  return name;
}

export default {
  Query: {
    timeOffTypes: (_, _args, { tables, workspace }) => inOrder(tables.timeOffTypesOf(workspace.id)),
  },
  Mutation: {
    createTimeOffType: (_, { input }: { input: { name: string } }, visit) => {
      visit.demand('ROSTER');
      const { timeOffTypes, timeOffTypesOf } = visit.tables;
      const businessId = visit.workspace.id;
      const type = timeOffTypes.add({
        id: timeOffTypes.newId(businessId),
        businessId,
        name: readName(visit, input.name),
        sortingId: nextSortingId(timeOffTypesOf(businessId)),
      });
      changed(visit, 'timeOffTypes', type.id);
      return type;
    },

    updateTimeOffType: (_, { id, input }: { id: string; input: Change }, visit) => {
      visit.demand('ROSTER');
      const { timeOffTypes, timeOffTypesOf } = visit.tables;
      const { name, sortingId } = input;
      const type = visit.own(timeOffTypes, id);
      // Null and a missing field both mean "leave it", whereas an empty string reaches readName
      // and is refused.
      if (typeof name === 'string') timeOffTypes.change(id, { name: readName(visit, name, id) });
      // Reads the type again, since `type` was fetched before a possible new name was written.
      if (typeof sortingId === 'number')
        moveInOrder(timeOffTypes, timeOffTypesOf(type.businessId), timeOffTypes.need(id), sortingId);
      changed(visit, 'timeOffTypes', id);
      return timeOffTypes.need(id);
    },

    deleteTimeOffType: (_, { id }: { id: string }, visit) => {
      visit.demand('ROSTER');
      const { timeOffTypes } = visit.tables;
      // Only a type that `own` finds for this visitor gets as far as being removed.
      timeOffTypes.remove(visit.own(timeOffTypes, id).id);
      return changed(visit, 'timeOffTypes', id);
    },
  },
} satisfies Resolvers;
