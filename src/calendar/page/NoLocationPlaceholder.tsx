import { __ } from '#src/calendar/texts.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { ONBOARDING_CHECKLIST_PATHS, onboardingChecklistDrawerUrl } from '#src/engagement/paths.ts';

/** A business that has just begun has nowhere to book yet, and some people work at none of its locations. */
export const NoLocationPlaceholder = () => (
  <EmptyState
    css={{ flex: '1' }}
    icon={MapPinIcon}
    header={__('No location yet')}
    description={__('Add a location in the settings, or ask the owner to assign you to one.')}
    primaryAction={
      moduleRegistry.hasRoute(ONBOARDING_CHECKLIST_PATHS.CHECKLIST_DRAWER) && (
        <Button linkTo={onboardingChecklistDrawerUrl()}>{__('Continue setup')}</Button>
      )
    }
  />
);
