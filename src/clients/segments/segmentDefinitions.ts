/*
 * Gives names to the segment types from the GraphQL schema and performs the writes that create or
 * update segments. The three writes share one path: wait for the answer, send the notice of a
 * change, and return the saved id. A separate lookup by name tells whether a segment exists after
 * the answer to a write was lost.
 */
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { PREDEFINED_SEGMENT_TYPES, type PredefinedSegmentType } from '#src/clients/wire.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type * as T from '#src/core/graphql/types.ts';
import { WorkspaceSegmentDefinitions } from './clientSegments.graphql.ts';
import {
  CreateCustomSegmentDefinitionMutation,
  UpdateCustomSegmentDefinitionMutation,
  UpdatePredefinedSegmentDefinition,
} from './segments.graphql.ts';

export type Segment = T.StandardSegmentFragment & { id: string };
export type EditedSegment = NonNullable<T.SegmentDefinitionQueryQuery['segment']>;
export type SegmentSize = T.SegmentSizeFragment;
export type SizeField = keyof SegmentSize;

/**
 * Also narrows the type, so a checked string can be used as a `PredefinedSegmentType` without a
 * cast.
 */
export const isPredefinedSegmentType = (type: string | null | undefined): type is PredefinedSegmentType =>
  PREDEFINED_SEGMENT_TYPES.some((known) => known === type);

export const segmentSizeValue = (size: SegmentSize, field: SizeField = 'customerCount') => size[field];

/** Badges and filtered lists reload after this notice. */
async function idOfSaved(
  write: PromiseLike<{ data?: { saved: { segmentDefinition: { id: string } } }; error?: Error }>,
) {
  // If this throws, no notice is sent and the caller gets the error.
  const { saved } = await orFail(write);
  notifyClientUpdated();
  return saved.segmentDefinition.id;
}

export const createCustomSegment = (input: T.Customers_CreateCustomSegmentDefinitionInput) =>
  idOfSaved(mainGraphqlClient.mutation(CreateCustomSegmentDefinitionMutation, { input }));

export const updateCustomSegment = (input: T.Customers_UpdateCustomSegmentDefinitionInput) =>
  idOfSaved(mainGraphqlClient.mutation(UpdateCustomSegmentDefinitionMutation, { input }));

export const updatePredefinedSegment = (input: T.Customers_UpdatePredefinedSegmentDefinitionInput) =>
  idOfSaved(mainGraphqlClient.mutation(UpdatePredefinedSegmentDefinition, { input }));

/** Bypasses the cache, because an answer was lost. */
export async function hasSegmentNamed(name: string) {
  const { segmentDefinitions } = await readOrThrow(WorkspaceSegmentDefinitions, {});
  // The names must match exactly, including capitals and spaces.
  const exists = segmentDefinitions.edges.some(({ node }) => node.name === name);
  // When an answer is lost, `idOfSaved` doesn't reach its notice, so it is sent from here once the
  // segment is found.
  if (exists) notifyClientUpdated();
  return exists;
}
