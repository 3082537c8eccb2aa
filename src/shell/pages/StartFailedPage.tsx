import { startSession } from '#src/accounts/session/session.ts';
import { WifiSlashIcon } from '#src/design-icons/WifiSlashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** The session, or what every page needs of it, didn't arrive. */
export function StartFailedPage() {
  return (
    <WholeWindow>
      <PageMessage
        icon={WifiSlashIcon}
        title={__("Your workspace couldn't be loaded")}
        description={__('Check the connection of this device and try again.')}
      >
        <Button variant="secondary" onAction={startSession}>
          {__('Retry')}
        </Button>
      </PageMessage>
    </WholeWindow>
  );
}
