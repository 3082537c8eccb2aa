import { useCallback } from 'react';
import {
  useMutation,
  useQuery,
  type AnyVariables,
  type DocumentInput,
  type OperationContext,
  type UseMutationExecute,
  type UseQueryArgs,
} from 'urql';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { graphqlBaseOptions } from './mainGraphqlClient.ts';

const { url } = graphqlBaseOptions;

/**
 * `useQuery` of the nearest client, sent to the gateway unless `context` has another `url`. A view that opens again shows
 * the cached answer at once, and then the new one: somebody may have changed what was shown.
 */
export function useGatewayQuery<Data, Variables extends AnyVariables>(args: UseQueryArgs<Variables, Data>) {
  // An inline context is new on every render, and a new context would run the query again.
  const context = useDeepMemo({ url, ...args.context });
  return useQuery<Data, Variables>({ requestPolicy: 'cache-and-network', ...args, context });
}

/** `useMutation` of the nearest client, sent to the gateway unless the call's context has another `url`. */
export function useGatewayMutation<Data, Variables extends AnyVariables>(
  document: DocumentInput<Data, Variables>,
) {
  const [state, run] = useMutation<Data, Variables>(document);
  const execute: UseMutationExecute<Data, Variables> = useCallback(
    (variables: Variables, context?: Partial<OperationContext>) =>
      run(variables, { requestPolicy: 'network-only', url, ...context }),
    [run],
  );
  return [state, execute] as const;
}
