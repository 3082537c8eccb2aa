/*
 * Demo views for trying the two-factor screens by hand. One opens a real run through the users
 * API, keeps its token in state and shows the dialog for as long as that token is set; the other
 * puts up the limit screens without a run. Passing the dialog starts a session in the shared
 * session store, and the status line reads that session through the step-up context.
 */
import { useState } from 'react';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { sendCommand } from '#src/accounts/auth-flow/usersApi.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { twoFactorSessionStore } from '#src/core/session/twoFactorSession.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { CodeLimitModal } from './limitModals.tsx';
import { StepUpAuthProvider, useStepUpAuth } from './StepUpAuthContext.tsx';
import { TwoFactorAuth } from './TwoFactorAuth.tsx';
import type { CodeLimit } from './useTwoFactorAuthFlow.ts';

const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '200' });

function StepUpState() {
  const { isSessionActive, clearSession } = useStepUpAuth();
  if (!isSessionActive) return <p>Not verified</p>;
  return (
    <>
      <p>Verified</p>
      <Button variant="tertiary" onAction={clearSession}>
        Forget it
      </Button>
    </>
  );
}

/**
 * The token does two jobs here: it is handed to the provider, and its presence mounts the dialog.
 * Cancelling only clears it, so no session begins.
 */
function StepUp() {
  const [token, setToken] = useState<string>();
  async function start() {
    const { body } = await sendCommand<JsonApiDocument<JsonApiResource<{ token: string }>>>(
      command('two-factor-runs', {}),
    );
    // `attributes` is optional in the answer; without it the token stays undefined and no dialog
    // appears.
    setToken(body.data.attributes?.token);
  }
  // Receives the token as an argument, because the state is cleared right after the session has
  // begun with it.
  function pass(passed: string) {
    twoFactorSessionStore.beginSession(passed);
    setToken(undefined);
  }
  return (
    <StepUpAuthProvider twoFactorRunToken={token} is2FARequired>
      <div className={row}>
        <Button variant="secondary" onAction={start}>
          Ask for a second factor
        </Button>
        <StepUpState />
      </div>
      {token && (
        <TwoFactorAuth token={token} onSuccess={() => pass(token)} onClose={() => setToken(undefined)} />
      )}
    </StepUpAuthProvider>
  );
}

/**
 * `limit` is both the choice of screen and the open flag: undefined draws nothing.
 */
function Limits() {
  const [limit, setLimit] = useState<CodeLimit>();
  return (
    <div className={row}>
      <Button variant="secondary" onAction={() => setLimit('TOO_MANY_ATTEMPTS')}>
        Wrong codes
      </Button>
      <Button variant="secondary" onAction={() => setLimit('TOO_MANY_REQUESTS')}>
        Code requests
      </Button>
      {limit && <CodeLimitModal limit={limit} onClose={() => setLimit(undefined)} />}
    </div>
  );
}

export default { 'Step-up': StepUp, Limits };
