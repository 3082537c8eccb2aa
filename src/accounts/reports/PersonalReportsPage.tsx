/*
 * Links a merchant to their personal reports and shows an empty state to others.
 * `PERSONAL_REPORTS` names the possible reports, and the page keeps those whose path is among the
 * registered account pages before handing them to `AccountLinks`.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountLinks } from '#src/accounts/user-account/AccountLinks.tsx';
import { AccountPageLayout, belowAccountSettings } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { getAccountPages } from '#src/accounts/user-account/accountPages.ts';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { ChartUpIcon } from '#src/design-icons/ChartUpIcon.tsx';
import { NoPersonalReports } from './NoPersonalReports.tsx';

/**
 * The order here is the order on the page. Positions are numbered after the filter, so if payments
 * isn't registered, fees moves up to 0.
 */
export const PERSONAL_REPORTS = [
  {
    key: 'payments',
    // A function, so the text is translated when the page renders and not once when the module
    // loads.
    title: () => __('Payments'),
    description: () => __('Detailed view of all payment transactions.'),
    icon: ChartUpIcon,
    path: ACCOUNT_ROUTES.PAYMENTS_REPORT,
  },
  {
    key: 'fees',
    title: () => __('Fees'),
    description: () => __('Listing of all your fees'),
    icon: ChartUpIcon,
    path: ACCOUNT_ROUTES.FEES,
  },
];

export default function PersonalReportsPage() {
  // Decides between the links and the empty state; the links are worked out in either case.
  const { merchantProviderId } = useOwnAccount();
  // Each report is registered by the area that renders it. `hasPage` would find this page instead.
  const links = PERSONAL_REPORTS.filter(({ path }) =>
    getAccountPages().some((page) => page.path === path),
  ).map(({ path, title, description, icon }, order) => ({ path, title, description, icon, order }));
  return (
    <AccountPageLayout wizardWidth="wide">
      <AccountPageLayout.Header
        {...belowAccountSettings('personal-reports', __('Reports'), ACCOUNT_ROUTES.REPORTS)}
        description={__('Your payments, fees and invoices.')}
      />
      <AccountPageLayout.Content>
        {merchantProviderId ? <AccountLinks links={links} /> : <NoPersonalReports />}
      </AccountPageLayout.Content>
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
