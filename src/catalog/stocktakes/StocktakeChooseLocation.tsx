/*
 * Puts the location choice into a wizard step, with a shorter title and an added subtitle on
 * mobile.
 */
import type { ComponentProps } from 'react';
import { LocationChoice } from '#src/settings/shared/LocationChoice.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

export function StocktakeChooseLocation(props: ComponentProps<typeof LocationChoice>) {
  const words = useIsMobile()
    ? {
        title: __('Select location'),
        subtitle: __('Select the location in which you want to do the stocktake.'),
      }
    : { title: __('Select a location to perform the stocktake') };
  // There is no next button because making a choice already moves on: the handler that
  // NewStocktake passes calls goToNext itself.
  return (
    <WizardStepFrame {...words} nextButton={null}>
      <LocationChoice {...props} />
    </WizardStepFrame>
  );
}
