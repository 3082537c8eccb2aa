import { ApiRequestError } from './ApiRequestError.ts';

/** For a read that the server answered without the record. */
export const GONE = new ApiRequestError('There is no such record.', { status: 404, body: null });

interface Failure {
  status?: number;
  response?: { status?: number };
  graphQLErrors?: readonly { extensions?: { code?: unknown } }[];
}

/** Why another attempt won't help, over REST or GraphQL. Undefined for any other failure. */
export function refusalOf(error: unknown): 'gone' | 'forbidden' | undefined {
  const { status, response, graphQLErrors = [] } = (error ?? {}) as Failure;
  const codes = graphQLErrors.map(({ extensions }) => extensions?.code);
  if ((status ?? response?.status) === 403 || codes.includes('FORBIDDEN')) return 'forbidden';
  // A gateway that answers 404 itself says nothing about the record.
  return status === 404 || codes.includes('NOT_FOUND') ? 'gone' : undefined;
}
