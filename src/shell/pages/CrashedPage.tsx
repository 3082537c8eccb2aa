import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** The last resort, when not even the frame could be drawn. */
export function CrashedPage() {
  return (
    <WholeWindow>
      <PageMessage
        icon={WarningCircleIcon}
        title={__('Something went wrong')}
        description={__('What you saved is safe. Loading Quorvel again usually helps.')}
      >
        <Button variant="secondary" onAction={() => reloadApp({ pathname: '/' })}>
          {__('Reload')}
        </Button>
      </PageMessage>
    </WholeWindow>
  );
}
