/*
 * Decides what an address within the settings shows: a section, the home or a "not found" page.
 * The path is compared first with the known pages and the sections' roots, then with the root of
 * the settings. `SettingsLoader` wraps the whole choice, so moving between the home and a section
 * doesn't mount it again and repeat its reading.
 */
import { use } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { getRouteAccess } from '#src/accounts/access/routeTable.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { settingsSectionPath } from '#src/settings/shared/settingsPages.ts';
import { SettingsPageNotFound } from '#src/settings/shared/settingsPlaceholders.tsx';
import { entriesElsewhere, sectionEntries } from './homeEntries.ts';
import { SectionPage } from './sectionPages.tsx';
import { SettingsHomeView } from './SettingsHomeView.tsx';
import { SettingsLoader } from './SettingsLoader.tsx';
import { useSettingsPages } from './useSettingsPages.ts';

function SettingsHome() {
  const held = use(PermissionsContext);
  // An entry without `access` needs only a registered page. The others also need the permissions
  // they name.
  const elsewhere = entriesElsewhere().filter(
    ({ path, access }) => moduleRegistry.hasPage(path) && (!access || hasPermissions(held, access)),
  );
  return <SettingsHomeView entries={[...sectionEntries(useSettingsPages(), held), ...elsewhere]} />;
}

const padded = css({ padding: '200', tablet: { padding: '400' } });

export default function SettingsModuleRoot() {
  return (
    <SettingsLoader>
      <HomeOrSection />
    </SettingsLoader>
  );
}

function HomeOrSection() {
  // Drops a final slash, because the comparison with the root below is exact.
  const path = useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname).replace(/\/$/, ''));
  const pages = useSettingsPages();
  // A section's own address isn't among its pages. Added here, it opens the section too, which
  // then chooses between its list and its first page.
  const roots = pages.map(({ section }) => ({ section, path: settingsSectionPath(section) }));
  const section = matchRoute([...pages, ...roots], path)?.route.section;

  if (section) return <SectionPage section={section} />;
  // No section matched and this isn't the home, so the address is unknown.
  if (path !== SETTINGS_PATHS.ROOT) {
    return (
      <div className={padded}>
        <SettingsPageNotFound />
      </div>
    );
  }
  // This gate covers the home alone, since sections have returned above.
  return (
    <PermissionGate {...getRouteAccess('SETTINGS')} withPlaceholder>
      <SettingsHome />
    </PermissionGate>
  );
}
