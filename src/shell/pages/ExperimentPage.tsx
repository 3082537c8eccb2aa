import { useExperimentActivation } from '#src/core/flags/useExperimentActivation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { appI18n } from '#src/localisation/texts/appI18n.ts';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { WholeWindow } from './WholeWindow.tsx';

/** Turns an experiment on for this device and starts the application again. */
export default function ExperimentPage() {
  const { experiment } = useRouteParams();
  const problem = useExperimentActivation(experiment);
  return (
    <WholeWindow>
      {problem ? (
        <PageMessage
          icon={WarningCircleIcon}
          title={appI18n.__('Nothing was changed')}
          description={problem}
        />
      ) : (
        <PageSpinner />
      )}
    </WholeWindow>
  );
}
