/*
 * Shows the reports of one folder, whose id comes from the route. The page puts the filters and
 * the sidebar layout around Folder, which runs the query and chooses what to draw. A refusal is
 * dealt with first, then a loaded folder, then another error, and the spinner is what remains.
 */
import { useEffect } from 'react';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { ReportsSidebarLayout } from '#src/reports/area/ReportsSidebarLayout.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { openSharing } from '#src/reports/sharing/useReportSharing.ts';
import { __ } from '#src/reports/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { PageMessage } from '#src/shared-ui/page/PageMessage.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { WaitingTitle } from '#src/shared-ui/page/WaitingTitle.tsx';
import { getFolder } from './catalogue.graphql.ts';
import { ReportsList } from './ReportsList.tsx';
import { ReportsListFiltersProvider } from './ReportsListFilters.tsx';

function Folder({ id }: { id: string }) {
  const { data, error, retry } = useReportingQuery(getFolder, { id });
  const refusal = refusalOf(error);
  // Redirecting is a side effect, so it waits until after the render. It depends on refusal alone,
  // so another render with the same refusal doesn't redirect again.
  useEffect(() => {
    if (refusal === 'forbidden') redirectTo(ANALYTICS_PATHS.NO_PERMISSION, { userState: { type: 'folder' } });
  }, [refusal]);
  const folder = data?.getFolder;

  // Every refusal ends here, "forbidden" too, so this message shows until the redirect has taken
  // effect. The return has to stay below the hooks, which React needs in the same order on each
  // render.
  if (refusal)
    return (
      <PageMessage
        about="notFound"
        header={__('This folder doesn’t exist')}
        action={{ text: __('Go to all reports'), linkTo: ANALYTICS_PATHS.LIST }}
      />
    );
  // The head is drawn in all the remaining states, with a waiting title until the name is known.
  // The single group has no name, so ReportsList draws no heading over it.
  return (
    <PageFrame maxWidth={1440} qaType="reports-folder">
      <PageHead
        title={folder?.name ?? <WaitingTitle>{__('Reports')}</WaitingTitle>}
        description={folder?.description}
      >
        {folder?.canManage && (
          <HeadButton variant="secondary" icon={ShareNetworkIcon} onAction={() => openSharing('folder', id)}>
            {__('Share')}
          </HeadButton>
        )}
      </PageHead>
      {folder ? (
        <ReportsList
          groups={[{ id: folder.id, name: '', reports: folder.reports }]}
          folderName={folder.name}
        />
      ) : error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <PageSpinner />
      )}
    </PageFrame>
  );
}

/**
 * The key makes React mount a new Folder when the id changes, so nothing of the former folder's
 * state is carried over. The filters' provider is outside it and stays mounted.
 */
export default function ReportsFolderPage() {
  const { folderId = '' } = useRouteParams();
  return (
    <ReportsListFiltersProvider>
      <ReportsSidebarLayout>
        <Folder key={folderId} id={folderId} />
      </ReportsSidebarLayout>
    </ReportsListFiltersProvider>
  );
}
