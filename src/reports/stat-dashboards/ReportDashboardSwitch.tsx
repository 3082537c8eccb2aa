/*
 * Shows a report that has a fixed page, with its head, toolbar and widgets. The report's id
 * selects the page component, and one query supplies the title, description, permissions, filters
 * and figures. A refused request leads to the "no such report" view or the permission page, before
 * any frame is drawn. Otherwise the frame appears at once, with a waiting title, and the widgets
 * get the answer through StatDashboardProvider.
 */
import type { ReactNode } from 'react';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { NoSuchReport } from '#src/reports/area/NoSuchReport.tsx';
import { DashboardToolbar } from '#src/reports/dashboards/DashboardToolbar.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { DescriptionWithSharing } from '#src/reports/sharing/DescriptionWithSharing.tsx';
import { openSharing } from '#src/reports/sharing/useReportSharing.ts';
import { __ } from '#src/reports/texts.ts';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { DASHBOARD_ID } from '#src/reports/wire.ts';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { WaitingTitle } from '#src/shared-ui/page/WaitingTitle.tsx';
import { OnlinePresencePage } from './OnlinePresencePage.tsx';
import { PerformancePage } from './PerformancePage.tsx';
import { StatDashboardProvider, useStatDashboard } from './StatDashboardContext.tsx';

/**
 * The type is partial so that a lookup may give undefined; an id without a page then renders
 * nothing. A new fixed page needs an entry here.
 */
const PAGES: Partial<Record<string, () => ReactNode>> = {
  [DASHBOARD_ID.PERFORMANCE]: PerformancePage,
  [DASHBOARD_ID.ONLINE]: OnlinePresencePage,
};

/** The reports that are a page of fixed widgets. */
export default function ReportDashboardSwitch({ reportId }: { reportId: string }) {
  // The hook stands above the early returns because React needs the same hooks in the same order
  // on each render. What is left in question, such as the date range and the filters, goes on to
  // the provider.
  const { dashboard, error, retry, ...question } = useStatDashboard(reportId);
  const Page = PAGES[reportId];
  // A refusal replaces the page even if a dashboard is at hand. Any other error shows the retry
  // widget only while there is no dashboard, so figures already loaded stay visible.
  const refusal = refusalOf(error);
  if (!Page) return null;
  if (refusal === 'gone') return <NoSuchReport />;
  if (refusal === 'forbidden') return <Redirect to={ANALYTICS_PATHS.NO_PERMISSION} />;
  return (
    <PageFrame maxWidth={1440} qaType="stat-dashboard">
      <PageHead
        trail={<WayBack onAction={() => navigateBack(ANALYTICS_PATHS.LIST)}>{__('All reports')}</WayBack>}
        title={dashboard?.title ?? (error ? __('Report') : <WaitingTitle>{__('Report')}</WaitingTitle>)}
        description={<DescriptionWithSharing reportId={reportId} description={dashboard?.description} />}
      >
        {dashboard?.permissions.canManage && (
          <HeadButton
            variant="secondary"
            icon={ShareNetworkIcon}
            onAction={() => openSharing('report', reportId)}
          >
            {__('Share')}
          </HeadButton>
        )}
      </PageHead>
      <DashboardToolbar filters={dashboard?.filters} />
      {error && !dashboard ? (
        <ErrorDashboardWidget onRetry={retry} />
      ) : (
        <StatDashboardProvider {...question} dashboard={dashboard}>
          <Page />
        </StatDashboardProvider>
      )}
    </PageFrame>
  );
}
