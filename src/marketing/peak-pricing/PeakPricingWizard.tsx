import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { DEAL_ROUTES, peakPricingConfigurationPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { WizardForm } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { readPeakPricing, savePeakPricing } from './peakPricingApi.ts';
import { type PeakPricingValues, toPeakPricingSettings, toPeakPricingValues } from './peakPricingForm.ts';
import { getPeakPricingWizardSteps } from './peakPricingSteps.tsx';

const close = () => navigateBack(DEAL_ROUTES.PEAK_PRICING_DETAILS, { strict: true });

function Wizard({ id }: { id: string }) {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  const { data: settings, error, retry } = useNewestRead(id, () => readPeakPricing());

  const ids = locations.map((location) => location.id);
  const isKnown = id === 'new' || id === 'bulk' || ids.includes(id);
  // Several at once begin anew; a new one is for where there is none.
  const chosen = {
    new: ids.length > 1 ? ids.filter((one) => !settings?.[one]) : ids,
    bulk: ids,
  }[id] ?? [id];
  const isThere = settings !== undefined && locations.length > 0 && isKnown;

  return (
    <WizardModal
      title={__('Peak pricing')}
      basePath={peakPricingConfigurationPath(id)}
      onClose={close}
      waiting={
        !isThere && {
          error: error ?? (settings && locations.length > 0),
          retry,
          failure: isKnown ? undefined : (
            <EmptyState isWhole about="notFound" header={__('This location is gone')} />
          ),
        }
      }
      steps={
        isThere
          ? getPeakPricingWizardSteps({ locations, employees: team, editedLocationId: id }).map(
              ({ component: Step, ...step }) => ({
                ...step,
                isResult: step.id === 'FINAL_SCREEN',
                content: <Step isPaused={settings?.[id]?.active === false} />,
              }),
            )
          : []
      }
    >
      {(step) => (
        <WizardForm<PeakPricingValues>
          initialValues={toPeakPricingValues(chosen, settings?.[id])}
          hasAnswers={settings?.[id] !== undefined}
          onSubmit={(values) => savePeakPricing(toPeakPricingSettings(values))}
        >
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/** Lets the prices of a location, or of several, follow the hour. */
export default function PeakPricingWizard() {
  const { id = 'new' } = useRouteParams();
  return <Wizard key={id} id={id} />;
}
