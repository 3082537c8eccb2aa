// Leaves for an outside service's own page, where somebody lets us in, and comes back.
import * as v from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { webOrigin } from '#src/core/phone/webOrigin.ts';
import { getCurrentWorkspaceId, withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { generateId } from '#src/core/values/generateId.ts';

const STATE_KEY = 'quorvelPartners.authorisation.state';

const Started = v.object({
  state: v.string(),
  service: v.string(),
  businessId: v.optional(v.string()),
  /** What it is for, such as a connection that is to be made again. */
  subject: v.optional(v.string()),
});

/** The phone opens the app for the application's web address. */
export const authorisationReturnAddress = (path: string) => new URL(path, webOrigin()).href;

interface Departure {
  /** The service's own page. */
  page: string;
  service: string;
  returnPath: string;
  subject?: string;
}

/** The state ties the return to this tab, this business and this service. */
export function leaveForAuthorisation({ page, service, returnPath, subject }: Departure) {
  const started: v.InferOutput<typeof Started> = {
    state: generateId(),
    businessId: getCurrentWorkspaceId(),
    service,
    subject,
  };
  safeSessionStorage.set(STATE_KEY, JSON.stringify(started));
  // Another window may have moved the session to another business.
  const address = new URL(withCurrentWorkspace(page));
  address.searchParams.set('redirect_uri', authorisationReturnAddress(returnPath));
  address.searchParams.set('state', started.state);
  location.assign(address);
}

export const isAuthorisationReturn = (search: string) => new URLSearchParams(search).has('state');

/** Accepts a return only in the tab where it started, and only once. Otherwise it returns nothing. */
export function takeAuthorisationReturn(service: string, query: URLSearchParams) {
  const started = readStoredJson(STATE_KEY, Started, safeSessionStorage);
  const isOurs =
    started?.state === query.get('state') &&
    started?.service === service &&
    started.businessId === getCurrentWorkspaceId();
  if (!started || !isOurs) return undefined;
  safeSessionStorage.remove(STATE_KEY);
  return {
    subject: started.subject,
    code: query.get('code') ?? undefined,
    isCancelled: query.get('error') === 'access_denied',
  };
}
