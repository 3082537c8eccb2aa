import type { TimeOffTypesListQuery } from '#src/core/graphql/types.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { GONE, refusalOf } from '#src/core/rest/refusalOf.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import * as documents from './timeOffTypes.graphql.ts';

export type TimeOffType = TimeOffTypesListQuery['timeOffTypes'][number];

const SERVICE = 'staffWorkingHours';

const typesStore = createResettableStore(
  () => ({ timeOffTypes: [] as readonly TimeOffType[] }),
  ({ set }) => ({
    async fetch() {
      set(await askStaffService(SERVICE, documents.TimeOffTypesList, {}));
    },
  }),
);

export const readTimeOffTypes = typesStore.fetch;

/** The stored type, which its editor follows while it is open. */
export const storedTimeOffType = (id: string) => ({
  async read() {
    await readTimeOffTypes();
    const type = typesStore.getState().timeOffTypes.find((one) => one.id === id);
    if (!type) throw GONE;
    return { name: type.name };
  },
  tables: ['timeOffTypes'] as const,
});

/** Whether another type has this name. */
export const isTypeNameTaken = (name: string, id: string | undefined) =>
  typesStore
    .getState()
    .timeOffTypes.some((one) => one.id !== id && one.name.trim().toLowerCase() === name.trim().toLowerCase());

/** Loads the types when the view opens, and keeps them up to date. */
export function useTimeOffTypes() {
  const { loading: fetching, error, retry } = useLoadOnMount(readTimeOffTypes);
  return { timeOffTypes: typesStore((state) => state.timeOffTypes), fetching, error, retry };
}

export async function createTimeOffType(name: string, idempotencyKey: string) {
  await tellStaffService(SERVICE, documents.createTimeOffType, { input: { name, idempotencyKey } });
  await readTimeOffTypes();
}

export async function renameTimeOffType(id: string, name: string) {
  await tellStaffService(SERVICE, documents.updateTimeOffType, { id, input: { name } });
  await readTimeOffTypes();
}

/** Moves a type to the place of the one with this sorting id. */
export const moveTimeOffType = (id: string, sortingId: number) =>
  tellStaffService(SERVICE, documents.updateTimeOffType, { id, input: { sortingId } });

export async function deleteTimeOffType(id: string) {
  try {
    await tellStaffService(SERVICE, documents.deleteTimeOffType, { id });
  } catch (error) {
    // An earlier attempt may have deleted it although no answer came.
    if (refusalOf(error) !== 'gone') throw error;
  }
  await readTimeOffTypes();
}
