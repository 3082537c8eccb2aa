import { __ } from '#src/calendar/texts.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { onboardingChecklistDrawerUrl } from '#src/engagement/paths.ts';

/** For a new business without a location, and for people who don't work at any of its locations. */
export function NoLocationPlaceholder() {
  const setup = moduleRegistry.getStartPage() ?? onboardingChecklistDrawerUrl();
  return (
    <EmptyState
      about="places"
      isWhole
      css={{ flex: '1' }}
      header={__('No location yet')}
      description={__('Add a location in the settings, or ask the owner to assign you to one.')}
      action={{ text: __('Continue setup'), linkTo: setup }}
    />
  );
}
