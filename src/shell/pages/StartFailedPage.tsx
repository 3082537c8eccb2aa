/*
 * Fills the window with a failure message and two ways out: starting the session again or signing
 * out. Signing out is offered too, so that a person whose session keeps failing isn't left with
 * the retry alone.
 */
import { signOutHere, startSessionAgain } from '#src/accounts/session/session.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** Shown when the session, or data that every page needs, failed to load. */
export function StartFailedPage() {
  return (
    <WholeWindow>
      <PageMessage
        about="failed"
        header={__('Your workspace couldn’t be loaded')}
        description={__('Check this device’s connection and try again.')}
        action={{ text: __('Retry'), onAction: startSessionAgain }}
        secondAction={{ text: __('Sign out'), onAction: () => signOutHere() }}
      />
    </WholeWindow>
  );
}
