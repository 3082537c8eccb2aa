import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** The services are down on purpose. Whoever asks again gets the whole application anew. */
export function MaintenancePage() {
  return (
    <WholeWindow>
      <PageMessage
        icon={HourglassIcon}
        title={__("We'll be right back")}
        description={__('Quorvel is being updated. Your data is safe, and nothing you saved is lost.')}
      >
        <Button variant="secondary" onAction={() => window.location.assign('/')}>
          {__('Try again')}
        </Button>
      </PageMessage>
    </WholeWindow>
  );
}
