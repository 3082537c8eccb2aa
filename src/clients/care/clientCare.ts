/*
 * Saves and deletes allergies and patch tests through GraphQL mutations. Each function turns form
 * values into the mutation's input where needed and hands the pending answer to `writeClient`,
 * which announces the change once it has succeeded.
 */
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import * as documents from '#src/clients/shared/clientCare.graphql.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { allergyToServer, type AllergyValues } from './allergies.ts';
import type { PatchTestValues } from './patchTests.ts';

/** Waits until a change to a client is saved, then notifies the views that show the client. */
export async function writeClient(customerId: string, answer: Parameters<typeof orFail<object>>[0]) {
  // The order matters: if this rejects, the error reaches the caller and no view is told of a
  // change that wasn't saved.
  await orFail(answer);
  notifyClientUpdated(customerId);
}

export function saveAllergy(customerId: string, values: AllergyValues, idempotencyKey?: string) {
  const input = { ...allergyToServer(values), customerId, idempotencyKey };
  return writeClient(customerId, mainGraphqlClient.mutation(documents.saveAllergy, { input }));
}

/**
 * The mutation needs only the entry's id; `customerId` is there for the notification.
 */
export const deleteAllergy = (customerId: string, id: string) =>
  writeClient(customerId, mainGraphqlClient.mutation(documents.deleteAllergy, { id }));

export function savePatchTest(
  customerId: string,
  values: PatchTestValues & { id?: string },
  idempotencyKey?: string,
) {
  // `origin` is taken out so that it isn't part of the input.
  const { origin: _, performedDate, performedByEmployeeId, ...rest } = values;
  // The form holds '' for an empty date or an unknown performer, which is sent as null.
  const performed = {
    performedDate: performedDate || null,
    performedByEmployeeId: performedByEmployeeId || null,
  };
  const input = { ...rest, ...performed, customerId, idempotencyKey };
  return writeClient(customerId, mainGraphqlClient.mutation(documents.savePatchTest, { input }));
}

export const deletePatchTest = (customerId: string, id: string) =>
  writeClient(customerId, mainGraphqlClient.mutation(documents.deletePatchTest, { id }));
