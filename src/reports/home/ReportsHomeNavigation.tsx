/*
 * Builds the navigation of the reports from the home data, the person's permissions and the
 * current address. The same entries feed two layouts: a row of tabs under 1280px, and sections in
 * wider windows. Entries are identified by their path, so currentPath has to be exactly one of
 * those paths for an entry to be marked.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { FolderIcon } from '#src/design-icons/FolderIcon.tsx';
import { HomeIcon } from '#src/design-icons/HomeIcon.tsx';
import { ListBulletIcon } from '#src/design-icons/ListBulletIcon.tsx';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { ANALYTICS_PATHS, folderPath, reportGroupPath } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { SectionNavigation } from '#src/settings/shared/SectionNavigation.tsx';
import { getReportCategoryIcon } from './reportCategories.ts';
import { useReportsHomeData } from './ReportsHomeData.tsx';
import { ReportsNavigationTabs } from './ReportsNavigationTabs.tsx';
import { useReportGroup } from './useReportGroup.ts';

/** The groups and folders: beside the list, or above it where there is little room. */
export function ReportsHomeNavigation() {
  // Both are undefined until the read has succeeded. With the defaults, the fixed entries can be
  // shown while it loads or if it fails.
  const { groups = [], folders = [] } = useReportsHomeData();
  const { home, dataConnector } = usePermissions();
  const isFolded = useMediaQuery('(width < 1280px)');
  const path = useLocationValue(({ pathname }) => pathname);
  const group = useReportGroup();
  // A path that goes on after the connector's own is cut back to it, so pages further down still
  // mark the connector's entry.
  const isDataConnector = path.startsWith(ANALYTICS_PATHS.DATA_CONNECTOR);
  const ownPath = isDataConnector ? ANALYTICS_PATHS.DATA_CONNECTOR : path;
  // On the list's path the pathname alone can't tell which group is open. With the group "shared",
  // the current path becomes reportGroupPath('shared'), the same value that its entry gets below;
  // without a group it stays the path of all reports.
  const currentPath = path === ANALYTICS_PATHS.LIST && group ? reportGroupPath(group) : ownPath;

  const all = { path: ANALYTICS_PATHS.LIST, name: __('All reports'), icon: ListBulletIcon };
  const dashboard = { path: GENERAL_PATHS.DASHBOARD, name: __('Home dashboard'), icon: HomeIcon };
  // The dashboard is offered only with the home permission, and then comes first.
  const first = home ? [dashboard, all] : [all];
  const ofGroups = groups.map(({ id, name }) => ({
    path: reportGroupPath(id),
    name,
    icon: getReportCategoryIcon(id),
  }));
  const ofFolders = folders.map(({ id, name }) => ({ path: folderPath(id), name, icon: FolderIcon }));
  const connector = { path: ANALYTICS_PATHS.DATA_CONNECTOR, name: __('Data connector'), icon: StackIcon };
  const ofTools = dataConnector ? [connector] : [];
  if (isFolded)
    return (
      <ReportsNavigationTabs
        tabs={[...first, ...ofGroups, ...ofFolders, ...ofTools].map((entry) => ({
          id: entry.path,
          name: entry.name,
        }))}
        selectedKey={currentPath}
        onSelectionChange={(key) => navigateTo(String(key))}
      />
    );
  // Sections without entries are dropped. Someone with no folders and no data connector gets one
  // section, which is never empty because it contains all reports.
  return (
    <SectionNavigation
      title={__('Reports')}
      groups={[[...first, ...ofGroups], ofFolders, ofTools].filter((entries) => entries.length)}
      currentPath={currentPath}
      shortcuts={[]}
    />
  );
}
