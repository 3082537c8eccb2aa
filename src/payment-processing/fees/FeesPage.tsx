/*
 * Lays out the fees page and switches between invoices and statements. The path decides which view
 * is shown, and the two segments only navigate, so reloading or sharing the address keeps the
 * choice. Both views sit under one filters provider and therefore share the chosen year. Without a
 * merchant id a placeholder takes the place of all this.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { belowReports } from '#src/accounts/reports/belowReports.ts';
import { NoPersonalReports } from '#src/accounts/reports/NoPersonalReports.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { DEFAULT_FEES_FILTERS, FeesFiltersProvider } from './FeesFiltersProvider.tsx';
import { MerchantMonthsView, StatementsView } from './feeViews.tsx';
import { useMerchantId } from './merchantStatements.ts';

/**
 * Extends the invoices path, so only this longer path can tell the two views apart.
 */
const STATEMENTS = `${ACCOUNT_ROUTES.FEES}/statements`;

/**
 * Query parameters survive the switch between the views.
 */
const show = (path: string) => redirectTo(path, { keepQueryParams: true });

function Fees() {
  // A prefix test, so a deeper path below the statements address also counts as statements.
  const showsStatements = useLocationValue(({ pathname }) => pathname.startsWith(STATEMENTS));
  return (
    <FeesFiltersProvider defaultFilters={DEFAULT_FEES_FILTERS}>
      <div>
        <SegmentedControl aria-label={__('Fees')}>
          <SegmentedControl.Item
            label={__('Invoices')}
            isSelected={!showsStatements}
            onAction={() => show(ACCOUNT_ROUTES.FEES)}
          />
          <SegmentedControl.Item
            label={__('Statements')}
            isSelected={showsStatements}
            onAction={() => show(STATEMENTS)}
          />
        </SegmentedControl>
      </div>
      {showsStatements ? <StatementsView /> : <MerchantMonthsView />}
    </FeesFiltersProvider>
  );
}

export default function FeesPage() {
  // Only the presence of an id matters here; Fees, with its provider and views, is not mounted
  // without one.
  const isMerchant = Boolean(useMerchantId());
  return (
    <AccountPageLayout>
      <AccountPageLayout.Header
        {...belowReports('fees', __('Fees'), ACCOUNT_ROUTES.FEES)}
        description={__('What Quorvel has charged you, month by month.')}
      />
      <AccountPageLayout.Content>{isMerchant ? <Fees /> : <NoPersonalReports />}</AccountPageLayout.Content>
    </AccountPageLayout>
  );
}
