import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import * as documents from '#src/clients/shared/clientCare.graphql.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { allergyToServer, type AllergyValues } from './allergies.ts';
import { patchTestToFormValues, type PatchTestValues } from './patchTests.ts';

/** Waits for a change of a client, and tells whatever shows them. */
export async function writeClient(customerId: string, answer: Parameters<typeof orFail<object>>[0]) {
  await orFail(answer);
  notifyClientUpdated(customerId);
}

export function saveAllergy(customerId: string, values: AllergyValues, idempotencyKey: string) {
  const input = { ...allergyToServer(values), customerId, idempotencyKey };
  return writeClient(customerId, mainGraphqlClient.mutation(documents.saveAllergy, { input }));
}

export const deleteAllergy = (customerId: string, id: string) =>
  writeClient(customerId, mainGraphqlClient.mutation(documents.deleteAllergy, { id }));

export function savePatchTest(
  customerId: string,
  values: PatchTestValues & { id?: string },
  idempotencyKey: string,
) {
  const { origin: _, performedDate, performedByEmployeeId, ...rest } = values;
  const performed = {
    performedDate: performedDate || null,
    performedByEmployeeId: performedByEmployeeId || null,
  };
  const input = { ...rest, ...performed, customerId, idempotencyKey };
  return writeClient(customerId, mainGraphqlClient.mutation(documents.savePatchTest, { input }));
}

export const deletePatchTest = (customerId: string, id: string) =>
  writeClient(customerId, mainGraphqlClient.mutation(documents.deletePatchTest, { id }));

/** Reads nothing until it is told to. */
export function usePatchTestForEdit(variables: { customerId: string; patchTestId: string }) {
  const [{ data, fetching, error }, executeCustomerPatchTestQuery] = useGatewayQuery({
    query: documents.PatchTest,
    variables,
    pause: true,
    requestPolicy: 'network-only',
  });
  const test = data?.customer?.patchTest;
  return {
    initialEditValues: test ? patchTestToFormValues(test) : undefined,
    editAdditionalData: test ? { isExpired: test.isExpired, expirationDate: test.expirationDate } : undefined,
    isGone: data !== undefined && !test,
    fetching,
    error,
    executeCustomerPatchTestQuery,
  };
}
