/*
 * Fills the window with an error message and one button. The button passes "/" to reloadApp
 * instead of the current path, so the page that crashed isn't asked for again.
 */
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** The last resort, if even the frame couldn't be rendered. */
export function CrashedPage() {
  return (
    <WholeWindow>
      <PageMessage
        about="failed"
        header={__('Something went wrong')}
        description={__('Everything you’ve saved is safe. Reloading Quorvel usually fixes this.')}
        action={{ text: __('Reload'), onAction: () => reloadApp({ pathname: '/' }) }}
      />
    </WholeWindow>
  );
}
