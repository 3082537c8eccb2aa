/*
 * Sends the mutations for resources and their types, and turns each outcome into callbacks and a
 * settled promise. Resource saves end in finishSave, which reports through its handlers. Type
 * saves rely on dataOf, which throws before their callback can run.
 */
import type { CombinedError } from '@urql/core';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type {
  Resources_CreateResourceInput,
  Resources_CreateResourceTypeInput,
  Resources_UpdateResourceInput,
  Resources_UpdateResourceTypeInput,
} from '#src/core/graphql/types.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import * as resourcesMutations from './resourcesMutations.graphql.ts';

export class UnknownError extends Error {
  override name = 'UnknownError';
  override message = 'Unknown error';
}

export interface SaveHandlers {
  onSuccess: () => void;
  onError: (
    error: unknown,
    duplicate?: { duplicateNameError: boolean; duplicateInternalReferenceError: boolean },
  ) => void;
}

interface Outcome<Data> {
  data?: Data;
  error?: CombinedError;
}

/**
 * An error wins even if data came with it. The thrown Error carries only the message, without the
 * GraphQL codes.
 */
function dataOf<Data>({ data, error }: Outcome<Data>): Data {
  if (error) throw new Error(error.message);
  if (!data) throw new Error('Mutation returned no data');
  return data;
}

/** A duplicate name is passed to `onError` but doesn't count as a failed request. */
function finishSave(outcome: Outcome<unknown>, { onSuccess, onError }: SaveHandlers) {
  const has = (code: string) =>
    outcome.error?.graphQLErrors.some(({ extensions }) => extensions.code === code) ?? false;
  const duplicate = {
    duplicateNameError: has('DUPLICATE_NAME'),
    duplicateInternalReferenceError: has('DUPLICATE_INTERNAL_REFERENCE'),
  };
  // Returning here makes the promise resolve, so callers can't take that as proof of a save.
  if (duplicate.duplicateNameError || duplicate.duplicateInternalReferenceError)
    return onError(outcome.error, duplicate);
  try {
    dataOf(outcome);
  } catch (error) {
    // The original error is preferred for its codes and extensions; the caught one serves when the
    // response had neither error nor data.
    onError(outcome.error ?? error);
    throw error;
  }
  // Outside the try, so an exception from onSuccess isn't passed to onError as a failed save.
  onSuccess();
}

export const runCreateResource = async (input: Resources_CreateResourceInput, handlers: SaveHandlers) =>
  finishSave(await mainGraphqlClient.mutation(resourcesMutations.createResource, { input }), handlers);

export const runUpdateResource = async (input: Resources_UpdateResourceInput, handlers: SaveHandlers) =>
  finishSave(await mainGraphqlClient.mutation(resourcesMutations.updateResource, { input }), handlers);

export async function runCreateResourceType(
  input: Resources_CreateResourceTypeInput,
  onCreated: (id: string) => void,
) {
  const outcome = await mainGraphqlClient.mutation(resourcesMutations.createResourceType, { input });
  // The test matches the cases in which dataOf throws on the next line, so after this toast
  // onCreated isn't called.
  if (outcome.error || !outcome.data) toastService.addErrorToast();
  onCreated(dataOf(outcome).createResourceType.resourceType.id);
}

export async function runUpdateResourceType(input: Resources_UpdateResourceTypeInput, onDone: () => void) {
  dataOf(await mainGraphqlClient.mutation(resourcesMutations.updateResourceType, { input }));
  onDone();
}
