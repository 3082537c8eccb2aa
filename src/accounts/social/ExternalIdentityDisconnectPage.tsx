/*
 * Tells people who asked a social provider to disconnect Quorvel whether that has happened. The
 * page takes the provider from the route and the identity from the address, and the status
 * component reads the state for that pair. One function turns the result into a title and a
 * description, and the button for checking again repeats the read until the account is
 * disconnected.
 */
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthCirclesBackground } from '#src/accounts/auth-layout/AuthCirclesBackground.tsx';
import { AccountPageFrame } from '#src/accounts/auth-layout/pageFrames.tsx';
import { __ } from '#src/accounts/texts.ts';
import type { SocialProviderId } from '#src/accounts/wire.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { SOCIAL_PROVIDER_LABELS } from './useSocialLoginDefinitions.ts';

interface Outcome {
  isDisconnected?: boolean;
  error?: unknown;
}

/**
 * The order matters: an unknown account is told apart before other errors, and an error before any
 * state, because without an answer the last case would claim that the account is still connected.
 */
function describe({ isDisconnected, error }: Outcome, provider: string) {
  if (refusalOf(error) === 'gone')
    return [
      __('We don’t recognize this account'),
      __('Make sure you opened the full link from %{provider}.', { provider }),
    ];
  if (error) return [__('We couldn’t check the status'), describeFailure(error)];
  if (isDisconnected)
    return [
      __('%{provider} is disconnected', { provider }),
      __('You can no longer sign in to Quorvel with this %{provider} account.', { provider }),
    ];
  return [
    __('%{provider} is still connected', { provider }),
    __('If you’ve just asked to disconnect it, check again in a few minutes.'),
  ];
}

function DisconnectStatus({ type, identityId }: { type: SocialProviderId; identityId: string }) {
  const { data, error, isLoading, retry } = useNewestRead([type, identityId], () =>
    usersApi.readExternalIdentityDisconnectStatus(type, identityId),
  );
  if (isLoading) return <PageSpinner />;
  // Stays undefined when the read failed or the answer has no attributes, so only an explicit true
  // is shown as done.
  const isDisconnected = data?.body.data.attributes?.isDisconnected;
  // The title has a default because the type of the returned array doesn't promise a first
  // element.
  const [title = '', description] = describe({ isDisconnected, error }, SOCIAL_PROVIDER_LABELS[type]);
  return (
    <PageMessage
      about={isDisconnected ? 'done' : error ? 'failed' : 'waiting'}
      header={title}
      description={description}
    >
      {!isDisconnected && (
        <Button variant="secondary" onAction={retry}>
          {__('Check again')}
        </Button>
      )}
      <Button linkTo="/">{__('Go to Quorvel')}</Button>
    </PageMessage>
  );
}

/** The page for people who have asked a social provider to disconnect Quorvel. */
export default function ExternalIdentityDisconnectPage() {
  const type = useRouteParams().externalIdentityType as SocialProviderId;
  // A missing parameter doesn't stop the page: the status is still requested, and the outcome is
  // shown like any other. The key made from both values remounts the status component when either
  // changes, so nothing from another identity is carried over.
  const identityId = useAddressParam('external_identity_id') ?? '';
  return (
    <AccountPageFrame>
      <AuthCirclesBackground>
        <DisconnectStatus key={`${type} ${identityId}`} type={type} identityId={identityId} />
      </AuthCirclesBackground>
    </AccountPageFrame>
  );
}
