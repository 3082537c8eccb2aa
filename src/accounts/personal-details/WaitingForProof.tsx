/*
 * Reminds a person of an email address or mobile number that still has to be confirmed.
 * WaitingForProof reads the account from the store and decides which of the two notices to draw;
 * both can appear together. Each notice covers two cases: a new contact waiting to replace the
 * present one, or a present contact that isn't confirmed itself. Only the first case offers to
 * cancel, because only then is there an earlier contact to keep. The buttons send a new link, open
 * the code page or drop the change.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { ACCOUNT_ROUTES, MOBILE_VERIFICATION_PATH } from '#src/accounts/paths.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import { EMAIL_VERIFICATION_STATUS, MOBILE_VERIFICATION_STATUS } from '#src/accounts/wire.ts';
import type { UserAccount } from '#src/core/entities/UserAccount.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { keepContact } from './profileUpdate.ts';

/**
 * The request has no attributes, so it doesn't name the address the link should go to.
 */
const sendLinkAgain = () =>
  withOutcome(
    userAccountsApi.createUserEmailVerificationSendToken(
      command('user-email-verification-send-token-requests', {}),
    ),
    {
      done: __('We’ve sent you a new link.'),
      failed: __('We couldn’t send the link. Please try again.'),
    },
  );

/**
 * The argument is the name of the account field that holds the waiting contact, and keepContact is
 * told which change to drop.
 */
const cancel = (change: 'emailToConfirm' | 'numberToConfirm') =>
  withOutcome(keepContact(change), {
    done: __('Your contact details haven’t changed.'),
    failed: __('We couldn’t cancel the change. Please try again.'),
  });

/**
 * Passes this page's address along as the place to return to after the code.
 */
const enterCode = () =>
  navigateTo(MOBILE_VERIFICATION_PATH, { queryParams: { redirectTo: ACCOUNT_ROUTES.PERSONAL_DETAILS } });

/** Reads from left to right in any text. */
const ltr = (address: string) => ({ address: <bdi dir="ltr">{address}</bdi> });

const Waiting = ({ title, text, children }: { title: ReactNode; text: ReactNode; children: ReactNode }) => (
  <Callout variant="warning" title={title} description={text}>
    <Flex gap="100" wrap="wrap">
      {children}
    </Flex>
  </Callout>
);

const Action = ({ text, onAction }: { text: string; onAction: () => unknown }) => (
  <Button size="s" variant="secondary" onAction={onAction}>
    {text}
  </Button>
);

/**
 * With emailToConfirm set, the title names the new address and the text the one still in use.
 * Without it, the title names the present address, and the text says what can't be done until it
 * is confirmed.
 */
function WaitingEmail({ account: { email, emailToConfirm } }: { account: UserAccount }) {
  return (
    <Waiting
      title={html__('Confirm %{address}', ltr(emailToConfirm ?? email))}
      text={
        emailToConfirm
          ? html__(
              'Open the link we sent to this address. Until you do, we’ll keep using %{address}.',
              ltr(email),
            )
          : __(
              'Open the link we sent to this address. Until you do, you can’t use it to reset your password.',
            )
      }
    >
      <Action text={__('Send a new link')} onAction={sendLinkAgain} />
      {emailToConfirm && <Action text={__('Cancel the change')} onAction={() => cancel('emailToConfirm')} />}
    </Waiting>
  );
}

function WaitingNumber({ account }: { account: UserAccount }) {
  const { numberToConfirm } = account;
  // The notice is drawn only for an account with a mobile number, so the empty string is there for
  // the type.
  const present = account.mobileNumber ?? '';
  // The new number takes precedence in the title; the present one is named in the text only when a
  // change is waiting.
  return (
    <Waiting
      title={html__('Confirm %{address}', ltr(formatPhoneNumber(numberToConfirm ?? present)))}
      text={
        numberToConfirm
          ? html__(
              'Enter the code we text you. Until you do, we’ll keep using %{address}.',
              ltr(formatPhoneNumber(present)),
            )
          : __('Enter the code we text you. Until you do, you can’t sign in with this number.')
      }
    >
      <Action text={__('Get a code')} onAction={enterCode} />
      {numberToConfirm && (
        <Action text={__('Cancel the change')} onAction={() => cancel('numberToConfirm')} />
      )}
    </Waiting>
  );
}

/** What the person still has to confirm: a mistyped address or number belongs to somebody else. */
export function WaitingForProof() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  // Nothing is drawn while the store holds no account.
  if (!account) return null;
  // The two checks differ: an email is claimed only when its status is REQUIRED, while a number is
  // claimed under every status but CONFIRMED, a missing one included.
  const isEmailClaimed = account.emailVerificationStatus === EMAIL_VERIFICATION_STATUS.REQUIRED;
  const isNumberClaimed = account.mobileVerificationStatus !== MOBILE_VERIFICATION_STATUS.CONFIRMED;
  // The number's notice also requires a mobileNumber. Otherwise someone without a number, whose
  // status isn't CONFIRMED, would be asked to confirm an empty one.
  return (
    <>
      {(account.emailToConfirm || isEmailClaimed) && <WaitingEmail account={account} />}
      {account.mobileNumber && (account.numberToConfirm || isNumberClaimed) && (
        <WaitingNumber account={account} />
      )}
    </>
  );
}
