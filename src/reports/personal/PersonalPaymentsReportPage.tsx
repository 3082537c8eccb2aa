/*
 * Shows the signed-in person's own payments report inside the account pages. The account's
 * merchantProviderId decides what fills the content: with one, a ReportProvider is set up for that
 * merchant and ReportContent draws the report within it; without one, NoPersonalReports appears.
 * The header is the same in both cases.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { belowReports } from '#src/accounts/reports/belowReports.ts';
import { NoPersonalReports } from '#src/accounts/reports/NoPersonalReports.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { ReportProvider } from '#src/reports/report/ReportContext.tsx';
import { ReportContent } from '#src/reports/report/ReportView.tsx';
import { __ } from '#src/reports/texts.ts';
import { MERCHANT_PAYMENTS_REPORT } from '#src/reports/wire.ts';

/** What a self-employed person was paid. Nothing of it can be shared, starred or customised. */
export default function PersonalPaymentsReportPage() {
  // Any falsy id counts as having no report, so the provider is never mounted without a merchant.
  // It's turned into a string for merchantId.
  const { merchantProviderId } = useOwnAccount();
  return (
    <AccountPageLayout wizardWidth="wide">
      <AccountPageLayout.Header
        {...belowReports('payments', __('Payments'), ACCOUNT_ROUTES.PAYMENTS_REPORT)}
        description={__('Client payments for your sales.')}
      />
      <AccountPageLayout.Content>
        {merchantProviderId ? (
          <ReportProvider
            reportId={MERCHANT_PAYMENTS_REPORT}
            variant="outsideReports"
            merchantId={String(merchantProviderId)}
          >
            <ReportContent />
          </ReportProvider>
        ) : (
          <NoPersonalReports />
        )}
      </AccountPageLayout.Content>
    </AccountPageLayout>
  );
}
