/*
 * Reads, connects and disconnects the social accounts of the signed-in person. The store holds the
 * list: `loadLinkedIdentities` replaces it as a whole, and components read it through the wrapped
 * selector. Connecting takes two calls, `signInToConnect` for the provider's token and then
 * `connectIdentity` to send it, after which the caller has to load the list again.
 */
import type { ExternalIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import type { SocialProviderId } from '#src/accounts/wire.ts';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { LinkedIdentity } from './LinkedIdentity.ts';

const { createIdentityConnection, deleteExternalIdentity } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          identityConnection: { url: 'external-identity-connect-requests', operations: ['create'] },
          externalIdentity: { url: 'external-identities', operations: ['delete'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'linked-identities-api',
  ),
);

export const { getLinkedIdentities } = wrapSelectors({
  getLinkedIdentities: (session) => session.all(LinkedIdentity),
});

const { forgetIdentities } = bindDispatchers(
  store,
  createOrmActions({ forgetIdentities: (session) => session.deleteAll(LinkedIdentity) }),
);

/**
 * The old identities are removed only once the answer is there, so a failed request leaves the
 * list as it was. Without the removal, an identity missing from the answer could stay in the
 * store.
 */
export async function loadLinkedIdentities() {
  const { body } = await dropAfterReset(usersApi.readExternalIdentities());
  forgetIdentities();
  store.dispatch(jsonApiOrmUpdate(body));
}

/**
 * Only signs in at the provider; nothing is linked until the token from the result goes to
 * `connectIdentity`.
 */
export const signInToConnect = (identityProvider: SocialProviderId) =>
  usersApi.identity[identityProvider].login();

export async function connectIdentity(
  identityProvider: SocialProviderId,
  token: string,
  twoFactorRunToken?: string,
) {
  // Without a token this is a falsy value, and spreading that adds no key, so the request doesn't
  // contain `twoFactorRunToken` at all.
  const runToken = twoFactorRunToken && { twoFactorRunToken };
  await createIdentityConnection(
    command('external-identity-connect-requests', { identityProvider, token, ...runToken }),
  );
}

export async function disconnectIdentity(id: string) {
  // Awaited before the list is read, so that the answer no longer contains the deleted identity.
  await deleteExternalIdentity(id);
  await loadLinkedIdentities();
}

/** Apple's sign-in isn't available on Android. */
export const filterVisibleIdentities = <Identity extends Pick<ExternalIdentity, 'identityProvider'>>(
  identities: readonly Identity[],
  isAndroid = deviceDetails.platformDetails.isAndroid(),
) => identities.filter(({ identityProvider }) => !isAndroid || identityProvider !== 'apple');
