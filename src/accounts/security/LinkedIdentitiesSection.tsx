/*
 * Shows a row for each social provider that the person can connect or disconnect here. The section
 * first loads the linked identities into the store and sets up the providers' services; only then
 * do the rows render and read both. A row keeps no state about the connection: each change ends
 * with loading the identities again, and the new list in the store switches the row's text and
 * button. Failures of both changes meet in `run`, which turns them into toasts.
 */
import { useSelector } from 'react-redux';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { usersApi, useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { isCancelledLogin } from '#src/accounts/social/signInServices.ts';
import {
  SOCIAL_PROVIDER_ICONS,
  SOCIAL_PROVIDER_LABELS,
} from '#src/accounts/social/useSocialLoginDefinitions.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { ACCOUNT_ERRORS, SOCIAL_PROVIDERS, type SocialProviderId } from '#src/accounts/wire.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import {
  getLinkedIdentities,
  connectIdentity,
  disconnectIdentity,
  filterVisibleIdentities,
  loadLinkedIdentities,
  signInToConnect,
} from './linkedIdentities.ts';

interface IdentityRowProps {
  type: SocialProviderId;
  /**
   * Set only for a connected provider. The row's text, its button and what the button does all
   * depend on it.
   */
  identityId?: string;
  email?: string | null;
}

function IdentityRow({ type, identityId, email }: IdentityRowProps) {
  const names = { provider: SOCIAL_PROVIDER_LABELS[type] };
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();

  // Looks for the causes that have their own advice first; whatever is left gets the general
  // description from the sign-in flow.
  function describeProblem(error: unknown) {
    if (hasApiErrorCode(error, ACCOUNT_ERRORS.LAST_WAY_IN))
      return __('This is your only way to sign in, so it can’t be disconnected.');
    if (hasApiErrorCode(error, ACCOUNT_ERRORS.IDENTITY_TAKEN))
      return __('This %{provider} account is already connected to someone else’s Quorvel account.', names);
    if ((error as { code?: string }).code === 'POPUP_BLOCKED')
      return __('Allow pop-up windows to continue with %{provider}.', names);
    return describeFailure(error);
  }

  // Takes a promise that is already running, so the work starts before this is called. Only a
  // strict `false` means that nothing was changed and no toast is due: `disconnectIdentity`
  // resolves with undefined, which counts as success.
  async function run(change: Promise<boolean | void>, done: string) {
    try {
      if ((await change) === false) return;
      toastService.addSuccessToast(done);
    } catch (error) {
      // Somebody who cancels the provider's sign-in did so on purpose, so that is neither reported
      // nor shown.
      if (!isCancelledLogin(error)) reportAndToastError(error, describeProblem(error));
    }
  }

  // The order matters: the provider's sign-in yields the access token, which `connectIdentity`
  // then sends, together with the token that `withTwoFactor` hands to the callback. A rejection at
  // any step reaches the `catch` in `run`.
  async function connectWithCode() {
    const { accessToken } = await signInToConnect(type);
    const isConnected = await withTwoFactor((runToken) => connectIdentity(type, accessToken, runToken));
    // `connectIdentity` doesn't load the list again itself, unlike `disconnectIdentity`, so it has
    // to happen here before the success toast.
    if (isConnected) await loadLinkedIdentities();
    return isConnected;
  }
  const connect = () => run(connectWithCode(), __('%{provider} connected', names));
  const disconnect = (id: string) =>
    void confirm({
      title: __('Disconnect %{provider}?', names),
      content: __('You’ll no longer be able to sign in with this account.'),
      ctaLabel: __('Disconnect'),
      variant: 'destructive',
      // The request is created inside the callback, so nothing is sent before the person confirms.
      onConfirm: () => run(disconnectIdentity(id), __('%{provider} disconnected', names)),
    });

  // `filter(Boolean)` drops the second line if a connected account has no email. The dialog for
  // the code belongs to this row, because each row calls `useTwoFactorRequest` for itself.
  return (
    <AccountRow
      qaType={`identity-${type}`}
      picture={<IconThumbnail size="l" variant="neutral" icon={SOCIAL_PROVIDER_ICONS[type]} />}
      title={names.provider}
      lines={identityId ? [__('Connected'), email ?? ''].filter(Boolean) : [__('Not connected')]}
    >
      <Button variant="secondary" onAction={identityId ? () => disconnect(identityId) : connect}>
        {identityId ? __('Disconnect') : __('Connect')}
      </Button>
      {twoFactorDialog}
    </AccountRow>
  );
}

function LinkedIdentities() {
  const linked = useSelector(getLinkedIdentities);
  const { identity: services } = useUsersApi();
  // The rows follow the order of `SOCIAL_PROVIDERS`, not that of the answer. An identity that is
  // linked but not active finds no match here, so its row has no `id` and reads "Not connected".
  const rows = SOCIAL_PROVIDERS.map((identityProvider) => {
    const known = linked.find((one) => one.identityProvider === identityProvider && one.isActive);
    // A connected provider keeps its row even where its service isn't available, so that it can
    // still be disconnected. One that isn't connected needs an available service.
    return { identityProvider, id: known?.id, email: known?.email };
  }).filter(({ identityProvider, id }) => id || services[identityProvider].isAvailable());
  return (
    <AccountRows>
      {filterVisibleIdentities(rows).map(({ identityProvider, id, email }) => (
        <IdentityRow key={identityProvider} type={identityProvider} identityId={id} email={email} />
      ))}
    </AccountRows>
  );
}

/** Whether a provider works on this device is known only after it has been set up. */
const load = () =>
  Promise.all([
    loadLinkedIdentities(),
    Promise.allSettled(Object.values(usersApi.identity).map((service) => service.init())),
  ]);

/**
 * `LinkedIdentities` may ask `isAvailable()` only after `load` has finished. A setup that rejects
 * doesn't fail the load, because those promises are only settled; if the identities can't be read,
 * the load fails and can be retried.
 */
export const LinkedIdentitiesSection = () => (
  <AccountTitledCard
    title={__('Social accounts')}
    subtitle={__('Connect an account to sign in without a password.')}
  >
    <PromiseLoaderWithRetry loadPromise={load} showFailedPlaceholder loaderElement={<Skeleton height={80} />}>
      <LinkedIdentities />
    </PromiseLoaderWithRetry>
  </AccountTitledCard>
);
