import {
  type AnyVariables,
  CombinedError,
  type Exchange,
  fetchExchange,
  mapExchange,
  type RequestPolicy,
  type TypedDocumentNode,
} from '@urql/core';
import { dataOf } from '#src/core/graphql/answers.ts';
import { createGraphqlClient } from '#src/core/graphql/createGraphqlClient.ts';
import { graphqlBaseOptions } from '#src/core/graphql/mainGraphqlClient.ts';
import { askAnew } from '#src/core/graphql/queryAnew.ts';
import { workspaceQueryParamExchange } from '#src/core/graphql/workspaceQueryParamExchange.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { MissingServiceError } from '#src/core/rest/ApiRequestError.ts';
import { settings } from '#src/core/startup/settings.ts';

/** No service answers at the address that stands in for a missing one, so the failure says what is missing. */
const missingServiceExchange = mapExchange({
  onResult(result) {
    if (settings.PARTNERS_REPORTING_URL || !result.error) return undefined;
    const networkError = new MissingServiceError('PARTNERS_REPORTING_URL');
    return { ...result, error: new CombinedError({ networkError }) };
  },
});

/** A client of the reporting service, once for each module that needs one of its own. It keeps nothing unless told to. */
export const createReportingClient = (
  exchanges: readonly Exchange[] = [],
  requestPolicy: RequestPolicy = 'cache-and-network',
) =>
  createGraphqlClient({
    ...graphqlBaseOptions,
    // The exact address of the endpoint: nothing is added to it.
    url: settings.PARTNERS_REPORTING_URL || 'mocked',
    requestPolicy,
    exchanges: [...exchanges, missingServiceExchange, workspaceQueryParamExchange, fetchExchange],
  });

export const reportingClient = createReportingClient();

interface Aim {
  /** The business whose figures these are, if it isn't the current one. */
  __pid?: string;
}

/** Every call is a request of its own. An answer may hold data beside its error. */
export const askReporting = <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  aim?: Aim,
) => askAnew(reportingClient, document, variables, { requestPolicy: 'network-only', ...aim });

/** `useNewestRead` of a document of the reporting service. Without variables nothing is asked. */
export const useReportingQuery = <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables | undefined,
) => useNewestRead(variables, async (asked) => dataOf(await askReporting(document, asked)));

export const writeReporting = async <Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => dataOf(await reportingClient.mutation(document, variables));
