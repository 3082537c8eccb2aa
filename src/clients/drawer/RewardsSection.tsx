import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { clientDrawerParts } from './clientDrawerParts.ts';
import { TabSection } from './drawerBlocks.tsx';

interface RewardsSectionProps {
  customerId: string;
  forceLoadingState?: boolean;
  onViewActivity: () => void;
  /** Stand above the rewards. */
  children?: ReactNode;
}

export function RewardsSection({ onViewActivity, children, ...list }: RewardsSectionProps) {
  const { RewardsList } = clientDrawerParts;
  return (
    <TabSection
      title={__('Rewards')}
      qaType="rewards-section"
      action={
        <Link
          text={__('View activity')}
          font="body-s-medium"
          qaType="view-rewards-activity"
          onAction={onViewActivity}
        />
      }
    >
      {children}
      {RewardsList && <RewardsList {...list} />}
    </TabSection>
  );
}
RewardsSection.displayName = 'Customers.RewardsSection';
