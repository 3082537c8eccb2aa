/*
 * Lays out the page of one report: head with actions, toolbar, figures, and the panel and modals
 * around them. The report comes from the context, so `ReportProvider` must be an ancestor. The
 * page itself holds little state: whether the panel is open, and a reference to the frame that is
 * handed down to the body as its scrolling parent. `ReportContent` is separate from the head so
 * that it can stand under another title.
 */
import { type RefObject, useRef, useState } from 'react';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { AdvancedInsightsFiltersContextProvider } from '#src/reports/advanced-filters/AdvancedInsightsFiltersContext.tsx';
import { ExportMenu } from '#src/reports/exports/ExportMenu.tsx';
import { ExportingModal } from '#src/reports/exports/ExportingModal.ts';
import { SendReportToEmailModal } from '#src/reports/exports/SendReportToEmailModal.ts';
import { FavouriteToggleButton } from '#src/reports/home/FavouriteToggleButton.tsx';
import { useFavourite } from '#src/reports/home/useFavourite.ts';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { DescriptionWithSharing } from '#src/reports/sharing/DescriptionWithSharing.tsx';
import { openSharing } from '#src/reports/sharing/useReportSharing.ts';
import { __ } from '#src/reports/texts.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { WaitingTitle } from '#src/shared-ui/page/WaitingTitle.tsx';
import { NoSuchReport } from '#src/reports/area/NoSuchReport.tsx';
import { ReportBody } from './ReportBody.tsx';
import { useReportContext } from './ReportContext.tsx';
import { ReportToolbar } from './ReportToolbar.tsx';

/**
 * The panel's code is requested when it is first rendered, which is after somebody has pressed
 * "Customize".
 */
const CustomisationPanel = loadableWithRetry(() => import('./CustomisationPanel.tsx'));

/** Controls and figures, for a page with its own title. */
export function ReportContent({
  scrollableParentRef,
}: {
  /**
   * Optional, because a page that embeds the content may have no such element to offer.
   */
  scrollableParentRef?: RefObject<HTMLElement | null>;
}) {
  return (
    <>
      <ReportToolbar />
      <ReportBody scrollableParentRef={scrollableParentRef} />
    </>
  );
}

/** The page of one report. */
export function ReportView() {
  const { reportId, report, error } = useReportContext();
  const [isCustomising, setIsCustomising] = useState(false);
  const pageRef = useRef<HTMLDivElement>(null);
  // The folder's name travels in the navigation state, not in the address. A visit without that
  // state has null here, and the way back then says "All reports".
  const folderName = useLocationValue(({ state }) => (state as { folderName?: string } | null)?.folderName);
  // Until the report has loaded this counts as no favourite, but the button isn't rendered before
  // then, so the wrong state is never seen.
  const favourite = useFavourite(reportId, Boolean(report?.isFavourite));
  const closePanel = () => setIsCustomising(false);
  // Stands after the hooks, which must run in every render. It replaces the whole page, even if
  // the provider still knows an earlier answer.
  if (refusalOf(error) === 'gone') return <NoSuchReport />;

  // The title is the name if one is known, a plain word after a failure, and a waiting title
  // otherwise. "Customize" is disabled without figures, as the columns to choose from are taken
  // from their tables. The panel is mounted only while it is open, so its own state ends when it
  // closes; if it fails, `closePanel` resets the flag and the button can open it again.
  return (
    <>
      <PageFrame ref={pageRef} qaType="report-page">
        <PageHead
          trail={
            <WayBack onAction={() => navigateBack(ANALYTICS_PATHS.LIST)}>
              {folderName ?? __('All reports')}
            </WayBack>
          }
          title={report?.name ?? (error ? __('Report') : <WaitingTitle>{__('Report')}</WaitingTitle>)}
          // Takes up its line before it has loaded.
          description={<DescriptionWithSharing reportId={reportId} description={report?.description} />}
        >
          {report && <FavouriteToggleButton {...favourite} variant="secondary" />}
          {report?.permissions.canManage && (
            <HeadButton
              variant="secondary"
              icon={ShareNetworkIcon}
              onAction={() => openSharing('report', reportId)}
            >
              {__('Share')}
            </HeadButton>
          )}
          <HeadButton
            variant="secondary"
            icon={GearIcon}
            isDisabled={!report?.data}
            onAction={() => setIsCustomising(true)}
          >
            {__('Customize')}
          </HeadButton>
          <PermissionGate keys="can_export_reports">
            <ExportMenu />
          </PermissionGate>
        </PageHead>
        <AdvancedInsightsFiltersContextProvider>
          <ReportContent scrollableParentRef={pageRef} />
        </AdvancedInsightsFiltersContextProvider>
      </PageFrame>
      <SendReportToEmailModal.Route />
      <ExportingModal.Route />
      {isCustomising && (
        <AsideBoundary onFailure={closePanel}>
          <CustomisationPanel onClose={closePanel} />
        </AsideBoundary>
      )}
    </>
  );
}
