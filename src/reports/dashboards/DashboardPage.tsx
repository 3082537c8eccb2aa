/*
 * Shows one dashboard as a full page: title, sharing, toolbar and the widgets of the section named
 * in the address. `DashboardPage` supplies the context, and `DashboardView` and the helpers read
 * the same response from it, so they have to be rendered below `DashboardProvider`. A refused
 * request replaces the whole page, while other states only change what stands under the toolbar.
 * Choosing a tab writes to the address, and the section is then worked out again from there.
 */
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { ShareNetworkIcon } from '#src/design-icons/ShareNetworkIcon.tsx';
import { Breadcrumbs } from '#src/design-system/breadcrumbs/Breadcrumbs.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { NoSuchReport } from '#src/reports/area/NoSuchReport.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { DescriptionWithSharing } from '#src/reports/sharing/DescriptionWithSharing.tsx';
import { openSharing } from '#src/reports/sharing/useReportSharing.ts';
import { __ } from '#src/reports/texts.ts';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { HeadButton, PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { WaitingTitle } from '#src/shared-ui/page/WaitingTitle.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { DashboardBeingSetUp } from './DashboardBeingSetUp.tsx';
import { DashboardProvider, useDashboardContext } from './DashboardContext.tsx';
import { DashboardSkeleton } from './DashboardSkeleton.tsx';
import { DashboardToolbar } from './DashboardToolbar.tsx';
import { WidgetsGrid } from './WidgetsGrid.tsx';

/** The way from the list of reports to this page. */
function useDashboardBreadcrumbs() {
  // Until the config has arrived, the last crumb has an empty text and fills in later.
  const { config } = useDashboardContext().response;
  return [
    { id: 'all-reports', text: __('All reports'), linkTo: ANALYTICS_PATHS.LIST },
    { id: 'current-dashboard', text: config?.title ?? '', isSelected: true },
  ];
}

const SECTION_PARAM = 'section';

/**
 * The path stays as it is and the other query parameters are kept, so the dates and filters in the
 * address survive a change of section.
 */
function openSection(section: string) {
  const { pathname } = currentHistory().location;
  redirectTo(pathname, { keepQueryParams: true, queryParams: { [SECTION_PARAM]: section } });
}

/** The widgets of the chosen section. */
function Sections() {
  const { dashboardId, colorsConfig, response } = useDashboardContext();
  const { config, sections, retry } = response;
  const asked = useAddressParam(SECTION_PARAM);
  // A missing or outdated id in the address falls back to the first section. With sections `a` and
  // `b`, `?section=b` gives `b`, while `?section=x` gives `a`.
  const section = sections.find(({ id }) => id === asked) ?? sections[0];
  if (!section) return null;
  // Tabs appear from two sections upwards. The key on the grid makes React mount a new one for
  // each section, so no widget state is carried over from the section before.
  return (
    <>
      {sections.length > 1 && (
        <TabRail
          aria-label={config?.title}
          variant="pill"
          renderPanel="none"
          selectedKey={section.id}
          onSelectionChange={(key) => openSection(String(key))}
        >
          {sections.map(({ id, title }) => (
            <TabRail.Tab key={id} title={title} />
          ))}
        </TabRail>
      )}
      <WidgetsGrid
        key={section.id}
        dashboardId={dashboardId}
        colorsConfig={colorsConfig}
        widgets={section.widgets}
        desktopGridTemplate={section.desktopGridTemplate}
        tabletGridTemplate={section.tabletGridTemplate}
        onRetry={retry}
      />
    </>
  );
}

function DashboardView() {
  const { dashboardId, response } = useDashboardContext();
  const { config, canManage, compareTo, loading, lastUpdated, error, retry } = response;
  const crumbs = useDashboardBreadcrumbs();
  const isPhone = useIsMobile();
  // The hooks above have to stay before these early returns, because React needs the same hooks in
  // the same order on each render.
  const refusal = refusalOf(error);
  if (refusal === 'gone') return <NoSuchReport />;
  if (refusal === 'forbidden') return <Redirect to={ANALYTICS_PATHS.NO_PERMISSION} />;
  // The order of the cases below matters: being set up comes before loading, and loading before an
  // error. An error takes over the body only when there are no sections; otherwise the ones
  // already read stay visible. Without a config the title is a plain word after an error, and a
  // waiting one before that.
  return (
    <PageFrame maxWidth={1440} qaType="dashboard-page">
      <PageHead
        trail={
          isPhone ? (
            <WayBack onAction={() => navigateBack(ANALYTICS_PATHS.LIST)}>{__('All reports')}</WayBack>
          ) : (
            <Breadcrumbs css={{ marginBlockEnd: '50' }}>
              {crumbs.map(({ id, ...crumb }) => (
                <Breadcrumbs.Item key={id} {...crumb} />
              ))}
            </Breadcrumbs>
          )
        }
        title={config?.title ?? (error ? __('Report') : <WaitingTitle>{__('Report')}</WaitingTitle>)}
        description={<DescriptionWithSharing reportId={dashboardId} description={config?.description} />}
      >
        {canManage && (
          <HeadButton
            variant="secondary"
            icon={ShareNetworkIcon}
            onAction={() => openSharing('report', dashboardId)}
          >
            {__('Share')}
          </HeadButton>
        )}
      </PageHead>
      <DashboardToolbar filters={config?.filters} compareTo={compareTo} lastUpdatedAt={lastUpdated} />
      {config?.isBeingSetUp ? (
        <DashboardBeingSetUp title={config.title} />
      ) : loading ? (
        <DashboardSkeleton dashboardId={dashboardId} />
      ) : error && !response.sections.length ? (
        <ErrorDashboardWidget onRetry={retry} />
      ) : (
        <Sections />
      )}
    </PageFrame>
  );
}

/** A page of widgets that the reporting service describes. */
export default function DashboardPage({ dashboardId }: { dashboardId: string }) {
  // The key discards the provider and all state beneath it when the id changes, so one dashboard
  // never starts with the state of another.
  return (
    <DashboardProvider key={dashboardId} dashboardId={dashboardId}>
      <DashboardView />
    </DashboardProvider>
  );
}
