/*
 * Connects and disconnects the Instagram account. Connecting takes two calls with a trip to
 * Instagram's page between them: the first stores a state in session storage and leaves, and the
 * second compares it with the returned query and sends the code to the server.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { webOrigin } from '#src/core/phone/webOrigin.ts';
import { settings } from '#src/core/startup/settings.ts';
import { generateId } from '#src/core/values/generateId.ts';
import {
  ProfessionalProfileConnectWithInstagram,
  ProfessionalProfileDisconnectFromInstagram,
} from './instagram.graphql.ts';

const STATE_KEY = 'quorvelPartners.instagram.state';
const AUTHORISATION_PAGE = settings.PROFESSIONAL_PROFILE_INSTAGRAM_OAUTH_EMBED_URL;

export const INSTAGRAM_TAB = `${ACCOUNT_ROUTES.PROFILE}?tab=instagram`;
export const canConnectInstagram = Boolean(AUTHORISATION_PAGE);

// The phone opens the app for the application's web address.
const returnAddress = () => new URL(ACCOUNT_ROUTES.INSTAGRAM_RETURN, webOrigin()).href;

/** Opens Instagram's authorisation page. The state ties the return to this tab and this person. */
export function startInstagramConnection(accountId: string) {
  const state = generateId();
  safeSessionStorage.set(STATE_KEY, `${accountId}/${state}`);
  // Throws if no page is configured, so callers must check canConnectInstagram first.
  const address = new URL(AUTHORISATION_PAGE!);
  address.searchParams.set('redirect_uri', returnAddress());
  address.searchParams.set('state', state);
  location.assign(address);
}

export type InstagramReturn = 'connected' | 'cancelled' | 'not-started' | 'failed';

/** Accepts a return only once, and only in the tab where it was started. */
export async function finishInstagramConnection(
  query: URLSearchParams,
  accountId: string,
): Promise<InstagramReturn> {
  // For account 7 and state abc the stored value is 7/abc, so a return under account 8 doesn't
  // match. A mismatch leaves the stored value alone, and the attempt it belongs to can still
  // finish.
  if (safeSessionStorage.get(STATE_KEY) !== `${accountId}/${query.get('state')}`) return 'not-started';
  // Removed before the mutation, so that a second call with the same query ends as 'not-started'.
  safeSessionStorage.remove(STATE_KEY);
  const code = query.get('code');
  if (!code) return query.get('error') === 'access_denied' ? 'cancelled' : 'failed';
  // The redirect address must equal the one sent when starting, hence the shared returnAddress. A
  // failed mutation becomes a result, so the caller needs no catch.
  return mutate(ProfessionalProfileConnectWithInstagram, {
    input: { code, redirectUri: returnAddress() },
  }).then(
    () => 'connected',
    () => 'failed',
  );
}

export const disconnectInstagram = (instagramId: string) =>
  mutate(ProfessionalProfileDisconnectFromInstagram, { input: { instagramId } });
