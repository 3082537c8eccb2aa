/*
 * Provides what the loyalty tab shows in place of its usual content: a notice for an excluded
 * client, one for a program still being set up, and a loading skeleton. They keep no state and
 * read no data; LoyaltyTab decides which one applies.
 */
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { LoadingSpinnerIcon } from '#src/design-icons/LoadingSpinnerIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';

export const CustomerExcludedFromLoyaltyCallout = ({
  onIncludeCustomerInLoyalty,
}: {
  /**
   * Called by the button, which is rendered in any case. Checking the permission is up to the
   * caller, and LoyaltyTab does it with permittedAction.
   */
  onIncludeCustomerInLoyalty: () => unknown;
}) => (
  <Callout
    variant="accent"
    hasIcon={false}
    description={__('This client has been excluded from your Loyalty program.')}
  >
    <Button variant="secondary" shape="pill" onAction={onIncludeCustomerInLoyalty}>
      {__('Enable loyalty')}
    </Button>
  </Callout>
);
CustomerExcludedFromLoyaltyCallout.displayName =
  'Customers.CustomerDrawer.Loyalty.CustomerExcludedFromLoyaltyCallout';

export const LoyaltySetupCallout = () => (
  <Callout
    variant="accent"
    icon={LoadingSpinnerIcon}
    description={__(
      'We’re setting up loyalty details for your clients. This may take a moment — check back soon',
    )}
  />
);
LoyaltySetupCallout.displayName = 'Customers.CustomerDrawer.Loyalty.LoyaltySetupCallout';

/**
 * Two blocks stand for the summary and the feed, and aria-busy tells assistive technology that the
 * content is still loading.
 */
export const LoyaltySkeleton = () => (
  <div className={fieldColumn} aria-busy>
    <Skeleton height={144} />
    <Skeleton height={240} />
  </div>
);
LoyaltySkeleton.displayName = 'Customers.CustomerDrawer.Loyalty.LoyaltySkeleton';
