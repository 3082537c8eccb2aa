import { startSessionAgain } from '#src/accounts/session/session.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** The session, or what every page needs of it, didn't arrive. */
export function StartFailedPage() {
  return (
    <WholeWindow>
      <PageMessage
        about="failed"
        header={__('Your workspace couldn’t be loaded')}
        description={__('Check the connection of this device and try again.')}
        action={{ text: __('Retry'), onAction: startSessionAgain }}
      />
    </WholeWindow>
  );
}
