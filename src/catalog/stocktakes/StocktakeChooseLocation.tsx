import type { ComponentProps } from 'react';
import { LocationChoice } from '#src/catalog/inventory/LocationChoice.tsx';
import { StepHeading } from '#src/catalog/inventory/StepHeading.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';

/** Alone it is the first of two steps. A wizard's last step is its result, and doesn't count. */
function useProgress() {
  const { currentStepIndex, totalStepCount } = useWizardContext();
  if (!totalStepCount) return { steps: 2, percentage: 50 };
  const steps = Math.max(totalStepCount - 1, 1);
  return { steps, percentage: currentStepIndex === null ? 0 : (100 * (currentStepIndex + 1)) / steps };
}

export function StocktakeChooseLocation(props: ComponentProps<typeof LocationChoice>) {
  const words = useIsMobile()
    ? {
        above: __('New stocktake'),
        title: __('Select location'),
        subtitle: __('Select the location in which you want to do the stocktake.'),
      }
    : { above: __('Create a new stocktake'), title: __('Select a location to perform the stocktake') };
  return (
    <>
      <StepHeading {...words} {...useProgress()} />
      <LocationChoice {...props} />
    </>
  );
}
