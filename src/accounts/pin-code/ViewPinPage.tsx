/*
 * Shows the PIN that belongs to a token in the page's address. The token is taken from the query
 * once and kept in state, then the address is replaced and the PIN requested. The answer becomes
 * one outcome, either a PIN or an error code, which decides what is drawn; until it arrives, a
 * spinner shows.
 */
import { useEffect, useRef, useState } from 'react';
import { AuthCirclesBackground } from '#src/accounts/auth-layout/AuthCirclesBackground.tsx';
import { AccountPageFrame } from '#src/accounts/auth-layout/pageFrames.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { PIN_VIEW_ERRORS } from '#src/accounts/wire.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { CopyPinButton, PinArea } from './PinArea.tsx';
import { fetchPinByToken } from './pinCode.ts';
import { getPinViewErrorCode, PIN_VIEW_ERROR_MESSAGES, type PinViewError } from './pinViewErrors.ts';

type Outcome = { pin: string } | { error: PinViewError };

/**
 * Never rejects: a missing token, an answer without a PIN and a failed request each become an
 * error code. The callers can therefore chain `then(setOutcome)` without a catch.
 */
async function readPin(token: string | null): Promise<Outcome> {
  // Without a token there is nothing to ask the server, so no request is made.
  if (!token) return { error: PIN_VIEW_ERRORS.INVALID_TOKEN };
  try {
    const pin = await fetchPinByToken(token);
    return pin ? { pin } : { error: PIN_VIEW_ERRORS.NO_PIN };
  } catch (failure) {
    return { error: getPinViewErrorCode(failure) };
  }
}

function PinFromLink() {
  // The initializer runs only on the first render, before the redirect removes the token from the
  // address. Reading the query on a later render would give null.
  const [token] = useState(() => new URLSearchParams(currentHistory().location.search).get('token'));
  const [outcome, setOutcome] = useState<Outcome>();
  const read = () => readPin(token).then(setOutcome);
  // Keeps the request to one for each mounted component, even if React runs the effect again, as
  // Strict Mode does in development.
  const isAsked = useRef(false);
  useEffect(() => {
    if (isAsked.current) return;
    isAsked.current = true;
    // The token must not stay in the history, where the next user of this browser could find it.
    redirectTo(USER_PATHS.VIEW_PIN);
    void readPin(token).then(setOutcome);
  }, [token]);

  if (!outcome) return <PageSpinner />;
  const home = <Button linkTo="/">{__('Go to Quorvel')}</Button>;
  // Only an unknown error can be retried here. A refused token or a missing PIN would get the same
  // answer again, so those show just the way home.
  if ('error' in outcome) {
    return (
      <PageMessage
        about="secrets"
        header={__('Your PIN code')}
        description={PIN_VIEW_ERROR_MESSAGES[outcome.error]()}
      >
        {outcome.error === PIN_VIEW_ERRORS.UNKNOWN && (
          <Button variant="secondary" onAction={read}>
            {__('Try again')}
          </Button>
        )}
        {home}
      </PageMessage>
    );
  }
  return (
    <PageMessage
      about="secrets"
      header={__('Your PIN code')}
      description={__('Don’t share it. Anyone who knows your PIN can use Quorvel as you.')}
    >
      <Flex direction="vertical" gap="300">
        <PinArea pin={outcome.pin} />
        <Flex justifyContent="center" wrap="wrap" gap="100">
          <CopyPinButton pin={outcome.pin} />
          {home}
        </Flex>
      </Flex>
    </PageMessage>
  );
}

/** The page for the link in a PIN email. The token is enough: not everybody with a PIN has a password. */
export default function ViewPinPage() {
  return (
    <AccountPageFrame>
      <AuthCirclesBackground>
        <Card borderRadius="xl">
          <PinFromLink />
        </Card>
      </AuthCirclesBackground>
    </AccountPageFrame>
  );
}
