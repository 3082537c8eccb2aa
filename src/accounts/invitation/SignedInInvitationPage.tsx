/*
 * Asks a person who is already signed in to accept the invitation with this account or to switch
 * to another. Accepting is left to useInvitationAcceptance, which also moves on to the next page
 * or reports the failure. Switching goes back to the start of the invitation and signs out.
 */
import { useSelector } from 'react-redux';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { signOutHere } from '#src/accounts/session/session.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { INVITATION_PATHS, invitationHeading, type LocationInfo } from './invitation.ts';
import { useInvitationAcceptance } from './useInvitationAcceptance.ts';

export function SignedInInvitationPage({ details }: { details: LocationInfo }) {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const { acceptInvitation } = useInvitationAcceptance();
  return (
    <>
      <AuthHeading title={invitationHeading(details).title}>
        {html__('You’re signed in as %{email}. This account will join %{business}.', {
          email: <bdi>{account?.email}</bdi>,
          business: <bdi>{details.providerName}</bdi>,
        })}
      </AuthHeading>
      <Button size="l" isFull onAction={acceptInvitation}>
        {__('Accept invite')}
      </Button>
      <Button
        size="l"
        isFull
        variant="secondary"
        onAction={() => {
          // The query has to stay, because the token is read from the address again when the next
          // account accepts.
          redirectTo(INVITATION_PATHS.BASE, { keepQueryParams: true });
          return signOutHere();
        }}
      >
        {__('Use another account')}
      </Button>
    </>
  );
}
