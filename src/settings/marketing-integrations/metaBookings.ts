// Lets people book from the business's pages on Facebook and Instagram.
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { settings } from '#src/core/startup/settings.ts';
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import {
  authorisationReturnAddress,
  leaveForAuthorisation,
  takeAuthorisationReturn,
} from '#src/settings/shared/outsideAuthorisation.ts';
import * as documents from './metaBookings.graphql.ts';

const SERVICE = 'meta';
/**
 * Used both for leaving and for the `redirectUri` sent with the code, so that the two name the
 * same return address.
 */
const RETURN_PATH = ADD_ONS_PATHS.setup(INTEGRATION_ID.FB_AND_IG_BOOKINGS);

export const META_AUTH_PAGE = settings.META_AUTH_URL;

/**
 * Null becomes undefined, and a missing name is what counts as not connected.
 */
export const readMetaPageName = async () =>
  (await readOrThrow(documents.metaBookings, {})).metaBookings.pageName ?? undefined;

export const readMetaBookingsStatus = async (): Promise<AddOnStatus> =>
  (await readMetaPageName()) ? 'enabled' : 'disabled';

/**
 * Requires `META_AUTH_PAGE` to be set, which the `!` takes for granted. The introduction offers
 * its button only in that case.
 */
export const startMetaAuthorisation = () =>
  leaveForAuthorisation({ page: META_AUTH_PAGE!, service: SERVICE, returnPath: RETURN_PATH });

/**
 * Resolves to one of four ends and turns a failed mutation into 'failed' without a toast, because
 * the setup page shows the message itself.
 */
export async function finishMetaAuthorisation(query: URLSearchParams) {
  const answer = takeAuthorisationReturn(SERVICE, query);
  // No answer belongs to this return, so there is nothing to exchange and the person has to start
  // over.
  if (!answer) return 'not-started';
  const { code, isCancelled } = answer;
  // The code decides first: `isCancelled` is looked at only if there is none. A return with
  // neither a code nor a cancellation is a failure.
  if (!code) return isCancelled ? 'cancelled' : 'failed';
  const input = { code, redirectUri: authorisationReturnAddress(RETURN_PATH) };
  return orFail(mainGraphqlClient.mutation(documents.connectMetaBookings, { input }).toPromise()).then(
    () => 'connected' as const,
    () => 'failed' as const,
  );
}

/** Resolves to whether it has worked. If not, a toast has already said so. */
export const disconnectMetaBookings = () =>
  orFail(mainGraphqlClient.mutation(documents.disconnectMetaBookings, {}).toPromise()).then(
    () => true,
    (error: unknown) => {
      reportAndToastError(error);
      return false;
    },
  );
