/*
 * Shows who is signing up, or whose account already exists, with avatar, name and address. Both
 * exported headers read the wizard and share one layout.
 */
import { HeaderAvatar } from '#src/accounts/auth-layout/HeaderAvatar.tsx';
import { useAcceptInvitationFlowFlag } from '#src/accounts/invitation/useAcceptInvitationFlowFlag.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useSignUpWizard } from './SignUpWizard.tsx';

const person = css({ display: 'flex', alignItems: 'center', gap: '200', overflowWrap: 'anywhere' });

function PersonHeader({
  firstName,
  email,
  avatarUrl,
}: {
  firstName?: string;
  email?: string;
  avatarUrl?: string;
}) {
  // The flag removes the whole header, including the name and address.
  if (useAcceptInvitationFlowFlag().shouldHideAvatar) return null;
  return (
    <div className={person}>
      <HeaderAvatar avatarUrl={avatarUrl} />
      <div>
        <Text font="header-xs-semibold">{firstName}</Text>
        <Text color="neutralFaded">
          <bdi>{email}</bdi>
        </Text>
      </div>
    </div>
  );
}

export function SignUpIdentityHeader() {
  // The identity is optional in the wizard's state, so without one the header gets no values.
  const { firstName, email, avatar } = useSignUpWizard().wizardState.identity ?? {};
  return <PersonHeader firstName={firstName} email={email} avatarUrl={avatar?.url} />;
}

export function SignUpAccountHeader() {
  // These top-level fields belong to the existing account, not to the identity that is signing up.
  const { firstName, email, avatarUrl } = useSignUpWizard().wizardState;
  return <PersonHeader firstName={firstName} email={email} avatarUrl={avatarUrl} />;
}
