/*
 * Shows a three-step tour around sample buttons. Putting the tour's key in the announcements store
 * makes the provider treat it as new, so the first tip opens; the last button sets the same key
 * again to restart a tour that has ended.
 */
import { useEffect } from 'react';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FeatureTourProvider } from './FeatureTourProvider.tsx';
import { OnboardingTooltipWrapper } from './OnboardingTooltipWrapper.tsx';

const TOUR = 'gallery_tour';
/**
 * The order of the keys is the order of the steps, and each key must equal the stepId of a wrapper
 * below. A step without a wrapper would become active with no tip to continue from.
 */
const TIPS = {
  search: { title: 'Find anybody', text: 'A few letters of the name or the end of the number are enough.' },
  filter: { title: 'Narrow it down', text: 'Show who has not been here for three months.' },
  add: { title: 'Somebody new?', text: 'Only the name is needed. The rest can wait until they sit.' },
};

const begin = () => featureAnnouncementsStore.setFeatureAnnouncements([TOUR]);

function Tour() {
  useEffect(begin, []);
  return (
    <FeatureTourProvider tooltipsMap={TIPS} featureAnnouncementKey={TOUR}>
      <Flex gap="200" wrap="wrap" css={{ minHeight: '[320px]', alignItems: 'flex-start' }}>
        <OnboardingTooltipWrapper stepId="search">
          <Button variant="secondary">Search</Button>
        </OnboardingTooltipWrapper>
        <OnboardingTooltipWrapper stepId="filter">
          <Button variant="secondary">Filters</Button>
        </OnboardingTooltipWrapper>
        <OnboardingTooltipWrapper stepId="add">
          <Button>Add client</Button>
        </OnboardingTooltipWrapper>
        <Button variant="tertiary" onAction={begin}>
          Start again
        </Button>
      </Flex>
    </FeatureTourProvider>
  );
}

export default { 'Three steps': Tour };
