/*
 * Passes the experiment from the route's parameters to the activation hook and shows what comes of
 * it. The hook's result is text to display: while it is empty, the spinner stays, and otherwise
 * the text becomes the description of a failure message.
 */
import { useExperimentActivation } from '#src/core/flags/useExperimentActivation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { __ } from '#src/shell/texts.ts';
import { WholeWindow } from './WholeWindow.tsx';

/** Turns an experiment on for this device and restarts the application. */
export default function ExperimentPage() {
  const { experiment } = useRouteParams();
  const problem = useExperimentActivation(experiment);
  return (
    <WholeWindow>
      {problem ? (
        <PageMessage about="failed" header={__('Nothing was changed')} description={problem} />
      ) : (
        <PageSpinner />
      )}
    </WholeWindow>
  );
}
