import { reportError } from '#src/core/monitoring/reportError.ts';

interface Failure {
  name?: string;
  status?: number;
  graphQLErrors?: readonly { extensions?: { code?: unknown } }[];
}

/** Tells monitoring what went wrong. Never with the answers, which errors repeat: only names, codes and fields' keys. */
export function reportKycError(error: unknown, tag: string, fieldKeys: readonly string[] = []) {
  const { name = 'Error', status, graphQLErrors = [] } = Object(error) as Failure;
  const codes = graphQLErrors.map(({ extensions }) => String(extensions?.code));
  reportError(`${name} in the verification`, { status, codes, fieldKeys }, { area: 'new-kyc-flow', tag });
}
