/*
 * Turns an unknown error into a code that callers can compare and a text for people, where being
 * offline takes precedence over any code and an unknown code gets a general text.
 */
import { offlineText } from '#src/core/rest/offline.ts';
import { __ } from '#src/settings/texts.ts';

interface Failure {
  graphQLErrors?: readonly { extensions?: { code?: unknown } }[];
}

export function accountingErrorCode(error: unknown): string | undefined {
  // Object() turns null and undefined into an empty object, so the chain ends in undefined instead
  // of throwing. Only the first GraphQL error counts, and a code that isn't a string is dropped.
  const code = (Object(error) as Failure).graphQLErrors?.[0]?.extensions?.code;
  return typeof code === 'string' ? code : undefined;
}

/** What a toast says of a request that has failed. */
export function accountingErrorText(error: unknown, integrationName: string) {
  const offline = offlineText(error);
  if (offline) return offline;
  const code = accountingErrorCode(error);
  if (code === 'NO_START') return __('Choose a start date before you finish.');
  if (code === 'UNKNOWN_ACCOUNT')
    return __('%{name} no longer has one of these accounts. Reload the page and choose another one.', {
      name: integrationName,
    });
  return __('Something went wrong with %{name}. Please try again.', { name: integrationName });
}
