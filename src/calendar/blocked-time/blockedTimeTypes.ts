/*
 * Keeps the blocked time types in one shared store and provides what the form and the lists need
 * to work with them. Saving and removing wait for the server first and then change the stored
 * list, so a request that throws leaves the list as it was. Components that use
 * useBlockedTimeTypes see each change without fetching again. Both changes end by calling
 * forgetWorkingTime.
 */
import { __ } from '#src/calendar/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import type { BlockedTimeTypesListQuery } from '#src/core/graphql/types.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { askServer, WORKING_HOURS_SERVICE } from '#src/calendar/data/calendarGraphqlClient.ts';
import { forgetWorkingTime, tellServer } from '#src/calendar/data/workingTimeChanges.ts';
import * as documents from './blockedTimes.graphql.ts';

export type BlockedTimeType = BlockedTimeTypesListQuery['blockedTimeTypes'][number];
/**
 * The editable part of a type, which the form holds and the server takes as input.
 */
export type BlockedTimeTypeValues = Omit<BlockedTimeType, 'id' | '__typename'>;

export const BLOCKED_TIME_TYPE_DEFAULTS: BlockedTimeTypeValues = {
  name: '',
  emoji: '',
  compensationType: 'PAID',
  duration: 3600,
};

/** In seconds: every 5 minutes up to 8 hours 55. */
export const BLOCKED_TIME_TYPE_DURATION_OPTIONS = Array.from({ length: 107 }, (_, step) => (step + 1) * 300);

export const formatBlockedTimeTypeDuration = (seconds: number) =>
  formatDuration({ seconds }, { style: 'long' });

/**
 * Any value other than "PAID" reads as unpaid.
 */
export const compensationLabel = (type: string) => (type === 'PAID' ? __('Paid') : __('Unpaid'));

/**
 * Returns messages only for the fields that fail, so an empty object means valid. A name of spaces
 * alone counts as blank.
 */
export const validateBlockedTimeType = ({ name, duration }: Partial<BlockedTimeTypeValues>) => ({
  ...(!name?.trim() && { name: __('Name cannot be blank') }),
  ...(Number(duration) === 0 && { duration: __('Duration has to be greater than 0') }),
});

const typesStore = createResettableStore(
  () => ({ blockedTimeTypes: [] as readonly BlockedTimeType[] }),
  ({ get, set }) => ({
    async fetch() {
      // The answer has the same blockedTimeTypes key as the state, so it can be stored as it is.
      set(await askServer(documents.BlockedTimeTypesList, {}, WORKING_HOURS_SERVICE));
    },
    // Without an id the saved type is appended; with one it replaces the old entry in place, which
    // keeps the order of the list.
    async save(id: string | undefined, input: BlockedTimeTypeValues & { idempotencyKey: string }) {
      const answer = await tellServer(documents.saveBlockedTimeType, { id, input }, WORKING_HOURS_SERVICE);
      const saved = answer.saveBlockedTimeType;
      // Read after the request has finished, so that changes made to the list in the meantime are
      // not overwritten.
      const known = get().blockedTimeTypes;
      set({
        blockedTimeTypes: id ? known.map((type) => (type.id === id ? saved : type)) : [...known, saved],
      });
      forgetWorkingTime();
      return saved;
    },
    async remove(id: string) {
      await tellServer(documents.deleteBlockedTimeType, { id }, WORKING_HOURS_SERVICE);
      set({ blockedTimeTypes: get().blockedTimeTypes.filter((type) => type.id !== id) });
      forgetWorkingTime();
    },
  }),
);

export const { save: saveBlockedTimeType, remove: deleteBlockedTimeType } = typesStore;

/**
 * Picks the four editable fields by name. This drops id and __typename, which would otherwise
 * travel with the form values into the save input.
 */
const toValues = ({ name, emoji, compensationType, duration }: BlockedTimeTypeValues) => ({
  name,
  emoji,
  compensationType,
  duration,
});

/** The types that an editor starts with; it follows their changes while it is open. */
export const editedType = (type?: BlockedTimeType) => ({
  initialValues: toValues(type ?? BLOCKED_TIME_TYPE_DEFAULTS),
  stored: type && {
    // Fetches the whole list again, which also refreshes the store, and picks out this type.
    async read() {
      await typesStore.fetch();
      const stored = typesStore.getState().blockedTimeTypes.find(({ id }) => id === type.id);
      // The type may have been deleted since the editor opened, and then there are no values to
      // return.
      if (!stored) throw GONE;
      return toValues(stored);
    },
    tables: ['blockedTimes'] as const,
    // The emoji is set through a picker button without a field label, so its label is supplied
    // here.
    describe: (name: string) => (name === 'emoji' ? { label: __('Emoji') } : undefined),
  },
});

/** Reads the types when the view opens, and follows every change made here. */
export function useBlockedTimeTypes() {
  const { loading: fetching, error, retry } = useLoadOnMount(typesStore.fetch);
  return { blockedTimeTypes: typesStore((state) => state.blockedTimeTypes), fetching, error, retry };
}
