import { __ } from '#src/accounts/texts.ts';
import { AccountEmptyStateCard } from '#src/accounts/user-account/accountCards.tsx';

/** For people who aren't merchants but opened the page by its address. */
export const NoPersonalReports = () => (
  <AccountEmptyStateCard
    about="activity"
    header={__('You have no personal reports')}
    description={__('Personal reports are for self-employed team members who take their own payments.')}
  />
);
