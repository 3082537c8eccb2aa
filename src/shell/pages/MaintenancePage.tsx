/*
 * Fills the window with a waiting message. Its button has the browser load "/" as a new document,
 * so the address that was open before isn't kept.
 */
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** Shown during planned maintenance. Trying again reloads the whole application. */
export function MaintenancePage() {
  return (
    <WholeWindow>
      <PageMessage
        about="waiting"
        header={__('We’ll be right back')}
        description={__('Quorvel is being updated. Everything you’ve saved is safe.')}
        action={{ text: __('Try again'), onAction: () => window.location.assign('/') }}
      />
    </WholeWindow>
  );
}
