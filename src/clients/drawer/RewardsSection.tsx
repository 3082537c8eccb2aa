/*
 * Puts a client's rewards under a heading with a link to the activity, and leaves room above them
 * for other content. The section uses onViewActivity and children itself and hands the remaining
 * props to RewardsList, whose own props type it extends.
 */
import type { ReactNode } from 'react';
import { RewardsList, type RewardsListProps } from '#src/clients/rewards/RewardsList.tsx';
import { __ } from '#src/clients/texts.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { TabSection } from './drawerBlocks.tsx';

interface RewardsSectionProps extends RewardsListProps {
  onViewActivity: () => void;
  /** Shown above the rewards. */
  children?: ReactNode;
}

export const RewardsSection = ({ onViewActivity, children, ...list }: RewardsSectionProps) => (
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
    <RewardsList {...list} />
  </TabSection>
);
RewardsSection.displayName = 'Customers.RewardsSection';
