/*
 * Shows the reports that the person may open, taken from the shared home data and not read here.
 * ReportsHome narrows the groups to the chosen one, if there is one, and passes them to
 * ReportsList, which applies the filters.
 */
import { ReportsSidebarLayout } from '#src/reports/area/ReportsSidebarLayout.tsx';
import { __ } from '#src/reports/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { useReportsHomeData } from './ReportsHomeData.tsx';
import { ReportsList } from './ReportsList.tsx';
import { ReportsListFiltersProvider } from './ReportsListFilters.tsx';
import { useReportGroup } from './useReportGroup.ts';

/** Groups that only repeat reports of the others. */
const SELECTIONS = ['favourites', 'shared'];

function ReportsHome() {
  const { groups, error, retry } = useReportsHomeData();
  const chosen = useReportGroup();
  // Stays undefined until the groups are there, which tells loading apart from an empty result.
  // With no group chosen, favourites and shared are left out, or their reports would be listed
  // twice. Choosing "shared" shows that group alone, and an id that matches none gives an empty
  // list.
  const shown = groups?.filter(({ id }) => (chosen ? id === chosen : !SELECTIONS.includes(id)));
  return (
    <PageFrame maxWidth={1440} qaType="reports-home">
      <PageHead title={__('Reports')} />
      {shown ? (
        <ReportsList
          groups={shown}
          whenEmpty={
            <EmptyState
              about="documents"
              header={__('No reports here')}
              description={__('Star a report to add it to your favorites')}
            />
          }
        />
      ) : error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <PageSpinner />
      )}
    </PageFrame>
  );
}

/** All that this person may open, or one group of it. */
export default function ReportsHomePage() {
  // The provider has to be outside ReportsHome, because ReportsList reads the filters from its
  // context.
  return (
    <ReportsListFiltersProvider>
      <ReportsSidebarLayout>
        <ReportsHome />
      </ReportsSidebarLayout>
    </ReportsListFiltersProvider>
  );
}
