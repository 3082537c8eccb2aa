/*
 * Sends the requests for the team, the locations and the permissions as soon as the initial
 * session is known, before `loadWorkplace` needs them. It sends nothing if there is no session, no
 * current business or a locked screen.
 */
import { WorkspacePermissions } from '#src/accounts/access/workspacePermissions.graphql.ts';
import { askAhead } from '#src/core/rest/askAhead.ts';
import { getFetchDefaults, withJsonContentType } from '#src/core/startup/http.ts';
import { camelizeKeysDeep } from '#src/core/startup/keys.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { settings } from '#src/core/startup/settings.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';

interface Related {
  id: string;
}
interface SessionAnswer {
  data: {
    attributes?: { pinSwitching?: { isLocked: boolean } | null };
    relationships?: { provider?: { data: Related | null }; workspaces?: { data: Related[] } };
  };
}

/** `loadWorkplace` uses these requests, because they have the same addresses and variables. */
export async function askForWorkplace() {
  // A failed session request counts as no session here and raises no error. The global is cleared
  // afterwards, so a second call finds nothing and sends nothing.
  const session = await globalThis.QUORVEL_INITIAL_SESSION?.catch(() => undefined);
  globalThis.QUORVEL_INITIAL_SESSION = undefined;
  // The stored lock is checked as well as the one in the session's answer; either of them is
  // enough to stop.
  if (!session || safeLocalStorage.get(STORAGE_KEYS.pinSwitchingLocked)) return;
  const { data } = camelizeKeysDeep<SessionAnswer>(session);
  const { provider, workspaces } = data.relationships ?? {};
  if (!provider?.data || data.attributes?.pinSwitching?.isLocked) return;

  const workspace = `__pid=${provider.data.id}`;
  const init = getFetchDefaults();
  init.headers.set('Accept-Language', getCurrentLanguage());
  for (const list of ['employees', 'locations']) askAhead(`${settings.API_URL}/${list}?${workspace}`, init);
  // Stays undefined if the answer has no workspaces, and `JSON.stringify` then leaves the key out:
  // the variables become `{}`, not an empty list.
  const providerIds = workspaces?.data.map(({ id }) => id);
  askAhead(`${settings.PARTNERS_GRAPHQL_GATEWAY_URL}/graphql?${workspace}`, {
    ...withJsonContentType(init),
    method: 'POST',
    body: JSON.stringify({
      operationName: 'WorkspacePermissions',
      query: WorkspacePermissions,
      variables: { providerIds },
    }),
  });
}
