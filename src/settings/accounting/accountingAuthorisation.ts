// How a business lets us write into its books.
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import {
  authorisationReturnAddress,
  leaveForAuthorisation,
  takeAuthorisationReturn,
} from '#src/settings/shared/outsideAuthorisation.ts';
import { accountingErrorCode } from './accountingErrors.ts';
import type { AccountingService } from './accountingServices.ts';

/**
 * Without a word this is the service's own page. LeaveSetupPrompt compares addresses with the
 * start of the 'setup' path, so pages of the set-up have to stay below it.
 */
export const accountingPath = ({ key }: AccountingService, word?: string) => ADD_ONS_PATHS.addOn(key, word);

/** With an id, this renews an existing connection. */
export const startAuthorisation = (service: AccountingService, integrationId?: string) =>
  leaveForAuthorisation({
    page: service.authorisationPage!,
    service: service.key,
    returnPath: accountingPath(service, 'setup'),
    subject: integrationId,
  });

export interface AuthorisationEnd {
  outcome: 'connected' | 'cancelled' | 'not-started' | 'failed';
  errorCode?: string;
  /** The connection that was being renewed, if there was one. */
  integrationId?: string;
}

/**
 * A failed request resolves to an outcome instead of rejecting, so the caller can go on to read
 * the profile again in either case.
 */
export async function finishAuthorisation(
  service: AccountingService,
  query: URLSearchParams,
): Promise<AuthorisationEnd> {
  const answer = takeAuthorisationReturn(service.key, query);
  if (!answer) return { outcome: 'not-started' };
  const { code, isCancelled, subject: integrationId } = answer;
  // No code and no cancellation gives 'failed' without an errorCode, which Setup treats like a
  // lost answer.
  if (!code) return { outcome: isCancelled ? 'cancelled' : 'failed', integrationId };
  // Built from the same path that startAuthorisation gives as its returnPath, because an OAuth
  // code is exchanged with the address it was issued for.
  const redirectUri = authorisationReturnAddress(accountingPath(service, 'setup'));
  const input = { code, redirectUri, integrationId };
  return orFail(mainGraphqlClient.mutation(service.completeAuthentication, { input }).toPromise()).then(
    (): AuthorisationEnd => ({ outcome: 'connected', integrationId }),
    (error: unknown): AuthorisationEnd => ({
      outcome: 'failed',
      errorCode: accountingErrorCode(error),
      integrationId,
    }),
  );
}
