import { __ } from '#src/accounts/texts.ts';
import { AccountEmptyStateCard } from '#src/accounts/user-account/accountCards.tsx';

/** For who is no merchant, and has come by an address. */
export const NoPersonalReports = () => (
  <AccountEmptyStateCard
    about="activity"
    header={__('You have no personal reports')}
    description={__('They are for self-employed team members who take their own payments.')}
  />
);
