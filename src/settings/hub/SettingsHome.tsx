/*
 * Collects the home's entries that the current user may open, sections first and other areas after
 * them, and hands them to `SettingsHomeView`.
 */
import { use } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { entriesElsewhere, sectionEntries } from './homeEntries.ts';
import { SettingsHomeView } from './SettingsHomeView.tsx';
import { useSettingsPages } from './useSettingsPages.ts';

export function SettingsHome() {
  const held = use(PermissionsContext);
  // An entry needs a registered page. Permissions are checked only if it names some, as personal
  // settings don't.
  const elsewhere = entriesElsewhere().filter(
    ({ path, access }) => moduleRegistry.hasPage(path) && (!access || hasPermissions(held, access)),
  );
  return <SettingsHomeView entries={[...sectionEntries(useSettingsPages(), held), ...elsewhere]} />;
}
